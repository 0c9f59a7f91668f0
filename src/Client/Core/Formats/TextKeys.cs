/*
 * Maps hand bits, game kinds and channel steps to keys of the string table, and holds no texts
 * itself. GameManager looks the keys up and turns null into empty text, so null is an ordinary
 * answer here. Hands are judged together with the game, and there a tournament form counts as its
 * game; the names of games compare the kind exactly as it is passed. The family name falls back on
 * the short name for kinds that it doesn't replace, so a change to a short name shows there too.
 * Channel steps don't rise with rank: 4 is diamond, but 5 is bronze and 6 iron.
 */
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core.Formats;

/// <summary>Keys of the texts that name hands, games, channels and grades; null where nothing is shown.</summary>
public static class TextKeys
{
    /// <summary>
    /// OfHand reads this list only for a high card: a game in it gets null, and others get
    /// "STRING_PKHAND_TOP". Only the plain kinds need to be here, because BITGAMEKIND also accepts
    /// a kind that is 100 higher; MD_CLIENTTYPE_HO + 100 therefore matches the first entry. A new
    /// game with a shared board has to be added, or its high cards will be named. A high card whose
    /// game isn't listed falls through to the last arm of the switch, which also takes hand values
    /// that no other arm knows.
    /// </summary>
    private static readonly uint[] GamesWithBoard =
    [
        VLDefine.MD_CLIENTTYPE_HO, VLDefine.MD_CLIENTTYPE_FL_HO, VLDefine.MD_CLIENTTYPE_AN_HO,
        VLDefine.MD_CLIENTTYPE_OH, VLDefine.MD_CLIENTTYPE_AN_OH, VLDefine.MD_CLIENTTYPE_SHORTDECK,
    ];

    /// <summary>The name of a hand. A high card is not worth a word where the board is shared.</summary>
    public static string? OfHand(uint hand, int kind) => hand switch
    {
        VLDefine.MD_PKHAND_NONE => null,
        VLDefine.MD_PKHAND_ONEPAIR => "STRING_PKHAND_ONEPAIR",
        VLDefine.MD_PKHAND_TWOPAIR => "STRING_PKHAND_TWOPAIR",
        VLDefine.MD_PKHAND_THREECARD => "STRING_PKHAND_THREECARD",
        VLDefine.MD_PKHAND_STRAIGHT => "STRING_PKHAND_STRAIGHT",
        VLDefine.MD_PKHAND_FLUSH => "STRING_PKHAND_FLUSH",
        VLDefine.MD_PKHAND_FULLHOUSE => "STRING_PKHAND_FULLHOUSE",
        VLDefine.MD_PKHAND_FOURCARD => "STRING_PKHAND_FOURCARD",
        VLDefine.MD_PKHAND_STRAIGHTFLUSH => "STRING_PKHAND_STRAIGHTFLUSH",
        VLDefine.MD_PKHAND_ROYALFLUSH => "STRING_PKHAND_ROYALFLUSH",
        VLDefine.MD_PKHAND_TOP when GamesWithBoard.Any(game => Define.BITGAMEKIND(game, (uint)kind)) => null,
        _ => "STRING_PKHAND_TOP",
    };

    /// <summary>The game as the panel for new rooms names it.</summary>
    public static string? OfNewGame(int kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_HO => "STRING_ADDTABLE_KIND_NLH",
        VLDefine.MD_CLIENTTYPE_OH => "STRING_ADDTABLE_KIND_OMAHA",
        VLDefine.MD_CLIENTTYPE_OFC => "STRING_ADDTABLE_KIND_OFC",
        VLDefine.MD_CLIENTTYPE_AN_HO => "STRING_ADDTABLE_KIND_ANTEHOLDEM",
        VLDefine.MD_CLIENTTYPE_PRO_OFC => "STRING_ADDTABLE_KIND_POFC",
        VLDefine.MD_CLIENTTYPE_MBJ => "STRING_KIND_BLACKJACK",
        VLDefine.MD_CLIENTTYPE_SHORTDECK => "STRING_ADDTABLE_KIND_SIXPLUS",
        _ => null,
    };

    /// <summary>The game's short name.</summary>
    public static string? OfGame(int kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_HO => "STRING_KIND_HOLDEM_S",
        VLDefine.MD_CLIENTTYPE_OH => "STRING_KIND_OMAHA",
        VLDefine.MD_CLIENTTYPE_AN_OH => "STRING_KIND_ANTE_OMAHA_S",
        VLDefine.MD_CLIENTTYPE_SC => "STRING_KIND_STUD",
        VLDefine.MD_CLIENTTYPE_SC_HL => "STRING_KIND_STUD_HILO",
        VLDefine.MD_CLIENTTYPE_OFC => "STRING_KIND_OFC",
        VLDefine.MD_CLIENTTYPE_FL_HO => "STRING_KIND_FL_HOLDEM_S",
        VLDefine.MD_CLIENTTYPE_AN_HO => "STRING_KIND_ANTE_HOLDEM_S",
        VLDefine.MD_CLIENTTYPE_PRO_OFC => "STRING_KIND_PRO_OFC",
        VLDefine.MD_CLIENTTYPE_MBJ => "STRING_KIND_BLACKJACK",
        VLDefine.MD_CLIENTTYPE_SHORTDECK => "STRING_KIND_SIXPLUS_S",
        _ => null,
    };

    /// <summary>What the game goes by where its short name has no room.</summary>
    public static string? OfFamily(int kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_FL_HO or VLDefine.MD_CLIENTTYPE_AN_HO => OfGame(VLDefine.MD_CLIENTTYPE_HO),
        VLDefine.MD_CLIENTTYPE_AN_OH => OfGame(VLDefine.MD_CLIENTTYPE_OH),
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => "UI_OFC",
        VLDefine.MD_CLIENTTYPE_MBJ => "UI_BLACKJACK_TINY",
        VLDefine.MD_CLIENTTYPE_SHORTDECK => "UI_SIXPLUS_TINY",
        _ => OfGame(kind),
    };

    /// <summary>The channel of a Quarmel blind step.</summary>
    public static string? OfChannel(byte step) => step switch
    {
        1 => "STRING_CHANNEL_SILVER",
        2 => "STRING_CHANNEL_GOLD",
        3 => "STRING_CHANNEL_PLATINUM",
        4 => "STRING_CHANNEL_DIAMOND",
        5 => "STRING_CHANNEL_BRONZE",
        6 => "STRING_CHANNEL_IRON",
        _ => null,
    };
}
