/*
 * Drives the blackjack table with hand-made server messages and checks what it shows, plays and
 * sends back. xUnit builds a new instance for each test case, so each starts with a fresh stage
 * and empty records of messages and sounds. A test first sends a snapshot, which seats the players
 * and so puts me in box 1, then pushes further messages and lets frames run until the table has
 * worked them off. Amounts are in thousandths of a dollar, boxes count from 0 to 2 and the hands
 * of a box from 0 to 1. Disposing fails the test if the stage has collected errors.
 */
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Games.Blackjack;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using SkiaSharp;

namespace Skivo.Client.Tests.Blackjack;

/// <summary>The table of a server that is not ours: every message is written out, with the numbers of the wire. I sit in box 1.</summary>
public sealed class BlackjackMessageTests : IDisposable
{
    private const int Server = 2, Me = 100;
    /// <summary>
    /// Card numbers run from 1 to 13 within a suit, and 0 means no card. RedEight is 13 + 8 = 21,
    /// an eight of another suit, so the two eights of a pair can be told apart after a split.
    /// </summary>
    private const byte Ace = 1, Two = 2, Three = 3, Six = 6, Eight = 8, Nine = 9, Ten = 10, King = 13, RedEight = 21;

    private readonly TableStage _stage = new();
    /// <summary>
    /// Filled by the handlers set in the constructor and not emptied between messages, so a test
    /// that counts answers either sends only one or clears the list first.
    /// </summary>
    private readonly List<ZN_PK_HEADER> _sent = [];
    private readonly List<int> _heard = [];
    private readonly BlackJackGame _game;

    public BlackjackMessageTests()
    {
        // The user number is set before the table exists, and Snapshot puts the same number in box
        // 1. That match is what makes box 1 mine, with keys and sounds of its own.
        var (app, table) = (_stage.App, new TargetGameTable { _SINo = 12, _iTableNo = 1204 });
        app.NetworkManager.Sending += (_, message) => _sent.Add(message);
        app.AudioManager.Sounding += _heard.Add;
        app.GlobalData.g_iMyUserNo = Me;
        app.GameManager.AddGameInfo(Server, table);
        app.GameManager.ActiveServerID = Server;
        _game = app.Stage.Instantiate<BlackJackGame>("BlackJackTable");
        _game.SetGameInfo(Server, table);
    }

    [Fact]
    public void A_round_goes_from_the_bet_to_the_cleared_table_at_its_own_pace()
    {
        // The whole round runs on one table, so each step relies on the state the one before has
        // left. The stage number 77 is kept until the end of the round, where the answer has to
        // carry it. With dwButton = 2 only the key for the last bet is offered, here $200.
        Tell(Snapshot(), new MPSC_StageInfo { dwStageNo = 77, dwSeatedMark = 0b011 }, new MPSC_MBJ_BetReq { n64Rebet = 200_000, dwButton = 2 });
        Assert.Equal(["_btnReBet"], _game.Keys());
        Assert.True(IsShown("_sprBetReady"));
        Assert.Equal(200_000, Answer<MPCS_MBJ_BetRes>("_btnReBet").n64BetAmount);
        Takes(1, Bet(0, 100_000), new MPSC_MBJ_BetInfo { cSeatIdx = 1, n64BetAmount = 200_000, n64PlayerAccount = 450_000 });
        Assert.False(IsShown("_sprBetReady"));

        // The first card of a box without a second one is not dealt.
        Takes((6 * 0.3) + 1.8, new MPSC_MBJ_FirstCardInfo { bDealerCard = (sbyte)King, bCard = new byte[,] { { Ace, Six }, { Eight, RedEight }, { Two, 0 } } });
        // Six cards are dealt: two each for boxes 0 and 1 and two for the dealer, hence 6 * 0.3
        // seconds plus 1.8. An ace that may count 1 or 11 gives both totals, 7/17, and the dealer
        // has no total while his second card is hidden.
        Assert.Equal(("A 6 = 7/17", "8 8 = 16", "", "K ?"), (_game.Hands(0), _game.Hands(1), _game.Hands(2), _game.Dealer().Read()));
        Takes(0.5, new MPSC_MBJ_CommandReq { cSeatIdx = 0, dwCommand = 3 }, new MPSC_MBJ_CommnadInfo { cSeatIdx = 0, dwCommand = 2 });
        Assert.Equal(("A 6 = 17", 0), (_game.Hands(0), _game.Keys().Length));

        // The commands are bits: 1 to hit, 2 to stand, 4 to double and 8 to split. The sum 1 | 2 |
        // 8 offers three keys and leaves out the double. The arrow that points out a hand stays
        // away as long as the box has only one.
        Takes(0.7, new MPSC_MBJ_CommandReq { cSeatIdx = 1, dwCommand = 1 | 2 | 8 });
        Assert.Equal(["_btnSplit", "_btnStand", "_btnHit"], _game.Keys());
        Assert.False(IsShown("_trDirection"));
        Assert.Equal(8u, Answer<MPCS_MBJ_CommandRes>("_btnSplit").dwCommand);
        // The split takes 0.7 seconds and each of the two cards 0.5. The message carries the bet
        // of the new hand, 200,000, and the account that is left: 450,000 - 200,000 = 250,000.
        Takes(0.7 + 0.5 + 0.5, new MPSC_MBJ_CommnadInfo { cSeatIdx = 1, dwCommand = 8, n64BetAmount = 200_000, n64PlayerAccount = 250_000 }, Card(1, 0, Ten), Card(1, 1, Three));
        Tell(new MPSC_MBJ_CommandReq { cSeatIdx = 1, cSplitIdx = 1, dwCommand = 4 });
        // The second card of the pair opens the second hand, so the red eight has to lie there and
        // the other eight stays in the first.
        Assert.Equal((RedEight, true), (_game.User(1).Box.Hands[1].Row.Cards[0].bCardNum, IsShown("_trDirection")));
        var command = Answer<MPCS_MBJ_CommandRes>("_btnDouble");
        Assert.Equal((1, 1, 4u), (command.cSeatIdx, command.cSplitIdx, command.dwCommand));
        // The bet in a double is what is added and not the new sum: 200,000 more on hand 1 makes
        // 400,000, while hand 0 keeps its 200,000.
        Takes(1.2 + 0.5, new MPSC_MBJ_CommnadInfo { cSeatIdx = 1, cSplitIdx = 1, dwCommand = 4, n64BetAmount = 200_000, n64PlayerAccount = 50_000 }, Card(1, 1, Nine));
        Assert.Equal([200_000, 400_000], _game.Chips(1));

        // The king lies open already, so only the hidden six and the drawn three take time, 0.8
        // seconds each. Zeros fill the array up to its 11 places.
        Takes(2 * 0.8, new MPSC_MBJ_DearlerCardInfo { bDealerCard = [King, Six, Three, 0, 0, 0, 0, 0, 0, 0, 0] });
        Takes(2, Result(1, 0, 4, 0, 50_000));
        Assert.Equal("-$200", _game.ResultMoney(1));
        // The pay contains the stake: a bet of 400,000 that wins brings 800,000, and 50,000 +
        // 800,000 makes the account of 850,000. The lost hand before it is shown with its own bet,
        // -$200.
        Takes(2, Result(1, 1, 2, 800_000, 850_000));
        Assert.Equal(("K 6 3 = 19", "8 T = 18 Lose | 8 3 9 = 20 Win"), (_game.Dealer().Read(), _game.Hands(1)));
        Assert.Equal(("+$800", 850_000), (_game.ResultMoney(1), _game.User(1).Seat.lUserMoney));

        // The table answers the end of the stage with the number it was given at the start, 77.
        // One piece still lies there after that, and only the clear message takes it away.
        Takes(0.5 + 0.5 + 0.8 + 0.5 + 1.5, new MPSC_StageEndReq());
        Assert.Equal(77u, Assert.Single(_sent.OfType<MPCS_StageEndRes>()).dwStageNo);
        Assert.Single(_game.Pieces());
        Tell(new MPSC_StageClear());
        Assert.Empty(_game.Pieces());
    }

    [Theory]
    [InlineData("_btnMinBet", 300_000, 100_000)]
    [InlineData("_btnMaxBet", 300_000, 1_000_000)]
    [InlineData("_btnDoubleBet", 300_000, 600_000)]
    [InlineData("_btnDoubleBet", 700_000, 1_000_000)]
    public void A_bet_key_sends_what_it_shows_once_whatever_the_stack(string key, long rebet, long amount)
    {
        // The double key doubles the last bet but stops at the limit: 300,000 gives 600,000, while
        // 700,000 would give 1,400,000 and is cut to 1,000,000. The stack of 650,000 does not
        // lower the amount, so the maximum key still sends 1,000,000.
        Tell(Snapshot(), new MPSC_MBJ_BetReq { n64Rebet = rebet, dwButton = 15 });
        Assert.Equal((false, $"${amount / 1000:N0}"), (IsShown("_btnConfirm"), ((Button)_stage.Screen.Find(key).Widget!).SecondLine));
        _stage.Screen.Click(key);
        // A second press of the pointer right after the click must not send another bet, which is
        // why exactly one answer is expected.
        _stage.App.Stage.Input.PressPointer();
        _stage.App.Stage.Input.ReleasePointer();
        Assert.Equal(amount, Assert.Single(_sent.OfType<MPCS_MBJ_BetRes>()).n64BetAmount);
    }

    /// <summary>
    /// The slider runs from the minimum to the smaller of stack and limit. From 100 to 650 the
    /// middle is 375, which goes to the nearest step, 400. The upper end itself can be reached
    /// although it is no whole step, and one step down from 650 leads to 600. A stack of 60 is
    /// below the minimum and is bet whole. With a minimum of 0 the result fits a range that starts
    /// at 1: the middle of 1 and 650 is 325.5, sent as 326.
    /// </summary>
    [Theory]
    [InlineData(100, 650, 0, 0, 100)]
    [InlineData(100, 650, 0.5f, 0, 400)]
    [InlineData(100, 650, 1, 0, 650)]
    [InlineData(100, 5_000, 1, 0, 1_000)]
    [InlineData(100, 60, 0.1f, 0, 60)]
    [InlineData(100, 650, 0, 3, 400)]
    [InlineData(100, 650, 1, -1, 600)]
    [InlineData(0, 650, 0.5f, 0, 326)]
    public void The_slider_moves_in_minimum_bets_up_to_the_stack_or_the_limit(long least, long stack, float value, int steps, long amount)
    {
        var table = Snapshot();
        (table.n64MinBet, table.n64MaxBet, table.rSeatData[1].n64Account) = (least, 1_000, stack);
        // The limits and the stack are changed before the snapshot is sent, as the slider takes
        // its range from them. Button 16 brings the key that opens it.
        Tell(table, new MPSC_MBJ_BetReq { dwButton = 16 });
        _stage.Screen.Click("_btnBet");
        var slider = (Slider)_stage.Screen.Find("_Slider").Widget!;
        slider.Value = value;
        for (var i = 0; i < Math.Abs(steps); i++)
        {
            // The second child of the slider steps up and the first steps down, so the sign of the
            // steps picks the child and their size the number of clicks.
            _stage.Screen.Click(slider.Object.Children[steps > 0 ? 1 : 0]);
        }

        Assert.Equal(amount, Answer<MPCS_MBJ_BetRes>("_btnConfirm").n64BetAmount);
    }

    [Fact]
    public void Enter_bets_what_the_open_slider_shows()
    {
        // Enter is pressed three times and only the second may bet: at the first the slider is not
        // open yet, at the third the bet is already sent. The click on the slider sets it to its
        // middle, 375,000 between 100,000 and 650,000, which goes to the step of 400,000.
        Tell(Snapshot(), new MPSC_MBJ_BetReq { dwButton = 31 });
        Enter();
        _stage.Screen.Click("_btnBet");
        _stage.Screen.Click("_Slider");
        Enter();
        Enter();
        Assert.Equal(400_000, Assert.Single(_sent.OfType<MPCS_MBJ_BetRes>()).n64BetAmount);

        void Enter() => _stage.App.Stage.Input.PressKey(new KeyPress(Key.Enter));
    }

    /// <summary>
    /// Each row starts from its own snapshot, so rows can be added or moved without touching the
    /// others. The sounds are listed by number and compared sorted, so a sound that plays twice has
    /// to be listed twice. Totals have their own sounds, for example 52 with a total of 12 and 57
    /// with 17, for the dealer as for me. The last row is a result of box 0, which must stay
    /// silent.
    /// </summary>
    [Fact]
    public void Each_step_has_its_sounds_and_only_my_own_result_is_told()
    {
        // The dealer's cards and mine; what happens then; what is heard, in any order since some sounds fall together.
        (byte[] Dealer, byte[][] Mine, ZN_PK_HEADER Message, int[] Heard)[] steps =
        [
            ([], [], new MPSC_MBJ_BetReq(), [1, 64]),
            ([], [], Bet(1, 100_000), [19]),
            ([], [], new MPSC_MBJ_FirstCardInfo { bDealerCard = (sbyte)King, bCard = new byte[,] { { 0, 0 }, { Ace, King }, { 0, 0 } } }, [10, 10, 10, 10, 10, 9]),
            ([Ace], [[Ten, Two]], new MPSC_MBJ_InsuranceReq { dwInsuranceType = 16 }, [1, 70]),
            ([Ace], [[Ace, King]], new MPSC_MBJ_InsuranceReq { dwInsuranceType = 32 }, [1, 68]),
            ([Ace], [[Ten, Two]], new MPSC_MBJ_InsuranceInfo { dwCommand = [0, 16, 0] }, [19, 10, 9, 9, 9, 72]),
            ([Ace], [[Ten, Two]], new MPSC_MBJ_InsuranceInfo { bDealerHiddenCard = King, dwCommand = [0, 16, 0], n64GainMoney = [0, 150_000, 0] }, [19, 10, 9, 10, 4, 66, 9, 73, 19, 19]),
            ([Six], [[Ten, Two]], new MPSC_MBJ_CommandReq { cSeatIdx = 1 }, [1, 52]),
            ([Six], [[Ace, Six]], new MPSC_MBJ_CommandReq { cSeatIdx = 1 }, [1, 57]),
            ([Six], [[Ace, King]], new MPSC_MBJ_CommandReq { cSeatIdx = 1 }, [1]),
            ([Six], [[Ten, Two]], new MPSC_MBJ_CommandReq { cSeatIdx = 0 }, [1]),
            ([Six], [[Ten, Two]], Card(1, 0, Three), [10]),
            ([Six], [[Ten, Two]], Card(1, 0, Nine), [10, 41]),
            ([Six], [[Ten, Two]], Card(1, 0, King), [10]),
            ([Six], [[Ace], [Ace]], Card(1, 0, Six), [10, 57]),
            ([Six], [[King], [Ten]], Card(1, 1, Ace), [10, 41]),
            ([Six], [], Dealer(Six, Ace), [4, 57]),
            ([Six], [], Dealer(Six, Six, Nine), [4, 52, 10, 65]),
            ([Six], [], Dealer(Six, Ten, King), [4, 56, 10, 67]),
            ([King], [], Dealer(King, Ace), [4, 66]),
            ([Six], [[Ten, Two]], Result(1, 0, 1, 100_000, 0), [9, 71, 14]),
            ([Six], [[Ten, Two]], Result(1, 0, 2, 200_000, 0), [9, 73, 19, 19]),
            ([Six], [[Ten, Two]], Result(1, 0, 3, 0, 0), [9, 62, 9]),
            ([Six], [[Ten, Two]], Result(1, 0, 4, 0, 0), [9, 72, 9]),
            ([Six], [[Ten, Two]], Result(1, 0, 6, 250_000, 0), [9, 61, 19, 19]),
            ([Six], [[Ten, Two]], Result(1, 0, 8, 50_000, 0), [9, 14, 9]),
            ([Six], [[Ten, Two]], Result(0, 0, 4, 0, 0), []),
        ];
        foreach (var (index, (dealer, mine, message, heard)) in steps.Index())
        {
            // Box 0 stays empty and my hands go to box 1. The snapshot itself must be silent, or
            // its sounds would be counted for the message that follows.
            Tell(Snapshot(dealer, [], mine));
            Assert.Empty(_heard);
            Tell(message);
            // Some sounds come after the table has finished with the message, so another second
            // runs before they are compared. The index stands on both sides only to name the row
            // that fails.
            _stage.Screen.Run(1);
            Assert.Equal((index, string.Join(' ', heard.Order())), (index, string.Join(' ', _heard.Order())));
            _heard.Clear();
        }

        // The wire's array has 11 places, so the cards are filled up with zeros; more than 11
        // cards would throw here.
        static MPSC_MBJ_DearlerCardInfo Dealer(params byte[] cards) => new() { bDealerCard = [.. cards, .. new byte[11 - cards.Length]] };
    }

    [Fact]
    public void Who_is_broke_is_told_so_before_he_loses_his_box()
    {
        Tell(Snapshot());
        // The seat mark has a bit for each box, and 0b010 is box 1, mine. A seat message without a
        // player empties the seat. It follows the bankruptcy at once, yet the notice must still be
        // on the screen when the seat is gone.
        Tell(Result(1, 0, 4, 0, 0), new MPSC_Bankrupt { dwBankruptSeatMark = 0b010 }, new MPSC_SeatInfo { cSeat = 1 });
        Assert.Contains(_stage.App.StringPack.GetString("STRING_SYS_ENOUGH_MONEY"), _stage.TextsBelow(_stage.App.Stage.Root));
        Assert.False(_game.IsSeated);
    }

    [Fact]
    public void A_snapshot_that_comes_again_doubles_nothing_and_a_hand_without_chips_still_gets_its_result()
    {
        // Box 0 comes with the result 3 and therefore shows no chips, while box 1 has its bet and
        // its insurance as two stacks. For box 2 the double amount stands for the whole bet:
        // 200,000 and not 100,000 + 200,000. Its A 2 3 is read as 16 alone and not as 6/16.
        var table = Snapshot([Ace], [[Ten, Six, King]], [[Nine, Ten]], [[Ace, Two, Three]]);
        (table.bResult[0, 0], table.bResult[1, 0]) = ((ME_BJResult)3, (ME_BJResult)7);
        (table.n64DoubleBetAmount[2, 0], table.n64InsurnaceBetAmount[1]) = (200_000, 50_000);
        // The same snapshot is sent before and after a result and an insurance question. The
        // second one has to replace cards and chips instead of adding to them, and it also takes
        // the open question away.
        Tell(table, Result(2, 0, 1, 0, 0), new MPSC_MBJ_InsuranceReq { dwInsuranceType = 16 }, table);
        Assert.Equal(("A ?", "T 6 K = 26", "A 2 3 = 16", 0), (_game.Dealer().Read(), _game.Hands(0), _game.Hands(2), _game.Keys().Length));
        Assert.Equal([[], [100_000, 50_000], [200_000]], [_game.Chips(0), _game.Chips(1), _game.Chips(2)]);

        _game.PushPacket(new MPSC_MBJ_InsuranceInfo { dwCommand = [0, 16, 0], n64PlayerAccount = [0, 650_000, 0] });
        _stage.Screen.Run(1);
        Assert.Equal([100_000, 50_000], _game.Chips(1));
        Assert.Equal(650_000, _game.User(1).Seat.lUserMoney);

        // Box 0 has no chips on the felt, and neither a double nor a result for it may stop the
        // queue: its account still changes to 7,000. No stage number was given in this test, so
        // the answer carries 0.
        Tell(new MPSC_MBJ_CommnadInfo { dwCommand = 4 }, Result(0, 0, 3, 0, 7_000), new MPSC_StageEndReq());
        Assert.Equal((7_000, 0u), (_game.User(0).Seat.lUserMoney, Assert.Single(_sent.OfType<MPCS_StageEndRes>()).dwStageNo));
    }

    [Fact]
    public void News_of_the_seats_overtake_the_cards_but_neither_a_snapshot_nor_each_other()
    {
        // The snapshot puts a player in seat 0 and the seat message empties it again. Then player
        // 300 sits down, and he has to be the one who is left, which holds only if the seat
        // messages keep their order.
        Array.ForEach<ZN_PK_HEADER>([Snapshot(), Result(2, 0, 1, 0, 0), new MPSC_SeatInfo { cSeat = 0 }], _game.PushPacket);
        _stage.Screen.Until(() => _game.IsSeated);
        Tell(new MPSC_SeatDown2 { cSeat = 0, rSeatData = Player(300) });
        Assert.Equal(300, _game.Players.getUserNo(0));

        // Two results stand in the queue before the seat message, but the seat must be empty
        // within 0.2 seconds, without waiting until they have been shown.
        Array.ForEach<ZN_PK_HEADER>([Result(2, 0, 1, 0, 0), Result(2, 0, 1, 0, 0), new MPSC_SeatInfo { cSeat = 0 }], _game.PushPacket);
        _stage.Screen.Until(() => _game.Players.getUserNo(0) == 0, limit: 0.2);
    }

    [Fact]
    public void Who_takes_a_seat_while_its_last_result_is_still_being_shown_has_his_own_chips()
    {
        Tell(Snapshot([Ace], [[Ten, Six]]));
        // The result carries the account of the player who leaves, 850,000. It is still being
        // shown when the seat is emptied and taken again, so it must not write that amount, or the
        // money won, over the new player's 320,000.
        Array.ForEach<ZN_PK_HEADER>([Result(0, 0, 2, 200_000, 850_000), new MPSC_SeatInfo { cSeat = 0 }], _game.PushPacket);
        _stage.Screen.Until(() => _game.Players.getUserNo(0) == 0, limit: 0.2);
        Tell(new MPSC_SeatDown2 { cSeat = 0, rSeatData = new() { nUserNo = 300, dwSeatState = 2 | 16, n64Account = 320_000 } });
        Assert.Equal((320_000, ""), (_game.User(0).Seat.lUserMoney, _game.ResultMoney(0)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_clock_stands_for_a_hand_that_waits_but_not_for_one_whose_player_has_stood_up(bool standsUp)
    {
        Tell(Snapshot([Ace], [], [[Nine, Ten]]), new MPSC_MBJ_CommandReq { cSeatIdx = 1, dwCommand = 3 });
        if (standsUp)
        {
            Tell(new MPSC_MBJ_BetReq { dwButton = 1 }, new MPSC_MBJ_InsuranceReq { dwInsuranceType = 16 }, new MPSC_MBJ_InsuranceReq { dwInsuranceType = 32 });
            Tell(new MPSC_SeatInfo { cSeat = 1 });
            Tell(new MPSC_MBJ_BetReq { dwButton = 1 }, new MPSC_MBJ_InsuranceReq { dwInsuranceType = 16 }, new MPSC_MBJ_CommandReq { cSeatIdx = -1, dwCommand = 3 });
            Assert.Equal((0, false, "9 T = 19"), (_game.Keys().Length, IsShown("_sprBetReady"), _game.Hands(1)));
            Assert.Equal(Vector2.One, _game.User(1).Box.Main.Row.Object.Scale);
            Tell(new MPSC_SeatDown2 { cSeat = 1, rSeatData = Player(Me) });
        }

        _sent.Clear();
        Tell(new MPSC_TimeInfo { bTimerType = (TimeInfoBody.TimerType)1, bTime = 2, cSeat = -1 });
        _stage.Screen.Run(2);
        Assert.Equal(standsUp ? [] : ["1 0 2", "2 1"], _sent.Select(message => message switch
        {
            MPCS_MBJ_CommandRes stand => $"{stand.cSeatIdx} {stand.cSplitIdx} {stand.dwCommand}",
            MPBT_MBJ_CheckOption_Info tick => $"{(int)tick.bType} {tick.bCheck}",
            _ => message.GetType().Name,
        }));
    }

    [Fact]
    public void A_clock_for_all_runs_for_those_who_have_cards_and_before_the_deal_for_those_who_have_chips()
    {
        // Before the deal the account decides: box 2 has 0 and gets no clock. After it the cards
        // decide: box 1 has chips but no hand, so the clocks run for boxes 0 and 2.
        var clock = new MPSC_TimeInfo { bTimerType = (TimeInfoBody.TimerType)1, bTime = 9, cSeat = -1 };
        var table = Snapshot();
        table.rSeatData[2].n64Account = 0;
        Tell(table, clock);
        Assert.Equal([0, 1], Running());
        Tell(Snapshot([Ace], [[Ten, Six]], [], [[Nine, Ten]]), clock);
        Assert.Equal([0, 2], Running());

        IEnumerable<int> Running() => Enumerable.Range(0, 3).Where(box => _game.User(box).Seat.Clock.Left > 0);
    }

    /// <summary>
    /// Half the bet is rounded down: for 101 it is 50, which a stack of 50 can just pay, while 100
    /// needs 50 and 49 is too little. The settlement removes the keys in both cases.
    /// </summary>
    [Theory]
    [InlineData(101, 50, true)]
    [InlineData(100, 49, false)]
    public void Insurance_can_be_taken_with_half_the_bet_and_its_question_ends_with_the_settlement(long bet, long stack, bool isOffered)
    {
        Tell(Snapshot(), new MPSC_MBJ_BetInfo { cSeatIdx = 1, n64BetAmount = bet, n64PlayerAccount = stack }, new MPSC_MBJ_InsuranceReq { dwInsuranceType = 16 });
        Assert.Equal(isOffered, _game.Keys().Contains("_btnInsuranceYES"));
        Tell(new MPSC_StageInfo(), new MPSC_MBJ_InsuranceInfo());
        Assert.Empty(_game.Keys());
    }

    [Fact]
    public void Boxes_hands_and_cards_that_cannot_be_are_passed_over()
    {
        // The dealer and my first hand start with 11 cards each, as many as a row of the message
        // can hold.
        Tell(Snapshot([.. Enumerable.Repeat(Two, 11)], [], [[.. Enumerable.Repeat(Ace, 11)]]));
        // Each pair is just outside the valid range, boxes 0 to 2 or hands 0 to 1, once above and
        // once below. A bad index must neither throw, which the check in Dispose would show, nor
        // touch another hand.
        foreach (var (box, hand) in (ValueTuple<sbyte, sbyte>[])[(3, 0), (-1, 0), (1, 2), (1, -1)])
        {
            Tell(Card(box, hand, Ten), Result(box, hand, 2, 9_000, 9_000), new MPSC_MBJ_CommandReq { cSeatIdx = box, cSplitIdx = hand, dwCommand = 3 });
            Assert.Empty(_game.Keys());
            Tell(new MPSC_MBJ_CommnadInfo { cSeatIdx = box, cSplitIdx = hand, dwCommand = 8, n64BetAmount = 9_000 });
        }

        // Twelve more aces are sent to a hand of 11, but it stops at 22 cards. The dealer keeps
        // his 11, which makes 33 cards on the table.
        Tell([Bet(3, 9_000), .. Enumerable.Repeat(Card(1, 0, Ace), 12), new MPSC_MBJ_FirstCardInfo { bDealerCard = 2 }]);
        Assert.Equal((22, 11, 33), (_game.User(1).Box.Main.Row.Cards.Count, _game.Dealer().Cards.Count, _game.Object.AllBelow<BlackJackCard>().Count()));
        Assert.Equal([100_000], _game.Chips(1));
        Assert.All(_game.Players.Boxes, seat => Assert.Equal(650_000, seat.lUserMoney));
    }

    /// <summary>
    /// All aces but the last card give two totals to write, such as 8/18 for A A 6. With 11 cards
    /// the ten aces already make 10, so none can count 11, and the ten brings the hand to 20.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(11)]
    public void No_hand_covers_another_and_every_rank_can_be_read(int length)
    {
        // A soft total is the widest.
        byte[] cards = [.. Enumerable.Repeat(Ace, length - 1), length == 11 ? Ten : Six];
        // At -1 all three boxes are split; otherwise the box with this number has one hand and the
        // others two, so a single hand is tried beside split ones in each place.
        for (var single = -1; single < 3; single++)
        {
            var table = Snapshot(cards, [.. Enumerable.Range(0, 3).Select(box => box == single ? [cards] : new[] { cards, [Two, .. cards[1..]] })]);
            foreach (var box in Enumerable.Range(0, 3).Where(box => box != single))
            {
                table.n64DoubleBetAmount[box, 0] = table.n64DoubleBetAmount[box, 1] = 9_999_000_000;
            }

            // My turn is part of the layout, as the active hand may be drawn differently. The
            // second hand is chosen only when box 0 is the single one, because box 1 is split then
            // and surely has it.
            Tell(table, new MPSC_MBJ_CommandReq { cSeatIdx = 1, cSplitIdx = (sbyte)(single == 0 ? 1 : 0), dwCommand = 3 });
            var things = _game.Pieces().SelectMany(piece => piece.AllBelow<Widget>()).Where(widget => widget.Width > 0)
                .Select(widget => (Owner: (object?)widget.Object.GetAbove<CardRow>() ?? widget.Object.GetAbove<BetSpot>(), widget.Object, Area: Area(widget))).ToArray();
            // Pieces of different owners may not overlap at all. Within one row cards may lie on
            // each other, but what comes later in the list must leave the rank corner of an
            // earlier card free.
            var covered = from a in things
                          from b in things.SkipWhile(thing => thing.Object != a.Object).Skip(1)
                          where a.Owner != b.Owner ? b.Area.IntersectsWith(a.Area) : a.Object.Name == "_sprCard" && b.Area.IntersectsWith(RankOf(a.Area))
                          select $"{b.Object} {b.Area} on {a.Object} {a.Area}";
            Assert.True(!covered.Any(), string.Join('\n', covered));
        }

        // The rank takes the upper left corner, 42% of the width and 36% of the height: on a card
        // of 100 by 150 that is 42 by 54.
        static SKRect RankOf(SKRect card) => SKRect.Create(card.Left, card.Top, 0.42f * card.Width, 0.36f * card.Height);
    }

    public void Dispose()
    {
        Assert.Empty(_stage.Errors);
        _stage.Dispose();
    }

    private static SKRect Area(Widget widget)
    {
        // World coordinates grow upwards and those of SKRect downwards, so the heights change
        // their sign and the upper corner gives the top. Each side moves in by 1, so neighbours
        // that merely touch or overlap by a hair do not count.
        var corners = widget.WorldCorners();
        return new SKRect(corners[0].X + 1, -corners[1].Y + 1, corners[2].X - 1, -corners[0].Y - 1);
    }

    private static MS_SeatData2 Player(int number) => new() { nUserNo = number, dwSeatState = 2 | 8, n64Account = 650_000 };

    /// <summary>Three players; each hand that is named has a bet of 100.</summary>
    private static MPSC_MBJ_TableInfo Snapshot(byte[]? dealer = null, params byte[][][] boxes)
    {
        var table = new MPSC_MBJ_TableInfo { n64MinBet = 100_000, n64MaxBet = 1_000_000, rSeatData = [Player(200), Player(Me), Player(201)] };
        dealer?.CopyTo(table.bDealerCard, 0);
        // The place in the argument list is the box and the place within it the hand, so an empty
        // array leaves a box without bet or cards.
        foreach (var (box, hand, cards) in boxes.SelectMany((hands, box) => hands.Select((cards, hand) => (box, hand, cards))))
        {
            (table.n64BetAmount[box, hand], table.bPlayerCardCount[box, hand]) = (100_000, (byte)cards.Length);
            // The cards form a block of 3 boxes, 2 hands and 11 places, laid out in that order.
            // Box 1, hand 1 starts at (1 * 2 + 1) * 11 = 33. BlockCopy counts bytes, which equals
            // places only because a card is one byte.
            Buffer.BlockCopy(cards, 0, table.bPlayerCard, ((box * 2) + hand) * 11, cards.Length);
        }

        return table;
    }

    private static MPSC_MBJ_BetInfo Bet(sbyte box, long amount) => new() { cSeatIdx = box, n64BetAmount = amount };

    private static MPSC_MBJ_CardInfo Card(sbyte box, sbyte hand, byte card) => new() { cSeatIdx = box, cSplitIdx = hand, bCard = card };

    private static MPSC_MBJ_PlaceResultInfo Result(sbyte box, sbyte hand, byte result, long pay, long stack) =>
        new() { cSeatIdx = box, cSplitIdx = hand, bResult = (ME_BJResult)result, n64PayMoney = pay, n64PlayerAccount = stack };

    /// <summary>Tells how long the table took for the messages, and lets what they have set in motion come to rest.</summary>
    private double Tell(params ZN_PK_HEADER[] messages)
    {
        var (stage, idle) = (_stage.App.Stage, 0);
        var start = stage.Now;
        Array.ForEach(messages, _game.PushPacket);
        // One frame without a lock may just be the gap between two messages, so the table must be
        // free for more frames in a row than there are messages: five for three. These frames
        // count in the time returned, the last 0.7 seconds do not.
        _stage.Screen.Until(() => (idle = _game.NetworkLock ? 0 : idle + 1) > messages.Length + 1);
        var took = stage.Now - start;
        _stage.Screen.Run(0.7);
        return took;
    }

    // Each wait ends with a frame, and each message begins with one.
    private void Takes(double seconds, params ZN_PK_HEADER[] messages) => Assert.InRange(Tell(messages), seconds, seconds + 0.25);

    /// <summary>
    /// Clears the record first, so only what this click sends is found. The keys must be gone right
    /// after the click, before any reply of the server, so that nothing can be answered twice.
    /// </summary>
    private T Answer<T>(string key)
    {
        _sent.Clear();
        _stage.Screen.Click(key);
        Assert.Empty(_game.Keys());
        return Assert.Single(_sent.OfType<T>());
    }

    private bool IsShown(string name) => _game.Object.AllBelow<Widget>().Any(widget => widget.Object.Name == name);
}
