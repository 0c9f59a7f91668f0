using System.Collections.Concurrent;
using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

/// <summary>Every club has money of its own, of which each member gets some to play with.</summary>
public sealed class ClubMoney
{
    public const long Start = 5_000_000;

    private readonly ConcurrentDictionary<(int Club, int Player), (long Money, long InPlay)> _accounts = new();

    public (long Money, long InPlay) Of(int club, Account player) => _accounts.GetValueOrDefault((club, player.Number), (Start, 0));

    internal Purse Open(int club, Account player) => new ClubPurse(this, club, player);

    private bool Change(int club, Account player, long money, long inPlay)
    {
        while (true)
        {
            var now = _accounts.GetOrAdd((club, player.Number), (Start, 0));
            var next = (now.Money + money, now.InPlay + inPlay);
            if (next.Item1 < 0 || next.Item2 < 0)
            {
                return false;
            }

            if (_accounts.TryUpdate((club, player.Number), next, now))
            {
                return true;
            }
        }
    }

    private sealed class ClubPurse(ClubMoney clubs, int club, Account player) : Purse(player)
    {
        public override long Money => clubs.Of(club, Player).Money;

        public override bool Take(long chips) => clubs.Change(club, Player, -chips, chips);

        public override void Play(long gain) => clubs.Change(club, Player, 0, gain);

        public override void GiveBack(long chips) => clubs.Change(club, Player, chips, -chips);

        public override ZN_PK_HEADER Statement()
        {
            var (money, inPlay) = clubs.Of(club, Player);
            return new MPSC_ChangeClubAccount { n64TotalClubAccount = money, n64TotalClubPlayMoney = inPlay };
        }
    }
}
