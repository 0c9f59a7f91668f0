using Skivo.Client.Core;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Rooms;
using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Lobby;

/// <summary>A player who has come into the lobby.</summary>
public abstract class LobbyTest : PlayerTest
{
    protected Account Player => Me.Account;

    protected RoomList List => App.Stage.Root.GetBelow<RoomList>()!;

    /// <summary>What the house lists of some games: Hold'em for small stakes is listed by the Quarmel lobby alone, and clubs have lists of their own.</summary>
    protected IEnumerable<Skivo.House.Games.Table> Tables(Family family, params int[] kinds) => House.Floor.Of(family).Where(table =>
        kinds.Contains(table.Stakes.Kind) && House.Manners.Lists(table.Number) && (table.Options & VLDefine.MD_GAME_TYPE2_SECREITROOM) == 0
        && (family == Family.Quarmel || table.Stakes.Kind != VLDefine.MD_CLIENTTYPE_HO || table.Stakes.SmallBlind > LobbyManager.MinorMaxFee));

    /// <summary>Opens tables until one is in the lobby's list, which leaves some out in a house of other manners.</summary>
    protected Skivo.House.Games.Table OpenListed(Func<Skivo.House.Games.Table> open) =>
        Enumerable.Repeat(open, 20).Select(open => open()).First(table => House.Manners.Lists(table.Number));

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        await EnterAsync(Me, "player", "Tester");
    }

    /// <summary>One more player, at a client of his own, comes into the lobby. His id is his nickname in small letters.</summary>
    protected async Task<TestPlayer> AddPlayerAsync(string nickname)
    {
        var player = AddPlayer();
        await EnterAsync(player, nickname.ToLowerInvariant(), nickname);
        return player;
    }

    /// <summary>Waits for the connection that a way to a table ends in.</summary>
    protected async Task<TargetGameTable> ConnectionAsync(Family family = Family.Velora)
    {
        TargetGameTable? table = null;
        await UntilAsync(() => (table = App.AssignManager.GetJoinGameInfo(family == Family.Velora ? 1 : 7)) != null, "a connection to a table");
        return table!;
    }

    private static async Task EnterAsync(TestPlayer player, string id, string nickname)
    {
        await player.JoinAsync(id, nickname);
        await player.ReachLobbyAsync();
        await player.UntilAsync(() => player.App.Stage.Root.GetBelow<RoomList>() is { IsEmpty: false }, "the table list");
        await player.RunAsync(2);
    }
}
