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

    /// <summary>The same quick bets, offered by the flags of both kinds.</summary>
    public Offer WithBothQuickBets()
    {
        const Buttons highs = Buttons.Pot | Buttons.HighMultiple, middles = Buttons.TwoThirdsPot | Buttons.MiddleMultiple, lows = Buttons.HalfPot | Buttons.LowMultiple;
        Buttons Both(Buttons kinds) => (Buttons & kinds) != 0 ? kinds : Buttons.None;
        return this with { Buttons = Buttons | Both(highs) | Both(middles) | Both(lows) };
    }
}
