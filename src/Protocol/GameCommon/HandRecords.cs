namespace Skivo.Protocol.GameCommon;

// What the records of the games' hands have in common. A fixed array always travels whole, whatever its count says.

[Layout]
public abstract partial class CardsRecord
{
    [Max(nameof(bCard))] public byte bCount;
    [Length(nameof(Room))] public byte[] bCard;

    protected abstract int Room { get; }
}

/// <summary>What a seat may do when it is its turn.</summary>
[Layout]
public abstract partial class SelectRecord
{
    /// <summary>MD_BTN_ bits.</summary>
    public uint dwBtnFlags;

    /// <summary>The highest bet of the round, what it takes to call, and the smallest and largest raise.</summary>
    public long n64TopStakes, n64Bet, n64Raise, n64MaxRaise;

    /// <summary>The amounts of the quick buttons: parts of the pot, or multiples.</summary>
    public long n64HighPot, n64MiddlePot, n64LowPot;
}

/// <summary>The betting bar's own copy of an offer, the same for every game.</summary>
public sealed class ZGS_SELECT : SelectRecord
{
    public void SetZGS_SELECT(SelectRecord offer)
    {
        (dwBtnFlags, n64TopStakes, n64Bet, n64Raise) = (offer.dwBtnFlags, offer.n64TopStakes, offer.n64Bet, offer.n64Raise);
        (n64MaxRaise, n64HighPot, n64MiddlePot, n64LowPot) = (offer.n64MaxRaise, offer.n64HighPot, offer.n64MiddlePot, offer.n64LowPot);
    }
}

[Layout]
public abstract partial class CardHandRecord
{
    public byte bEnableHi;

    /// <summary>Where the five cards of the hand lie; each game counts the places in its own way.</summary>
    [Length(5)] public byte[] bCardHi;

    /// <summary>One of the MD_PKHAND_ ranks.</summary>
    public uint dwPKHandHi;
}

[Layout]
public abstract partial class WinnerposRecord
{
    public byte bWin;
    [Length(5)] public byte[] bCardPos;
}
