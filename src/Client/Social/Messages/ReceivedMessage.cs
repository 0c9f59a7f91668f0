using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Client.Social.Bag;
using Skivo.Platform.Services;

namespace Skivo.Client.Social.Messages;

/// <summary>A message that another player has sent.</summary>
public sealed class ReceivedMessage : FoldingItem
{
    private const int ValueCount = 10, DateLength = 10;

    public required stAPI_MESSAGE_USERINFO Sender { get; init; }

    /// <summary>Reads an entry of the list, whose values go by their places; null when it is none.</summary>
    public static ReceivedMessage? Read(Json entry)
    {
        string[] values = [.. entry.Take(ValueCount).Select(value => value.Text)];
        if (values.Length < ValueCount || values[7].Length < DateLength
            || !long.TryParse(values[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            || !int.TryParse(values[3], NumberStyles.Integer, CultureInfo.InvariantCulture, out var usn))
        {
            return null;
        }

        var name = values[2] == "null" ? "No User" : values[2];
        return new() { Title = name, Date = values[7][..DateLength], Sender = new() { memoSeq = number, iUSN = usn, strNickName = name } };
    }
}
