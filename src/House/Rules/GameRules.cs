using Skivo.Cards;

namespace Skivo.House.Rules;

/// <summary>Everything in which one table's hands differ from another's.</summary>
public sealed record GameRules
{
    public Game Game { get; init; }

    public Limit Limit { get; init; } = Limit.None;

    public Ranking Ranking { get; init; }

    /// <summary>0 for none. A stud table has no blinds.</summary>
    public long SmallBlind { get; init; }

    /// <summary>The big blind, which is also the smallest bet; at a stud table only that.</summary>
    public long BigBlind { get; init; }

    public long Ante { get; init; }

    /// <summary>Antes become the first pot before the blinds, as in tournaments and at stud; else they lie in front of the seats.</summary>
    public bool GathersAntes { get; init; }

    /// <summary>Forced bet of the lowest open card at a stud table. Without one the highest open cards begin.</summary>
    public long BringIn { get; init; }

    /// <summary>At the end each player declares high, low or both, and the pot is shared between the two.</summary>
    public bool HiLo { get; init; }

    public bool RunItTwice { get; init; }

    public bool Insurance { get; init; }

    public int HoleCards => Game switch { Game.Holdem => 2, Game.Omaha => 4, _ => 3 };

    public int LastRound => Game == Game.Stud ? 4 : 3;

    public static GameRules Holdem(long smallBlind, long bigBlind, Limit limit = Limit.None) =>
        new() { SmallBlind = smallBlind, BigBlind = bigBlind, Limit = limit };

    public static GameRules SixPlus(long smallBlind, long bigBlind, long ante) =>
        new() { SmallBlind = smallBlind, BigBlind = bigBlind, Ante = ante, Ranking = Ranking.SixPlus };

    public static GameRules Omaha(long smallBlind, long bigBlind, long ante = 0) =>
        new() { Game = Game.Omaha, SmallBlind = smallBlind, BigBlind = bigBlind, Ante = ante, Limit = Limit.Pot };

    public static GameRules Stud(long ante, long smallestBet, Limit limit = Limit.Pot) =>
        new() { Game = Game.Stud, Ante = ante, GathersAntes = true, BigBlind = smallestBet, Limit = limit };

    /// <summary>The smallest bet of a round. Fixed limit doubles it for the later rounds.</summary>
    internal long SmallestBet(int round) => Limit == Limit.Fixed && round >= 2 ? 2 * BigBlind : BigBlind;
}
