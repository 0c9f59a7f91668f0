namespace Skivo.House.Rules;

/// <summary>Who plays a hand, and who has to pay what before it.</summary>
/// <param name="Stacks">Chips by seat number; 0 where nobody plays.</param>
/// <param name="Dealer">The seat of the button, which may be empty.</param>
/// <param name="SmallBlind">-1 when nobody pays it in this hand.</param>
/// <param name="BigBlind">-1 at tables without blinds.</param>
/// <param name="Posts">Seats that come in late and pay a big blind at once.</param>
public sealed record HandSeating(long[] Stacks, int Dealer, int SmallBlind, int BigBlind, IReadOnlyList<int> Posts)
{
    /// <summary>Bit n is set when seat n plays.</summary>
    public uint SeatedMark => Stacks.Select((stack, seat) => stack > 0 ? 1u << seat : 0).Aggregate((all, bit) => all | bit);
}
