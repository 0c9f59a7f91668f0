/*
 * Turns a prize pool into a ranked list of places in one of three ways. Two of them share chips by
 * a percentage table chosen by the size of the field; the third gives out tickets first and shares
 * the remainder by a table of its own. PayoutStructure does the sharing, Prizes turns the shares
 * into entries without a rank, and Add cuts the list to the limit and numbers it.
 */
using Skivo.Protocol.Lobby;

namespace Skivo.Protocol.Prizes;

/// <summary>The three ways in which tournaments pay out.</summary>
public static class PrizeTables
{
    // A list with less room than this stays empty.
    private const int SmallestLimit = 100;

    /// <summary>
    /// A column's percentage is split among its places. With a field of 100 and a pool of 10000,
    /// the last column gives 10%, or 1000, to places 11 to 20, 100 each. Keep one row for each
    /// threshold, thresholds ascending and single spaces between numbers, since an empty entry
    /// makes the parsing throw.
    /// </summary>
    private static readonly PayoutStructure Money = new(
        [1, 10, 30, 50, 100, 200, 300, 400, 500, 750],
        [1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 10, 10, 10, 10, 10, 20, 20],
        IsSharePerPlace: false,
        """
        70 30
        50 30 20
        40 25 15 12 8
        30 20 12 10 8 6 5 4 3 2
        30 20 10 8 6 5 4 3 2.25 1.75 10
        27 18 9 7 6 5 4 3 2 1.5 10 7.5
        26 17 8 6 5 4 3 2.5 2 1.5 10 7.5 5 2.5
        25 16 8 6 5 4 3 2.5 2 1.5 10 7.5 5 2.5 2
        25 15 7.5 5.5 4.5 3.5 3 2.5 2 1.5 10 7.5 5 2.5 2 3
        25 14 7.5 5 4.25 3.5 2.75 2.25 1.75 1.5 10 7.5 5 2.5 2 3 2.5
        """);

    /// <summary>
    /// Here each place gets the column's full percentage, so a row adds up to 100 only when columns
    /// are multiplied by their places: in the row for 64 players the last 2.4 counts three times.
    /// </summary>
    private static readonly PayoutStructure Money2 = new(
        [2, 3, 9, 22, 28, 36, 43, 50, 57, 64, 73, 99, 127, 190, 253, 316, 379, 442, 505, 577, 649],
        [1, 1, 1, 1, 1, 1, 1, 1, 1, 3, 3, 3, 9, 9, 9, 9, 9, 9, 9, 9, 9],
        IsSharePerPlace: true,
        """
        100
        65 35
        50 30 20
        45 30 15 10
        40 27 15 10 8
        37 25 15 10 7.5 5.5
        35 22.5 15 10 7.5 5.5 4.5
        32.5 21 15 10 7.5 5.5 4.5 4
        30 20 15 10 7.5 5.5 4.5 4 3.5
        27.55 18.5 14 9.5 7 5.25 4.25 3.75 3 2.4
        25.5 16 11.5 9 7.5 6 4.5 3.5 3 2.5 2
        25 15.5 11 8.5 7 5.5 4 3 2.5 2.2 2 1.8
        23 14 10.5 8 6 4.5 3.5 2.9 2.4 2 1.7 1.4 1.1
        22.5 13.5 10.3 7.75 6 4.5 3.5 2.7 2.1 1.65 1.35 1 0.9 0.75
        21.5 13.25 9.5 7.25 5.5 4.2 3.1 2.5 2 1.6 1.3 1.05 0.85 0.7 0.6
        19.25 14.3 10.5 8 5.6 4.35 3.35 2.35 1.7 1.3 1.1 0.9 0.65 0.6 0.55 0.5
        19 14 10.25 7.8 5.5 4.25 3.25 2.25 1.66 1.2 1 0.8 0.6 0.55 0.5 0.47 0.44
        18.9 13.85 10.2 7.7 5.4 4.25 3.25 2.25 1.53 1.2 1 0.8 0.6 0.5 0.45 0.4 0.35 0.33
        18.8 13.7 10.1 7.6 5.34 4.25 3.25 2.25 1.5 1.15 0.95 0.75 0.56 0.45 0.4 0.37 0.35 0.32 0.29
        18.75 13.5 10 7.5 5.25 4.25 3.25 2.25 1.41 1.1 0.9 0.7 0.5 0.45 0.4 0.35 0.32 0.3 0.28 0.26
        18.35 13.1 9.9 7.45 5.2 4.2 3.2 2.2 1.3 1.1 0.9 0.7 0.5 0.43 0.38 0.34 0.31 0.29 0.27 0.25 0.23
        """);

    // Shares what is left when the tickets are given out.
    private static readonly PayoutStructure Rest = new(
        [0, 4, 6, 15, 60, 120, 160, 480],
        [1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 10, 10, 10, 10],
        IsSharePerPlace: false,
        """
        100
        70 30
        50 30 20
        40 25 15 12 8
        30 20 12 10 8 6 5 4 3 2
        30 20 10 8 6 5 4 3 2.25 1.75 10
        27 18 9 7 6 5 4 3 2 1.5 10 7.5
        26 17 8 6 5 4 3 2.5 2 1.5 10 7.5 5 2.5
        """);

    /// <summary>Adds the places that a pool of chips pays, for a field of so many players; returns how many.</summary>
    public static int MakePrizeTableForMoney(int field, long pool, List<VLF_PrizeTable> list, int limit) =>
        Add(list, limit, Prizes(Money.Share(pool, field)));

    /// <summary>The same by the flatter structure.</summary>
    public static int MakePrizeTableForMoney2(int field, long pool, List<VLF_PrizeTable> list, int limit) =>
        Add(list, limit, Prizes(Money2.Share(pool, field)));

    /// <summary>Adds a ticket for each time that its price fits into the pool, then the places that share the rest.</summary>
    public static int MakePrizeTableForTicket(long buyIn, long prizePerTicket, long pool, List<VLF_PrizeTable> list, int limit)
    {
        // Also keeps the divisions below from dividing by zero.
        if (prizePerTicket <= 0)
        {
            return 0;
        }

        var tickets = (int)Math.Min(pool / prizePerTicket, limit);
        var rest = pool % prizePerTicket;
        // The remainder's worth in buy-ins serves as the field. With a pool of 1050, tickets at
        // 200 and a buy-in of 10, there are 5 tickets and 50 left; 50 / 10 = 5 picks the row 70
        // 30, which pays 35 and 15. A free tournament uses the first row. The rates are cleared
        // because they would be percentages of the remainder, not of the pool.
        var places = Rest.Share(rest, buyIn == 0 ? 0 : rest / buyIn).Select(place => (place.Prize, Rate: 0f));
        // Tickets come first and so take the best ranks; if they fill the limit, the remainder is
        // not listed.
        return Add(list, limit, Enumerable.Repeat(new VLF_PrizeTable(0, VLDefineMC.MD_PT_TICKET), tickets).Concat(Prizes(places)));
    }

    /// <summary>
    /// Rank 0 is provisional; Add sets the real one.
    /// </summary>
    private static IEnumerable<VLF_PrizeTable> Prizes(IEnumerable<(long Prize, float Rate)> places) =>
        places.Select(place => new VLF_PrizeTable(0, VLDefineMC.MD_PT_MONEY, place.Prize, place.Rate));

    private static int Add(List<VLF_PrizeTable> list, int limit, IEnumerable<VLF_PrizeTable> places)
    {
        if (limit < SmallestLimit)
        {
            return 0;
        }

        var before = list.Count;
        // Ranks start at 1 on each call, whatever the list already holds, so pass an empty list
        // for a single ranking.
        list.AddRange(places.Take(limit).Select((place, index) => place with { nRank = index + 1 }));
        return list.Count - before;
    }
}
