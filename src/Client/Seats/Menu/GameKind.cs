namespace Skivo.Client.Seats.Menu;

/// <summary>What rules and statistics are sorted by.</summary>
public enum GameKind
{
    Holdem = 0,
    SixPlus = 1,
    Omaha = 2,
    OFC = 3,
    Tourna = 4,
    BlackJack = 5,
}
