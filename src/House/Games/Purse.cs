using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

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

    /// <summary>He has put so many chips into the pots of a hand, whoever has won them.</summary>
    public virtual void Staked(long chips)
    {
    }

    public abstract void GiveBack(long chips);

    /// <summary>The message by which a table tells the player what is in it.</summary>
    public abstract ZN_PK_HEADER Statement();
}

/// <summary>The player's account, shared with the rest of the house.</summary>
internal sealed class AccountPurse(Account player, Stakes stakes) : Purse(player)
{
    private readonly long _unit = stakes.Unit;

    public override long Money => Player.Balance.Chips / _unit;

    public override bool Take(long chips) => Player.Change(chips: -chips * _unit, inPlay: chips * _unit);

    public override void Play(long gain) => Player.Change(inPlay: gain * _unit);

    public override void GiveBack(long chips) => Player.Change(chips: chips * _unit, inPlay: -chips * _unit);

    public override ZN_PK_HEADER Statement()
    {
        var balance = Player.Balance;
        return stakes.Family == Family.Velora
            ? new MPSC_ChangeAccount { account_info = WireRecords.Fill(new MS_AccountInfo(), Player) }
            : new MPSC_VL_CHANGE_ACCOUNT
            {
                nAccountSeqNo = balance.Sequence, n64TotalAccount = balance.Chips / _unit, n64TotalPlayMoney = balance.InPlay / _unit,
                bUserLevel = (byte)balance.Level,
            };
    }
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

    public override ZN_PK_HEADER Statement() => throw new InvalidOperationException("Invented players have no connection to be told on.");
}
