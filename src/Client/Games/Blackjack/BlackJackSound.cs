namespace Skivo.Client.Games.Blackjack;

/// <summary>The table's effects, by their index in the list of sounds.</summary>
public enum BlackJackSound
{
    Turn = 1,
    Key = 2,
    CardTurns = 4,
    ChipsMove = 9,
    CardMoves = 10,
    MoneyBack = 14,
    Bet = 19,

    /// <summary>A total below 21 is told by this index plus the total.</summary>
    Total = 40,
    TwentyOne = 41,
    Blackjack = 61,
    Bust = 62,
    PlaceBets = 64,
    DealerTwentyOne = 65,
    DealerBlackjack = 66,
    DealerBust = 67,
    EvenMoney = 68,
    Insurance = 70,
    Push = 71,
    Lost = 72,
    Won = 73,
}
