using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.House.Games.Blackjack;
using Skivo.House.Games.OpenFace;
using Skivo.House.Rules;

namespace Skivo.House.Games;

/// <summary>The statistics of all players. Those of the invented ones are made up when somebody asks.</summary>
public sealed class PlayRecords
{
    private readonly ConcurrentDictionary<(int Player, Game Game, bool SixPlus), PlayRecord> _records = new();
    private readonly ConcurrentDictionary<int, BlackjackRecord> _blackjack = new();
    private readonly ConcurrentDictionary<int, OpenFaceRecord> _openFace = new();

    public PlayRecord Of(Account player, Game game, bool sixPlus = false) =>
        _records.GetOrAdd((player.Number, game, sixPlus), static (key, player) => Start(player, key.Game, key.SixPlus), player);

    public void Add(Account player, Game game, bool sixPlus, long won, int foldedIn) =>
        _records[(player.Number, game, sixPlus)] = Of(player, game, sixPlus).Add(won, foldedIn);

    public BlackjackRecord BlackjackOf(Account player) => _blackjack.GetOrAdd(player.Number, static (number, player) =>
        player.IsInvented ? BlackjackRecord.Invent(new Random(number), player.Balance.Level) : new BlackjackRecord(0, 0, 0), player);

    public void AddBlackjack(Account player, long gain, bool isBlackjack) => _blackjack[player.Number] = BlackjackOf(player).Add(gain, isBlackjack);

    public OpenFaceRecord OpenFaceOf(Account player) => _openFace.GetOrAdd(player.Number, static (number, player) =>
        player.IsInvented ? OpenFaceRecord.Invent(new Random(number), player.Balance.Level) : new OpenFaceRecord(PlayRecord.None, 0, 0), player);

    public void AddOpenFace(Account player, long gain, bool earnsFantasyland, bool isFouled) =>
        _openFace[player.Number] = OpenFaceOf(player).Add(gain, earnsFantasyland, isFouled);

    private static PlayRecord Start(Account player, Game game, bool sixPlus) => player.IsInvented
        ? PlayRecord.Invent(new Random(10 * player.Number + 2 * (int)game + (sixPlus ? 1 : 0)), player.Balance.Level)
        : PlayRecord.None;
}
