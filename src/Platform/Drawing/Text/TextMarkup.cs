using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Skivo.Platform.Drawing.Text;

/// <summary>A stretch of text with the same markup around it.</summary>
/// <param name="Start">The first character.</param>
/// <param name="End">The one after the last.</param>
/// <param name="Color">The colour, where one is given.</param>
/// <param name="IsBold">Whether it is bold.</param>
/// <param name="Link">The address that it leads to.</param>
internal sealed record TextMark(int Start, int End, SKColor? Color = null, bool IsBold = false, string? Link = null);

/// <summary>A text without its markup, and what that said.</summary>
internal sealed record MarkedText(string Plain, IReadOnlyList<TextMark> Marks)
{
    public bool HasBold => Marks.Any(mark => mark.IsBold);
}

/// <summary>
/// Marks inside texts: [RRGGBB] or [RRGGBBAA] colours what follows until [-], [b] and [/b] make it bold,
/// [url=address] and [/url] make it a link. Anything else in brackets is text.
/// </summary>
public static class TextMarkup
{
    /// <summary>The text without its marks, for what players type.</summary>
    public static string Strip(string text) => Read(text).Plain;

    /// <summary>A name as it can stand in a text with marks: a letter that is never drawn keeps its brackets from being any.</summary>
    public static string Escape(string text) => text.Replace("[", "[\u2060", StringComparison.Ordinal);

    /// <summary>As much of a text as is laid out: a server may send megabytes.</summary>
    internal static string Shown(string text) => text[..Math.Min(text.Length, Limits.ShownText)];

    /// <summary>A text whose brackets are text.</summary>
    internal static MarkedText Plain(string text) => new(text, [new TextMark(0, text.Length)]);

    internal static MarkedText Read(string text)
    {
        if (!text.Contains('['))
        {
            return Plain(text);
        }

        var (plain, marks, colors) = (new StringBuilder(text.Length), new List<TextMark>(), new Stack<SKColor>());
        var (start, bold, link) = (0, false, (string?)null);
        for (var i = 0; i < text.Length;)
        {
            var end = text[i] == '[' ? text.IndexOf(']', i) : -1;
            var tag = end < 0 ? default : text.AsSpan(i + 1, end - i - 1);
            if (!IsTag(tag, out var color))
            {
                plain.Append(text[i++]);
                continue;
            }

            i = end + 1;
            if (plain.Length > start)
            {
                marks.Add(new TextMark(start, plain.Length, colors.TryPeek(out var now) ? now : null, bold, link));
                start = plain.Length;
            }

            switch (tag)
            {
                case "-":
                    colors.TryPop(out _);
                    break;
                case "b" or "/b":
                    bold = tag.Length == 1;
                    break;
                case "/url":
                    link = null;
                    break;
                default:
                    if (color is { } next)
                    {
                        colors.Push(next);
                    }
                    else
                    {
                        link = tag[4..].ToString();
                    }

                    break;
            }
        }

        marks.Add(new TextMark(start, plain.Length, colors.TryPeek(out var last) ? last : null, bold, link));
        return new MarkedText(plain.ToString(), marks);
    }

    private static bool IsTag(ReadOnlySpan<char> tag, out SKColor? color)
    {
        color = null;
        if (tag is "-" or "b" or "/b" or "/url" || tag.StartsWith("url="))
        {
            return true;
        }

        if (tag.Length is not (6 or 8) || !uint.TryParse(tag, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
        {
            return false;
        }

        color = tag.Length == 6 ? new SKColor(value | 0xFF000000) : new SKColor((value >> 8) | (value << 24));
        return true;
    }
}
