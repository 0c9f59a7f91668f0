using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Skivo.Client.Core.Formats;

/// <summary>Times, places and digests as text.</summary>
public static class Numbers
{
    /// <summary>Minutes and seconds: "02:05".</summary>
    public static string ToStringTime(double seconds)
    {
        var whole = (long)Math.Abs(seconds);
        return string.Create(CultureInfo.InvariantCulture, $"{(seconds < 0 ? "-" : "")}{whole / 60:00}:{whole % 60:00}");
    }

    /// <summary>The seconds to or since a tournament's start; servers send a moment that has just passed as a number wrapped around.</summary>
    public static uint ToSaneSeconds(uint seconds) => seconds > 4_000_000_000 ? 0 : seconds;

    /// <summary>A place in English: "1st", "12th".</summary>
    public static string ToEnglishPlace(int place)
    {
        var digits = Math.Abs(place % 100);
        var ending = (digits, digits % 10) switch
        {
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return place.ToString(CultureInfo.InvariantCulture) + ending;
    }

    /// <summary>The MD5 digest in lower-case hexadecimal digits.</summary>
    public static string MD5Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
