using Skivo.House.Games.Blackjack.Rules;

namespace Skivo.House.Games.Blackjack;

/// <summary>What the table notes about the player of a box from round to round.</summary>
/// <param name="bot">Null for real players.</param>
internal sealed class Gambler(BlackjackBot? bot)
{
    public BlackjackBot? Bot => bot;

    public long LastBet { get; set; }
}
