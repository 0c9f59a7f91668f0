using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Bag;

/// <summary>A row that shows a title, and when it is opened the text below it.</summary>
public class FoldingRow : AppComponent
{
    private const float PreviewRoom = 10, TextMargin = 12;

    [Node] private readonly Label labelTitle;
    [Node] private readonly Label labelPreview;
    [Node] private readonly Label labelDate;
    [Node] private readonly Label labelText;
    [Node] private readonly Button btnFolding;
    [Node] private readonly SceneObject panelFolding;
    [Node] private readonly Widget _content;
    [Node] private readonly Widget _ground;

    /// <summary>What it shows now.</summary>
    protected FoldingItem Item { get; private set; } = null!;

    /// <summary>Shows an item as it stands.</summary>
    public virtual void Show(FoldingItem item)
    {
        Item = item;
        Object.StandFor(item);
        (labelTitle.Text, labelDate.Text) = (item.Title, item.Date);
        labelPreview.Text = item.IsOpen ? "" : Preview;
        labelTitle.Object.Y = labelPreview.Text.Length > 0 ? PreviewRoom : 0;
        btnFolding.Key = item.IsOpen ? "STRING_POPUP_MYBAG_BTN_CLOSE" : "STRING_POPUP_MYBAG_BTN_OPEN";
        btnFolding.Icon = item.IsOpen ? "icon_up" : "icon_down";

        // It stays in sight until the row has closed.
        panelFolding.SetActive(item.IsOpen || item.Folding != null);
        (labelText.Text, _content.Height) = (item.Text ?? "", item.Height);
        _ground.Height = labelText.Height + (2 * TextMargin);
    }

    /// <summary>What a closed row tells of its text.</summary>
    protected virtual string Preview => "";

    private void OnClickOpen() => Object.GetAbove<FoldingPage>()!.Toggle(Item);
}
