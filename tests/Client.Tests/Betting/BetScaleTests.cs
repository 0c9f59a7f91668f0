/*
 * Tests how BetScale maps places on the slider, from 0 to 1, to amounts and back. The helper Scale
 * fills one from an offer that reaches from the smallest raise to 10,000, with up to three quick
 * bets as fixed points between them.
 */
using Skivo.Client.Seats.Betting;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

public sealed class BetScaleTests
{
    private const uint Pots = MD_BTN_HALF_BETPOT | MD_BTN_TWOTHIRDS_BETPOT | MD_BTN_BETPOT;

    [Fact]
    public void Quick_bets_stand_at_fixed_places_and_amounts_grow_evenly_between_them()
    {
        var scale = Scale(MD_BTN_RAISE | Pots, 300, 400, 600);
        Assert.Equal([0.15f, 0.3f, 0.5f], scale.Ticks);
        // The place 0.4 lies halfway between 0.3 for 400 and 0.5 for 600, which gives 500.
        Assert.Equal((200, 500, 10_000), (scale.AmountAt(0), scale.AmountAt(0.4f, 100), scale.AmountAt(1)));
        Assert.Equal(0.4f, scale.GetSliderPer(500), 0.0001f);
        // A place 0.02 away from a quick bet is drawn to it, one 0.03 away is not.
        Assert.Equal((400, 0.3f), scale.Snap(0.32f));
        Assert.Null(scale.Snap(0.33f));
    }

    /// <summary>
    /// Places are given out from the top: with two quick bets the lower one stands at 0.3, not at
    /// 0.15. Amounts of 0 or less get none, even if their flag is set.
    /// </summary>
    [Theory]
    [InlineData(Pots, 300, 400, 600, "0.15 0.3 0.5")]
    [InlineData(Pots, 300, 400, 1001, "0.25 0.5 0.75")]
    [InlineData(MD_BTN_HALF_BETPOT | MD_BTN_BETPOT, 300, 400, 600, "0.3 0.5")]
    [InlineData(Pots, 0, -5, 600, "0.5")]
    [InlineData(0, 300, 400, 600, "")]
    public void The_highest_quick_bet_takes_the_last_place_and_what_is_no_amount_none(uint flags, long low, long middle, long high, string places) =>
        Assert.Equal(places, string.Join(' ', Scale(MD_BTN_RAISE | flags, low, middle, high).Ticks.Select(place => FormattableString.Invariant($"{place}"))));

    [Fact]
    public void A_stack_that_allows_one_amount_only_leaves_nothing_to_choose()
    {
        // The smallest and the largest raise are both 10,000. The place must then be 0, where a
        // plain ratio would divide zero by zero.
        var scale = Scale(MD_BTN_ALLIN_RAISE, 0, 0, 0, raise: 10_000);
        Assert.Equal((10_000, 10_000, 0f), (scale.AmountAt(0.3f, 100), scale.AmountAt(1), scale.GetSliderPer(10_000)));
    }

    private static BetScale Scale(uint flags, long low, long middle, long high, long raise = 200)
    {
        var scale = new BetScale();
        scale.Set(new ZGS_SELECT
        {
            dwBtnFlags = flags, n64Bet = 100, n64Raise = raise, n64MaxRaise = 10_000, n64LowPot = low, n64MiddlePot = middle, n64HighPot = high,
        }, isFirstRound: false);
        return scale;
    }
}
