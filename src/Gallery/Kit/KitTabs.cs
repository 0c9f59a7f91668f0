using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;

namespace Skivo.Gallery.Kit;

/// <summary>A popup with a long list on one page and an empty one on the other.</summary>
public sealed class KitTabs : PopupBase
{
    [Node] private WellList _gifts = null!;
    [Node] private WellList _messages = null!;

    protected override void Created()
    {
        _gifts.Show<KitGiftRow, int>([.. Enumerable.Range(0, 200)], (row, number) => row.Show(number));
        _messages.Show<KitGiftRow, int>([], (row, number) => row.Show(number));
    }

    private void OnReceiveAll() => _gifts.Show<KitGiftRow, int>([], (row, number) => row.Show(number));
}
