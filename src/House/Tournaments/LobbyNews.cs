/*
 * Turns the plan, field and clock of a tournament into the records that the lobby sends. The list
 * row and the details share their head, which depends on the player who looks, so neither can be
 * sent unchanged to everybody; the blinds don't depend on him. Nothing is kept here: a record
 * shows the tournament as it stood when it was built.
 */
using Skivo.House.Accounts;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>The records by which the lobby tells of a tournament.</summary>
internal static class LobbyNews
{
    /// <summary>
    /// The ranking is 0 both for a player who hasn't entered and for one who still plays;
    /// bParticipated in the head tells them apart.
    /// </summary>
    public static TournamentEntry Row(Tournament tournament, Account player) => new()
    {
        info = Head(tournament, player), szTouraName = tournament.Plan.Name, wBustOutRanking = (ushort)(tournament.Field.Of(player)?.Place ?? 0),
    };

    /// <summary>
    /// Field.Award fills the same record type with the same buy-in, guarantee, counts and prize set
    /// to work out the prizes, so a figure changed only here would no longer match what is paid.
    /// </summary>
    public static LMSC_TLBasicInfo4 Details(Tournament tournament, Account player)
    {
        var plan = tournament.Plan;
        return new LMSC_TLBasicInfo4
        {
            t_tour_info = Head(tournament, player),
            t_semi_info = new MS_T_SemiInfo
            {
                bSINo = plan.Kind, bGameType = (byte)plan.RulesOf(1).Limit, bMaxSeat = (byte)plan.Seats,
                bLevelUpTime = plan.LevelMinutes, bBreakTime = plan.BreakMinutes, bLevelForBreakTime = plan.LevelsToBreak,
                dwNormalChips = plan.StartChips, bRebuyCount = plan.Rebuys,
                bAddonCount = plan.HasAddOn ? (byte)1 : (byte)0, dwAddon = plan.BuyIn, dwAddonChips = plan.StartChips,
                bMaxLevel = (byte)plan.BigBlinds.Count, bAnteLevel = plan.AnteLevel,
                tRegistEndTime = plan.LateEntry > TimeSpan.Zero ? Moment(tournament.Start + plan.LateEntry) : 0,
            },
            t_chip_info = tournament.Field.Counts, bPrizeSet = (byte)plan.PrizeSet, lPrizePerTicket = plan.PrizeTicket,
            dwRemainOrPassedTime = TableNews.Seconds(tournament.Start - tournament.Now),
            wRemainPlayer = (ushort)tournament.Field.Remaining, wMaxRegistration = (ushort)plan.MostEntrants, wMinRegistration = Field.Fewest,
            szTournmentName = plan.Name, szDescription = "", szTicketName = plan.PrizeTicket > 0 ? Ticket.NameOf(plan.PrizeTicket) : "",
        };
    }

    /// <summary>
    /// One big blind for each level, as many as bMaxLevel says in the details; LevelClock stays at
    /// the last one when its rounds go beyond.
    /// </summary>
    public static LMSC_TLBlindOption Blinds(Tournament tournament) => new()
    {
        nTournamentNo = tournament.Number,
        t_blind_info = new MS_T_BlindInfo { wLevelSetNo = 1, bAnteLevel = tournament.Plan.AnteLevel, dwBigBlind = [.. tournament.Plan.BigBlinds] },
    };

    /// <summary>Who still plays has his stack, who is out his place and the money that it paid.</summary>
    public static MS_T_EntrantInfo Standing(Tournament tournament, Entrant entrant) => new()
    {
        wRank = (ushort)entrant.Place, nUserNo = entrant.Player.Number, szNickName = entrant.Player.Nickname,
        n64Chips = entrant.IsOut ? tournament.Till.WorthOf(entrant.Prize) : entrant.Chips,
        wTableNo = tournament.Room.TableOf(entrant.Player)?.Table.Number ?? 0,
    };

    public static MS_TicketInfo3 Row(Ticket ticket) => new()
    {
        nTicketNo = ticket.Number, tRemainTime = Moment(ticket.Until), nTicketCnt = 1, n64RegisterMoney = ticket.BuyIn, wszTicketName = Ticket.NameOf(ticket.BuyIn),
    };

    private static MS_T_TourInfo3 Head(Tournament tournament, Account player)
    {
        var plan = tournament.Plan;
        // Each condition adds its own bit or 0, so a guarantee with one-minute levels gives
        // MD_TOT_GUARANTEE | MD_TOT_TURBO. The result is cast to a byte below, so a flag has to
        // fit into eight bits.
        var options = If(plan.Guarantee > 0, MD_TOT_GUARANTEE) | If(plan.LevelMinutes == 1, MD_TOT_TURBO) | If(plan.HasDoubleBuyIn, MD_TOT_DOUBLE_BUYIN)
            | If(plan.LateEntry > TimeSpan.Zero, MD_TOT_LATEREGISTRATION) | If(plan.Rebuys > 0, MD_TOT_REBUY) | If(plan.HasAddOn, MD_TOT_ADDON);
        // Participation follows from the place: who has entered counts as 1 even before the start,
        // since his place is 0, and as 2 once he has one.
        return new MS_T_TourInfo3
        {
            nTournamentNo = tournament.Number, tStartTime = Moment(tournament.Start), bTournamentType = plan.Type, bSINo = plan.Kind,
            bBuyinType = (byte)plan.PaidBy, dwBuyin = plan.BuyIn, dwFee = plan.Fee, lGuarantee = plan.Guarantee, bOptionType = (byte)options,
            wTotalEntrantCnt = (ushort)tournament.Field.All.Count, bCurrentState = tournament.State,
            bParticipated = tournament.Field.Of(player) switch { null => 0, { IsOut: false } => 1, _ => 2 },
        };

        static int If(bool isSo, int bit) => isSo ? bit : 0;
    }

    private static uint Moment(DateTimeOffset time) => (uint)time.ToUnixTimeSeconds();
}
