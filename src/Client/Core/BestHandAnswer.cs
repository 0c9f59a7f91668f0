/*
 * Turns the web service's answer into best hands, one kind of game after another, for
 * AssignManager to save. The text under a kind's number is cut at the bars into pairs of rank and
 * cards. A pair that can't be read is passed over, and the ones after it keep their rows.
 */
using System.Globalization;
using Skivo.Platform.Services;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core;

/// <summary>The best hands as the web service keeps them: "512|1,14,27,40,13", in open-face games one such pair for each row.</summary>
public static class BestHandAnswer
{
    private const int CardsInHand = 5;

    private static readonly int[] Kinds =
        [VLDefine.MD_CLIENTTYPE_HO, VLDefine.MD_CLIENTTYPE_SHORTDECK, VLDefine.MD_CLIENTTYPE_OH, VLDefine.MD_CLIENTTYPE_OFC, VLDefine_T.MD_CLIENTTYPE_THO];

    /// <summary>Reads all hands that are written as they should be.</summary>
    public static IEnumerable<(int Kind, uint Hand, byte[] Cards, eHCP Row)> Read(Json answer)
    {
        foreach (var kind in Kinds)
        {
            var parts = answer[kind.ToString(CultureInfo.InvariantCulture)].Text.Split('|');
            // Open-face pairs are matched to the rows in the order of the enum's values; other
            // games have a single pair.
            var rows = kind == VLDefine.MD_CLIENTTYPE_OFC ? Enum.GetValues<eHCP>() : [eHCP.eHCP_BACK];
            // Pair i needs parts 2i and 2i + 1, so an empty text, which splits into one part,
            // yields nothing.
            for (var i = 0; i < rows.Length && 2 * i + 1 < parts.Length; i++)
            {
                if (uint.TryParse(parts[2 * i], NumberStyles.None, CultureInfo.InvariantCulture, out var hand) && CardsOf(parts[2 * i + 1]) is { } cards)
                {
                    yield return (kind, hand, cards, rows[i]);
                }
            }
        }
    }

    /// <summary>
    /// Cards after the fifth are ignored, and fewer are accepted. One that is not a plain number
    /// from 0 to 255 voids the list, as does an empty list.
    /// </summary>
    private static byte[]? CardsOf(string list)
    {
        var parts = list.Split(',');
        var cards = new byte[Math.Min(parts.Length, CardsInHand)];
        for (var i = 0; i < cards.Length; i++)
        {
            if (!byte.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out cards[i]))
            {
                return null;
            }
        }

        return cards;
    }
}
