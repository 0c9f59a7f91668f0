/*
 * Sells bets on matches for a player's chips and settles them afterwards. Take asks Refusal for a
 * reason to say no, withdraws the stake and stores the bet with the player. Pay and Refund later
 * look up the open bets of a match by its number, the one for a match with a result, the other for
 * a match without.
 */
using Skivo.House.Accounts;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Sports;

/// <summary>Takes the stakes and pays the winners, under the book's lock. The bets themselves lie in the accounts.</summary>
internal sealed class Bookmaker(AccountBook accounts)
{
    /// <summary>
    /// Each use walks through all accounts, so there is no separate list of open bets to keep in
    /// step.
    /// </summary>
    private IEnumerable<(Account Player, SportsBet Bet)> OpenBets =>
        from player in accounts.All
        from bet in player.Bets
        where bet.IsOpen
        select (player, bet);

    public LMSC_SportsPurchaseRes Take(Account player, Match? match, LMCS_SportsPurchaseReq request, DateTimeOffset now)
    {
        if (match is null)
        {
            return new LMSC_SportsPurchaseRes { nEventNo = request.nEventNo, nResult = (int)BetResult.NoSuchMatch, bEventState = eSportEvent_State.eES_ViewEnd };
        }

        // The stake is withdrawn only when Refusal finds nothing, so a refused request costs no
        // chips. Change comes last, and its false becomes TooFewChips.
        var result = Refusal(player, match, request, now) ?? (player.Change(chips: -request.n64Stake) ? BetResult.Accepted : BetResult.TooFewChips);
        // The answer carries the match's current odds even on a refusal, so after OddsChanged the
        // client has the new ones.
        var answer = new LMSC_SportsPurchaseRes { nEventNo = match.Number, nResult = (int)result, bEventState = match.State, wOdds = [.. match.Odds] };
        if (result == BetResult.Accepted)
        {
            // The requested odds can be stored as they are, because Refusal has already found them
            // equal to the match's own.
            var bet = new SportsBet(accounts.NextNumber(), match.Number, now, match.Home, match.Away, (int)request.bPickType, request.wOdds, request.n64Stake);
            player.Bets.Add(bet);
            answer.msOI = new MS_OrderInfo
            {
                n64OrderNo = bet.Number, cPick = request.bPickType, cMatchResult = (sbyte)bet.Result, wOdds = request.wOdds,
                n64Stake = bet.Stake, n64PossibleMoney = bet.Winnings, tPurchaseTime = (uint)now.ToUnixTimeSeconds(),
            };
        }

        return answer;
    }

    /// <summary>The final whistle.</summary>
    public void Pay(Match match)
    {
        foreach (var (player, bet) in OpenBets.Where(open => open.Bet.Event == match.Number))
        {
            // A loss is booked too: the accounts' file counts a stake as the player's while his bet is open.
            bet.Result = match.Leader;
            // The stake left the chips when the bet was taken, so a lost bet changes them by 0.
            player.Change(chips: bet.Side == bet.Result ? bet.Winnings : 0);
        }
    }

    /// <summary>The match will never be decided.</summary>
    public void Refund(Match match)
    {
        foreach (var (player, bet) in OpenBets.Where(open => open.Bet.Event == match.Number))
        {
            player.Bets.Remove(bet);
            player.Change(chips: bet.Stake);
        }
    }

    /// <summary>
    /// Returns null when the bet may be taken. The first rule that fails names the reason, so
    /// changed odds are reported only if all else is in order.
    /// </summary>
    private static BetResult? Refusal(Account player, Match match, LMCS_SportsPurchaseReq request, DateTimeOffset now)
    {
        SportsBet[] earlier = [.. player.Bets.Where(bet => bet.Event == match.Number)];
        // Betting closes at the very moment of kick-off. The total includes the new stake and may
        // reach MostStaked exactly: if that were 1000, 900 staked earlier would leave room for 100
        // but not for 200.
        return match.State != eSportEvent_State.eES_Purchased || now >= match.KickOff ? BetResult.NotOpen
            : match.OddsOf(request.bPickType) is not { } odds ? BetResult.NoSuchSide
            : !Match.Stakes.Contains(request.n64Stake) ? BetResult.NoSuchStake
            : earlier.Length >= Match.MostBets ? BetResult.TooManyBets
            : earlier.Sum(bet => bet.Stake) + request.n64Stake > Match.MostStaked ? BetResult.TooMuchStaked
            : request.wOdds != odds ? BetResult.OddsChanged
            : null;
    }
}
