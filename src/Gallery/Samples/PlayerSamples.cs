/*
 * Supplies twenty invented player records and shows them in a single row and in the whole player
 * list page. The page sample's Prepare adds the records to the lobby's players, and its Fill then
 * opens the page.
 */
using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Players;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

/// <summary>Players in lists: twelve online, and eight who are not.</summary>
public static class SamplePlayers
{
    private static readonly string[] Names =
    [
        "Ravn", "Oskar", "Wren", "Ines", "Juno", "Kasper", "Tove", "Noor", "Lumi", "PetraFolds",
        "Anton1971", "Quinn46", "Sanna", "Eli", "Marek", "Yara", "Bo", "Halvard", "Siiri", "Teo",
    ];

    private static readonly int[] Games = [1, 0, 9, 4];

    /// <summary>
    /// Static initializers run in the order written, so Names and Games must stay above this.
    /// Levels stay within 1 to 60: index 2 gets 1 + 34 = 35, and index 4 gets 1 + 68 % 60 = 9.
    /// Players online cycle through the four Games values and the others get 0.
    /// </summary>
    public static List<stAPI_BUDDY_INFO> All { get; } =
    [
        .. Names.Select((name, i) => new stAPI_BUDDY_INFO
        {
            iUsn = 20 + i, strNickName = name, iLevel = 1 + (i * 17 % 60), IsOnline = i < 12, isPublicProfile = true, GameType = i < 12 ? Games[i % 4] : 0,
        }),
    ];
}

internal sealed class PlayerListRowSample : ISample
{
    public string Template => "PlayerListRow";

    public void Fill(App app, SceneObject built) => built.Get<SetBuddy>()!.SetUserInfo(SamplePlayers.All[2]);
}

internal sealed class PlayerListPageSample : ISample
{
    public string Template => "PlayerListPage";

    public void Prepare(App app)
    {
        app.Settings.SocialNetworkHost = "http://network";
        app.LobbyManager.LobbyUsers.Players.AddRange(SamplePlayers.All);
    }

    public void Fill(App app, SceneObject built)
    {
        var page = built.Get<PlayerListPage>()!;
        page.IsOpen = true;
        page.OnOpen();
    }
}
