using Skivo.Client.Art;
using Skivo.Client.Core;

namespace Skivo.Client.Table.Chips;

/// <summary>Which single chips stand for an amount.</summary>
public static class ChipUnits
{
    private const int Last = 12;
    private const long LargestUnit = 1_000_000_000_000_000;

    /// <summary>The size of an amount by the number of its digits: 0 up to 999 and 12 from a hundred trillion on.</summary>
    public static int IndexOf(long amount)
    {
        var index = 0;
        for (var rest = amount / 1000; rest > 0 && index < Last; rest /= 10)
        {
            index++;
        }

        return index;
    }

    /// <summary>What each chip of an amount stands for, the largest first and no more than so many.</summary>
    public static IEnumerable<long> Of(long amount, int most)
    {
        var unit = 100L;
        while (unit * 10 <= amount && unit < LargestUnit)
        {
            unit *= 10;
        }

        for (var count = 0; count < most && amount > 0; count++)
        {
            yield return unit;
            amount -= unit;
            if (amount < unit)
            {
                unit = Math.Max(1, unit / 10);
            }
        }
    }

    /// <summary>An amount as players read it, at least 1: servers count in smaller units.</summary>
    public static long Shown(GameManager manager, long amount, int gameKind, int serverId)
    {
        var worth = Define.BITGAMETOURNA(gameKind) ? 1
            : Define.IS_REAL_MONEY(serverId) == Define.eMoneyType.MONEY_QM ? manager.QM_GameMoneyBalance
            : manager.VL_GameMoneyBalance;
        return Math.Max(1, (long)(amount * worth));
    }

    /// <summary>The colour of the chip that is worth an amount as players read it, or the next smaller one.</summary>
    public static int ColorOf(long shown)
    {
        var color = 0;
        while (color + 1 < ChipColors.Values.Count && ChipColors.Values[color + 1] <= shown)
        {
            color++;
        }

        return color;
    }
}
