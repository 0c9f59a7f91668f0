using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>Who wins the two sides of a pot after the declarations.</summary>
internal static class HiLo
{
    public static HandSeat[] Best(IEnumerable<HandSeat> seats, MadeHand[] hands)
    {
        var groups = seats.GroupBy(seat => hands[seat.Seat].Strength).OrderByDescending(group => group.Key);
        return [.. groups.FirstOrDefault() ?? Enumerable.Empty<HandSeat>()];
    }

    /// <summary>
    /// A player who plays for both sides has to win or tie both, or else gets nothing and the others share without him.
    /// </summary>
    public static (HandSeat[] High, HandSeat[] Low) Winners(IReadOnlyList<HandSeat> seats, MadeHand[] high, MadeHand[] low)
    {
        var left = seats;
        while (true)
        {
            var forHigh = Best(left.Where(seat => seat.Declaration is Declaration.High or Declaration.Swing), high);
            var forLow = Best(left.Where(seat => seat.Declaration is Declaration.Low or Declaration.Swing), low);
            HandSeat[] failed = [.. left.Where(seat => seat.Declaration == Declaration.Swing && !(forHigh.Contains(seat) && forLow.Contains(seat)))];
            // When all of them fail, nobody else is there to win: the best hands of both sides share after all.
            if (failed.Length == 0 || failed.Length == left.Count)
            {
                return (forHigh, forLow);
            }

            left = [.. left.Except(failed)];
        }
    }
}
