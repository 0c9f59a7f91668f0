namespace Skivo.Client.Core.Lists;

/// <summary>The amounts that can be staked on a sports event.</summary>
public sealed class SportsStake(IEnumerable<long> amounts)
{
    public List<long> listStake { get; } = [.. amounts];
}
