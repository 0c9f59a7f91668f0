using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>
/// A question about money that belongs to one table and lies over it, so that the other tables can still be played. Enter takes
/// the offer.
/// </summary>
public abstract class OfferPopup : AppComponent
{
    // The server answers sooner than this.
    private const float Pause = 3;

    [Node] private protected readonly Button _btnOk;

    /// <summary>The connection of the table; the answer goes there, whatever table is shown.</summary>
    protected int ServerID { get; set; }

    protected GameSceneManager? Scene => Object.GetAbove<GameSceneManager>();

    protected override void BecameActive() => Stage.Input.KeyPressed += OnKey;

    protected override void BecameInactive() => Stage.Input.KeyPressed -= OnKey;

    /// <summary>A key was pressed while the table is shown.</summary>
    protected virtual void OnShortcut(Key key)
    {
        if (key == Key.Enter)
        {
            Stage.Input.ClickFor(_btnOk);
        }
    }

    /// <summary>Keeps a second click from asking twice while the answer is under way.</summary>
    protected void RestAfterClick()
    {
        _btnOk.IsEnabled = false;
        Stage.After(Pause, () => _btnOk.Alive()?.IsEnabled = true);
    }

    private void OnKey(KeyPress press)
    {
        if (press is { Command: false, Alt: false } && App.GameManager.ActiveServerID == ServerID && !Stage.Input.TakesText)
        {
            OnShortcut(press.Key);
        }
    }
}
