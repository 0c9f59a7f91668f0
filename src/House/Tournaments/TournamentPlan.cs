using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.House.Tournaments;

/// <summary>
/// All that is settled about a tournament before it is opened. As it stands it is a short one of Hold'em. Money is in the
/// unit of the account; the wire has buy-in and guarantee in whole thousands only.
/// </summary>
public sealed record TournamentPlan
{
    public string Name { get; init; } = "Quick Hold'em";

    /// <summary>Hold'em or Omaha.</summary>
    public Game Game { get; init; }

    public ME_TourType Type { get; init; } = ME_TourType.TT_ETC;

    /// <summary>Counted from its opening; less than nothing for one that is running already.</summary>
    public TimeSpan StartsIn { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>For how long after the start one may still enter.</summary>
    public TimeSpan LateEntry { get; init; }

    /// <summary>Also the price of a rebuy and of the add-on.</summary>
    public uint BuyIn { get; init; } = 10_000_000;

    public uint Fee { get; init; } = 1_000_000;

    /// <summary>MD_BT_ bits. A ticket worth the buy-in pays the fee too.</summary>
    public int PaidBy { get; init; } = MD_BT_MONEY | MD_BT_TICKET;

    /// <summary>Which of the clients' three prize tables is paid: 0 and 2 pay money, 1 tickets.</summary>
    public int PrizeSet { get; init; }

    public long Guarantee { get; init; }

    /// <summary>The worth of each ticket that prize set 1 pays.</summary>
    public long PrizeTicket { get; init; }

    /// <summary>Twice the buy-in brings twice the chips, at the entry and at a rebuy.</summary>
    public bool HasDoubleBuyIn { get; init; }

    /// <summary>How many each player may take until the first break.</summary>
    public byte Rebuys { get; init; }

    /// <summary>It is sold in the first break.</summary>
    public bool HasAddOn { get; init; }

    /// <summary>How many invented players are registered from the opening on.</summary>
    public int Others { get; init; } = 13;

    /// <summary>How many more of them register by and by.</summary>
    public int Latecomers { get; init; }

    /// <summary>The chance that an invented player takes a double buy-in, a rebuy or the add-on.</summary>
    public double BotsBuy { get; init; } = 0.4;

    public int MostEntrants { get; init; } = 200;

    public int Seats { get; init; } = 6;

    /// <summary>Also what a rebuy and the add-on bring.</summary>
    public uint StartChips { get; init; } = 5_000;

    /// <summary>Of each level; the last one stays.</summary>
    public IReadOnlyList<uint> BigBlinds { get; init; } =
        [100, 150, 200, 300, 400, 600, 1_000, 1_500, 2_000, 3_000, 5_000, 8_000, 12_000, 20_000, 30_000, 50_000, 80_000, 120_000];

    /// <summary>The first level with antes.</summary>
    public byte AnteLevel { get; init; } = 4;

    public byte LevelMinutes { get; init; } = 1;

    public byte LevelsToBreak { get; init; } = 6;

    public byte BreakMinutes { get; init; } = 1;

    /// <summary>The game kind on the wire.</summary>
    internal byte Kind => (byte)(Game == Game.Omaha ? VLDefine_T.MD_CLIENTTYPE_TOH : VLDefine_T.MD_CLIENTTYPE_THO);

    /// <param name="level">From 1.</param>
    internal GameRules RulesOf(int level)
    {
        long big = BigBlinds[Math.Min(level, BigBlinds.Count) - 1];
        var rules = Game == Game.Omaha ? GameRules.Omaha(big / 2, big) : GameRules.Holdem(big / 2, big);
        return rules with { Ante = level >= AnteLevel ? big / 10 : 0, GathersAntes = true };
    }
}
