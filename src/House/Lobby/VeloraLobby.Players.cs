/*
 * Answers what a player asks about profiles and handles his password, rake back, refills and gifts
 * of chips. Changes of money go through the account or the account book, and the answer is built
 * from the outcome. A transfer is usually preceded by a check that changes nothing; both use
 * Check, so they judge by the same rules. Refills are counted by UTC day.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol.Lobby;
using Code = Skivo.Protocol.Lobby.ChipsTransferAnswer.eCode;

namespace Skivo.House.Lobby;

/// <summary>What a player asks about himself and others, and what he does with his money.</summary>
internal sealed partial class VeloraLobby
{
    private const int RefillsADay = 3;

    // Clients offer a refill to whoever has less.
    private const long RefillLimit = 8_000;

    /// <summary>
    /// A refill follows the starting chips, so changing StartChips changes both.
    /// </summary>
    private const long RefillChips = AccountBook.StartChips / 10, SmallestTransfer = 10_000_000, LargestTransfer = 10_000_000_000;

    private readonly PlayRecords _records;

    /// <summary>
    /// The day turns at midnight UTC for all players, wherever they are, and with it the count of
    /// refills.
    /// </summary>
    private DateOnly Today => DateOnly.FromDateTime(_clock.GetUtcNow().UtcDateTime);

    private void SendProfile(Connection connection, int number)
    {
        // An unknown number gets no answer at all.
        if (_accounts.Find(number) is not { } player)
        {
            return;
        }

        // Six plus is recorded as hold'em with an extra flag, so it has its own counts beside the
        // plain ones.
        var (holdem, omaha, sixPlus) = (_records.Of(player, Game.Holdem), _records.Of(player, Game.Omaha), _records.Of(player, Game.Holdem, true));
        var (openFace, fantasylands, fouls) = _records.OpenFaceOf(player);
        connection.Send(new LMSC_UserProfileRes5
        {
            nUserNo = number,
            user_profile = Tournaments.Records.Fill(player, new MS_UserProfile5
            {
                osNickName = player.Nickname, szCountry = WireRecords.Country, bUserLevel = (byte)player.Balance.Level,
                wTicketCount = (ushort)player.Tickets.Count,
                nWinHoldem = holdem.Won, nPlayHoldem = holdem.Played, bWinningRateHoldem = holdem.WinningRate, n64BigpotHoldem = holdem.BiggestPot,
                nHoldemPrePlopFolded = holdem.FoldsFirst, nHoldemPlopFolded = holdem.FoldsFlop,
                nHoldemTurnFolded = holdem.FoldsTurn, nHoldemRiverFolded = holdem.FoldsRiver,
                nWinOmaha = omaha.Won, nPlayOmaha = omaha.Played, bWinningRateOmaha = omaha.WinningRate, n64BigpotOmaha = omaha.BiggestPot,
                nOmahaPrePlopFolded = omaha.FoldsFirst, nOmahaPlopFolded = omaha.FoldsFlop,
                nOmahaTurnFolded = omaha.FoldsTurn, nOmahaRiverFolded = omaha.FoldsRiver,
                nWinSixPlusHoldem = sixPlus.Won, nPlaySixPlusHoldem = sixPlus.Played,
                bWinningRateSixPlusHoldem = sixPlus.WinningRate, n64BigpotSixPlusHoldem = sixPlus.BiggestPot,
                nSixPlusHoldemPrePlopFolded = sixPlus.FoldsFirst, nSixPlusHoldemPlopFolded = sixPlus.FoldsFlop,
                nSixPlusHoldemTurnFolded = sixPlus.FoldsTurn, nSixPlusHoldemRiverFolded = sixPlus.FoldsRiver,
                nPlayBlackjack = _records.BlackjackOf(player).Played, nBlackjackCardCount = _records.BlackjackOf(player).Blackjacks,
                nWinOFC = openFace.Won, nPlayOFC = openFace.Played, bWinningRateOFC = openFace.WinningRate, n64BigpotOFC = openFace.BiggestPot,
                nFantasyCountOFC = fantasylands, nFoulCountOFC = fouls,
                nPlaySportsEvent = player.Bets.Count,
            }),
        });
    }

    /// <summary>
    /// Goes to everybody in this lobby, marked for both ring games and tournaments.
    /// </summary>
    private void Announce(string text) =>
        Members.TellAll(new LMSC_OperatorMessage { bWhere = LMSC_OperatorMessage.eWhere.eRing | LMSC_OperatorMessage.eWhere.eTourney, strMsg = text });

    private static void PayRakeBack(Connection connection, Account player)
    {
        var money = player.Balance.RakeBack;
        // One call adds the chips and takes off the rake back: 700 becomes +700 and -700, so
        // neither can happen without the other. If Change refuses, the client is told 0.
        connection.Send(new LMSC_RakeBackRes { n64RakeBackMoney = player.Change(chips: money, rakeBack: -money) ? money : 0 });
    }

    private void ChangePassword(Connection connection, Account player, LMCS_PasswordChangeReq request)
    {
        // The new password's form is checked first, so a bad one leaves the account untouched. The
        // second condition already makes the change; it is false when the old password doesn't
        // match.
        var code = !SignUp.IsPassword(request.szNewPassword) ? LMSC_PasswordChangeRes.Code.ER_PW_SIZE
            : _accounts.ChangePassword(player, request.szOldPassword, request.szNewPassword) ? LMSC_PasswordChangeRes.Code.ER_NO
            : LMSC_PasswordChangeRes.Code.ER_PREV_NO_MATCH;
        // Clients make nothing of the password in the answer, so it doesn't travel back.
        connection.Send(new LMSC_PasswordChangeRes { bErrorCode = code });
    }

    /// <summary>
    /// With one refill counted for today, two are left.
    /// </summary>
    private int RefillsLeft(Account player) => RefillsADay - player.Refills.On(Today);

    private void SendRefills(Connection connection, Account player) => connection.Send(new LMSC_FreeRefillGetRes
    {
        n64FreeRefillMoney = RefillChips, bRemainFreeRefillCount = (byte)RefillsLeft(player), bDailyFreeRefillCount = RefillsADay,
    });

    private void Refill(Connection connection, Account player)
    {
        // Chips at the tables count too, so nobody gets a refill by sitting down with his stack:
        // 3_000 beside 5_000 in play reach the limit of 8_000 and are refused. Having enough is
        // reported before having used up the day.
        var code = player.Balance.Chips + player.Balance.InPlay >= RefillLimit ? LMSC_FreeRefillSetRes.Code.ER_ALREADY_FULL
            : RefillsLeft(player) <= 0 ? LMSC_FreeRefillSetRes.Code.ER_DAILY_OVER
            : LMSC_FreeRefillSetRes.Code.ER_NO;
        var pays = code == LMSC_FreeRefillSetRes.Code.ER_NO;
        if (pays)
        {
            // Stores the day together with the count, replacing what was there.
            player.Refills = new(Today, player.Refills.On(Today) + 1);
            player.Change(chips: RefillChips);
        }

        // RefillsLeft is asked again after the count has changed, so the first refill of a day
        // reports two left.
        connection.Send(new LMSC_FreeRefillSetRes
        {
            bErrorCode = code, n64FreeRefillMoney = pays ? RefillChips : 0,
            nRemainFreeRefillCount = RefillsLeft(player), nDailyFreeRefillCount = RefillsADay,
        });
    }

    /// <summary>
    /// Only judges and moves nothing. The first rule broken decides the answer: receiver, then
    /// amount, then balance. Both limits are allowed amounts themselves, and chips in play can't be
    /// sent. Sending to oneself counts as having no receiver.
    /// </summary>
    private Code Check(Account from, int to, long chips) =>
        _accounts.Find(to) is not { } receiver || receiver == from ? Code.ER_RECEIVER_NOT_EXIST_OR_AMBIGUOS
        : chips is < SmallestTransfer or > LargestTransfer ? Code.ER_IMPROPERLY_TRANSFER_CHIP_COUNT_REQUESTED
        : chips > from.Balance.Chips ? Code.ER_NOT_ENOUGH_CHIP_TO_TRANSFER
        : Code.ER_NO;

    /// <summary>
    /// Lets the client show the receiver's name before the player confirms. The name is sent even
    /// when the amount is refused.
    /// </summary>
    private void CheckTransfer(Connection connection, Account player, LMCS_CheckChipsTransferReq request) => connection.Send(new LMSC_CheckChipsTransferRes
    {
        bErrorCode = Check(player, request.nRecverUserNo, request.n64TransferMoney),
        nRecverUserNo = request.nRecverUserNo, n64TransferMoney = request.n64TransferMoney,
        osRecvNickName = _accounts.Find(request.nRecverUserNo)?.Nickname ?? "",
    });

    private void Transfer(Connection connection, Account player, LMCS_ChipsTransferReq request)
    {
        // Checked anew, since the balance may have changed after the client's earlier question.
        var code = Check(player, request.nRecverUserNo, request.n64TransferMoney);
        // Send runs only if the check has passed, which also means that the receiver was found. It
        // can still give null, and that is reported as too few chips.
        if (code != Code.ER_NO || _accounts.Send(player, _accounts.Find(request.nRecverUserNo)!, request.n64TransferMoney) is not { } transfer)
        {
            connection.Send(new LMSC_ChipsTransferRes { bErrorCode = code == Code.ER_NO ? Code.ER_NOT_ENOUGH_CHIP_TO_TRANSFER : code, isSender = 1 });
            return;
        }

        var receiver = _accounts.Find(transfer.To)!;
        // Both messages go through Members, so a receiver who isn't logged in gets the chips but
        // no notice.
        Members.Tell(player, Told(player, receiver, true));
        Members.Tell(receiver, Told(receiver, player, false));

        // Each side sees its own balance and the other's name. It runs after Send, so the balances
        // are read after the transfer.
        LMSC_ChipsTransferRes Told(Account to, Account other, bool isSender) => new()
        {
            isSender = isSender ? (byte)1 : (byte)0, nTransferSeqNo = transfer.Number, n64TransferMoney = transfer.Chips,
            nUserNo = other.Number, osNickName = other.Nickname, nAccountSeqNo = to.Balance.Sequence,
            n64TotalAccount = to.Balance.Chips, tTransferDate = (uint)transfer.At.ToUnixTimeSeconds(),
        };
    }
}
