namespace Skivo.Client.Core;

/// <summary>Arithmetic on what servers send, which may be any number: it stops at the end of the range and never throws.</summary>
public static class Amounts
{
    /// <summary>Adds amounts. Without 128 bits, which are never compiled ahead.</summary>
    public static long Total(this IEnumerable<long> amounts)
    {
        var (total, turns) = (0L, 0);
        foreach (var amount in amounts)
        {
            var sum = unchecked(total + amount);
            turns += ((total ^ sum) & (amount ^ sum)) < 0 ? Math.Sign(amount) : 0;
            total = sum;
        }

        return turns == 0 ? total : turns > 0 ? long.MaxValue : long.MinValue;
    }

    /// <summary>Adds an amount of each item.</summary>
    public static long Total<T>(this IEnumerable<T> items, Func<T, long> amount) => items.Select(amount).Total();

    /// <summary>How far two amounts lie apart.</summary>
    public static long Distance(long one, long other) => (long)Math.Min(long.MaxValue, unchecked((ulong)(Math.Max(one, other) - Math.Min(one, other))));
}
