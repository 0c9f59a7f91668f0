namespace Skivo.House.Games.Blackjack.Rules;

public enum RoundPhase
{
    Betting,
    Insurance,

    /// <summary>The hands act; when none is left to, the dealer plays and pays.</summary>
    Playing,
}
