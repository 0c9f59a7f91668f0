/*
 * Fits a message box to its text and buttons, and passes the player's answer to the callbacks of
 * the request. SetPopup fills the box; after that OK, Cancel or ClosePopup runs the stored
 * callback that belongs to it. SetPopup expects a fresh box, since it adds to the sizes that the
 * template gave.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>A message box: a text with OK, or with OK and Cancel. It is as high as its text.</summary>
public sealed class SetPopUp : PopupBase
{
    [Node]
    private Label labelText = null!;

    [Node]
    private Button _btnOk = null!;

    [Node(Optional = true)]
    private Button? _btnCancel;

    private OnCBEvent? _confirm;
    private OnCBEvent? _cancel;

    /// <summary>Whether it asks nothing.</summary>
    public bool IsNotice => _btnCancel is not { Object.ActiveSelf: true };

    /// <summary>What it shows.</summary>
    public PopupType Request { get; private set; } = new();

    internal override TargetGameTable? Way => Request.Way;

    /// <summary>Shows a request.</summary>
    public void SetPopup(PopupType request)
    {
        (_confirm, _cancel) = (request.eventMethodOk, request.eventMethodCancel);
        Request = request;
        SetText(request.txtMsg);
        var (ok, asks) = (_btnOk.Object, request.flagButton == PopupType.ePopupButton.POPUP_BUTTON_OKCANCEL);
        ok.SetActive(asks || request.flagButton == PopupType.ePopupButton.POPUP_BUTTON_OK);
        // A template without a Cancel button shows just OK, even for a question. IsNotice reads
        // the active state that is set here.
        _btnCancel?.Object.SetActive(asks);
        if (!asks)
        {
            ok.X = 0;
        }
    }

    /// <summary>The OK button.</summary>
    public void OnOkButton() => Answer(ref _confirm);

    /// <summary>The Cancel button.</summary>
    public void OnCancelButton() => Answer(ref _cancel);

    public override void ClosePopup()
    {
        // Closing this way counts as Cancel, and the callback runs before the base class closes
        // the box.
        Run(ref _cancel);
        base.ClosePopup();
    }

    private void SetText(string text)
    {
        const float highNarrow = 260, widening = 256, highest = 460;
        labelText.Text = text;
        if (labelText.Height > highNarrow)
        {
            _container.Width += widening;
            labelText.Wrap += widening;
        }

        // Past this the letters get smaller.
        labelText.Height = MathF.Min(labelText.Height, highest);
        // The text's height comes on top of the container's own: a label still 500 high after the
        // widening is cut to 460, and the box grows by 460.
        _container.Height += labelText.Height;
    }

    private static void Run(ref OnCBEvent? answer)
    {
        var call = answer;
        // Emptied before the call, so that a callback that closes the box, or a second click,
        // can't run the same answer twice.
        answer = null;
        call?.Invoke();
    }

    private void Answer(ref OnCBEvent? answer)
    {
        Run(ref answer);
        App.PopupManager.DeletePopup(Object);
    }
}
