using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

/// <summary>Every club has money of its own, of which each member gets some to play with.</summary>
public sealed class ClubMoney
{
    public const long Start = 50_000_000, FirstRakeBack = 120_000;

    /// <summary>No rake is taken, so that the sums at the tables stay whole: the house adds one chip for so many that go into pots.</summary>
    private const long StakedForOne = 100;

    private readonly Dictionary<(int Club, int Player), Holding> _accounts = [];
    private readonly Lock _gate = new();

    public Holding Of(int club, Account player)
    {
        lock (_gate)
        {
            return _accounts.GetValueOrDefault((club, player.Number));
        }
    }

    /// <summary>Gives a new member his chips. One who comes back finds what he has left.</summary>
    internal void Welcome(int club, Account player)
    {
        lock (_gate)
        {
            _accounts.TryAdd((club, player.Number), new Holding(Start, 0, FirstRakeBack));
        }
    }

    internal void CollectRakeBack(int club, Account player) => Change(club, player, now => new(now.Money + now.RakeBack, now.InPlay, 0));

    internal Purse Open(int club, Account player) => new ClubPurse(this, club, player);

    private bool Change(int club, Account player, Func<Holding, Holding> change)
    {
        lock (_gate)
        {
            var next = change(Of(club, player));
            if (next.Money < 0 || next.InPlay < 0)
            {
                return false;
            }

            _accounts[(club, player.Number)] = next;
            return true;
        }
    }

    /// <summary>What a player has in one club: free, at its tables, and still to be collected.</summary>
    public readonly record struct Holding(long Money, long InPlay, long RakeBack);

    private sealed class ClubPurse(ClubMoney clubs, int club, Account player) : Purse(player)
    {
        public override long Money => clubs.Of(club, Player).Money;

        public override bool Take(long chips) => Add(money: -chips, inPlay: chips);

        public override void Play(long gain) => Add(inPlay: gain);

        public override void Staked(long chips) => Add(rakeBack: chips / StakedForOne);

        public override void GiveBack(long chips) => Add(money: chips, inPlay: -chips);

        public override ZN_PK_HEADER Statement()
        {
            var holding = clubs.Of(club, Player);
            return new MPSC_ChangeClubAccount { n64TotalClubAccount = holding.Money, n64TotalClubPlayMoney = holding.InPlay };
        }

        private bool Add(long money = 0, long inPlay = 0, long rakeBack = 0) =>
            clubs.Change(club, Player, now => new(now.Money + money, now.InPlay + inPlay, now.RakeBack + rakeBack));
    }
}
