using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Offers;

/// <summary>Three steps, of which only the next one is sold. Their amounts and prices stand in the service's picture.</summary>
public sealed class LimitedOfferPopup : PopupBase
{
    [Node] private readonly TextureView _texBG;
    [Node] private readonly Button[] _arrCollider;
    [Node] private readonly SceneObject[] _arrDisable;
    [Node] private readonly Label _note;

    private string _strProductID = "";
    private int _iPayCheck;

    /// <summary>Shows the offer; the next step is counted from 1.</summary>
    public void SetPopupInfo(int next, string picture, string product)
    {
        (_iPayCheck, _strProductID) = (next, product);
        if (picture.Length > 0)
        {
            App.TextureManager.WebDownLoadTexture(picture, _texBG);
        }

        foreach (var (i, step) in _arrCollider.Index())
        {
            step.IsEnabled = i + 1 >= next;
            step.Style = Stage.Resources.Styles.Get<ButtonStyle>(i + 1 == next ? "step-next" : "step");
            step.Object.GetBelow<Label>()!.Text = StepName(i + 1);
            _arrDisable[i].SetActive(!step.IsEnabled);
        }

        _note.Key = next > _arrCollider.Length ? "UI_STEPS_BOUGHT" : "STRING_SPECIALOFFER_NOBUY";
    }

    private string StepName(int step) => App.StringPack.Format("UI_STEP", step);

    private void OnClickPurcharse(SceneObject step)
    {
        if (_strProductID.Length > 0 && Array.IndexOf(_arrCollider, step.Widget) + 1 == _iPayCheck)
        {
            // Only the picture says what is bought and for how much: it stays in sight.
            App.AndroidManager.InAppBuy(
                _strProductID, () => this.Alive()?.ClosePopup(), $"{App.StringPack.GetString("UI_LIMITED_OFFER")} · {StepName(_iPayCheck)}", seen: step);
        }
        else
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_SPECIALOFFER_NOBUY"));
        }
    }
}
