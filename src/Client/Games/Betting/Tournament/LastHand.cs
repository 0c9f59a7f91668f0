namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>The hand with which a player's tournament ends.</summary>
/// <param name="Cards">His hole cards, then the board; 0 for one that is not known.</param>
/// <param name="Winners">Who has won its pots.</param>
public sealed record LastHand(byte[] Cards, IReadOnlyList<sTournaResultUser> Winners);
