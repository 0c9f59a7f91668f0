namespace Skivo.Client.Core;

/// <summary>Arithmetic on what servers send, which may be any number: it stops at the end of the range and never throws.</summary>
public static class Amounts
{
    /// <summary>Adds amounts.</summary>
    public static long Total(this IEnumerable<long> amounts) => long.CreateSaturating(amounts.Aggregate(Int128.Zero, (total, amount) => total + amount));

    /// <summary>Adds an amount of each item.</summary>
    public static long Total<T>(this IEnumerable<T> items, Func<T, long> amount) => items.Select(amount).Total();

    /// <summary>How far two amounts lie apart.</summary>
    public static long Distance(long one, long other) => long.CreateSaturating(Int128.Abs((Int128)one - other));
}
