using Skivo.Cards;
using Skivo.Client.Core;
using Skivo.Client.Games;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Table;
using Skivo.Client.Tests.Lobby;
using Skivo.House.Games;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Table;

/// <summary>
/// A player at a table of any game, which only the test fills. A game's base says where its table shows the number of the
/// hand and the keys that answer. What takes a player does it for <see cref="PlayerTest.Me"/> unless another is named.
/// </summary>
public abstract class TableTest : LobbyTest
{
    private const double LongestHand = 240;

    /// <summary>The stacks as my seats show them.</summary>
    protected long[] Stacks => StacksAt(TableOf(Me));

    /// <summary>The table on a player's screen.</summary>
    protected static BaseGame TableOf(TestPlayer player) => player.App.SceneManager.goOpenScene?.Get<GameSceneManager>()?.ShownTable!;

    /// <summary>A table's number as the client counts.</summary>
    protected static int NumberOf(HouseTable table) => table.Number + (table.Family == Family.Quarmel ? Define.CHAGE_QM_ROOM_NUM : 0);

    /// <summary>The stacks as the house holds them while no hand is played.</summary>
    protected static long[] HeldAt(HouseTable table)
    {
        var held = new long[table.Seats];
        foreach (var sitter in table.Sitters)
        {
            held[sitter.Seat] = sitter.Chips / (table.Family == Family.Quarmel ? Stakes.QuarmelUnit : 1);
        }

        return held;
    }

    /// <summary>Cards such as "As Td 7c".</summary>
    protected internal static byte[] Parse(string text) => [.. text.Split(' ').Select(card =>
        (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])))];

    /// <summary>The stack that each seat shows, 0 for a free one; none before the table knows its seats.</summary>
    protected static long[] StacksAt(BaseGame table) => [.. ((SeatedGame)table).Players.Boxes.Take(table.SeatCount).Select(box => box.lUserMoney)];

    /// <summary>The number of the hand that is being played.</summary>
    protected abstract Func<uint> HandNumberAt(BaseGame table);

    /// <summary>The keys that are shown while the table waits for the player's move.</summary>
    protected abstract IEnumerable<SceneObject> MoveKeysAt(BaseGame table);

    /// <summary>Opens a table with invented players on some seats, each with the usual chips.</summary>
    protected HouseTable OpenTable(int seats, int[] taken, Family family = Family.Velora, int kind = VLDefine.MD_CLIENTTYPE_HO)
    {
        var stakes = Stakes.All.Where(stakes => stakes.Kind == kind && stakes.Family == family).MinBy(stakes => stakes.SmallBlind)!;
        var table = House.Floor.Open(stakes, seats);
        table.Script.IsClosed = true;
        foreach (var (player, seat) in Accounts.Invented.Zip(taken))
        {
            Assert.True(table.Come(player, seat, stakes.UsualBuyIn));
        }

        return table;
    }

    /// <summary>Sets out for a table as the lobby does, however that ends.</summary>
    protected async Task SetOutAsync(HouseTable table, TestPlayer? player = null)
    {
        player ??= Me;
        var lobby = player.App.LobbyManager;
        if (House.Manners.HidesTables)
        {
            House.Floor.Call(player.Account, table);
        }
        else if (table.Family == Family.Quarmel)
        {
            await player.UntilAsync(() => lobby.FindTable(NumberOf(table)) != null, "the table in the list");
            lobby.JoinTable(NumberOf(table));
        }
        else
        {
            lobby.JoinVelora(table.Server, new TargetGameTable(
                table.Number, table.Server, (byte)table.Stakes.Kind, VLDefine.MD_APST_NONE, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0));
        }
    }

    /// <summary>Goes to a table, to look on for now.</summary>
    protected async Task GoAsync(HouseTable table, TestPlayer? player = null)
    {
        player ??= Me;
        await SetOutAsync(table, player);
        if (House.Manners.HidesTables)
        {
            await TakeFromStripAsync(table, player);
        }

        await player.UntilAsync(() => TableOf(player) is { } shown && shown.TableNo == NumberOf(table) && StacksAt(shown).Length > 0, "the table");
        await RunAsync(0.2);
    }

    /// <summary>Takes a seat and brings the usual chips.</summary>
    protected async Task SitDownAsync(int seat, TestPlayer? player = null)
    {
        player ??= Me;
        var table = TableOf(player);
        table.Object.AllBelow<SitButton>(includeHidden: true).First(button => button.cSeat == seat).OnSitButtonClick();
        await player.ClickAsync("_btnOk");
        await player.UntilAsync(() => table.IsSeated && StacksAt(table)[table.bMySeat] > 0, "the chips");
    }

    /// <summary>Runs until the hand after so many begins, and answers whenever I am asked for a move or for chips.</summary>
    /// <param name="hands">How many hands.</param>
    /// <param name="answer">Chooses one of the keys that can be pressed.</param>
    /// <param name="between">Looks at the table before each new hand.</param>
    /// <param name="look">Looks at the table in every frame.</param>
    /// <param name="others">Players at the same table who answer in the same way.</param>
    protected async Task PlayAsync(int hands, Func<string[], string> answer, Action? between = null, Action? look = null, params TestPlayer[] others)
    {
        var number = HandNumberAt(TableOf(Me));
        var seats = others.Prepend(Me).Select(player => (Player: player, Keys: AnswerKeysAt(TableOf(player)))).ToArray();
        var hand = number();
        FramesRan += LookAtTable;
        for (var end = App.Stage.Now + (hands * LongestHand); hands > 0;)
        {
            if (App.Stage.Now >= end)
            {
                Assert.Fail($"The hands take too long. On the screen: {string.Join(" | ", Texts)}");
            }

            await RunAsync(FrameTime);
            if (Array.Find(seats, seat => IsAsked(seat.Player, seat.Keys)) is ({ } player, var keys))
            {
                // On a slow line his time may run out before he gets there.
                await player.ClickAsync(answer([.. keys.Where(key => key.IsActive).Select(key => key.Name)]), () => !IsAsked(player, keys));
            }
        }

        FramesRan -= LookAtTable;

        // Whoever is being waited for, the others' new hand begins.
        void LookAtTable()
        {
            look?.Invoke();
            if (hands > 0 && number() != hand)
            {
                hand = number();
                between?.Invoke();
                hands--;
            }
        }

        bool IsAsked(TestPlayer player, SceneObject[] keys) => hands > 0 && Array.Exists(keys, key => key.IsActive) && !HasAnswered(TableOf(player));
    }

    /// <summary>The keys are still there, but go as soon as the server has taken the answer.</summary>
    protected virtual bool HasAnswered(BaseGame table) => false;

    // A table that a player is called to leaves the screen to one that waits for him.
    private static async Task TakeFromStripAsync(HouseTable table, TestPlayer player)
    {
        BaseGame? opened = null;
        await player.UntilAsync(() => (opened = player.App.Stage.Root.GetBelow<GameSceneManager>()?.listEnterRoom.Values.LastOrDefault(open => open.TableNo == NumberOf(table))) != null, "the table on the strip");
        opened!.Object.GetAbove<GameSceneManager>()!.OnClickShortItem(opened.ServerID);
    }

    private SceneObject[] AnswerKeysAt(BaseGame table) =>
        [.. MoveKeysAt(table), table.Object.GetBelow<Buyin>(includeHidden: true)!.Object.FindAnywhere("_btnOk")!];
}
