/*
 * Plays two scripted hands and compares the messages that a joined client receives with the
 * expected ones. The script fixes the cards and the bots' actions, while the mirror answers for
 * the person and collects the messages in Seen, which the assertions read once the hand is over.
 * The first test turns each message into a word through Name, so that one string holds the whole
 * order; the second picks out single kinds of message.
 */
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

/// <summary>Known hands, message by message.</summary>
public sealed class HandOrderTests : TableTest
{
    [Fact]
    public async Task A_watcher_sees_a_hand_in_the_order_that_clients_rely_on()
    {
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 0, 2, 4);
        // Seat 0 calls 10,000 and the small blind of 5,000 is folded, so 25,000 are in the pot.
        // The flop is checked, then two called bets of 20,000 and 40,000 make it 65,000 and
        // 145,000.
        table.Script.Deal(CardText.Parse("As Ad 7c 2d Kh Kd Kc 8s 3d 4h 9s"))
            .Then(0, Buttons.Call).Then(2, Buttons.Fold).Then(4, Buttons.Check)
            .Then(4, Buttons.Check).Then(0, Buttons.Check)
            .Then(4, Buttons.Bet, 20_000).Then(0, Buttons.Call)
            .Then(4, Buttons.Bet, 40_000).Then(0, Buttons.Call);
        var (_, mirror) = await JoinAsync(table, SignUp("watcher"));
        await mirror.HandsAsync(1);

        // What came before the hand, such as the messages of the join, is skipped. The line breaks
        // of the literal become spaces, to match the joined words.
        Assert.Equal("""
            StageInfo TableState:1 TableState:2 Blind:2:5000 Blind:4:10000 Dealt:128,128 TableState:4
            Speed Time:0 Select:0:64:10000 Speed Time:2 Select:2:1024:0 Speed Time:4 Select:4:16:0 Pots:25000
            TableState:8 Flop Speed Time:4 Select:4:16:0 Time:0 Select:0:16:0 Pots:25000
            TableState:16 Card:3 Speed Time:4 Select:4:32:20000 Speed Time:0 Select:0:64:20000 Pots:65000
            TableState:32 Card:4 Speed Time:4 Select:4:32:40000 Speed Time:0 Select:0:64:40000 Pots:145000
            TableState:64 Cards:4 Hands Pot:0:145000 Result Levels Muck StageEndReq StageClear
            """.ReplaceLineEndings(" "), string.Join(' ', mirror.Seen.SkipWhile(message => message is not MPSC_StageInfo).Select(Name)));
    }

    /// <summary>
    /// A message without a case of its own is shown by its type name less the first five
    /// characters, so a new kind of message appears in the compared text instead of being dropped.
    /// </summary>
    private static string Name(ZN_PK_HEADER message) => message switch
    {
        MPSC_TableState state => $"TableState:{state.dwTableState}",
        MPSC_HO_BlindInfo blind => $"Blind:{blind.cSeat}:{blind.rBlind.n64Bet}",
        MPSC_HO_DealtCardInfo dealt => $"Dealt:{string.Join(',', dealt.rPCard[0].bCard)}",
        MPSC_HO_SpeedBtnInfo => "Speed",
        MPSC_TimeInfo time => $"Time:{time.cSeat}",
        MPSC_HO_SelectInfo acted => $"Select:{acted.cSeat}:{acted.dwBtnFlags}:{acted.n64Bet}",
        MPSC_HO_ChipTableInfo pots => $"Pots:{pots.n64CurPot.Sum()}",
        MPSC_HO_BCard3Info => "Flop",
        MPSC_HO_BCard1Info card => $"Card:{card.bCardIndex}",
        MPSC_HO_PCardInfo cards => $"Cards:{cards.cSeat}",
        MPSC_HO_HandsInfo => "Hands",
        MPSC_HO_PotInfo pot => $"Pot:{pot.bPotIndex}:{pot.n64PotMoney}",
        MPSC_HO_ResultInfo => "Result",
        MPCS_HO_ResultUsersInfo => "Levels",
        MPSC_HO_MuckCardInfo => "Muck",
        _ => message.GetType().Name["MPSC_".Length..],
    };

    [Fact]
    public async Task Run_it_twice_pays_two_boards_and_says_when_the_second_begins()
    {
        var me = SignUp("player");
        var table = Open(MD_CLIENTTYPE_HO, 6);
        Seat(table, 2);
        // The aces win the first board, the kings the second.
        table.Script.Deal(CardText.Parse("As Ad Ks Kd 2c 7h 9d 4s 5s Kc 8h")).Then(2, Buttons.Call | Buttons.AllInCall | Buttons.RunItTwice);
        table.Script.Then(2, Buttons.Call | Buttons.AllInCall | Buttons.RunItTwice);
        var (_, mirror) = await JoinAsync(table, me, 3, 0);
        mirror.Decide = offer => (Highest(offer) | MD_BTN_RUN_IT_TWICE, offer.n64MaxRaise);
        await mirror.HandsAsync(1);

        Assert.Single(mirror.Seen.OfType<MPSC_StatusInfo>(), status => status.bType == MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE);
        // The state falls back from 32 to 8 for the second board, and 64 comes only once, after
        // both.
        Assert.Equal<uint>([4, 8, 16, 32, 8, 16, 32, 64], mirror.Seen.OfType<MPSC_TableState>().Select(state => state.dwTableState).SkipWhile(state => state != 4));
        Assert.Equal(2, mirror.Seen.OfType<MPSC_HO_HandsInfo>().Count());
        // Both stacks of 1,000,000 are in, and each board pays half of the 2,000,000.
        Assert.Equal([(0, 1_000_000L), (1, 1_000_000L)], mirror.Seen.OfType<MPSC_HO_PotInfo>().Select(pot => ((int)pot.bPotIndex, pot.n64PotMoney)));
        Assert.Equal([1_000_000, 1_000_000], mirror.Stacks.Where(stack => stack > 0));
    }

    /// <summary>
    /// Keeps all the raising and all-in flags on offer, perhaps several at once, and gives 0 if
    /// there are none.
    /// </summary>
    private static uint Highest(SelectRecord offer) => offer.dwBtnFlags & (uint)(Buttons.Bet | Buttons.Raise | Buttons.AllInRaise | Buttons.AllInCall);
}
