namespace Skivo.House.Rules;

/// <summary>
/// Moves the blinds from hand to hand. The big blind always goes on to the next player; the small blind and the button
/// follow to where the big and the small blind were, also when those places have become empty, so that nobody misses
/// a blind or pays one twice.
/// </summary>
public sealed class DealerButton
{
    private int _dealer = -1, _smallBlind = -1, _bigBlind = -1;

    /// <summary>The seats of the next hand, or null while fewer than two can play.</summary>
    public HandSeating? Next(IReadOnlyList<WaitingPlayer?> seats, bool blinds = true)
    {
        int[] all = [.. Enumerable.Range(0, seats.Count).Where(i => seats[i] is { Stack: > 0 })];
        if (all.Length < 2)
        {
            return null;
        }

        int[] regulars = [.. all.Where(i => !seats[i]!.IsNew)];
        if (!blinds)
        {
            _dealer = After(_dealer, all);
            return Seating(seats, all, []);
        }

        if (_bigBlind < 0 || regulars.Length < 2)
        {
            // The game begins, or begins anew: everybody plays and nobody is late.
            _dealer = After(_dealer, all);
            _smallBlind = all.Length == 2 ? _dealer : After(_dealer, all);
            _bigBlind = After(_smallBlind, all);
            return Seating(seats, all, []);
        }

        (_dealer, _smallBlind, _bigBlind) = (_smallBlind, _bigBlind, After(_bigBlind, all));
        int[] posts = [.. all.Except(regulars).Where(i => i != _bigBlind && !seats[i]!.WaitsForBigBlind)];
        int[] players = [.. all.Where(i => i == _bigBlind || regulars.Contains(i) || posts.Contains(i))];
        if (players.Length == 2)
        {
            _dealer = _smallBlind = After(_bigBlind, players);
        }
        else if (_dealer == _bigBlind)
        {
            // After a hand of two the small blind's place is also the next big blind's.
            _dealer = After(_bigBlind, players);
        }

        return Seating(seats, players, posts);
    }

    private static int After(int seat, int[] players) => players.FirstOrDefault(i => i > seat, players[0]);

    private HandSeating Seating(IReadOnlyList<WaitingPlayer?> seats, int[] players, int[] posts)
    {
        var stacks = new long[seats.Count];
        foreach (var i in players)
        {
            stacks[i] = seats[i]!.Stack;
        }

        // Who comes in at the small blind's place pays a big blind instead.
        return new HandSeating(stacks, _dealer, players.Except(posts).Contains(_smallBlind) ? _smallBlind : -1, _bigBlind, posts);
    }
}
