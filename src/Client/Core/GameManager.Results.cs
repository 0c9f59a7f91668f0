using Skivo.Protocol.Prizes;

namespace Skivo.Client.Core;

/// <summary>What tournaments pay, and the player's best hands.</summary>
public sealed partial class GameManager
{
    private BestHand _bestHand = new();

    /// <summary>The prize pool; 0 while the tournament's description is missing.</summary>
    public long GetTotalPrize(int tournament) => FindTournaInfo(tournament) is { } description ? PrizePool.GetTotalPrize(description) : 0;

    /// <summary>The places that are paid; null while the tournament's description is missing.</summary>
    public List<VLF_PrizeTable>? GetPrizeList(int tournament) =>
        FindTournaInfo(tournament) is { } description ? PrizePool.GetPrizeList(description) : null;

    public (uint Hand, byte[] Cards) GetBestHand(int kind, eHCP row = eHCP.eHCP_BACK) => _bestHand.Get(kind, row);

    public void SaveBestHand(int kind, uint hand, IEnumerable<byte> cards, eHCP row = eHCP.eHCP_BACK) => _bestHand.Save(kind, hand, cards, row);

    /// <summary>Whether a hand is the player's best so far; hands of club tables don't count.</summary>
    public bool IsBestHand(int kind, uint hand, ReadOnlySpan<byte> cards, int serverId, eHCP row = eHCP.eHCP_BACK) =>
        !FindBaseGameInfo(serverId).IsClub && _bestHand.IsBeatenBy(kind, hand, cards, row);

    /// <summary>Forgets the best hands: they come anew with the next login.</summary>
    public void initBaseCardInfo() => _bestHand = new BestHand();
}
