using System.Numerics;

namespace Skivo.Cards;

/// <summary>
/// The exact count behind <see cref="HandOdds"/>. Suits matter only to flushes, so boards of the same ranks are settled
/// together: 6,175 sets of ranks stand for all 1,712,304 boards of an empty table, each weighted with the ways to deal it.
/// The boards on which a hand makes a flush are then taken back and counted again with it. Such a board has three or more
/// cards of the flush's suit, so it belongs to one suit only.
/// </summary>
internal sealed class BoardCount
{
    private const uint Suit = 0x1FFF;

    private readonly ulong _board, _live;
    private readonly Ranking _ranking;
    private readonly ulong[] _pockets;
    private readonly (uint First, uint Second)[] _ranks;
    private readonly uint[] _strengths, _flushes;
    private readonly long[] _wins, _ties, _losses;
    private readonly int[] _cardsOfRank = new int[13];
    private bool _anyFlush;

    public BoardCount(ReadOnlySpan<ulong> pockets, ulong board, ulong live, Ranking ranking)
    {
        (_board, _live, _ranking, _pockets) = (board, live, ranking, pockets.ToArray());
        _ranks = Array.ConvertAll(_pockets, pocket => (RankCounts.RankOfLowest(pocket), RankCounts.RankOfLowest(pocket & pocket - 1)));
        (_strengths, _flushes) = (new uint[pockets.Length], new uint[pockets.Length]);
        (_wins, _ties, _losses) = (new long[pockets.Length], new long[pockets.Length], new long[pockets.Length]);
    }

    /// <summary>Ways to choose some of up to four cards of a rank: five numbers for each count of cards there are.</summary>
    private static ReadOnlySpan<byte> Ways => [1, 0, 0, 0, 0, 1, 1, 0, 0, 0, 1, 2, 1, 0, 0, 1, 3, 3, 1, 0, 1, 4, 6, 4, 1];

    /// <summary>Fills the results and returns the number of boards.</summary>
    public long Run(Span<long> wins, Span<long> ties, Span<long> losses)
    {
        var missing = 5 - BitOperations.PopCount(_board);
        var board = RankCounts.Of(_board);
        CountRanks(_live);
        Deal(0, missing, 1, board);
        for (var suit = 0; suit < 4; suit++)
        {
            CountRanks(_live & ~((ulong)Suit << 13 * suit));
            CountFlushes(13 * suit, missing, board);
        }

        _wins.CopyTo(wins);
        _ties.CopyTo(ties);
        _losses.CopyTo(losses);
        return _wins[0] + _ties[0] + _losses[0];
    }

    private void CountRanks(ulong cards)
    {
        Array.Clear(_cardsOfRank);
        for (; cards != 0; cards &= cards - 1)
        {
            _cardsOfRank[BitOperations.TrailingZeroCount(cards) % 13]++;
        }
    }

    private void CountFlushes(int shift, int missing, RankCounts board)
    {
        uint known = (uint)(_board >> shift) & Suit, live = (uint)(_live >> shift) & Suit;
        var dealt = live;
        while (true)
        {
            var count = BitOperations.PopCount(dealt);
            if (count <= missing && BitOperations.PopCount(known | dealt) >= 3 && FindFlushes(shift, known | dealt))
            {
                var with = board;
                for (var ranks = dealt; ranks != 0; ranks &= ranks - 1)
                {
                    with = with.Add(ranks & (0 - ranks));
                }

                Deal(0, missing - count, 1, with);
            }

            if (dealt == 0)
            {
                break;
            }

            dealt = dealt - 1 & live;
        }

        _anyFlush = false;
    }

    private bool FindFlushes(int shift, uint suited)
    {
        _anyFlush = false;
        for (var i = 0; i < _pockets.Length; i++)
        {
            var ranks = suited | (uint)(_pockets[i] >> shift) & Suit;
            _flushes[i] = BitOperations.PopCount(ranks) >= 5 ? HandStrength.OfSuit(ranks, _ranking) : 0;
            _anyFlush |= _flushes[i] != 0;
        }

        return _anyFlush;
    }

    /// <summary>Completes the board with every set of ranks from <paramref name="rank"/> upwards.</summary>
    private void Deal(int rank, int missing, long weight, RankCounts board)
    {
        if (missing == 0)
        {
            Settle(weight, board);
            return;
        }

        for (; rank < 13; rank++)
        {
            var cards = _cardsOfRank[rank];
            var with = board;
            for (var count = 1; count <= cards && count <= missing; count++)
            {
                with = with.Add(1u << rank);
                Deal(rank + 1, missing - count, weight * Ways[cards * 5 + count], with);
            }
        }
    }

    private void Settle(long weight, RankCounts board)
    {
        for (var i = 0; i < _strengths.Length; i++)
        {
            var all = board.Add(_ranks[i].First).Add(_ranks[i].Second);
            _strengths[i] = HandStrength.OfRanks(all.One, all.Two, all.Three, all.Four, _ranking);
        }

        if (_anyFlush)
        {
            Score(-weight);
            for (var i = 0; i < _strengths.Length; i++)
            {
                _strengths[i] = Math.Max(_strengths[i], _flushes[i]);
            }
        }

        Score(weight);
    }

    private void Score(long weight)
    {
        uint best = 0;
        var winners = 0;
        foreach (var strength in _strengths)
        {
            winners = strength > best ? 1 : strength == best ? winners + 1 : winners;
            best = Math.Max(best, strength);
        }

        for (var i = 0; i < _strengths.Length; i++)
        {
            (_strengths[i] < best ? _losses : winners == 1 ? _wins : _ties)[i] += weight;
        }
    }
}
