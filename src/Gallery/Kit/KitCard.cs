using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Templates;

namespace Skivo.Gallery.Kit;

/// <summary>A popup with a title of its own, a picture card and a list under column heads.</summary>
public sealed class KitCard : PopupBase
{
    [Node] private WellList _prizes = null!;

    protected override void Created()
    {
        Frame.Title = "Night Owl Classic";
        _prizes.Show<KitPrizeRow, int>([.. Enumerable.Range(1, 12)], (row, place) => row.Show(place));
    }
}
