using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Social.Profile;

/// <summary>A game in the column beside the statistics. Its sign and name stand at the left, where a key would centre them.</summary>
public sealed class StatisticsTab : Component
{
    [Node] private readonly Picture _sign;
    [Node] private readonly Label _name;

    [TextKey]
    public string Game
    {
        set => _name.Key = value;
    }

    [PictureName]
    public string Sign
    {
        set => _sign.Name = value;
    }

    protected override void Started() => ShowChoice();

    private void ShowChoice() => _sign.Color = _name.Color = Stage.Resources.Styles.Color(Object.Get<Toggle>()!.IsChecked ? "cream" : "mist");
}
