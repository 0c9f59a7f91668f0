/*
 * Works out a tournament's prize pool from its description and lists the paid places. GetPrizeList
 * takes the pool from GetTotalPrize and hands it to the PrizeTables method that bPrizeSet selects.
 */
using Skivo.Protocol.Lobby;

namespace Skivo.Protocol.Prizes;

/// <summary>What a tournament pays, from its description.</summary>
public static class PrizePool
{
    private const int LongestList = 150;

    /// <summary>All buy-ins, rebuys and add-ons; at least what the smallest field pays, and what is guaranteed.</summary>
    public static long GetTotalPrize(LMSC_TLBasicInfo4 tournament)
    {
        long buyIn = tournament.t_tour_info.dwBuyin;
        var chips = tournament.t_chip_info;
        // A double buy-in counts twice. With a buy-in of 100, 10 single, 2 double and 3 rebuys
        // give 100 * (10 + 4 + 3) = 1700, and add-ons come on top at their own price.
        var paid = buyIn * (chips.wBuyinCnt + 2 * chips.wDoubleBuyinCnt + chips.wRebuyCnt) + (long)tournament.t_semi_info.dwAddon * chips.wAddonCnt;
        return Math.Max(Math.Max(paid, buyIn * tournament.wMinRegistration), tournament.t_tour_info.lGuarantee);
    }

    /// <summary>The places that are paid.</summary>
    public static List<VLF_PrizeTable> GetPrizeList(LMSC_TLBasicInfo4 tournament)
    {
        var pool = GetTotalPrize(tournament);
        // Raised to the minimum like the pool, so that the row chosen suits the money shared.
        var field = Math.Max(tournament.t_tour_info.wTotalEntrantCnt, tournament.wMinRegistration);
        var list = new List<VLF_PrizeTable>();
        // An unknown set leaves the list empty.
        switch (tournament.bPrizeSet)
        {
            case 0:
                PrizeTables.MakePrizeTableForMoney(field, pool, list, LongestList);
                break;
            case 1:
                PrizeTables.MakePrizeTableForTicket(tournament.t_tour_info.dwBuyin, tournament.lPrizePerTicket, pool, list, LongestList);
                break;
            case 2:
                PrizeTables.MakePrizeTableForMoney2(field, pool, list, LongestList);
                break;
        }

        return list;
    }
}
