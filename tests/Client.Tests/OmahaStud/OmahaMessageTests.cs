/*
 * Tells an Omaha table the messages of a server and checks what it shows: lit cards, the best
 * hand, the second board, timing and the tags at the seats. Join sets the scene with table options
 * and a snapshot; the tests then send further messages with Tell and look at the table or at what
 * it sent.
 */
using Skivo.Client.Table.Cards;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OmahaStud;

public sealed class OmahaMessageTests() : ToldTable("OmahaTable", MD_CLIENTTYPE_OH)
{
    /// <summary>
    /// Both boards share their first three cards, so only the fourth and fifth tell them apart.
    /// </summary>
    private const string First = "Qh Jh 2c 4d 9h", Second = "Qh Jh 2c 5h 3s";

    /// <summary>
    /// Sorted by number, so the expected cards must be sorted too before they are compared.
    /// </summary>
    private byte[] Lit => [.. Game.Object.AllBelow<Card>().Where(card => card.IsOpen && ((CardView)card.Object.Widget!).Light > 0).Select(card => card.bCardNum).Order()];

    /// <summary>
    /// The first two places index the hole cards "Ah 7c 7d Kh", the other three the board, from 0
    /// again. So 0, 3, 0, 1, 4 means Ah Kh and Qh Jh 9h; on the second board place 3 is 5h. The
    /// order of the places is kept in the best hand, and pot 1 without a second board still uses
    /// the first.
    /// </summary>
    [Theory]
    [InlineData("", 0, new byte[] { 0, 3, 0, 1, 4 }, "Ah Kh Qh Jh 9h")]
    [InlineData("", 1, new byte[] { 3, 0, 4, 1, 0 }, "Kh Ah 9h Jh Qh")]
    [InlineData(Second, 0, new byte[] { 0, 3, 0, 1, 4 }, "Ah Kh Qh Jh 9h")]
    [InlineData(Second, 1, new byte[] { 0, 3, 0, 1, 3 }, "Ah Kh Qh Jh 5h")]
    public void A_final_hand_counts_two_hole_cards_and_then_the_board_from_its_start(string second, byte pot, byte[] places, string five)
    {
        Join(64, First, second);
        // With two boards the hands come twice. For pot 1 the first message has only zeros, so the
        // expected cards can come only from the second.
        Tell(second.Length > 0 ? [Hands(pot == 0 ? places : new byte[5]), Hands(places)] : [Hands(places)]);
        Tell(Pot(pot));

        Assert.Equal(Parse(five).Order(), Lit);
        Assert.Equal(Parse(five), App.GameManager.GetBestHand(MD_CLIENTTYPE_OH).Cards);
    }

    /// <summary>
    /// Here the places run on through both: 0 to 3 are hole cards, 4 to 8 the board. In the second
    /// case 7 is the board's fourth card, 5h.
    /// </summary>
    [Theory]
    [InlineData("", new byte[] { 0, 3, 4, 5, 8 }, "Ah Kh Qh Jh 9h")]
    [InlineData("Qh Jh 2c 5h", new byte[] { 7, 4, 0, 5, 3 }, "Ah Kh Qh Jh 5h")]
    public void My_own_hand_counts_the_board_behind_the_hole_cards(string second, byte[] places, string five)
    {
        Join(32, First, second);
        Tell(new MPSC_OH_CardHandInfo { cSeat = MySeat, rCardHand = Flush(places) });
        Assert.Equal(Parse(five).Order(), Lit);
    }

    [Fact]
    public void Who_joins_during_the_first_board_sees_the_second_begin()
    {
        Join(16, "Qh Jh 2c 4d", "Qh Jh 2c");
        // Going back from state 32 to 16 begins the second board, so 5h lands at place 5 + 3 = 8.
        // The three cards it shares with the first board stay 0.
        Tell(new MPSC_TableState { dwTableState = 32 }, Card(4, "9h"), new MPSC_TableState { dwTableState = 16 }, Card(3, "5h"));
        Assert.Equal([.. Parse(First), 0, 0, 0, .. Parse("5h"), 0], Game.Object.GetBelow<TableCard>()!.lTableCard.Select(card => card.bCardNum));
    }

    [Fact]
    public void Places_out_of_range_light_nothing_and_make_no_best_hand()
    {
        Join(64, First, "");
        // Only 3 (Kh) and the last 0 (Qh) are valid here. Place 252 plus four hole cards would
        // wrap to 0 in a byte, and pot 200 does not exist.
        Tell(Hands([4, 3, 5, 252, 0]), Pot(200));
        Assert.Equal(Parse("Kh Qh").Order(), Lit);
        Assert.DoesNotContain(Parse("Kh")[0], App.GameManager.GetBestHand(MD_CLIENTTYPE_OH).Cards);
    }

    [Fact]
    public void A_blind_takes_its_time_and_a_turn_has_no_time_bank()
    {
        Join(2, "", "");
        Assert.InRange(TimeOf(new MPSC_OH_BlindInfo { cSeat = Rival, rBlind = new() { n64Bet = 2_000 } }), 0.79, 0.9);

        Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, cSeat = MySeat, bTime = 2 }, new MPSC_TimeBankUseInfo { cSeat = MySeat, bTime = 30 });
        // The time bank of 30 seconds must not lengthen the turn: after its 2 seconds exactly one
        // timeout has been sent.
        Screen.Run(2);
        Assert.Single(Sent<MPCS_TimeOutInfo>());
    }

    [Fact]
    public void A_blind_can_put_a_player_all_in_and_the_showdown_takes_the_other_tags_away()
    {
        Join(2, "", "");
        Tell(new MPSC_OH_BlindInfo { cSeat = Rival, rBlind = new() { dwBtnFlags = MD_BTN_BIG, n64Bet = 2_000 } });
        Assert.Equal("All-in", TextAt(Rival, "_lblStateText"));
        Tell(new MPSC_TableState { dwTableState = 32 }, new MPSC_OH_SelectInfo { cSeat = MySeat, n64Account = 98_000, dwBtnFlags = MD_BTN_CALL, n64Bet = 2_000 });
        Assert.Equal((true, true), (HasTag(MySeat), HasTag(Rival)));
        Tell(new MPSC_TableState { dwTableState = 64 });
        // State 64 clears the tag of my call, but the all-in tag stays.
        Assert.Equal((false, true), (HasTag(MySeat), HasTag(Rival)));

        bool HasTag(int seat) => SeatOf(seat).Object.FindAnywhere("_objBetStateBar")!.IsActive;
    }

    private static ZGS_OH_CARDHAND Flush(byte[] places) => new() { bEnableHi = 1, dwPKHandHi = MD_PKHAND_FLUSH, bCardHi = places };

    private static MPSC_OH_BCard1Info Card(byte index, string card) => new() { bCardIndex = index, bCard = Parse(card)[0] };

    private static MPSC_OH_HandsInfo Hands(byte[] mine)
    {
        var message = new MPSC_OH_HandsInfo();
        message.rCardHand[MySeat] = Flush(mine);
        return message;
    }

    /// <summary>
    /// The whole pot of 8,000 goes to the seat at index 1.
    /// </summary>
    private static MPSC_OH_PotInfo Pot(byte index) => new() { bPotIndex = index, n64PotMoney = 8_000, n64ReturnHi = [0, 8_000, 0, 0, 0, 0] };

    private void Join(uint state, string first, string second)
    {
        // A non-empty second board is what switches bRunInTwice on. The hole cards are fixed,
        // because the places in the tests point into them.
        var snapshot = new MPSC_OH_TableInfo2
        {
            cSeat = MySeat, cCurrentSeat = -1, dwTableState = state, bRunInTwice = second.Length > 0 ? (byte)1 : (byte)0,
            rBCard = [Record<ZGS_OH_BCARD>(Parse(first)), Record<ZGS_OH_BCARD>(Parse(second))],
        };
        Seat(snapshot.rSeatData);
        snapshot.rPCard[MySeat] = Record<ZGS_OH_PCARD>(Parse("Ah 7c 7d Kh"));
        Tell(new MPSC_OH_TableOption { bMaxPlayer = 6, n64SBlind = 2_000, n64BBlind = 4_000 }, snapshot);
    }
}
