namespace Skivo.Client.Events.Sports;

/// <summary>What a player bets on, in the order of an event's odds. The wire counts the sides differently.</summary>
public enum SportsSide
{
    Home,
    Away,
    Draw,
}
