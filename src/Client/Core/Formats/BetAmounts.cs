using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core.Formats;

/// <summary>Amounts that sliders and buy-ins offer.</summary>
public static class BetAmounts
{
    private const long HighSeed = 250_000;

    /// <summary>The bet at a slider's position from 0 to 1: a multiple of the step, but for both ends.</summary>
    public static long GetStepSlider(long lMin, long lMax, long lStep, float f)
    {
        if (lMax < lMin || f is not (>= 0 and <= 1))
        {
            return 0;
        }

        if (f is 0 or 1)
        {
            return f == 0 ? lMin : lMax;
        }

        var value = lMin + (long)((lMax - lMin) * f);
        var step = Math.Max(lStep, 1);
        var low = value / step * step;
        return GetNear(low, low + step, value) > 0 ? low + step : low;
    }

    /// <summary>-1 when the first amount is nearer to the value, 1 when the second is, else 0.</summary>
    public static int GetNear(long l1, long l2, long lValue) => Amounts.Distance(l1, lValue).CompareTo(Amounts.Distance(l2, lValue));

    /// <summary>The buy-in that is offered first, from the small blind.</summary>
    public static long GetDefaultBuyin(long lSeedMoney, int kind) =>
        lSeedMoney * (Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_FL_HO, (uint)kind) ? 80 : lSeedMoney <= HighSeed ? 100 : 200);
}
