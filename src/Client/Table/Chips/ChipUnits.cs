namespace Skivo.Client.Table.Chips;

/// <summary>Which single chips stand for an amount.</summary>
public static class ChipUnits
{
    private const int Last = 12;
    private const long LargestUnit = 1_000_000_000_000_000;

    /// <summary>The kind of chip for an amount: by the number of its digits, 0 up to 999 and 12 from a hundred trillion on.</summary>
    public static int IndexOf(long amount)
    {
        var index = 0;
        for (var rest = amount / 1000; rest > 0 && index < Last; rest /= 10)
        {
            index++;
        }

        return index;
    }

    /// <summary>The kinds of the chips that make up an amount, the largest first and no more than so many.</summary>
    public static IEnumerable<int> Of(long amount, int most)
    {
        var (index, unit) = (IndexOf(amount), 100L);
        while (unit * 10 <= amount && unit < LargestUnit)
        {
            unit *= 10;
        }

        for (var count = 0; count < most && amount > 0; count++)
        {
            yield return index;
            amount -= unit;
            if (amount < unit)
            {
                unit /= 10;
                index = Math.Max(0, index - 1);
            }
        }
    }
}
