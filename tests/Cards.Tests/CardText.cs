namespace Skivo.Cards.Tests;

/// <summary>Cards as people write them, "As Td 7c", so that a table of hands can be read.</summary>
internal static class CardText
{
    public static byte[] Bytes(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card =>
            (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])))];

    public static ulong Mask(string text) => CardMask.Of(Bytes(text));
}
