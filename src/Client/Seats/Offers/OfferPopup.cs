using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>A question about money that belongs to one table and lies over it, so that the other tables can still be played.</summary>
public abstract class OfferPopup : AppComponent
{
    [Node] private protected readonly Button _btnOk;

    /// <summary>The connection of the table; the answer goes there, whatever table is shown.</summary>
    protected int ServerID { get; set; }

    protected GameSceneManager? Scene => Object.GetAbove<GameSceneManager>();
}
