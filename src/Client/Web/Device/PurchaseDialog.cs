using System.Text.Json.Nodes;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Web.Device;

/// <summary>The store's question whether to pay. It lies over the loading indicator and answers like the store of a phone.</summary>
public sealed class PurchaseDialog : AppComponent, IBackTarget
{
    private const float Gap = 16;

    [Node]
    private SceneObject _dialog = null!;

    [Node]
    private Picture _picKind = null!;

    [Node]
    private Label _lblProduct = null!;

    [Node]
    private Label _lblPrice = null!;

    private string _code = "";

    /// <summary>Asks for the price of a product. Where only a picture tells that and what is bought, the question stands beside it.</summary>
    public void Ask(string code, string what, string price, SceneObject? seen = null)
    {
        _code = code;
        _picKind.Name = code.Contains("gem", StringComparison.Ordinal) ? "obj_gem" : "chip_5";
        _lblProduct.Text = what;
        _lblPrice.Text = price;
        Stage.Input.FocusOn(null);
        if (seen != null)
        {
            var (place, width) = (seen.WorldPosition.X, _dialog.Widget!.Width);
            var way = ((seen.Widget!.Width + width) / 2) + Gap;
            _dialog.X = place + way + (width / 2) <= Stage.Size.X / 2 ? place + way : place - way;
        }
    }

    /// <summary>The player pays: the store gives a record that the service can verify.</summary>
    public void OnPay() => Answer(manager => manager.didPaymentSuccess(new JsonObject
    {
        ["Purchase"] = new JsonObject
        {
            ["orderId"] = $"{Guid.NewGuid()}",
            ["packageName"] = "skivo",
            ["productId"] = _code,
            ["purchaseTime"] = Stage.Clock.GetUtcNow().ToUnixTimeMilliseconds(),
            ["purchaseState"] = 0,
            ["purchaseToken"] = $"{Guid.NewGuid():N}",
        },
    }.ToJsonString()));

    /// <summary>The player does not pay.</summary>
    public void OnRefuse() => Answer(static manager => manager.didPaymentFailed());

    void IBackTarget.OnBack() => OnRefuse();

    // The answer comes in a later frame, and once.
    private void Answer(Action<AndroidManager> answer)
    {
        Object.SetActive(false);
        Object.Destroy();
        Stage.Post(() => answer(App.AndroidManager));
    }
}
