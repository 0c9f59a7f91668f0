namespace Skivo.House.Accounts;

/// <summary>What a player owned at one moment. The sequence number rises with every change, and a client ignores older ones.</summary>
/// <param name="Chips">Money on the account, in thousandths of what screens show.</param>
/// <param name="InPlay">Money taken to tables.</param>
public sealed record Balance(int Sequence, long Chips, long InPlay, long Diamonds, long Points, long RakeBack)
{
    public int Level => Levels.Of(Points);

    internal bool IsPossible => Chips >= 0 && InPlay >= 0 && Diamonds >= 0 && Points >= 0 && RakeBack >= 0;
}
