/*
 * Tells a high-low stud table the messages of a server and checks its questions, declarations,
 * results and timing. The constructor seats the player and a rival with three cards each before
 * every test. Tests then send messages with Tell and read the seats, the panels and the answers in
 * Sent; where the moment matters they use PushPacket and run the screen themselves.
 */
using Skivo.Client.Table.Cards;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class StudMessageTests : ToldTable
{
    /// <summary>
    /// Both numbers must come back: Question in the answer to a choice, Stage in the answer about
    /// showing cards.
    /// </summary>
    private const uint Stage = 77, Question = 9;
    private const string Chooser = "_SelectOpenCard", Declaration = "_go7GuChoice";

    /// <summary>
    /// The flags hold one bit per seat, so this asks only the player.
    /// </summary>
    private static readonly MPSC_SC_Choice3GuStart Choose = new() { dwTableActionID = Question, wTime = 5, dwSeatFlags = 1 << MySeat };
    private static readonly MPSC_SC_Choice7GuStart Declare = new() { dwTableActionID = Question, wTime = 5, dwSeatFlags = 1 << MySeat };

    public StudMessageTests() : base("SevenTable", MD_CLIENTTYPE_SC_HL)
    {
        var snapshot = new MPSC_SC_TableInfo2 { cSeat = MySeat, cCurrentSeat = -1, dwStageNo = Stage };
        Seat(snapshot.rSeatData);
        snapshot.rPCard[MySeat] = Record<ZGS_SC_PCARD>(Parse("As 7d 2c"));
        // The rival's cards are known only by their backs.
        snapshot.rPCard[Rival] = Record<ZGS_SC_PCARD>(Back, Back, Back);
        Tell(new MPSC_SC_TableOption { bMaxPlayer = 9, n64SeedMoney = 2_000 }, snapshot);
    }

    /// <summary>
    /// A click on the first card answers 0. Without a click the clock answers for the player with
    /// 2, the last of the three cards.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(null, 2)]
    public void The_open_card_is_chosen_once_by_a_click_or_by_the_clock(int? clicked, byte chosen)
    {
        Tell(Choose);
        var cards = Game.Object.AllBelow<ChooseCard>().ToArray();
        // Picture names put the suit before the rank, so As is "sa".
        Assert.Equal(["sa", "d7", "c2"], cards.Select(card => card.Object.GetBelow<CardView>()!.Picture.Replace("4color_", "", StringComparison.Ordinal)));
        if (clicked is { } index)
        {
            Screen.Click(cards[index].Object.Children[0]);
        }

        // Six seconds outlast the question's five, so a second answer from the clock after a click
        // would be caught as well.
        Screen.Run(6);
        Assert.Equal([(Question, chosen)], Sent<MPCS_SC_Choice3GuReq>().Select(choice => (choice.dwTableActionID, choice.bChoiceCardPos)));
        Assert.False(IsShown(Chooser));
    }

    [Theory]
    [InlineData(Chooser, "all have answered")]
    [InlineData(Chooser, "the hand is over")]
    [InlineData(Chooser, "I stand up")]
    [InlineData(Declaration, "all have answered")]
    [InlineData(Declaration, "the hand is over")]
    [InlineData(Declaration, "I stand up")]
    public void A_question_that_is_over_closes_and_sends_nothing(string panel, string end)
    {
        Tell(panel == Chooser ? Choose : Declare);
        Assert.True(IsShown(panel));
        // A question can end in three ways: by the table's own answer message, by the clearing of
        // the hand, or by a seat message without a state, which empties my seat.
        Tell(end switch
        {
            "I stand up" => new MPSC_SeatInfo { cSeat = MySeat },
            "the hand is over" => new MPSC_StageClear(),
            _ => panel == Chooser ? new MPSC_SC_Choice3GuInfo() : (ZN_PK_HEADER)new MPSC_SC_Choice7GuInfo(),
        });
        Assert.False(IsShown(panel));
        // The clock of a closed question must not answer later either.
        Screen.Run(6);
        Assert.Empty(Sent<MPCS_SC_Choice3GuReq>().Concat<ZN_PK_HEADER>(Sent<MPCS_SC_Choice7GuReq>()));
    }

    [Fact]
    public void Questions_to_others_open_nothing_and_neither_do_any_to_a_watcher()
    {
        Tell(new MPSC_SC_Choice3GuStart { wTime = 5, dwSeatFlags = 1 << Rival }, new MPSC_SC_Choice7GuStart { wTime = 5, dwSeatFlags = 1 << Rival });
        Assert.False(IsShown(Chooser) || IsShown(Declaration));
        // Once my seat is empty even flags with all bits set, my former seat's among them, open
        // nothing.
        Tell(new MPSC_SeatInfo { cSeat = MySeat }, new MPSC_SC_Choice3GuStart { wTime = 5, dwSeatFlags = ~0u }, new MPSC_SC_Choice7GuStart { wTime = 5, dwSeatFlags = ~0u });
        Assert.False(IsShown(Chooser) || IsShown(Declaration));
    }

    [Fact]
    public void The_keys_of_who_is_away_make_room_for_his_declaration()
    {
        // The state with MD_ST_SELECT_TIMEOVER marks the player as away. His declaration takes the
        // place of the away keys, and after the click the key for coming back is there.
        Tell(new MPSC_SeatInfo { cSeat = MySeat, dwSeatState = MD_ST_SITDOWN | MD_ST_SITPLAY | MD_ST_SELECT_TIMEOVER }, Declare);
        Assert.False(IsShown("_objAwayType"));
        Screen.Click("btnSwing");
        Assert.Equal((VLDefineSCButton.SC_HLS_BTN_SWING, true), (Assert.Single(Sent<MPCS_SC_Choice7GuReq>()).bBtnFlag, IsShown("_objImBack")));
    }

    [Fact]
    public void Declarations_stand_at_the_seats_while_the_table_waits()
    {
        // The flags are indexed by seat: 4 at my seat 1 is a swing, 2 at the rival's seat 3 is
        // low. The table stays locked for more than 2.3 and at most 2.7 seconds, so the next
        // message has to wait that long.
        Game.PushPacket(new MPSC_SC_Choice7GuInfo { bBtnFlag = [0, 4, 0, 2, 0] });
        Screen.Run(2.3);
        Assert.Equal(("room_action_swing", "room_action_low", true), (Tag(MySeat), Tag(Rival), Game.NetworkLock));
        Screen.Run(0.4);
        Assert.Equal(("", "", false), (Tag(MySeat), Tag(Rival), Game.NetworkLock));

        string Tag(int seat) => SeatOf(seat).Object.FindAnywhere("_sprBetStateText") is { IsActive: true, Widget: Picture picture } ? picture.Name : "";
    }

    /// <summary>
    /// The title follows the declaration: 1 is high, 2 is low, 4 is both. The low half names the
    /// low hand, a pair; the other two name the high one, a flush. Without a win type or without a
    /// gain nothing is shown.
    /// </summary>
    [Theory]
    [InlineData(1, 5_000, 2, "Wins high", "Flush")]
    [InlineData(2, 5_000, 1, "Wins low", "Pair")]
    [InlineData(4, 5_000, 2, "Wins both", "Flush")]
    [InlineData(1, 5_000, 0, "", "")]
    [InlineData(2, 0, 1, "", "")]
    public void The_result_says_who_has_won_which_half(byte declared, long gain, byte winType, string title, string hand)
    {
        Tell(new MPSC_SC_Choice7GuInfo { bBtnFlag = [0, 1, 0, declared, 0] }, Hands(), Pot(0));
        // The pot alone does not make a winner yet; that takes the result message.
        Assert.False(SeatOf(Rival).Winner.IsWinner);
        Tell(Result(gain, winType));
        Assert.Equal((title, hand), (TextAt(Rival, "_sprEnemyResult"), TextAt(Rival, "_lblStateText")));
    }

    [Fact]
    public void A_pot_without_a_showdown_is_paid_and_does_not_name_the_last_hand()
    {
        // MPSC_StageClear drops the hands told before it, so the title is a plain "Win" with no
        // hand named. The gain of 8,000 is the pot's share, not the 5,000 of the result.
        Tell(new MPSC_SC_Choice7GuInfo(), Hands(), new MPSC_StageClear(), Pot(0), Result(5_000, 2));
        Assert.Equal(("Win", "", 8_000), (TextAt(Rival, "_sprEnemyResult"), TextAt(Rival, "_lblStateText"), SeatOf(Rival).Winner.ltotGainMoney));
    }

    [Fact]
    public void My_seventh_card_is_covered_until_I_press_it()
    {
        // Position 6 is the seventh card. The array holds one card per seat: 13 for me and a back
        // for the rival.
        Tell(new MPSC_SC_PCard1Info { bCardPos = 6, bCard = [0, 13, 0, Back, 0] });
        var last = SeatOf(MySeat).Cards.Hand.Last();
        Assert.True(last.IsCovered);
        Screen.Click(last.Object.Children[0]);
        Screen.Run(0.5);
        Assert.Equal((false, true), (last.IsCovered, last.IsFaceUp));
    }

    /// <summary>
    /// Chips on their way add 0.6 seconds: 1.6 for a call with a bet, 1.0 for one without.
    /// </summary>
    [Theory]
    [InlineData(2_000, 1.6)]
    [InlineData(0, 1.0)]
    public void An_action_takes_longer_than_at_other_tables(long chips, double seconds) =>
        Assert.InRange(TimeOf(new MPSC_SC_SelectInfo { cSeat = Rival, dwBtnFlags = MD_BTN_CALL, n64Bet = chips, n64Account = 1 }), seconds - 0.01, seconds + 0.1);

    [Fact]
    public void A_raise_steps_by_the_ante_and_the_show_answer_names_the_hand_of_the_snapshot()
    {
        Tell(new MPSC_SC_SelectReq
        {
            cSeat = MySeat, n64Account = 100_000, rSelect = new() { dwBtnFlags = MD_BTN_CALL | MD_BTN_RAISE, n64Bet = 4_000, n64Raise = 8_000, n64MaxRaise = 30_000 },
        });
        Screen.Click("_objRaise");
        Screen.Run(0.5);
        // The rightmost button raises the amount by one ante: 8,000 + 2,000 = 10,000.
        Screen.Click(Game.Object.FindAnywhere("_objSlider")!.AllBelow<Button>().MaxBy(key => key.Object.WorldPosition.X)!.Object);
        Screen.Click("_objConfirm");
        Assert.Equal(10_000, Assert.Single(Sent<MPCS_SC_SelectRes>()).n64Bet);

        Tell(new MPSC_SC_ShowReq { dwBtnFlags = MD_BTN_SHOWCARDS });
        Screen.Click("_objShow");
        // The request carries no stage number, so the answer takes the one from the snapshot.
        Assert.Equal(Stage, Assert.Single(Sent<MPCS_SC_ShowRes>()).dwStageNo);
    }

    [Fact]
    public void Seats_positions_and_pots_out_of_range_stop_nothing()
    {
        // The options allow nine players, yet the table has five seats, so index 5 is already out
        // of range.
        Assert.Equal(5, Game.SeatCount);
        // Card position 7 lies past the last one, 6, and seats 5 and -7 and pot 200 do not exist.
        // The table must get past each message within 0.8 seconds and leave my three cards as they
        // were.
        Assert.All<ZN_PK_HEADER>(
            [
                new MPSC_SC_PCard1Info { bCardPos = 7, bCard = [1, 2, 3, 4, 5] }, new MPSC_SC_Choice3GuRes { cSeat = 5, bCard = [1, 2, 3] },
                new MPSC_SC_PCardInfo { cSeat = -7 }, new MPSC_SC_SelectInfo { cSeat = 5, n64Bet = 1 }, Pot(200),
            ],
            message => Assert.InRange(TimeOf(message), 0, 0.8));
        Assert.Equal(Parse("As 7d 2c"), SeatOf(MySeat).Cards.Hand.Select(card => card.bCardNum).Where(card => card != 0));
    }

    private static MPSC_SC_HandsInfo Hands()
    {
        var message = new MPSC_SC_HandsInfo();
        // The halves get different hands so that a result naming the wrong one is noticed.
        message.rCardHand[Rival] = new() { bEnableHi = 1, dwPKHandHi = MD_PKHAND_FLUSH, bEnableLo = 1, dwPKHandLo = MD_PKHAND_ONEPAIR };
        return message;
    }

    /// <summary>
    /// Index 3 is the rival's seat, which gets the whole pot.
    /// </summary>
    private static MPSC_SC_PotInfo Pot(byte index) => new() { bPotIndex = index, n64PotMoney = 8_000, n64ReturnHi = [0, 0, 0, 8_000, 0] };

    /// <summary>
    /// My seat loses 5,000 in every result; only the rival's gain and win type vary.
    /// </summary>
    private static MPSC_SC_ResultInfo Result(long gain, byte winType) =>
        new() { n64Account = [0, 95_000, 0, 105_000, 0], n64IncomeAccount = [0, -5_000, 0, gain, 0], bWinType = [0, 0, 0, winType, 0] };
}
