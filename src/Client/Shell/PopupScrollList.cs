using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>A list of texts to pick one from. A click beside it closes it without a pick.</summary>
public sealed class PopupScrollList : AppComponent, IBackTarget
{
    private const float MostRows = 8;

    [Node]
    private Box _box = null!;

    [Node]
    private ScrollView _objScrollList = null!;

    [Node]
    private Grid _gridScroll = null!;

    private SceneObject? _goTarget;
    private List<string> _listItem = [];

    /// <summary>The template of a row: a button.</summary>
    public Template _refScrollPop { get; set; } = null!;

    /// <summary>Shows other texts; the target gets "EvtPopupScroll_SelectItem" with the index of the picked one.</summary>
    public void SetItem(SceneObject goTarget, IEnumerable<string> listItem)
    {
        _goTarget = goTarget;
        _listItem = [.. listItem];
        _gridScroll.Object.DestroyChildren();
        foreach (var text in _listItem)
        {
            var row = _refScrollPop.Instantiate(_gridScroll.Object).Get<Button>()!;
            row.Text = text;
            row.Click = [new Handler(Object, nameof(EvtOnClickItem))];
        }

        _box.Height += (MathF.Min(_listItem.Count, MostRows) * _gridScroll.Cell.Y) - _objScrollList.Height;
        _gridScroll.Arrange();
        _objScrollList.Position = 0;
    }

    /// <summary>Closes the list without a pick.</summary>
    public void OnClickCol() => Object.SetActive(false);

    void IBackTarget.OnBack() => OnClickCol();

    private void EvtOnClickItem(SceneObject row)
    {
        Object.SetActive(false);
        _goTarget.Alive()?.Send("EvtPopupScroll_SelectItem", (byte)_listItem.IndexOf(row.Get<Button>()!.Text));
    }
}
