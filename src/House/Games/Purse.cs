using Skivo.House.Accounts;

namespace Skivo.House.Games;

/// <summary>Where a player's chips at a table come from and go to. Amounts are in the table's own unit.</summary>
internal abstract class Purse(Account player)
{
    public Account Player => player;

    public abstract long Money { get; }

    /// <summary>Moves chips to the table; false when there are not enough.</summary>
    public abstract bool Take(long chips);

    /// <summary>The chips at the table have become more or fewer.</summary>
    public abstract void Play(long gain);

    public abstract void GiveBack(long chips);
}

/// <summary>The player's account, shared with the rest of the house.</summary>
internal sealed class AccountPurse(Account player, long unit) : Purse(player)
{
    public override long Money => Player.Balance.Chips / unit;

    public override bool Take(long chips) => Player.Change(chips: -chips * unit, inPlay: chips * unit);

    public override void Play(long gain) => Player.Change(inPlay: gain * unit);

    public override void GiveBack(long chips) => Player.Change(chips: chips * unit, inPlay: -chips * unit);
}

/// <summary>Invented players never run dry.</summary>
internal sealed class HousePurse(Account player) : Purse(player)
{
    public override long Money => long.MaxValue;

    public override bool Take(long chips) => true;

    public override void Play(long gain)
    {
    }

    public override void GiveBack(long chips)
    {
    }
}
