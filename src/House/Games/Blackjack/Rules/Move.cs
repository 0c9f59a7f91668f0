namespace Skivo.House.Games.Blackjack.Rules;

/// <summary>What a command has led to.</summary>
/// <param name="Added">The chips that it has put on the table.</param>
/// <param name="Drawn">The hands of the box that have got a card, in that order.</param>
public sealed record Move(long Added, params int[] Drawn);
