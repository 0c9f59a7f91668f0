/*
 * Defines what a cash table reports beside the cards: status values, all-in insurance, bankrupt
 * seats, dealer tips and lists of leading players. RingStatusBody packs many kinds of news into
 * one type and one number, so a reader must look at the type before the number means anything.
 * Insurance runs as a dialogue: an offer with price, payout and time to choose, then the player's
 * answer, with separate messages for a seat's tooltip and result.
 */
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Protocol.GameCommon;

[Layout]
public abstract partial class RingStatusBody : ZN_PK_HEADER
{
    public Type bType;
    /// <summary>
    /// Read according to bType. For eSI_REAL_PATICIPTATE, seats 0 and 3 give 1 + 8 = 9; for
    /// eSI_ICON_INDEX, icon 5 at seat 2 gives 2 * 256 + 5 = 517.
    /// </summary>
    public long n64Data;

    public enum Type : byte
    {
        eSI_NEED_MINBLIND = 0,
        eSI_CANT_SITIN = 1,
        eSI_DEALER_SEAT = 2,
        eSI_ROOM_MASTER = 3,
        eSI_JACKPOT_MONEY = 4,
        eSI_SEED_MONEY = 5,

        /// <summary>Bit n: seat n plays this hand.</summary>
        eSI_REAL_PATICIPTATE = 6,
        eSI_HIDE_PCARD = 7,
        eSI_TRANSFER = 8,
        eSI_FIRST_SEAT = 9,
        eSI_FANTASY_HAND_START = 10,
        eSI_NEED_REBUY = 11,

        /// <summary>The icon in the lowest byte, the seat in the next.</summary>
        eSI_ICON_INDEX = 12,
        eSI_FANTASY_SEAT = 13,
        /// <summary>
        /// The club values start at 21, and 14 to 20 have no name, so a switch over the type should
        /// expect numbers it does not know.
        /// </summary>
        eSI_CLUB_ID = 21,
        eSI_CLUB_ANTE = 22,
        eSI_CLUB_TABLE_NO = 23,
    }
}

[Message(0x0013, 0x0050, Family.Both)]
public sealed partial class MPSC_R_StatusInfo : RingStatusBody;

[Message(0x0013, 0x0050, Family.None)]
public sealed partial class MPSC_R_STATUS_INFO : RingStatusBody;

[Message(0x0013, 0x0051, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_R_StatusReq : ZN_PK_HEADER
{
    public Type bType;
    public byte bData;
    public int nData;

    public enum Type : byte
    {
        /// <summary>
        /// Not the number of eSI_ICON_INDEX, which is 12 in RingStatusBody; the two enums cannot be
        /// cast into each other.
        /// </summary>
        eSR_ICON_INDEX = 0,
    }
}

[Message(0x0013, 0x0052, Family.Both)]
public sealed partial class MPSC_AllinInsuranceReq : ZN_PK_HEADER
{
    /// <summary>The price, and what is paid out if the all-in is lost.</summary>
    public long n64Pay, n64Guarantee;
    /// <summary>
    /// If this time passes without a choice, MPCS_AllinInsuranceRes reports it with 2 instead of 0.
    /// </summary>
    public byte bSelectionSeconds;
}

[Message(0x0013, 0x0053, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_AllinInsuranceRes : ZN_PK_HEADER
{
    /// <summary>1 buys, 0 skips, 2 says that the time ran out.</summary>
    public byte bBuyInsuranceOrSkip;
}

[Message(0x0013, 0x0054, Family.Both)]
public sealed partial class MPSC_AllinInsuranceToolTip : ZN_PK_HEADER
{
    public sbyte cSeat;
    public byte bShow;
}

[Message(0x0013, 0x0055, Family.Both)]
public sealed partial class MPSC_AllinInsuranceResult : ZN_PK_HEADER
{
    public sbyte cSeat;
    public long n64Guarantee;
}

[Layout]
public abstract partial class BankruptBody : ZN_PK_HEADER
{
    /// <summary>Bit n: seat n has no chips left.</summary>
    public uint dwBankruptSeatMark;
}

[Message(0x0014, 0x4000, Family.Velora)]
public sealed partial class MPSC_Bankrupt : BankruptBody;

[Message(0x0014, 0x4000, Family.Quarmel)]
public sealed partial class MPSC_BANKRUPT : BankruptBody;

[Message(0x0014, 0x4001, Family.None)]
public sealed partial class MPCS_DealerTipReq : ZN_PK_HEADER;

[Layout]
public abstract partial class DealerTipBody : ZN_PK_HEADER
{
    public sbyte cSeat;
}

[Message(0x0014, 0x4002, Family.Both)]
public sealed partial class MPSC_DealerTipRes : DealerTipBody;

[Message(0x0014, 0x4002, Family.None)]
public sealed partial class MPSC_DEALER_TIP_RES : DealerTipBody;

[Message(0x0014, 0x4003, Family.None)]
public sealed partial class MPSC_BIGGEST_MVP : ZN_PK_HEADER
{
    /// <summary>
    /// Three names, each with its own length limit, matched by position with the three amounts in
    /// l64Money. Three entries travel even if fewer are filled.
    /// </summary>
    [Length(3), Utf8(MD_MAX_NICKNAME)] public string[] szNickName;
    [Length(3)] public long[] l64Money;
}

[Message(0x0014, 0x4004, Family.None)]
public sealed partial class MPSC_HOT_PLAYER : ZN_PK_HEADER
{
    [Length(3), Utf8(MD_MAX_NICKNAME)] public string[] szNickName;
    [Length(3)] public int[] nWinningCount;
}
