/*
 * Builds the messages that tell a table's players of blinds, breaks, standings and prizes. Each
 * call reads the tournament's plan, field and level clock as they are at that moment and fills a
 * new message; nothing is stored or sent here. Times go through Seconds, which drops the sign and
 * rounds to whole seconds.
 */
using Skivo.House.Accounts;
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>The messages by which a table tells of the tournament around it.</summary>
internal static class TableNews
{
    /// <summary>
    /// The time to or since the start loses its sign, so 90 may mean 90 seconds before it or after
    /// it; only the state sent beside it tells which.
    /// </summary>
    public static TournamentOptionBody Option(Tournament tournament)
    {
        var plan = tournament.Plan;
        TournamentOptionBody message = plan.Game == Game.Omaha ? new MPSC_OH_TournamentOption() : new MPSC_HO_TournamentOption();
        (message.bCurrentState, message.dwRemainOrPassedTime) = (tournament.State, Seconds(tournament.Start - tournament.Now));
        (message.lRequireRebuyMoney, message.lRebuyChips) = (plan.BuyIn, plan.StartChips);
        (message.lRequireAddonMoney, message.lAddonChips) = (plan.BuyIn, plan.StartChips);
        message.bMaxLevel = (byte)plan.BigBlinds.Count;
        return message;
    }

    public static MPSC_LevelInfo Level(Tournament tournament, int level)
    {
        var rules = tournament.Plan.RulesOf(level);
        return new MPSC_LevelInfo
        {
            bLevel = (byte)level, n64Ante = rules.Ante, n64SBlind = rules.SmallBlind, n64BBlind = rules.BigBlind,
            wRemainSec = (ushort)Seconds(tournament.Levels.Left(tournament.Now)),
        };
    }

    /// <summary>
    /// The player must be an entrant, since Of finds nothing for anybody else and RankOf needs one.
    /// </summary>
    public static MPSC_SemiInfo Standing(Tournament tournament, Account player)
    {
        var field = tournament.Field;
        return new MPSC_SemiInfo
        {
            wRemaining = (ushort)field.Remaining, wEntrants = (ushort)field.All.Count, wRank = (ushort)field.RankOf(field.Of(player)!),
            tInBreakTime = Seconds(tournament.Levels.UntilBreak(tournament.Now)),
        };
    }

    public static MPSC_BreakTimeInfo Break(Tournament tournament) =>
        new() { bShowMsg = 1, bBreakTimeIndex = (byte)tournament.Levels.Breaks, dwBreakTime = Seconds(tournament.Levels.Left(tournament.Now)) };

    public static MPSC_LobbyInfoRes Summary(Tournament tournament)
    {
        // The level after this one, held at the last: of 12 levels, level 11 gives 12, and so does
        // level 12.
        var (counts, level) = (tournament.Field.Counts, Math.Min(tournament.Levels.Level + 1, tournament.Plan.BigBlinds.Count));
        var next = tournament.Plan.RulesOf(level);
        return new MPSC_LobbyInfoRes
        {
            wBuyinCnt = (ushort)tournament.Field.All.Count, wRebuyCnt = counts.wRebuyCnt, wAddonCnt = counts.wAddonCnt,
            bNextLevel = (byte)level, n64SBlind = next.SmallBlind, n64BBlind = next.BigBlind, n64Ante = next.Ante,
            wRemainTables = (ushort)tournament.Room.Tables.Count(),
        };
    }

    /// <summary>
    /// Without a prize the type is MD_PT_NONE and the sum 0. A ticket is named by the plan's
    /// PrizeTicket, the value that Till.PayOut puts on it.
    /// </summary>
    public static MPSC_PrizeInfo2 Prize(Tournament tournament, Entrant entrant, int seat) => new()
    {
        wRank = (ushort)entrant.Place, bTicketType = entrant.Prize?.bPrizeType ?? MD_PT_NONE, n64Prize = entrant.Prize?.lPrize ?? 0,
        wssTicketName = entrant.Prize is { bPrizeType: MD_PT_TICKET } ? Ticket.NameOf(tournament.Plan.PrizeTicket) : "",
        bUserLevel = (byte)entrant.Player.Balance.Level, cTopRankSeatIdx = (sbyte)seat,
    };

    /// <summary>Until a moment, or since it.</summary>
    public static uint Seconds(TimeSpan time) => (uint)Math.Round(time.Duration().TotalSeconds);
}
