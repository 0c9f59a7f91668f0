/*
 * Sends a client the matches with their odds and stakes, and decides whether a bet is taken. The
 * emblem addresses go out first, then the matches in pieces, then the stakes of each match. A bet
 * is checked against the same Match data that the list was built from. An accepted one costs chips
 * and is added to the account's bets, and each request gets one answer, refused or not.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Lobby;

/// <summary>Bets on matches.</summary>
internal sealed partial class VeloraLobby
{
    private const int MatchesInPiece = 9, Accepted = 0, OddsChanged = -11, Refused = -1;

    private void SendMatches(Connection connection)
    {
        connection.Send(new LMSC_SportsEventUrl
        {
            msSportsEventUrl = new MS_SportsEventUrl { szTeamEmblemBaseUrl = $"{PictureAddress}/emblems/", szLeagueEmblemBaseUrl = $"{PictureAddress}/emblems/" },
        });
        foreach (var (items, flags) in Pieces.Of(Match.All.Select(Event), MatchesInPiece))
        {
            connection.Send(new LMSC_SportsEventListRes { msEventList = items, bSendAll = flags });
        }

        foreach (var match in Match.All)
        {
            connection.Send(new LMSC_SportsStakeList { nEventNo = match.Number, n64Stake = [.. Match.Stakes] });
        }
    }

    /// <summary>
    /// Team numbers come from the match number, so match 3 has teams 6 and 7 and no two matches
    /// share one while their numbers differ. Team names need at least three letters for the
    /// initials, and Match.Stakes has to run upwards, since its ends are sent as the limits.
    /// </summary>
    private MS_SportsEventList Event(Match match) => new()
    {
        msEventInfo = new MS_SportsEventInfo
        {
            nEventNo = match.Number, bEventState = eSportEvent_State.eES_Purchased, szLeague = match.League, nLeagueNo = 1,
            szTeam = [match.Home, match.Away], szTeamInitial = [match.Home[..3].ToUpperInvariant(), match.Away[..3].ToUpperInvariant()],
            nTeamNo = [2 * match.Number, 2 * match.Number + 1], szMatchPlace = match.Place,
            tMatchDate = Seconds(_tournaments.Opened + match.StartsIn), tDBTime = Seconds(_clock.GetUtcNow()), wOdds = match.Odds,
            n64MinBetMoney = Match.Stakes[0], n64MaxBetMoney = Match.Stakes[^1], wBetLimitCnt = 10, n64BetLimitMoney = 10 * Match.Stakes[^1],
        },
        msEventGroup = new MS_SportsEventGroup
        {
            bGameKind = MS_SportsEventGroup._eSports.eFootBall, szGameName = "Football", nSeaonNo = 1, szSeasonName = "Winter",
        },
    };

    private void Bet(Connection connection, Account player, LMCS_SportsPurchaseReq request)
    {
        if (Match.All.FirstOrDefault(match => match.Number == request.nEventNo) is not { } match)
        {
            connection.Send(new LMSC_SportsPurchaseRes { nEventNo = request.nEventNo, nResult = Refused });
            return;
        }

        // A pick that is neither home nor away takes the third odds, so a match needs three of
        // them.
        var odds = match.Odds[request.bPickType switch
        {
            LMCS_SportsPurchaseReq.ePick.ePT_Home => 0,
            LMCS_SportsPurchaseReq.ePick.ePT_Away => 1,
            _ => 2,
        }];
        // The odds are compared first, so a bet on outdated ones costs nothing. The stake has to
        // be a listed one before Change is tried, and a failed Change refuses the bet.
        var result = request.wOdds != odds ? OddsChanged
            : Match.Stakes.Contains(request.n64Stake) && player.Change(chips: -request.n64Stake) ? Accepted
            : Refused;
        var now = _clock.GetUtcNow();
        if (result == Accepted)
        {
            player.Bets.Add(new SportsBet(now, match.Home, match.Away, (int)request.bPickType, odds, request.n64Stake, 2));
        }

        // Odds count in hundredths: 1000 at 250 may bring 2500.
        connection.Send(new LMSC_SportsPurchaseRes
        {
            nEventNo = match.Number, nResult = result, bEventState = eSportEvent_State.eES_Purchased, wOdds = match.Odds,
            msOI = new MS_OrderInfo
            {
                n64OrderNo = _accounts.NextNumber(), cPick = request.bPickType, wOdds = odds, n64Stake = request.n64Stake,
                n64PossibleMoney = request.n64Stake * odds / 100, tPurchaseTime = Seconds(now),
            },
        });
    }
}
