/*
 * Stocks the store with five chip packages and opens the free refill panel over it. Prepare
 * appends to the payment list, so running it twice on one app doubles the goods.
 */
using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Store;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class StoreSample : ISample
{
    private static readonly (int Amount, int Bonus, string Price, string Tag)[] Goods =
        [(12_000_000, 100, "49.99", "BEST"), (4_000_000, 60, "19.99", ""), (1_800_000, 40, "9.99", "MOST"), (800_000, 20, "4.99", ""), (300_000, 10, "1.99", "")];

    public string Template => "StorePopup";

    /// <summary>
    /// Dividing by 100 first keeps the product inside an int: 12,000,000 * 200 would overflow,
    /// while 120,000 * 200 gives 24,000,000. Amounts must therefore be multiples of 100.
    /// </summary>
    public void Prepare(App app) => app.GameManager._listChipPayment.AddRange(Goods.Select(item => new Payment_ItemInfo
    {
        strItemName = $"{item.Amount:N0} chips", iBonusRatio = item.Bonus, realPaidChip = item.Amount / 100 * (100 + item.Bonus), itemPrice = item.Price, strType = item.Tag,
    }));

    public void Fill(App app, SceneObject built) => built.GetBelow<FreeRefill>(includeHidden: true)!.SetPopup(2);
}
