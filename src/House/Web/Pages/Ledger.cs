/*
 * Reports a player's chip transfers and sports bets, and fills the chips up to the starting
 * amount. The two reports only read from the account; the refill alone changes the balance.
 */
using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>Past chip transfers and sports bets, and new practice money.</summary>
internal static class Ledger
{
    public static void Map(Site site)
    {
        // Walks the transfers from the last to the first. If the account of one side can't be
        // found, its nickname is null but the transfer stays in the list.
        site.OnMember("/api/chipTransfer/userChipTransferHistoryGet.asp", (call, me) => new
        {
            CHIP_TRANSFER_LIST = me.Transfers.Reverse().Select(transfer => new
            {
                transfer_seq = $"{transfer.Number}",
                sender_usn = transfer.From,
                sender_screen_name = call.Accounts.Find(transfer.From)?.Nickname,
                receiver_usn = transfer.To,
                receiver_screen_name = call.Accounts.Find(transfer.To)?.Nickname,
                transfer_chip_cnt = $"{transfer.Chips}",
                transfer_date = transfer.At.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
                transfer_dts = $"{transfer.At.ToUnixTimeSeconds()}",
            }),
        });

        site.OnMember("/api/sportsEvent/sportsEventApplicantInfoGet.asp", (call, me) =>
        {
            // The result is ignored on purpose of the default: a date that is missing or in
            // another form leaves the earliest possible DateTime, and then every bet passes the
            // filter below.
            DateTime.TryParseExact(call["stdDate"], "yyyy/MM/dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var since);
            return new
            {
                proc_stat = 0,
                APPLICANT_INFO = me.Bets.Where(bet => bet.At.UtcDateTime >= since).Select(bet => new
                {
                    reg_date = $"{bet.At.ToUnixTimeSeconds()}", home_team = bet.Home, away_team = bet.Away, bet_kind = $"{bet.Side}",
                    dividend = $"{bet.Odds}", expection = $"{bet.Winnings}", match_result = $"{bet.Result}",
                }),
            };
        });

        site.OnPlayer("/api/practiceGame/practicegameRefillMoney.asp", (_, player) =>
        {
            // Chips on a table count as owned, so sitting down does not earn a refill. With 3,000
            // in hand and 2,000 in play, the player gets StartChips less 5,000.
            var missing = AccountBook.StartChips - player.Balance.Chips - player.Balance.InPlay;
            // Whoever has the starting amount or more gets status 1, and Change is not called.
            return new { proc_stat = missing > 0 && player.Change(chips: missing) ? 0 : 1 };
        });
    }
}
