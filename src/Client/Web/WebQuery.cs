using System.Globalization;

namespace Skivo.Client.Web;

/// <summary>
/// Writes the query of an address: WebQuery.Of($"USN={number}&amp;Name={name}") escapes every value
/// that is not a piece of a query itself.
/// </summary>
public static class WebQuery
{
    public static string Of(FormattableString query) => query.ToString(Escaping.Instance);

    private sealed class Escaping : IFormatProvider, ICustomFormatter
    {
        public static readonly Escaping Instance = new();

        public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? value, IFormatProvider? provider) =>
            value is FormattableString piece ? Of(piece) : Uri.EscapeDataString(value is IFormattable number ? number.ToString(format, CultureInfo.InvariantCulture) : value?.ToString() ?? "");
    }
}
