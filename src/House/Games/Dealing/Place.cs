using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games.Dealing;

/// <summary>A taken seat, in any game. All money is in the table's own unit.</summary>
internal sealed class Place(int seat, Purse purse)
{
    private const int TurnsToMiss = 2;

    public int Seat => seat;

    public Purse Purse => purse;

    public Account Player => purse.Player;

    /// <summary>The dealer plays this seat.</summary>
    public bool IsBot => Player.IsInvented;

    /// <summary>Null for bots, and while a player's connection is lost.</summary>
    public Connection? Connection { get; set; }

    /// <summary>During a hand, what he had before it.</summary>
    public long Chips { get; set; }

    /// <summary>Chips bought during a hand, which come to the table after it.</summary>
    public long Bought { get; set; }

    /// <summary>The seat is held for a player who has to buy chips first.</summary>
    public bool IsReserved { get; set; }

    /// <summary>From the start of a hand until he is settled.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Clients have his cards and results to show: the seat stays his until the table is cleared, also once he is settled.</summary>
    public bool IsKept { get; set; }

    /// <summary>Has given up the hand that he is playing.</summary>
    public bool HasFolded { get; set; }

    public bool SitsOut { get; set; }

    public bool SitsOutNext { get; set; }

    /// <summary>Gets up as soon as the hand allows it.</summary>
    public bool Leaves { get; set; }

    /// <summary>How often the seat has been kept for him, until he comes back or buys chips.</summary>
    public int Waits { get; set; }

    /// <summary>Turns in a row that passed without an answer.</summary>
    public int Missed { get; set; }

    /// <summary>Has stopped answering: nobody waits for him, and he sits out after the hand.</summary>
    public bool IsAway
    {
        get => Missed >= TurnsToMiss;
        set => Missed = value ? TurnsToMiss : 0;
    }

    public long Income { get; private set; }

    public byte Level { get; set; } = (byte)purse.Player.Balance.Level;

    public bool RebuysByItself { get; set; }

    /// <summary>How far the chips may fall, in percent of the usual buy-in, before they are filled up.</summary>
    public int RebuyPercent { get; set; }

    /// <summary>The fewest chips with which he can play a hand.</summary>
    public long LeastChips { get; set; } = 1;

    /// <summary>Whether he is said to be ready while he waits for a hand; clients write that where his stack would stand.</summary>
    public bool TellsReady { get; init; } = true;

    public bool IsBroke => Chips < LeastChips;

    public bool CanPlay => !IsBroke && !IsReserved && !SitsOut && !Leaves;

    /// <summary>The seat's bits on the wire.</summary>
    public uint State => IsPlaying ? MD_ST_SITDOWN | MD_ST_SITPLAY | (HasFolded ? MD_ST_FOLDED_SEAT : 0) | Away
        : IsReserved ? MD_ST_SITDOWN | MD_ST_BUYIN_RESERVE
        : SitsOut ? MD_ST_SITOUT | Away
        : MD_ST_SITDOWN | (TellsReady ? MD_ST_PLAY_RESERVE : 0u) | Away;

    private uint Away => IsAway ? MD_ST_SELECT_TIMEOVER : 0;

    /// <summary>For this player's eyes only.</summary>
    public void Tell(ZN_PK_HEADER message) => Connection?.Send(message);

    /// <summary>Tells him what he has away from the table.</summary>
    public void TellMoney() => Connection?.Send(purse.Statement());

    /// <summary>His part in the hand is over, with these chips. Returns what he has won or lost.</summary>
    public long Settle(long chips)
    {
        var gain = chips - Chips;
        (Chips, IsPlaying, HasFolded) = (chips, false, false);
        Income += gain;
        purse.Play(gain);
        return gain;
    }
}
