using Skivo.Cards;

namespace Skivo.House.Tests.Games;

internal static class CardText
{
    /// <summary>Cards such as "As Td 7c".</summary>
    public static byte[] Parse(string text) => [.. text.Split(' ').Select(card =>
        (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])))];
}
