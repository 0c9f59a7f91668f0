using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using SkiaSharp;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core;

/// <summary>Numbers that the whole client shares, and tests on game kinds, server ids and site keys.</summary>
public static class Define
{
    /// <summary>Depths of the layers of a table; the higher ones cover the lower ones.</summary>
    public const int PANEL_NUM_TABLE = 0, PANEL_NUM_USERBOX_AVATAR = 25, PANEL_NUM_CARD = 30, PANEL_NUM_USERBOX_INFO = 35,
        PANEL_NUM_USERBOX_AVATAR_ME = 40, PANEL_NUM_USER_OPENCARD = 60, PANEL_NUM_CHIP = 80, PANEL_NUM_EFFECT = 100,
        PANEL_NUM_EMOTICON = 110, PANEL_NUM_UI = 200, PANEL_NUM_UIEFFECT = 250, PANEL_NUM_MESSAGE_POPUP = 300,
        PANEL_NUM_POPUP = 500;

    public const int LOBBY_TAB_ALL = 0, LOBBY_TAB_HOLDEM = 1, LOBBY_TAB_OMAHA = 2, LOBBY_TAB_TOURNEY = 3,
        LOBBY_TAB_OFC = 4, LOBBY_TAB_SPORT = 5, LOBBY_TAB_BLACKJACK = 6;

    /// <summary>The client adds this to the numbers of Quarmel tables, so that both families share one space of numbers.</summary>
    public const int CHAGE_QM_ROOM_NUM = 4000;

    /// <summary>Nominal worth of Quarmel money in Velora chips; the one in use is GameManager.QM_Money_Gap.</summary>
    public const long QM_MONEY_GAP = 1000;

    public const int MD_PT_NONE = VLDefineMC.MD_PT_NONE, MD_PT_MONEY = VLDefineMC.MD_PT_MONEY,
        MD_PT_TICKET = VLDefineMC.MD_PT_TICKET, MD_PT_CRASH = VLDefineMC.MD_PT_CRASH;

    /// <summary>How many tables a player may have open at a time.</summary>
    public const int MAX_MULTI_RINGGAME_COUNT = 3, MAX_MULTI_TOURNAGAME_COUNT = 1, MAX_MULTI_COUNT = 4;

    /// <summary>Bits of the offers in the store.</summary>
    public const int eGameSale_StartPack = 1, eGameSale_Cheerup = 2, eGameSale_Levelup = 4, eGameSale_Tourna = 8;

    // The distance from a game kind to its tournament form.
    private const uint Tournament = 100;

    private const uint Practice = 16;

    public static bool BITCOMPARE(uint _d, uint _f) => (_d & _f) != 0;

    public static bool BITCOMPAREEQUAL(uint _d, uint _f) => _d == _f;

    /// <summary>Whether a table's kind is the given game or its tournament form.</summary>
    public static bool BITGAMEKIND(uint game, uint tableKind) => tableKind == game || tableKind == game + Tournament;

    public static bool BITGAMETOURNA(int _SINo) => _SINo >= Tournament;

    public static bool BITPRACTICEGAME(uint _SINo) => (_SINo & Practice) != 0;

    public static ushort GETPRACTICE_SINO(uint _SINo) => (ushort)(_SINo & 0x0F);

    public static bool IS_QMC_USER_SITEKEY(byte _sitekey) => _sitekey > 200;

    /// <summary>Whether the connection belongs to a Quarmel table.</summary>
    public static bool IS_PRACTICE_GAME(int _serverid) => _serverid is >= 7 and <= 11;

    public static eMoneyType IS_REAL_MONEY(int _serverid) => _serverid < 6 ? eMoneyType.MONEY_NONE : eMoneyType.MONEY_QM;

    public static SKColor ConvertColor(int red, int green, int blue, int alpha) => new((byte)red, (byte)green, (byte)blue, (byte)alpha);

    /// <summary>Lowest byte first.</summary>
    public static byte[] LongToByte(long value)
    {
        var bytes = new byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
        return bytes;
    }

    /// <summary>The four numbers of an address; zeros for one that has others.</summary>
    public static byte[] StringIPToByte(string address) =>
        IPAddress.TryParse(address, out var parsed) && parsed.AddressFamily == AddressFamily.InterNetwork ? parsed.GetAddressBytes() : new byte[4];

    public enum eMoneyType
    {
        /// <summary>Velora chips.</summary>
        MONEY_NONE = 0,

        /// <summary>Tournament chips.</summary>
        MONEY_TOURNA = 1,

        /// <summary>Quarmel money.</summary>
        MONEY_QM = 2,
    }

    /// <summary>The kind of a joined table.</summary>
    public enum eTableOption
    {
        BASIC = 0,
        TOURNAMENT = 1,
        CLUB = 2,
    }

    /// <summary>The mark beside a nickname.</summary>
    public enum eGMAEUSER
    {
        GAMEUSER_NONE = 0,
        GAMEUSER_TEAMPRO = 1,
        GAMEUSER_POY = 2,
        GAMEUSER_NPRX = 3,
        GAMEUSER_QUEEN = 4,
    }
}
