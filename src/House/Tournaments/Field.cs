using Skivo.House.Accounts;
using Skivo.Protocol.Lobby;
using Skivo.Protocol.Prizes;

namespace Skivo.House.Tournaments;

/// <summary>The entrants of a tournament with their stacks, places and prizes.</summary>
internal sealed class Field(TournamentPlan plan)
{
    /// <summary>With fewer there is no game.</summary>
    public const int Fewest = 2;

    private readonly List<Entrant> _all = [];

    public IReadOnlyList<Entrant> All => _all;

    public int Remaining => _all.Count(entrant => !entrant.IsOut);

    public bool HasPerson => _all.Any(entrant => !entrant.Player.IsInvented);

    /// <summary>Once a prize is paid, nobody adds to the pool: the prize would no longer be the one in the list.</summary>
    public bool IsPoolClosed => _all.Any(entrant => entrant.Prize is not null);

    public MS_T_ChipInfo Counts => new()
    {
        wBuyinCnt = (ushort)_all.Count(entrant => !entrant.IsDouble), wDoubleBuyinCnt = (ushort)_all.Count(entrant => entrant.IsDouble),
        wRebuyCnt = (ushort)_all.Sum(entrant => entrant.Rebuys), wAddonCnt = (ushort)_all.Count(entrant => entrant.HasAddOn),
    };

    public Entrant? Of(Account player) => _all.Find(entrant => entrant.Player == player);

    /// <summary>His place if it ended now.</summary>
    public int RankOf(Entrant entrant) => entrant.IsOut ? entrant.Place : 1 + _all.Count(other => !other.IsOut && other.Chips > entrant.Chips);

    public void Add(Entrant entrant)
    {
        // Who comes late has outlasted all who are out.
        foreach (var other in _all.Where(other => other.IsOut))
        {
            other.Place++;
        }

        entrant.Chips = entrant.IsDouble ? 2 * plan.StartChips : plan.StartChips;
        _all.Add(entrant);
    }

    public void Remove(Entrant entrant) => _all.Remove(entrant);

    /// <summary>
    /// Takes the stacks after a hand, and returns who has finished by it: those without chips, of whom the one who had more
    /// before it gets the better place, and then the winner if only one is left.
    /// </summary>
    public List<Entrant> EndHand(IReadOnlyList<(Entrant Entrant, long Chips)> stacks)
    {
        List<Entrant> finished = [.. stacks.Where(stack => stack.Chips == 0).Select(stack => stack.Entrant).OrderBy(entrant => entrant.Chips)];
        foreach (var (entrant, chips) in stacks)
        {
            entrant.Chips = chips;
        }

        finished.ForEach(entrant => entrant.Place = Remaining);
        if (Remaining == 1 && _all.Find(entrant => !entrant.IsOut) is { } winner)
        {
            winner.Place = 1;
            finished.Add(winner);
        }

        return finished;
    }

    /// <summary>Notes the prizes of all who have finished in a paid place and have none yet, and returns those entrants.</summary>
    public List<Entrant> Award()
    {
        var prizes = PrizePool.GetPrizeList(new LMSC_TLBasicInfo4
        {
            t_tour_info = new MS_T_TourInfo3 { dwBuyin = plan.BuyIn, lGuarantee = plan.Guarantee, wTotalEntrantCnt = (ushort)_all.Count },
            t_semi_info = new MS_T_SemiInfo { dwAddon = plan.BuyIn },
            t_chip_info = Counts, wMinRegistration = Fewest, bPrizeSet = (byte)plan.PrizeSet, lPrizePerTicket = plan.PrizeTicket,
        });
        var winners = _all.FindAll(entrant => entrant is { IsOut: true, Prize: null } && entrant.Place <= prizes.Count);
        winners.ForEach(entrant => entrant.Prize = prizes[entrant.Place - 1]);
        return winners;
    }
}
