/*
 * Tests what happens at a table that is hidden behind another, and on the strip that shows both in
 * small. The constructor joins two tables, which leaves the second one shown. Tell hands a server
 * message to the scene and lets time pass; Offer and Ask build on it for the choices ahead and for
 * the turn. Answers of the first table are collected in _answers, and the strip is read through
 * Slot and IsCalled. The length of time given to Tell matters, since chips and cards take a while
 * to reach the table.
 */
using Skivo.Client.Core;
using Skivo.Client.Net;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Shell.SceneManager;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

/// <summary>Two Hold'em tables without a house, at which I sit in seat 0. What the first one's server says comes while the second is shown, or the first.</summary>
public sealed class HiddenTableTests : IDisposable
{
    private const int Me = 77, First = 1, Second = 2;
    /// <summary>
    /// The time to act, told to the tables as an option and used again for the clock.
    /// </summary>
    private const byte Seconds = 15;
    private const uint Playing = MD_ST_SITDOWN | MD_ST_SITPLAY;
    private const uint Free = MD_SPEEDBTN_CHECKFOLD | MD_SPEEDBTN_CHECK | MD_SPEEDBTN_BET, Facing = MD_SPEEDBTN_FOLD | MD_SPEEDBTN_CALL | MD_SPEEDBTN_RAISE;

    private readonly TableStage _stage = new();
    private readonly List<SelectAnswer> _answers = [];

    public HiddenTableTests()
    {
        // Has to be known before the snapshots arrive, because seat 0 is mine through the user
        // number it carries.
        App.GlobalData.g_iMyUserNo = Me;
        // Starts without automatic switching between tables. Tests that need it turn it on
        // themselves.
        App.GameManager.SetOption(stOPTION_DATA.eGameOption.None);
        // Answers at the second table are left out, so the counts below speak of the first one
        // only.
        App.NetworkManager.Sending += (id, message) => _answers.AddRange(id == First && message is SelectAnswer answer ? [answer] : []);
        // The order matters: the table joined last is the one shown, so First is hidden until a
        // test calls Show.
        foreach (var id in (int[])[First, Second])
        {
            App.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1000 + id, _SINo = MD_CLIENTTYPE_HO });
            App.SceneManager.SetScene(eScene.HoldemGame, id);
            _stage.Screen.Run(0.5);
            // The options with blinds, seats and time come before the snapshot of the seats.
            Tell(new MPSC_HO_TableOption { bMaxPlayer = 6, n64SBlind = 1000, n64BBlind = 2000, bSelectTime = Seconds }, 0.2, id);
            Tell(Snapshot(Playing), 0.5, id);
        }
    }

    private Client.App App => _stage.App;

    private GameSceneManager Scene => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    private SceneObject Table => Scene.listEnterRoom[First].Object;

    /// <summary>
    /// The first slot of the strip belongs to the first table, as it was joined first.
    /// </summary>
    private SceneObject Slot => Scene.Object.GetBelow<MultiShortcut>()!.Slots[0].Object;

    /// <summary>
    /// The strip calls me if it shows the text for my turn.
    /// </summary>
    private bool IsCalled => _stage.TextsBelow(Slot).Contains(App.StringPack.GetString("UI_YOUR_TURN"));

    [Theory]
    [InlineData("_objChkCall", Facing)]
    [InlineData("_objChkRaise", Facing)]
    [InlineData("_objChkCheck", Free)]
    [InlineData("_objChkFoldCheck", Free)]
    public void What_is_chosen_while_a_raise_is_still_on_its_way_to_the_table_does_not_count(string key, uint offer)
    {
        Show(First);
        Offer(offer);
        // After a tenth of a second the chips of the raise are still moving, so the click comes
        // before the new price can be seen.
        Tell(Raise(seat: 2, 72_000), 0.1);
        _stage.Screen.Click(key);
        Assert.False(Key(key).IsChecked);
        _stage.Screen.Run(1);
        // The click must not have been kept for later either: the turn opens and nothing is sent.
        Ask(MD_BTN_FOLD | MD_BTN_ALLIN_CALL, 72_000);
        Assert.Empty(_answers);
    }

    [Fact]
    public void A_call_chosen_ahead_holds_for_the_amount_on_its_key_and_falls_with_the_next_raise()
    {
        Show(First);
        // Nothing of mine lies on the table, so the price to call is the full 18,000, written as
        // $18.
        Tell(Raise(seat: 1, 18_000));
        Offer(Facing);
        Assert.Equal("$18", Key("_objChkCall").SecondLine);
        _stage.Screen.Click("_objChkCall");
        // Seat 2 only calls the same 18,000. The price stays as it was, and so does the choice.
        Tell(new MPSC_HO_SelectInfo { cSeat = 2, n64Account = 82_000, dwBtnFlags = MD_BTN_CALL, n64Bet = 18_000 });
        Assert.True(Key("_objChkCall").IsChecked);

        // The server has no reason to offer the same again.
        Tell(Raise(seat: 1, 54_000));
        Assert.Equal(("$72", false), (Key("_objChkCall").SecondLine, Key("_objChkCall").IsChecked));
        _stage.Screen.Click("_objChkCall");
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 72_000);
        Assert.Equal([72_000], _answers.Select(answer => answer.n64Bet));
    }

    [Fact]
    public void The_strip_offers_no_fold_that_the_table_does_not_take()
    {
        Offer(Free);
        Assert.True(Slot.FindAnywhere("_btnFold")!.IsActive);
        // When the bets go into the pot the round is over, and the offer made in it ends too.
        Tell(new MPSC_HO_ChipTableInfo { n64CurPot = [6000, 0, 0, 0, 0, 0, 0, 0, 0] });
        Assert.False(Slot.FindAnywhere("_btnFold")!.IsActive);

        Offer(Free);
        Tell(new MPSC_TableState { dwTableState = 8 });
        Assert.False(Slot.FindAnywhere("_btnFold")!.IsActive);
        // The withdrawn offer must not keep the strip from calling when a real turn comes.
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 2000);
        Assert.True(IsCalled);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_strip_is_silent_only_while_the_table_holds_the_fold(bool isTakenBack)
    {
        Offer(Free);
        _stage.Screen.Click("_btnFold");
        if (isTakenBack)
        {
            Show(First);
            _stage.Screen.Click("_objChkFoldCheck");
            Show(Second);
        }

        // The clock of my seat starts before the question arrives, and the strip has to decide
        // already then whether to call.
        Tell(Clock(0), 0.5);
        Assert.Equal(isTakenBack, IsCalled);
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 2000);
        Assert.Equal((isTakenBack, isTakenBack ? 0 : 1), (IsCalled, _answers.Count));
        Assert.Equal(isTakenBack ? [First] : [], Scene.WaitingTables);
    }

    /// <summary>
    /// No message from the server follows the click, so the call and the list of waiting tables
    /// must be cleared by the answer alone.
    /// </summary>
    [Fact]
    public void A_fold_on_the_strip_ends_the_call_at_once_however_long_the_server_takes()
    {
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 2000);
        Assert.Equal([First], Scene.WaitingTables);
        _stage.Screen.Click("_btnFold");
        Assert.Equal([MD_BTN_FOLD], _answers.Select(answer => answer.dwBtnFlags));
        Assert.False(IsCalled);
        Assert.Empty(Scene.WaitingTables);
    }

    [Fact]
    public void An_answer_lets_the_next_table_that_waits_come_at_once_however_long_the_server_takes()
    {
        App.GameManager.SetOption(stOPTION_DATA.eGameOption.GAME_OPTION_AUTOSWITCH);
        // With switching on and no other turn open, this brings the first table to the front. The
        // second one then has to wait until the first is answered.
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 2000);
        Ask(MD_BTN_FOLD | MD_BTN_CALL, 2000, Second);
        Assert.Equal(First, Scene.ShownTable!.ServerID);
        // Looked up below the first table, because the second has a key of the same name.
        _stage.Screen.Click(Table.FindAnywhere("_objCall")!);
        Assert.Equal((Second, false), (Scene.ShownTable.ServerID, IsCalled));

        // What the server says of it later takes nobody from the table that he has chosen since.
        Show(First);
        Tell(new MPSC_HO_SelectInfo { cSeat = 0, n64Account = 98_000, dwBtnFlags = MD_BTN_CALL, n64Bet = 2000 });
        Assert.Equal(First, Scene.ShownTable.ServerID);
    }

    [Fact]
    public void Who_counts_as_away_and_is_asked_all_the_same_can_answer()
    {
        Show(First);
        // The snapshot marks my seat as having run out of time, which brings up the key to come
        // back.
        Tell(Snapshot(Playing | MD_ST_SELECT_TIMEOVER));
        Assert.True(IsReachable("_objImBack"));
        Ask(MD_BTN_FOLD | MD_BTN_CALL | MD_BTN_RAISE, 2000);
        // The key to come back and the answers are on the screen together, so none may cover
        // another.
        Assert.All((string[])["_objFold", "_objCall", "_objRaise"], key => Assert.True(IsReachable(key), key));
        _stage.Screen.Click("_objCall");
        Assert.Single(_answers);
        Assert.True(IsReachable("_objImBack"));
    }

    /// <summary>
    /// The clock is told right after a raise, a pot and three cards, with no time between them, so
    /// it can be shown only when their movements are done. That delay must be taken off: a clock
    /// that appears 2 seconds after its message starts with 13 of 15 seconds.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_clock_counts_from_the_arrival_of_its_message(sbyte seat)
    {
        var arrival = App.Stage.Now;
        Tell(Raise(seat: 1, 2000), 0);
        Tell(new MPSC_HO_ChipTableInfo { n64CurPot = [6000, 0, 0, 0, 0, 0, 0, 0, 0] }, 0);
        Tell(new MPSC_HO_BCard3Info { bCard = [3, 4, 5] }, 0);
        Tell(Clock(seat), 0);
        var clock = Table.GetBelow<UserSlot>()!.Boxes[seat].Clock;
        _stage.Screen.Until(() => clock.Left > 0);
        Assert.InRange(App.Stage.Now - arrival, 1.5, 4);
        Assert.Equal(Seconds - (App.Stage.Now - arrival), clock.Left, 0.1);
        // Only the clock of my own seat calls me on the strip.
        Assert.Equal(seat == 0, IsCalled);

        // The strip's ends with it.
        _stage.Screen.Run(Seconds - (App.Stage.Now - arrival) + 0.1);
        Assert.Equal((0, false), (clock.Left, IsCalled));
    }

    [Fact]
    public void Chips_that_are_missing_at_a_hidden_table_are_told_there_as_soon_as_no_turn_waits()
    {
        App.GameManager.SetOption(stOPTION_DATA.eGameOption.GAME_OPTION_AUTOSWITCH);
        // Puts the second table on the list of those waiting for my turn, which must hold back the
        // news of the first.
        Scene.AddAutoQuickList(Second);
        Tell(new MPBT_SysError { dwCode = VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND });
        Tell(new MPSC_SeatInfo { cSeat = 0 });
        // The second table stays in front and no box has opened yet. The strip only marks the
        // first table as having news.
        Assert.Equal((Second, 0), (Scene.ShownTable!.ServerID, Boxes()));
        Assert.Contains("News", _stage.TextsBelow(Slot));

        // With no turn waiting, the scene goes to the first table and opens its box there, and the
        // mark disappears.
        Scene.DelAutoQuickList(Second);
        Assert.Equal((First, 1), (Scene.ShownTable.ServerID, Boxes()));
        Assert.Empty(Scene.WaitingTables);
        Assert.DoesNotContain("News", _stage.TextsBelow(Slot));

        int Boxes() => App.Stage.Root.AllBelow<Client.Shell.SetPopUp>().Count();
    }

    public void Dispose() => _stage.Dispose();

    private static MPSC_TimeInfo Clock(sbyte seat) => new() { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, bTime = Seconds, cSeat = seat };

    /// <summary>
    /// Each raise is counted from a fresh stack of 100,000. The account does not add up earlier
    /// bets of the same seat.
    /// </summary>
    private static MPSC_HO_SelectInfo Raise(sbyte seat, long amount) =>
        new() { cSeat = seat, n64Account = 100_000 - amount, dwBtnFlags = MD_BTN_RAISE, n64Bet = amount };

    /// <summary>
    /// Three players in seats 0 to 2, with user numbers 77 to 79. Only the state of my seat can be
    /// chosen, and only my cards have values of their own.
    /// </summary>
    private static MPSC_HO_TableInfo5 Snapshot(uint mine)
    {
        var table = new MPSC_HO_TableInfo5 { cSeat = 0, cCurrentSeat = -1, dwTableState = 4, dwStageNo = 9 };
        for (var seat = 0; seat < 3; seat++)
        {
            table.rSeatData[seat] = new() { nUserNo = Me + seat, dwSeatState = seat == 0 ? mine : Playing, n64Account = 100_000 };
            table.rPCard[seat] = new() { bCount = 2, bCard = seat == 0 ? [1, 25] : [128, 128] };
        }

        return table;
    }

    private Toggle Key(string name) => Table.FindAnywhere(name)!.Get<Toggle>()!;

    private bool IsReachable(string key) => App.Stage.Input.IsReachable(Table.FindAnywhere(key)!);

    private void Show(int id)
    {
        Scene.SetActiveGameRoom(id);
        _stage.Screen.Run(0.8);
    }

    /// <summary>
    /// Goes straight to the scene and not through the network. The default time is long enough for
    /// bets to arrive; tests that want to catch them on their way pass less.
    /// </summary>
    private void Tell(ZN_PK_HEADER message, double seconds = 1.2, int id = First)
    {
        Scene.OnPacket(new PacketPackage(id, message));
        _stage.Screen.Run(seconds);
    }

    /// <summary>
    /// The array has one entry for each seat, and mine is the first.
    /// </summary>
    private void Offer(uint ahead) => Tell(new MPSC_HO_SpeedBtnInfo { dwSpeedBtn = [ahead, 0, 0, 0, 0, 0, 0, 0, 0] });

    private void Ask(uint flags, long bet, int id = First) => Tell(
        new MPSC_HO_SelectReq { cSeat = 0, n64Account = 100_000, dwTableActionID = 5, rSelect = new() { dwBtnFlags = flags, n64Bet = bet } }, id: id);
}
