/*
 * Describes messages for quick folds, table moves, account changes and win bonuses at Hold'em
 * tables. In a table move the server names the new table in MPSC_HO_TABLEMOVE_REQ and the client
 * answers with MPCS_HO_TABLEMOVE_RES, while a separate notice tells how the player will sit.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.HoldemOmaha;

// What only Quarmel's Hold'em tables know.

[Message(0x1001, 0x0142, Family.Quarmel), Message(0x1002, 0x0142, Family.Quarmel)]
public sealed partial class MPSC_HO_ACCOUNT_ANI : ZN_PK_HEADER
{
    /// <summary>
    /// One byte a seat, nine in all, indexed by seat.
    /// </summary>
    [Length(MD_HO_MAX_SEAT)] public byte[] bAccountChanged;
}

/// <summary>Folds at once and moves to another table.</summary>
[Message(0x1002, 0x0165, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_HO_QUICKFOLD_REQ : ZN_PK_HEADER;

[Message(0x1001, 0x0166, Family.Quarmel), Message(0x1002, 0x0166, Family.Quarmel)]
public sealed partial class MPSC_HO_TABLEMOVE_NOTICE : ZN_PK_HEADER
{
    /// <summary>
    /// The enum is based on uint, so this field takes four bytes despite the w in its name.
    /// </summary>
    public SITSTATE wMoveType;
    public long n64InplayMoney;

    /// <summary>With any other value the player moves to play.</summary>
    public enum SITSTATE : uint
    {
        /// <summary>
        /// The one value with a name; test for it and treat the rest as a move to play.
        /// </summary>
        eSITOUT = 1,
    }
}

[Message(0x1001, 0x0167, Family.Quarmel), Message(0x1002, 0x0167, Family.Quarmel)]
public sealed partial class MPSC_HO_TABLEMOVE_REQ : ZN_PK_HEADER
{
    public ushort wTableNo;
}

[Message(0x1002, 0x0168, Family.Quarmel, ServerOnly = true)]
public sealed partial class MPCS_HO_TABLEMOVE_RES : ZN_PK_HEADER
{
    /// <summary>
    /// Has the same type as the number in the request, so the answer can name the table it belongs
    /// to.
    /// </summary>
    public ushort wTableNo;
}

[Layout]
public sealed partial class MPCS_HO_TABLEMOVE_REQ : ZN_PK_HEADER;

[Message(0x1001, 0x0170, Family.None), Message(0x1002, 0x0170, Family.None)]
public sealed partial class MPSC_HO_BONUSSYSTEM_INFO : ZN_PK_HEADER
{
    public ushort nWinCountForBonus;
    public long n64Point;
}

[Message(0x1001, 0x0171, Family.None), Message(0x1002, 0x0171, Family.None)]
public sealed partial class MPSC_HO_BONUSSYSTEM_RESULT : ZN_PK_HEADER
{
    public long n64Reward;
}
