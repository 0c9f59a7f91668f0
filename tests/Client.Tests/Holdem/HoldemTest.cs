using System.Numerics;
using Skivo.Cards;
using Skivo.Client.Core;
using Skivo.Client.Games.Betting;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Client.Tests.Lobby;
using Skivo.House.Games;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Holdem;

/// <summary>A player at a Hold'em table of the house, which only the test fills.</summary>
public abstract class HoldemTest : LobbyTest
{
    private const double LongestHand = 240;

    // The keys of a turn, and of the question for chips.
    private static readonly string[] AnswerKeys = ["_objFold", "_objCheck", "_objCall", "_objBet", "_objRaise", "_objAllin", "_objConfirm", "_btnOk"];

    private SceneObject[] _answers = [];

    protected BettingGame Game => App.Stage.Root.GetBelow<BettingGame>()!;

    protected UserSlot Slot => Game.Object.GetBelow<UserSlot>()!;

    protected EventBetButtonController Bar => Game.Object.GetBelow<EventBetButtonController>()!;

    /// <summary>The stacks as the seats show them.</summary>
    protected long[] Stacks => [.. Slot.lUser.Take(Slot.bMaxUser).Select(user => user.IsTaken ? user.lUserMoney : 0)];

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

    /// <summary>All that lies on the felt: bets and pots.</summary>
    protected long OnTheFelt => Game.Object.AllBelow<Chip>(includeHidden: true).Sum(chip => chip.lMoney);

    /// <summary>What the table says is played for.</summary>
    protected long Total => ((MoneyLabel)Game.Object.FindAnywhere("_lblTotMoney")!.Widget!).Money;

    /// <summary>The board's open cards: the first one, then the second.</summary>
    protected byte[] Board => [.. Game.Object.GetBelow<TableCard>()!.lTableCard.Where(card => card.IsOpen).Select(card => card.bCardNum)];

    /// <summary>What the client has logged as a fault.</summary>
    protected IEnumerable<string> Faults => Log.Where(line => line.Kind is LogKind.Error or LogKind.Exception).Select(line => line.Text);

    /// <summary>Cards such as "As Td 7c".</summary>
    protected static byte[] Parse(string text) => [.. text.Split(' ').Select(card =>
        (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])))];

    /// <summary>Opens a table with invented players on some seats, each with the usual chips.</summary>
    protected HouseTable OpenTable(int seats, int[] taken, Family family = Family.Velora, int kind = VLDefine.MD_CLIENTTYPE_HO)
    {
        var stakes = Stakes.All.Where(stakes => stakes.Kind == kind && stakes.Family == family).MinBy(stakes => stakes.SmallBlind)!;
        var table = House.Floor.Open(stakes, seats);
        table.Script.IsClosed = true;
        foreach (var (player, seat) in Accounts.Invented.Zip(taken))
        {
            Assert.True(table.Come(player, seat, Stakes.UsualBuyIn * stakes.SmallBlind));
        }

        return table;
    }

    /// <summary>Goes to a table as the lobby does, to look on for now.</summary>
    protected async Task GoAsync(HouseTable table)
    {
        var isQuarmel = table.Family == Family.Quarmel;
        await UntilAsync(() => App.LobbyManager.FindTable(table.Number + (isQuarmel ? Define.CHAGE_QM_ROOM_NUM : 0)) != null || !isQuarmel, "the table in the list");
        if (isQuarmel)
        {
            App.LobbyManager.JoinTable(table.Number + Define.CHAGE_QM_ROOM_NUM);
        }
        else
        {
            App.LobbyManager.JoinVelora(table.Server, new TargetGameTable(
                table.Number, table.Server, (byte)table.Stakes.Kind, VLDefine.MD_APST_NONE, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0));
        }

        await UntilAsync(() => App.Stage.Root.GetBelow<UserSlot>() is { bMaxUser: > 0 }, "the table");
        await RunAsync(0.2);
        _answers = [.. AnswerKeys.Select(name => Bar.Object.FindAnywhere(name) ?? Game.Object.FindAnywhere("_goBuyin")!.FindAnywhere(name)!)];
    }

    /// <summary>Takes a seat and brings the usual chips.</summary>
    protected async Task SitDownAsync(int seat)
    {
        Slot.lSit[seat].OnSitButtonClick();
        await ClickAsync("_btnOk");
        await UntilAsync(() => Game.IsSeated && Stacks[Game.bMySeat] > 0, "my chips");
    }

    /// <summary>Puts all chips in as soon as it is my turn.</summary>
    protected async Task AllInAsync()
    {
        await UntilAsync(() => _answers[0].IsActive, "my turn");
        await ClickAsync(Find("_objRaise") == null ? "_objBet" : "_objRaise");
        await RunAsync(0.5);
        var slider = Find("_Slider")!.WorldPosition;
        Screen.Drag(slider, slider + new Vector2(400, 0));
        await ClickAsync("_objConfirm");
    }

    /// <summary>Runs until the hand after so many begins, and answers whenever I am asked.</summary>
    /// <param name="hands">How many hands.</param>
    /// <param name="answer">Chooses one of the keys that can be pressed.</param>
    /// <param name="between">Looks at the table before each new hand.</param>
    /// <param name="look">Looks at the table in every frame.</param>
    protected async Task PlayAsync(int hands, Func<string[], string> answer, Action? between = null, Action? look = null)
    {
        var (stage, bar) = (Bar.StageNo, Bar);
        for (var end = App.Stage.Now + (hands * LongestHand); hands > 0;)
        {
            Assert.True(App.Stage.Now < end, $"The hands take too long. On the screen: {string.Join(" | ", Texts)}");
            await RunAsync(FrameTime);
            look?.Invoke();
            if (bar.StageNo != stage)
            {
                stage = bar.StageNo;
                between?.Invoke();
                hands--;
            }
            else if (Array.Exists(_answers, key => key.IsActive))
            {
                await ClickAsync(answer([.. _answers.Where(key => key.IsActive).Select(key => key.Name)]));
            }
        }
    }
}
