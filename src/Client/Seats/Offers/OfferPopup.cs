using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>A question about money that belongs to one table and lies over it, so that the other tables can still be played.</summary>
public abstract class OfferPopup : AppComponent
{
    // The server answers sooner than this.
    private const float Pause = 3;

    [Node] private protected readonly Button _btnOk;

    /// <summary>The connection of the table; the answer goes there, whatever table is shown.</summary>
    protected int ServerID { get; set; }

    protected GameSceneManager? Scene => Object.GetAbove<GameSceneManager>();

    /// <summary>Keeps a second click from asking twice while the answer is under way.</summary>
    protected void RestAfterClick()
    {
        _btnOk.IsEnabled = false;
        Stage.After(Pause, () => _btnOk.Alive()?.IsEnabled = true);
    }
}
