/*
 * Carries a fantasyland hand: the server deals all the cards, the client reports moves and gets a
 * result for each, then confirms the board. PRO tables have their own snapshot, deal and move
 * messages because their records hold 16 cards instead of 14, but they share the confirmation.
 */
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Protocol.Ofc;

// A seat in fantasyland gets its whole hand at once; PRO tables deal it up to 16 cards.

[Message(0x1006, 0x0120, Family.Velora)]
public sealed partial class MPSC_OFC_FantasyMakingHandReq : ZN_PK_HEADER
{
    /// <summary>
    /// The move requests and the confirmation carry this id too, which ties them to this deal.
    /// </summary>
    public uint dwActionId;
    public sbyte cSeat;
    public ushort wTime;
    public ZGS_OFCHCardF rHCardF;
}

/// <summary>PRO tables use it too.</summary>
[Message(0x1006, 0x0121, Family.Velora)]
public sealed partial class MPCS_OFC_FantasyMakingHandRes : PlacementAnswer;

[Message(0x1006, 0x0122, Family.Velora)]
public sealed partial class MPSC_OFC_FantasyMakingHandInfo : PlacementBody;

[Message(0x1006, 0x0125, Family.Velora)]
public sealed partial class MPCS_OFC_FantasyMoveCardReq : ZN_PK_HEADER
{
    public uint dwActionId;
    /// <summary>
    /// Positions of all dealt cards, not just of the one that moved.
    /// </summary>
    public ZGS_OFCHCardFPos rHCardFPos;
}

[Message(0x1006, 0x0126, Family.Velora)]
public sealed partial class MPSC_OFC_FantasyMoveCardRes : ZN_PK_HEADER
{
    public ZGS_OFCHCardFPos rHCardFPos;
    public eMC_Result bResult;
}

[Message(0x1006, 0x0128, Family.Velora)]
public sealed partial class MPSC_OFC_FantasyShowCard : ShowBoardBody;

[Message(0x1006, 0x0150, Family.Velora)]
public sealed partial class MPSC_PRO_OFC_TableInfo : OpenFaceSnapshotBody
{
    [Length(MD_OFC_MAX_SEAT)] public ZGS_PRO_OFCHCardF[] rHCardF;
    [Length(MD_OFC_MAX_SEAT)] public ZGS_PRO_OFCHCardFPos[] rHCardFPos;
    /// <summary>
    /// A board has 13 slots at PRO tables as well, so of 16 cards 3 stay off it.
    /// </summary>
    [Length(MD_OFC_MAX_SEAT)] public ZGS_OFCBCard[] rBCard;
    public ZGS_OFCHCard rThrowCard;
}

[Message(0x1006, 0x0151, Family.Velora)]
public sealed partial class MPSC_PRO_OFC_FantasyMakingHandReq : ZN_PK_HEADER
{
    public uint dwActionId;
    public sbyte cSeat;
    public ushort wTime;
    /// <summary>
    /// Up to 16 cards; ZGS_OFCHCardF has room for only 14.
    /// </summary>
    public ZGS_PRO_OFCHCardF rHCardF;
}

[Message(0x1006, 0x0152, Family.Velora)]
public sealed partial class MPCS_PRO_OFC_FantasyMoveCardReq : ZN_PK_HEADER
{
    public uint dwActionId;
    public ZGS_PRO_OFCHCardFPos rHCardFPos;
}

[Message(0x1006, 0x0153, Family.Velora)]
public sealed partial class MPSC_PRO_OFC_FantasyMoveCardRes : ZN_PK_HEADER
{
    public ZGS_PRO_OFCHCardFPos rHCardFPos;
    public eMC_Result bResult;
}
