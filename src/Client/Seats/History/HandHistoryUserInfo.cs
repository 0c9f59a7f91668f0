using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.History;

/// <summary>A player in the history of a hand; what ends in "Twice" belongs to the second board.</summary>
public sealed class HandHistoryUserInfo
{
    public int usn { get; set; }

    public string strName { get; set; } = "";

    /// <summary>The hole cards.</summary>
    public byte[] bArrPCard { get; } = new byte[7];

    /// <summary>The rank bit of the hand.</summary>
    public uint dwHand { get; set; }

    public uint dwHandTwice { get; set; }

    /// <summary>The five cards of the hand.</summary>
    public byte[] bArrHand { get; } = new byte[5];

    public byte[] bArrHandTwice { get; } = new byte[5];

    public bool isFold { get; set; }

    public bool isWinner { get; set; }

    public bool isWinnerTwice { get; set; }

    /// <summary>What the player took from the pots.</summary>
    public long lCollect { get; set; }

    public long lCollectTwice { get; set; }

    public bool isPayout { get; set; }

    /// <summary>Empties the record: nobody, without a hand.</summary>
    public void Init() => Copy(new HandHistoryUserInfo { dwHand = VLDefine.MD_PKHAND_NONE, dwHandTwice = VLDefine.MD_PKHAND_NONE });

    /// <summary>Takes over everything; the cards stay separate.</summary>
    public void Copy(HandHistoryUserInfo other)
    {
        (usn, strName, isPayout) = (other.usn, other.strName, other.isPayout);
        (dwHand, dwHandTwice) = (other.dwHand, other.dwHandTwice);
        (isFold, isWinner, isWinnerTwice) = (other.isFold, other.isWinner, other.isWinnerTwice);
        (lCollect, lCollectTwice) = (other.lCollect, other.lCollectTwice);
        other.bArrPCard.CopyTo(bArrPCard, 0);
        other.bArrHand.CopyTo(bArrHand, 0);
        other.bArrHandTwice.CopyTo(bArrHandTwice, 0);
    }
}
