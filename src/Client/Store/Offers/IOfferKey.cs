namespace Skivo.Client.Store.Offers;

/// <summary>The key of a scene that shows which offer is open.</summary>
internal interface IOfferKey
{
    /// <summary>An offer may have begun or ended.</summary>
    void ShowOffer();
}
