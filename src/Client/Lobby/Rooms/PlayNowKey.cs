using Skivo.Client.Core.Lists;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The key that leads to a table at once; it says to which kind of table.</summary>
public sealed class PlayNowKey : AppComponent
{
    [Node]
    private Label _lblPlayNow = null!, _lblTarget = null!;

    /// <summary>Names the table that the key leads to; null when none fits.</summary>
    public void Show(GameTable? table)
    {
        _lblTarget.Text = table == null ? "" : $"{TableText.KindOf(App, table)} {TableText.StakesOf(App, table)}";
        _lblPlayNow.Object.Y = table == null ? 2 : 10;
    }
}
