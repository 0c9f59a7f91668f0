using Skivo.House.Accounts;
using Skivo.House.Games.Wire;
using Skivo.House.Net;
using Skivo.House.Rules;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>A taken seat. All money is in the table's own unit.</summary>
internal sealed class Place(int seat, Purse purse, Bot? bot)
{
    public const int FullTimeBank = 30;

    public int Seat => seat;

    public Purse Purse => purse;

    public Account Player => purse.Player;

    /// <summary>Null for real players.</summary>
    public Bot? Bot => bot;

    /// <summary>Null for bots, and while a player's connection is lost.</summary>
    public Connection? Connection { get; set; }

    public long Chips { get; set; }

    /// <summary>Chips bought during a hand, which come to the table after it.</summary>
    public long Bought { get; set; }

    /// <summary>The seat is held for a player who has to buy chips first.</summary>
    public bool IsReserved { get; set; } = true;

    /// <summary>The last hand that he played.</summary>
    public uint Stage { get; set; }

    /// <summary>Has paid no blind since he came.</summary>
    public bool IsNew { get; set; } = true;

    public bool WaitsForBigBlind { get; set; }

    public bool SitsOut { get; set; }

    public bool SitsOutNext { get; set; }

    /// <summary>Gets up as soon as the hand allows it.</summary>
    public bool Leaves { get; set; }

    /// <summary>Turns in a row that passed without an answer.</summary>
    public int Missed { get; set; }

    public int TimeBank { get; set; } = FullTimeBank;

    public long Income { get; set; }

    public byte Level { get; set; } = (byte)purse.Player.Balance.Level;

    public bool RebuysByItself { get; set; }

    /// <summary>How far the chips may fall, in percent of the usual buy-in, before they are filled up.</summary>
    public int RebuyPercent { get; set; }

    /// <summary>Doesn't answer, so the house answers for him at once.</summary>
    public bool IsAway => Bot is null && (Connection is null || Missed >= 2);

    public bool CanPlay => Chips > 0 && !IsReserved && !SitsOut && !Leaves;

    /// <summary>The state bits outside of a hand.</summary>
    public uint State => IsReserved ? MD_ST_SITDOWN | MD_ST_BUYIN_RESERVE : SitsOut ? MD_ST_SITOUT : MD_ST_SITDOWN | MD_ST_PLAY_RESERVE;

    public SeatView View(uint state, byte winningRate) => new(Player, state, Chips, Level, Income, winningRate);
}
