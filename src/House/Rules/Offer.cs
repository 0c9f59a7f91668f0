namespace Skivo.House.Rules;

/// <summary>
/// What a seat may do in its turn. Amounts are the chips that this action puts in, never totals.
/// The quick bets are 0 where their button is not offered.
/// </summary>
/// <param name="Bet">Chips to call, or the smallest bet when there is nothing to call.</param>
/// <param name="Raise">Chips of the smallest raise.</param>
/// <param name="MaxRaise">The most chips that this action may put in.</param>
public sealed record Offer(
    int Seat, long Stack, Buttons Buttons, long TopStakes, long Bet, long Raise, long MaxRaise, long High, long Middle, long Low)
{
    public const Buttons Raises = Buttons.Bet | Buttons.Raise | Buttons.AllInRaise;

    public const Buttons Calls = Buttons.Call | Buttons.AllInCall;

    /// <summary>The fewest chips that a bet or raise may put in.</summary>
    public long Smallest => (Buttons & Buttons.Bet) != 0 ? Bet : Raise;
}
