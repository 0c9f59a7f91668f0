namespace Skivo.Protocol.Prizes;

/// <summary>What a place in a tournament is worth.</summary>
/// <param name="nRank">The place, from 1.</param>
/// <param name="bPrizeType">VLDefineMC.MD_PT_MONEY or MD_PT_TICKET.</param>
/// <param name="lPrize">The chips; 0 for a ticket.</param>
/// <param name="fRate">The share of the pool in percent, where it is shown.</param>
public readonly record struct VLF_PrizeTable(int nRank, byte bPrizeType, long lPrize = 0, float fRate = 0);
