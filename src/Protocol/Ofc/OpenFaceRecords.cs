using static Skivo.Protocol.Ofc.VLDefineOFC;

namespace Skivo.Protocol.Ofc;

[Layout]
public sealed partial class ZGS_OFCHCard : CardsRecord
{
    protected override int Room => OFC_MAX_HCARD;
}

[Layout]
public sealed partial class ZGS_OFCHCardF : CardsRecord
{
    protected override int Room => OFC_MAX_HCARDF;
}

[Layout]
public sealed partial class ZGS_PRO_OFCHCardF : CardsRecord
{
    protected override int Room => PRO_OFC_MAX_HCARDF;
}

/// <summary>Where the dealt cards lie, in the order of the deal.</summary>
[Layout]
public abstract partial class PositionsRecord
{
    [Max(nameof(bPos))] public byte bCount;
    [Length(nameof(Room))] public byte[] bPos;

    protected abstract int Room { get; }
}

[Layout]
public sealed partial class ZGS_OFCHCardPos : PositionsRecord
{
    protected override int Room => OFC_MAX_HCARD;
}

[Layout]
public sealed partial class ZGS_OFCHCardFPos : PositionsRecord
{
    protected override int Room => OFC_MAX_HCARDF;
}

[Layout]
public sealed partial class ZGS_PRO_OFCHCardFPos : PositionsRecord
{
    protected override int Room => PRO_OFC_MAX_HCARDF;
}

/// <summary>A seat's board, with 0 in the empty slots.</summary>
[Layout]
public sealed partial class ZGS_OFCBCard
{
    /// <summary>1: the board is fouled; 2: the seat plays fantasyland in the next hand.</summary>
    public byte bHandState;
    [Max(nameof(bCard))] public byte bCount;
    [Length(OFC_MAX_BCARD)] public byte[] bCard;
}

[Layout]
public sealed partial class ZGS_OFC_CardHand : CardHandRecord
{
    public byte bHandPoint;
}

[Layout]
public sealed partial class ZGS_OFC_WinnerPos
{
    public byte bWin;
    [Length(OFC_RESULT_CARD)] public byte[] bCardPos;
}
