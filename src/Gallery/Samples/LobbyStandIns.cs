using Skivo.Client;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Pages;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Gallery.Samples;

/// <summary>Plain screens under the names that the lobby's keys lead to.</summary>
public static class LobbyStandIns
{
    private static readonly (string StandIn, string Names)[] All =
    [
        ("SampleWholePage", "PlayerListPage"),
    ];

    /// <summary>Adds those that the game doesn't have, and lets the service allow clubs and transfers.</summary>
    public static void AddTo(App app)
    {
        var templates = app.Stage.Resources.Templates;
        foreach (var (standIn, names) in All)
        {
            // Has is asked just before each Add, and a name that is already there keeps its
            // template. Names are split at spaces, so one entry can list several.
            foreach (var name in names.Split(' ').Where(name => !templates.Has(name)))
            {
                templates.Add("stand-ins", $"""<Template name="{name}" template="{standIn}"/>""");
            }
        }

        (app.LobbyManager.IsClubUse, app.GameManager.isTransfer) = (true, true);
    }
}

internal sealed class SamplePage : LobbyPage;

internal sealed class SampleTab : LobbyTab
{
    private static readonly string[] Items = [.. Enumerable.Range(1, 30).Select(number => $"Row {number}")];

    [Node]
    private SampleList _list = null!;

    protected internal override void OnChosen(byte kind) => _list.ShowItems(Items, isAnimation: true);

    protected internal override void Redraw() => _list.ShowItems(Items, isAnimation: false);
}

internal sealed class SampleList : LobbyList<string>
{
    /// <summary>
    /// Equal texts give equal numbers within one run, but .NET seeds string hashes anew for each
    /// process, so the number must not be stored.
    /// </summary>
    protected override int NumberOf(string item) => item.GetHashCode(StringComparison.Ordinal);

    protected override void Fill(SceneObject row, string item) => row.GetBelow<Button>()!.Text = item;
}
