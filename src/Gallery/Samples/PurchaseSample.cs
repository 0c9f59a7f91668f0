using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Web.Device;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class PurchaseSample : ISample
{
    public string Template => "PurchaseDialog";

    public void Fill(App app, SceneObject built)
    {
        app.GameManager._listChipPayment.Add(new Payment_ItemInfo { strCashCode = "gbchipbasic2", strItemName = "22,000", itemPrice = "$4.99" });
        built.Get<PurchaseDialog>()!.Ask("gbchipbasic2");
    }
}
