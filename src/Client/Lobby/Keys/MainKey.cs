using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Keys;

/// <summary>The large key in the middle of the bottom bar: a title over a small line.</summary>
public sealed class MainKey : AppComponent
{
    private const float SwapTime = 1, RiseDelay = 0.3f;

    private static readonly Vector2 Sunken = new(0, -130);

    [Node]
    private Label _lblTitle = null!, _lblLine = null!;

    /// <summary>The key of the title's text.</summary>
    [TextKey]
    public string Title
    {
        get => _lblTitle.Key;
        set => _lblTitle.Key = value;
    }

    /// <summary>Says more about where the key leads; without a line the title stands in the middle.</summary>
    public void ShowLine(string line)
    {
        _lblLine.Text = line;
        _lblTitle.Object.Y = line.Length == 0 ? 2 : 10;
    }

    /// <summary>Puts the key into its place or below the screen, at once.</summary>
    internal void Put(bool isUp)
    {
        Object.StopTweens();
        (Object.Shift, Object.Widget!.Touchable) = (isUp ? Vector2.Zero : Sunken, isUp);
        Object.SetActive(isUp);
    }

    /// <summary>Rises into the place of another key, which sinks and takes no more clicks.</summary>
    internal void Replace(MainKey old)
    {
        old.Object.StopTweens();
        old.Object.Widget!.Touchable = false;
        old.Object.ShiftTo(Sunken, SwapTime).By(Curve.Linear).Then(() => old.Put(isUp: false));

        Object.StopTweens();
        Object.SetActive(true);
        Object.Widget!.Touchable = true;
        Object.ShiftTo(Vector2.Zero, SwapTime).By(Curve.BackOut).After(RiseDelay);
    }
}
