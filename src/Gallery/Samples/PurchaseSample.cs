/*
 * Opens the purchase dialog with a product key, an amount and a price that are ready-made texts.
 */
using Skivo.Client;
using Skivo.Client.Web.Device;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class PurchaseSample : ISample
{
    public string Template => "PurchaseDialog";

    public void Fill(App app, SceneObject built) => built.Get<PurchaseDialog>()!.Ask("gbchipbasic2", "24,200", "$4.99");
}
