/*
 * Shows one place of KitCard's prize list, with a style of its own for the first.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Gallery.Kit;

public sealed class KitPrizeRow : Component
{
    [Node] private Label _place = null!;
    [Node] private Label _amount = null!;

    public void Show(int place)
    {
        Object.Get<Box>()!.Style = Stage.Resources.Styles.Get<BoxStyle>(place == 1 ? "row-brass" : "row");
        _place.Text = $"{place}";
        // The integer division comes first, so place 8 gives 532 and shows $532,000.
        _amount.Text = FormattableString.Invariant($"${4260 / place * 1000:N0}");
    }
}
