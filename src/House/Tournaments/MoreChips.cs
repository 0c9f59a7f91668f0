/*
 * Runs the sale of extra stacks at a table. OfferRebuys collects the broke players, Hear takes
 * what they answer, and EndRebuys lets the bots decide and closes the offer. Rebuys and add-ons
 * both go through Sell, which charges by the tournament's till and then tells the table. The list
 * of offers ties the calls together: a rebuy succeeds only for a place that is still in it.
 */
using Skivo.House.Games;
using Skivo.House.Games.Dealing;
using Skivo.House.Net;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine_T;
using static Skivo.Protocol.GameCommon.VLDefineString;

namespace Skivo.House.Tournaments;

/// <summary>Offers and sells the rebuys and add-ons of one table.</summary>
internal sealed class MoreChips(Tournament tournament, DealtTable table)
{
    private const byte RebuySeconds = 15;

    private readonly TournamentPlan _plan = tournament.Plan;

    /// <summary>Who has gone broke in this hand and may buy again before the table is cleared.</summary>
    private readonly List<Place> _offered = [];

    public void OfferRebuys()
    {
        // Places without a connection are listed too, but get no popup and cause no wait.
        _offered.AddRange(table.Places.Where(place => tournament.SellsRebuys && place.Chips == 0 && RebuysLeft(place) > 0));
        foreach (var place in _offered.Where(place => place.Connection is not null))
        {
            var buttons = MayDouble(place) ? MD_RAB_REBUY | MD_RAB_DREBUY : MD_RAB_REBUY;
            place.Tell(new MPSC_MoreChipsInfo { cSeat = (sbyte)place.Seat, bButton = (byte)buttons, bWaitTime = RebuySeconds });
            // A popup that is closed sends nothing.
            table.Stages.WaitFor(TimeSpan.FromSeconds(RebuySeconds));
        }
    }

    /// <summary>Bots decide last, so that everybody has seen them lose.</summary>
    public void EndRebuys()
    {
        // FindAll makes a list of its own, which lets Rebuy remove places from the offers during
        // the loop.
        foreach (var place in _offered.FindAll(place => place.IsBot && tournament.Till.BotBuys()))
        {
            Rebuy(place, 1);
        }

        _offered.Clear();
    }

    public void OfferAddOn(Place place)
    {
        if (!tournament.SellsAddOn || EntrantOf(place).HasAddOn)
        {
            return;
        }

        place.Tell(new MPSC_MoreChipsInfo { cSeat = (sbyte)place.Seat, bMode = MPSC_MoreChipsInfo.eType.eMCI_ADDON, bButton = MD_RAB_ADDON });
        if (place.IsBot && tournament.Till.BotBuys())
        {
            AddOn(place);
        }
    }

    public void Hear(Connection connection, Place place, byte button)
    {
        // Looked up before the purchase, because Rebuy takes the place off the list and the
        // confirmation below would be skipped. A refused answer confirms as well.
        var wasOffered = _offered.Contains(place);
        var code = button switch
        {
            MD_RAB_ADDON => AddOn(place),
            MD_RAB_REBUY => Rebuy(place, 1),
            MD_RAB_DREBUY when MayDouble(place) => Rebuy(place, 2),
            _ => IDS_TOUR_NO_REBUY_TYPE,
        };
        if (code != IDS_NONE)
        {
            connection.Send(Refusal.Of(code));
        }

        // Who got the offer doesn't confirm the end of the hand otherwise.
        if (wasOffered)
        {
            table.Stages.Confirm(connection);
        }
    }

    /// <summary>
    /// The player at the place must be an entrant; Field.Of gives null for anybody else.
    /// </summary>
    private Entrant EntrantOf(Place place) => tournament.Field.Of(place.Player)!;

    /// <summary>
    /// A double rebuy uses up two: of three in the plan it leaves one, and MayDouble is false from
    /// then on.
    /// </summary>
    private int RebuysLeft(Place place) => _plan.Rebuys - EntrantOf(place).Rebuys;

    private bool MayDouble(Place place) => _plan.HasDoubleBuyIn && RebuysLeft(place) >= 2;

    private uint Rebuy(Place place, int stacks)
    {
        // The offer is used up by the attempt, so a second one after a failed payment is refused
        // as no rebuy at all.
        if (!_offered.Remove(place) || !tournament.SellsRebuys)
        {
            return IDS_TOUR_NO_REBUY_TYPE;
        }

        if (!Sell(place, stacks, stacks == 2 ? MD_RAB_REBUY | MD_RAB_DREBUY : MD_RAB_REBUY))
        {
            return IDS_TOUR_REBUY_NO_MONEY;
        }

        EntrantOf(place).Rebuys += stacks;
        return IDS_NONE;
    }

    private uint AddOn(Place place)
    {
        var entrant = EntrantOf(place);
        if (!tournament.SellsAddOn || entrant.HasAddOn)
        {
            return entrant.HasAddOn ? IDS_TOUR_ADDON_MAX_COUNT : IDS_TOUR_NO_ADDON_TYPE;
        }

        // HasAddOn is false up to here, so a failed sale leaves it false and he may try again.
        entrant.HasAddOn = Sell(place, 1, MD_RAB_ADDON);
        return entrant.HasAddOn ? IDS_NONE : IDS_TOUR_ADDON_NO_MONEY;
    }

    private bool Sell(Place place, int stacks, int button)
    {
        if (tournament.Till.Sell(EntrantOf(place), stacks) is not (> 0 and var chips))
        {
            return false;
        }

        // The stack grows before the table hears of it, since the result carries the new total and
        // not the chips bought.
        place.Chips += chips;
        place.TellMoney();
        table.Publish();
        table.Visitors.Tell(new MPSC_MoreChipsResult { bButton = (byte)button, cSeat = (sbyte)place.Seat, n64Chips = place.Chips });
        return true;
    }
}
