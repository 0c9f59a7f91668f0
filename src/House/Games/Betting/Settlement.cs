using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Betting;

/// <summary>Follows chips and folds through a hand, and at its end gives everybody what is his.</summary>
internal sealed class Settlement(BettingTable table, Hand hand)
{
    /// <summary>The stacks that clients have been told; pots don't change them.</summary>
    private readonly long[] _shown = [.. hand.Seating.Stacks];

    private readonly int[] _foldedIn = [.. hand.Seats.Select(_ => -1)];
    private int _round;

    public void Take(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.AntesPaid antes: antes.Stacks.CopyTo(_shown, 0); break;
            case HandEvent.BlindPaid blind: _shown[blind.Seat] = blind.Stack; break;
            case HandEvent.ChipsReturned returned: _shown[returned.Seat] = returned.Stack; break;
            case HandEvent.RoundStarted round: _round = round.Round; break;
            case HandEvent.Acted { Button: Buttons.Fold } fold: (_foldedIn[fold.Seat], table.Places[fold.Seat]!.HasFolded) = (_round, true); break;
            case HandEvent.Acted acted: _shown[acted.Seat] = acted.Stack; break;
            case HandEvent.Ended ended: TellResult(ended); break;
        }
    }

    /// <summary>A player's part in the hand is over: his chips are counted.</summary>
    public void Settle(Place place)
    {
        var seat = hand.Seats[place.Seat]!;
        place.Purse.Staked(seat.Committed);
        table.Record(place, place.Settle(seat.Stack), _foldedIn[place.Seat]);
    }

    private void TellResult(HandEvent.Ended ended)
    {
        // Seats that somebody left during the hand belong to nobody or to somebody else by now.
        var places = table.Places;
        Place[] players = [.. places.Where(place => place.IsPlaying)];
        var shown = places.BySeat(place => place.IsPlaying ? _shown[place.Seat] : place.Chips, 0);
        var gains = places.BySeat(place => place.IsPlaying ? ended.Gains[place.Seat] : 0, 0);
        Array.ForEach(players, Settle);
        table.Visitors.Tell(table.Wire.Result(ended with { Stacks = places.BySeat(place => place.Chips, 0), Gains = gains }, shown));
        table.Experience.Reward(players, table.Wire.NewLevels);
        places.TellEach(own => table.Wire.Muck([.. hand.Seats.Select((player, seat) => player is not null && (player.Shown || seat == own) ? player.Cards : [])]));
        foreach (var place in players)
        {
            place.TellMoney();
        }

        if (table.Family == Family.Quarmel)
        {
            var changed = new MPSC_HO_ACCOUNT_ANI();
            ended.Gains.Select(gain => gain == 0 ? (byte)0 : (byte)1).ToArray().CopyTo(changed.bAccountChanged, 0);
            table.Visitors.Tell(changed);
        }
    }
}
