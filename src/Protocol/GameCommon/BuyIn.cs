/*
 * Defines the messages for sitting down, bringing chips to a cash table, rebuying, starting a
 * stage and moving to another table, as plain data without logic. Where the two families share a
 * layout, an abstract body holds the fields and two sealed classes add only the numbers and the
 * family, so a change to the body reaches both. Where the layouts differ, as for 0x0013, 0x0037,
 * each family has a class of its own under the same numbers. The numbers alone therefore do not
 * pick a class; the family is needed too.
 */
namespace Skivo.Protocol.GameCommon;

[Message(0x0013, 0x0031, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_SitDownReq : ZN_PK_HEADER
{
    /// <summary>
    /// A new request starts as eSR_DEL, because that is 0, so a sender that wants to add must set
    /// the type.
    /// </summary>
    public Type bType;

    /// <summary>1 at a Quarmel table.</summary>
    public byte bAutoSitdownType;
    public sbyte cSeat;

    public enum Type : byte
    {
        eSR_DEL = 0,
        eSR_ADD = 1,
    }
}

[Layout]
public abstract partial class BuyinInfoBody : ZN_PK_HEADER
{
    /// <summary>
    /// Zero, which a new object holds, has no name in this enum, so the type has to be set. The
    /// values 1, 2 and 4 are single bits, but without a Flags mark a sum such as 3 prints as a bare
    /// number.
    /// </summary>
    public Type bType;
    public sbyte cSeat;
    /// <summary>
    /// The maximum stands before the minimum, so take care when filling these by position.
    /// </summary>
    public long n64Max, n64Min, n64Account, n64DefaultBuyinAccount;

    public enum Type : byte
    {
        eBI_NORMAL = 1,
        eBI_RATHOLING = 2,
        eBI_ADVANCED_CASH = 4,
    }
}

[Message(0x0013, 0x0034, Family.Velora)]
public sealed partial class MPSC_BuyinInfo : BuyinInfoBody;

[Message(0x0013, 0x0034, Family.Quarmel)]
public sealed partial class MPSC_BUYIN_INFO : BuyinInfoBody;

[Layout]
public abstract partial class AccountRequest : ZN_PK_HEADER
{
    /// <summary>
    /// This enum and the one in MPSC_AccountCashRes have equal values but are separate types, so
    /// passing one on as the other takes a cast.
    /// </summary>
    public Type bType;
    public long n64Cash;

    public enum Type : byte
    {
        eAR_BUYIN = 0,
        eAR_REBUY = 1,
    }
}

[Message(0x0013, 0x0035, Family.Velora, ServerOnly = true)]
public sealed partial class MPCS_AccountReq : AccountRequest;

[Message(0x0013, 0x0035, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_ACCOUNT_REQ : AccountRequest;

[Layout]
public abstract partial class AccountReserveBody : ZN_PK_HEADER
{
    public long n64Cash;
}

[Message(0x0013, 0x0036, Family.Velora)]
public sealed partial class MPSC_AccountReserve : AccountReserveBody;

[Message(0x0013, 0x0036, Family.Quarmel)]
public sealed partial class MPSC_ACCOUNT_RESERVE : AccountReserveBody;

[Message(0x0013, 0x0037, Family.Velora)]
public sealed partial class MPSC_AccountCashRes : ZN_PK_HEADER
{
    public Type bType;
    public byte bErrType;
    public sbyte cSeat;
    public int nUserNo;

    /// <summary>The seat's chips and the player's money, both afterwards.</summary>
    public long n64Cash, n64TotalAccount;

    public enum Type : byte
    {
        eAR_BUYIN = 0,
        eAR_REBUY = 1,
    }
}

[Message(0x0013, 0x0037, Family.Quarmel)]
public sealed partial class MPSC_ACCOUNT_RES : ZN_PK_HEADER
{
    public Type bType;
    /// <summary>
    /// Stands where MPSC_AccountCashRes has bErrType, so code for both families cannot look for an
    /// error type in this answer.
    /// </summary>
    public byte bNotInUse;
    public sbyte cSeat;
    public int nUserNo;
    public long n64InplayMoney, n64NotInUse;

    public enum Type : byte
    {
        eAR_BUYIN = 0,
        eAR_REBUY = 1,
        /// <summary>
        /// Neither AccountRequest nor MPSC_AccountCashRes knows this value, so a switch shared with
        /// them needs a case for 2 that only this message can reach.
        /// </summary>
        eAR_BANKRUPT = 2,
    }
}

[Message(0x0013, 0x0038, Family.Both)]
public sealed partial class MPSC_AutoRebuyReq : ZN_PK_HEADER
{
    public byte bShow;
}

[Layout]
public abstract partial class AutoRebuyAnswer : ZN_PK_HEADER
{
    /// <summary>
    /// The answer names a stage and nothing else: it has no field for yes or no, nor for an amount.
    /// </summary>
    public uint dwStageNo;
}

[Message(0x0013, 0x0039, Family.Velora)]
public sealed partial class MPCS_AutoRebuyRes : AutoRebuyAnswer;

[Message(0x0013, 0x0039, Family.Quarmel)]
public sealed partial class MPCS_AUTOREBUY_RES : AutoRebuyAnswer;

/// <summary>The player's option, told to a Quarmel table when he sits down or changes it.</summary>
[Message(0x0013, 0x003a, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_AUTO_REBUY : ZN_PK_HEADER
{
    public byte bAutoRebuy;
    /// <summary>
    /// Travels together with the switch, so changing either one means sending both.
    /// </summary>
    public long n64RebuyMoney;
}

[Layout]
public abstract partial class StageReadyBody : ZN_PK_HEADER
{
    public byte bWaitTime;
}

[Message(0x0013, 0x0040, Family.Velora)]
public sealed partial class MPSC_StageReady : StageReadyBody;

[Message(0x0013, 0x0040, Family.Quarmel)]
public sealed partial class MPSC_STAGE_READY : StageReadyBody;

[Message(0x0013, 0x0048, Family.Both)]
public sealed partial class MPSC_GameStartReq : ZN_PK_HEADER
{
    public sbyte cSeat;
    public byte bShowStartBtn;
}

[Message(0x0013, 0x0049, Family.Velora)]
public sealed partial class MPCS_GameStartRes : ZN_PK_HEADER;

[Message(0x0013, 0x0049, Family.Quarmel)]
public sealed partial class MPCS_GAMESTART_RES : ZN_PK_HEADER;

[Layout]
public abstract partial class WaitListBody : ZN_PK_HEADER
{
    public byte bAdd;
}

[Message(0x0013, 0x0062, Family.Velora)]
public sealed partial class MPSC_WaitListInfo : WaitListBody;

[Message(0x0013, 0x0062, Family.Quarmel)]
public sealed partial class MPSC_WAITLIST_INFO : WaitListBody;

/// <summary>The server moves the player to another table.</summary>
[Layout]
public abstract partial class TransferBody : ZN_PK_HEADER
{
    public MS_TransSVData trans_data;
}

[Message(0x0013, 0x0071, Family.Velora)]
public sealed partial class MPSC_TransferInfo : TransferBody;

[Message(0x0013, 0x0071, Family.Quarmel)]
public sealed partial class MPSC_TRANSFER_INFO : TransferBody;

[Layout]
public sealed partial class MS_TransSVData
{
    /// <summary>
    /// Four separate bytes, enough for an IPv4 address but not for IPv6. Unlike wPort this is not
    /// one number, so no byte order applies to it.
    /// </summary>
    [Length(4)] public byte[] dwIp;
    public ushort wPort;
    public byte bGSNo;
    public ushort wTableNo;
}

[Layout]
public sealed partial class MS_TransTableData
{
    /// <summary>
    /// Seats are ints here, while the messages above carry theirs as sbyte.
    /// </summary>
    public int nDealerSeat, nSBlindSeat, nBBlindSeat;
}
