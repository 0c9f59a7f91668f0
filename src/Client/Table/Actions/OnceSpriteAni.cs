using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Actions;

/// <summary>Switches a flip-book off when it shows its last picture.</summary>
public sealed class OnceSpriteAni : Component
{
    /// <summary>The name of the last picture.</summary>
    public string _lastFrameName { get; set; } = "";

    protected override void Update(float seconds)
    {
        if (Object.Widget is Picture picture && picture.Name == _lastFrameName)
        {
            Object.SetActive(false);
        }
    }
}
