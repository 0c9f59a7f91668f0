namespace Skivo.House.Accounts;

/// <summary>How many free refills a player has had on a day.</summary>
internal sealed record RefillTally(DateOnly Day, int Count)
{
    public int On(DateOnly day) => day == Day ? Count : 0;
}
