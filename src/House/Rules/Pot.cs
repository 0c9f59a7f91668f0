namespace Skivo.House.Rules;

/// <summary>Chips and the seats that can win them.</summary>
internal sealed record Pot(long Amount, IReadOnlyList<HandSeat> Seats)
{
    /// <summary>The main pot and a side pot for each amount that somebody was all in with.</summary>
    public static List<Pot> Build(IReadOnlyList<HandSeat> seats)
    {
        var pots = new List<Pot>();
        long below = 0;
        foreach (var level in seats.Where(seat => !seat.Folded).Select(seat => seat.Committed).Distinct().Order())
        {
            var amount = seats.Sum(seat => Math.Min(seat.Committed, level) - Math.Min(seat.Committed, below));
            pots.Add(new Pot(amount, [.. seats.Where(seat => !seat.Folded && seat.Committed >= level)]));
            below = level;
        }

        // A player who left may have put in more than all who remain.
        pots[^1] = pots[^1] with { Amount = pots[^1].Amount + seats.Sum(seat => Math.Max(0, seat.Committed - below)) };
        return pots;
    }

    /// <summary>Adds equal shares of an amount; chips that can't be split go to the first winners from the dealer's left.</summary>
    public static void Share(long amount, IReadOnlyCollection<HandSeat> winners, int dealer, long[] shares)
    {
        var (each, odd) = Math.DivRem(amount, winners.Count);
        foreach (var winner in winners.OrderBy(seat => (seat.Seat - dealer - 1 + shares.Length) % shares.Length))
        {
            shares[winner.Seat] += each + (odd-- > 0 ? 1 : 0);
        }
    }
}
