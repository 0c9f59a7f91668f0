using System.Globalization;
using System.Text.RegularExpressions;

namespace Skivo.Client.Core.Formats;

/// <summary>Amounts as players read them.</summary>
public static partial class MoneyText
{
    // Below this the thousands of chips are shown with their decimals.
    private const long FirstWhole = 1_000_000;

    /// <summary>Writes chips in thousands, cut to two decimals, and tournament chips in full.</summary>
    /// <param name="money">The amount as servers count it.</param>
    /// <param name="factor">What the server says one of it is worth.</param>
    /// <param name="kind">The kind of money.</param>
    /// <param name="isDollar">Whether a dollar sign stands before it.</param>
    public static string Format(long money, double factor, Define.eMoneyType kind, bool isDollar)
    {
        var value = (long)(money * 1000.0 * factor);
        if (kind == Define.eMoneyType.MONEY_TOURNA)
        {
            return value.ToString("N0", CultureInfo.InvariantCulture);
        }

        var sign = isDollar ? "$ " : "";
        return value < FirstWhole
            ? string.Create(CultureInfo.InvariantCulture, $"{sign} {Math.Floor(value / 10m) / 100:0.##}")
            : string.Create(CultureInfo.InvariantCulture, $"{sign} {value / 1000:N0}");
    }

    /// <summary>Writes out the amounts that stand between two bars in a tournament's name; false when a bar has no partner.</summary>
    public static bool TryFillAmounts(string name, Func<long, string> write, out string filled)
    {
        var parts = name.Split('|');
        var isWhole = parts.Length % 2 == 1;

        // Every second part stands between bars, but for the last of an even number.
        for (var i = 1; i < parts.Length; i += 2)
        {
            var isClosed = i < parts.Length - 1;
            parts[i] = isClosed && long.TryParse(parts[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var amount)
                ? write(amount)
                : isClosed ? $"|{parts[i]}|" : $"|{parts[i]}";
        }

        filled = string.Concat(parts);
        return isWhole;
    }

    /// <summary>Writes the amounts in a text as "25K" and "1.5M", for where there is little room.</summary>
    public static string Shorten(string text) => Thousands().Replace(text, found =>
    {
        var amount = decimal.Parse(found.Value, CultureInfo.InvariantCulture);
        var (unit, letter) = amount switch { >= 1e9m => (1e9m, 'B'), >= 1e6m => (1e6m, 'M'), _ => (1e3m, 'K') };
        return string.Create(CultureInfo.InvariantCulture, $"{amount / unit:0.##}{letter}");
    });

    [GeneratedRegex("[0-9]{1,3}(,[0-9]{3}){1,6}")]
    private static partial Regex Thousands();
}
