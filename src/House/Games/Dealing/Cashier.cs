using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Dealing;

/// <summary>Sells the chips of a ring game. Amounts are in the table's own unit.</summary>
internal sealed class Cashier(TableSetup setup, Visitors visitors, Places places)
{
    private readonly long _least = setup.Stakes.LeastBuyIn / setup.Stakes.Unit;
    private readonly long _usual = setup.Stakes.UsualBuyIn / setup.Stakes.Unit;
    private readonly long _most = setup.Stakes.MostBuyIn / setup.Stakes.Unit;

    public Purse PurseOf(Account player) => setup.Club != 0 ? setup.Clubs.Open(setup.Club, player) : new AccountPurse(player, setup.Stakes);

    public bool IsEnough(Purse purse) => purse.Money >= _least;

    /// <summary>The usual buy-in, or all that he has.</summary>
    public long ProposalFor(Place place) => Math.Min(_usual, place.Purse.Money);

    public void Offer(Place place)
    {
        BuyinInfoBody offer = setup.Stakes.Family == Family.Velora ? new MPSC_BuyinInfo() : new MPSC_BUYIN_INFO();
        (offer.bType, offer.cSeat) = (BuyinInfoBody.Type.eBI_NORMAL, (sbyte)place.Seat);
        (offer.n64Max, offer.n64Min, offer.n64Account, offer.n64DefaultBuyinAccount) = (_most - place.Chips, _least, place.Purse.Money, ProposalFor(place));
        place.Tell(offer);
    }

    /// <summary>True when the chips lie on the table: not when he is refused, nor during a hand of his.</summary>
    public bool Sell(Place place, long chips)
    {
        var all = place.Chips + place.Bought + chips;
        if (chips <= 0 || all > _most || all < _least || !place.Purse.Take(chips))
        {
            place.Tell(Refusal.Of(VLDefineString.IDS_BUYIN_FAIL_FOR_MONEY_OVER));
            return false;
        }

        if (place.IsPlaying)
        {
            place.Bought += chips;
            return false;
        }

        var type = place.IsReserved ? AccountRequest.Type.eAR_BUYIN : AccountRequest.Type.eAR_REBUY;
        place.IsReserved = false;
        Put(place, chips, type);
        return true;
    }

    /// <summary>Between hands: brings what he bought during the last one, or what he buys by himself.</summary>
    public void FillUp(Place place)
    {
        var missing = _usual - place.Chips;
        if (place.Bought > 0)
        {
            Put(place, place.Bought, AccountRequest.Type.eAR_REBUY);
            place.Bought = 0;
        }
        else if (missing > 0 && WantsMore(place) && place.Purse.Take(missing))
        {
            Put(place, missing, AccountRequest.Type.eAR_REBUY);
        }
    }

    /// <summary>Everybody sees the chips, and that the seat is ready.</summary>
    public void TellChips(Place place, AccountRequest.Type type)
    {
        visitors.Tell(setup.Stakes.Family == Family.Velora
            ? new MPSC_AccountCashRes
            {
                bType = (MPSC_AccountCashRes.Type)type, cSeat = (sbyte)place.Seat, nUserNo = place.Player.Number, n64Cash = place.Chips,
                n64TotalAccount = place.IsBot ? 0 : place.Purse.Money,
            }
            : new MPSC_CHANGE_INPLAYMONEY { cSeatIdx = (sbyte)place.Seat, n64InplayMoney = place.Chips });
        places.TellState(place);
    }

    private bool WantsMore(Place place) => setup.Stakes.RebuyPercent > 0 ? place.Chips * 100 < _usual * setup.Stakes.RebuyPercent
        : place.IsBot ? place.IsBroke && setup.Random.Next(10) < 7
        : place.RebuysByItself && (place.IsBroke || place.Chips * 100 <= _usual * place.RebuyPercent);

    private void Put(Place place, long chips, AccountRequest.Type type)
    {
        place.Chips += chips;
        TellChips(place, type);
        place.TellMoney();
    }
}
