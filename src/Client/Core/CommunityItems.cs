using System.Globalization;
using Skivo.Platform.Services;

namespace Skivo.Client.Core;

/// <summary>The phrases that players send as short codes: "&lt;12~&gt;" stands for the phrase of number 12.</summary>
public sealed class CommunityItems
{
    /// <summary>The phrases by kind, and in each kind by number: for everywhere, for tables and for tournaments.</summary>
    public Dictionary<string, Dictionary<int, string>> dic_BasicItem { get; } = [];

    public Dictionary<string, Dictionary<int, string>> dic_TableItem { get; } = [];

    public Dictionary<string, Dictionary<int, string>> dic_TourItem { get; } = [];

    /// <summary>Takes the web service's lists, unless they are there already.</summary>
    public void Load(Json answer)
    {
        Import(answer["BasicItem"], dic_BasicItem);
        Import(answer["TableItem"], dic_TableItem);
        Import(answer["TourItem"], dic_TourItem);
    }

    /// <summary>The phrase that a chat text stands for; empty when it is a text of its own.</summary>
    public string GetCommunityItemName(string chat)
    {
        var text = chat.AsSpan().Trim();
        var end = text.IndexOf('>');
        return end > 1 && text[0] == '<' && text[end - 1] == '~'
            && int.TryParse(text[..end].Trim("<~>"), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? SearchCommunityItem(number)
            : "";
    }

    /// <summary>The phrase of a number; empty when there is none.</summary>
    public string SearchCommunityItem(int number) =>
        dic_BasicItem.Values.Concat(dic_TableItem.Values).Concat(dic_TourItem.Values)
            .FirstOrDefault(kind => kind.ContainsKey(number))?[number] ?? "";

    // The service sends each kind in one piece: a kind that comes again means that the rest is known.
    private static void Import(Json items, Dictionary<string, Dictionary<int, string>> phrases)
    {
        var current = "";
        foreach (var item in items)
        {
            var kind = item["ActionType"].Text;
            if (kind == "")
            {
                continue;
            }

            if (kind != current && !phrases.TryAdd(kind, []))
            {
                return;
            }

            current = kind;
            phrases[kind].TryAdd(item["ContentsSeq"].Int, item["Contents"].Text);
        }
    }
}
