using System.Collections.Concurrent;
using Skivo.House.Rules;

namespace Skivo.House.Games;

/// <summary>What a test has planned for a table. Whatever is left open happens as always.</summary>
public sealed class TableScript
{
    private readonly ConcurrentQueue<byte[]> _decks = new();
    private readonly ConcurrentQueue<ScriptedMove> _moves = new();

    /// <summary>Invented players neither come nor go by themselves.</summary>
    public bool IsClosed { get; set; }

    /// <summary>At open-face the house places cards as they come, from the bottom up, so that a chosen deck makes chosen boards.</summary>
    public bool PlacesInOrder { get; set; }

    /// <summary>The first cards of the next hand that has none yet, in the order in which a deck gives them out.</summary>
    public TableScript Deal(params byte[] cards)
    {
        _decks.Enqueue(cards);
        return this;
    }

    /// <summary>What an invented player does when it is his turn next; others decide for themselves until then.</summary>
    public TableScript Then(int seat, Buttons button, long amount = 0)
    {
        _moves.Enqueue(new ScriptedMove(seat, button, amount));
        return this;
    }

    /// <summary>After the moves before, the connections of all players at this table drop.</summary>
    public TableScript ThenDrop()
    {
        _moves.Enqueue(new ScriptedMove(-1, Buttons.None, 0));
        return this;
    }

    internal bool IsEmpty => _decks.IsEmpty && _moves.IsEmpty;

    internal byte[]? NextDeck() => _decks.TryDequeue(out var cards) ? cards : null;

    internal ScriptedMove? NextMove(int seat) =>
        _moves.TryPeek(out var move) && move.Seat == seat && _moves.TryDequeue(out move) ? move : null;

    internal bool NextDrops() => NextMove(-1) is not null;
}
