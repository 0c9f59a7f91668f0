namespace Skivo.Client.Web.Tracking;

/// <summary>Where screens report events. No counting service is connected, so they go nowhere.</summary>
public sealed class TrackingManager(App app) : AppService(app)
{
    public enum Currency
    {
        KRW = 1,
        USD = 2,
    }

    public void Track_Event(string token)
    {
    }

    public void Track_BuyEvent(string token, string product, double price, Currency currency)
    {
    }
}
