/*
 * Plays a blackjack table by pushing packets into the game. Each sample passes its template, the
 * dealer's cards and one string of cards per box to the base class, which turns them into a table
 * snapshot. Fill sets the player's number, registers the table, and pushes the snapshot followed
 * by the packets of Then, in that order.
 */
using Skivo.Cards;
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Gallery.Samples;

/// <summary>A blackjack table with three players, of whom I am the one in front.</summary>
internal abstract class BlackjackSample(string template, string dealer, params string[] boxes) : ISample
{
    /// <summary>
    /// Unit of all money here: the table's minimum bet, a fiftieth of its maximum, and the factor
    /// for chips, bets and payouts.
    /// </summary>
    protected const long Least = 1_000_000;

    /// <summary>
    /// Seats are numbered Me + seat - 1, so seat 1, Mika, gets 100 and is mine.
    /// </summary>
    private const int Server = 1, Me = 100;

    /// <summary>
    /// Chips and Bet count units of Least: Ravn has 188,000,000 and bets 10,000,000. The packets in
    /// Then repeat sums based on these figures.
    /// </summary>
    private static readonly (string Name, long Chips, long Bet)[] Players = [("Ravn", 188, 10), ("Mika", 202, 5), ("Wren", 523, 8)];

    public string Template => template;

    /// <summary>What happens after the snapshot.</summary>
    protected abstract ZN_PK_HEADER[] Then { get; }

    public void Fill(App app, SceneObject built)
    {
        var (game, joined) = (built.Get<BaseGame>()!, new TargetGameTable { _iTableNo = 3107, _SINo = VLDefine.MD_CLIENTTYPE_MBJ });
        // Set before the snapshot is pushed, so that my number is known when the seats arrive.
        app.GlobalData.g_iMyUserNo = Me;
        app.GameManager.AddGameInfo(Server, joined);
        game.SetGameInfo(Server, joined);
        Array.ForEach([Snapshot(), .. Then], game.PushPacket);
    }

    /// <summary>
    /// Reads rank then suit, and passes their positions in the two strings: "6d" gives suit 2 and
    /// rank 5. An empty string gives no cards. Letters are case-sensitive, and an unknown one
    /// becomes -1 without an error.
    /// </summary>
    private static byte[] Parse(string cards) => [.. cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card =>
        (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])))];

    // A bar stands between the two hands of a split.
    private MPSC_MBJ_TableInfo Snapshot()
    {
        var table = new MPSC_MBJ_TableInfo { n64MinBet = Least, n64MaxBet = 50 * Least };
        Parse(dealer).CopyTo(table.bDealerCard, 0);
        foreach (var (seat, (name, chips, bet)) in Players.Index())
        {
            table.rSeatData[seat] = new MS_SeatData2
            {
                nUserNo = Me + seat - 1, osNickName = name, bUserLevel = 35, n64Account = chips * Least, dwSeatState = VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITPLAY,
            };
            // A seat without a box string gets no hands and no bet, as in BlackjackBetsSample. "8s
            // Th|8d 3c" gives hand 0 and hand 1 with two cards each, and the full bet is placed on
            // both.
            foreach (var (hand, cards) in (boxes.ElementAtOrDefault(seat)?.Split('|') ?? []).Select(Parse).Index())
            {
                (table.n64BetAmount[seat, hand], table.bPlayerCardCount[seat, hand]) = (bet * Least, (byte)cards.Length);
                foreach (var (place, card) in cards.Index())
                {
                    table.bPlayerCard[seat, hand, place] = card;
                }
            }
        }

        return table;
    }
}

internal sealed class BlackjackTurnSample() : BlackjackSample("BlackJackTable", "6d", "As Kd", "8s Th|8d 3c", "9d 5c")
{
    /// <summary>
    /// The command is for seat 1's second hand, 8d 3c, which exists because its box string has a
    /// bar. The timer names the same seat.
    /// </summary>
    protected override ZN_PK_HEADER[] Then =>
    [
        new MPSC_MBJ_CommandReq { cSeatIdx = 1, cSplitIdx = 1, dwCommand = MD_BTN_HIT | MD_BTN_STAND | MD_BTN_DOUBLE },
        new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, cSeat = 1, bTime = 15 },
    ];
}

internal sealed class BlackjackBetsSample() : BlackjackSample("BlackJackBets", "")
{
    /// <summary>
    /// Ravn's bet of 10 units is taken from his 188, which leaves the 178 sent as his account.
    /// </summary>
    protected override ZN_PK_HEADER[] Then =>
    [
        new MPSC_MBJ_BetReq { n64Rebet = 5 * Least, dwButton = BJ_BTN_MIN_BET | BJ_BTN_REBET | BJ_BTN_DOUBLE_REBET | BJ_BTN_BET },
        new MPSC_MBJ_BetInfo { cSeatIdx = 0, n64BetAmount = 10 * Least, n64PlayerAccount = 178 * Least },
    ];
}

internal sealed class BlackjackInsuranceSample() : BlackjackSample("BlackJackInsurance", "Ad", "As 6d", "Ts Th", "9d 5c")
{
    /// <summary>
    /// The dealer's only card is an ace, the case in which insurance is offered.
    /// </summary>
    protected override ZN_PK_HEADER[] Then => [new MPSC_MBJ_InsuranceReq { dwInsuranceType = MD_BTN_INSURANCE }];
}

internal sealed class BlackjackLongHandsSample() : BlackjackSample(
    "BlackJackLongHands", "2d 2s 3h 2c 4d Ah Ts", "2s 3d Ac 2h Th 5c|2c Ad 4s", "2s 2h As Ac Ad Ah 2d 2c As Ac Td|2d 3c Ah As", "3d 2c 2h 4s Ad Tc 5h")
{
    /// <summary>
    /// Accounts run on from the snapshot: seat 0 stays at 188 after the bust and reaches 208 with
    /// the 20 paid on its other hand; seat 2 goes from 523 to 539 with 16.
    /// </summary>
    protected override ZN_PK_HEADER[] Then =>
    [
        new MPSC_MBJ_CommandReq { cSeatIdx = 1, cSplitIdx = 1, dwCommand = MD_BTN_HIT | MD_BTN_STAND },
        new MPSC_MBJ_PlaceResultInfo { cSeatIdx = 0, bResult = ME_BJResult.BUST, n64PlayerAccount = 188 * Least },
        new MPSC_MBJ_PlaceResultInfo { cSeatIdx = 0, cSplitIdx = 1, bResult = ME_BJResult.WIN, n64PayMoney = 20 * Least, n64PlayerAccount = 208 * Least },
        new MPSC_MBJ_PlaceResultInfo { cSeatIdx = 2, bResult = ME_BJResult.WIN, n64PayMoney = 16 * Least, n64PlayerAccount = 539 * Least },
    ];
}
