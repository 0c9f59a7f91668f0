using System.Numerics;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>A list of texts to pick one from. A click beside it closes it without a pick.</summary>
public sealed class PopupScrollList : AppComponent, IBackTarget
{
    private const float MostRows = 8, OwnWidth = 280, KeyGap = 6;

    [Node]
    private Box _box = null!;

    [Node]
    private ScrollView _objScrollList = null!;

    [Node]
    private Grid _gridScroll = null!;

    private SceneObject? _goTarget;
    private List<SceneObject> _rows = [];

    /// <summary>The template of a row: a button with a label and a tick.</summary>
    public Template _refScrollPop { get; set; } = null!;

    /// <summary>Shows other texts; the target gets "EvtPopupScroll_SelectItem" with the index of the picked one.</summary>
    public void SetItem(SceneObject goTarget, IReadOnlyList<string> listItem, int chosen = -1, Button? key = null)
    {
        _goTarget = goTarget;
        _box.Width = key?.Width ?? OwnWidth;
        _box.Height += (MathF.Min(listItem.Count, MostRows) * _gridScroll.Cell.Y) - _objScrollList.Height;
        _gridScroll.Cell = _gridScroll.Cell with { X = _objScrollList.Width };
        _gridScroll.Object.DestroyChildren();
        _rows = [.. listItem.Select((text, place) => AddRow(text, place == chosen))];
        _gridScroll.Arrange();
        _objScrollList.Offset = Math.Clamp((chosen + 1 - MostRows) * _gridScroll.Cell.Y, 0, _objScrollList.Range);
        _box.Object.Position = key == null ? Vector2.Zero : PlaceAt(key);

        StopRoutines();
        StartRoutine(CloseWith(goTarget, key));
    }

    /// <summary>Closes the list without a pick.</summary>
    public void OnClickCol() => Object.SetActive(false);

    void IBackTarget.OnBack() => OnClickCol();

    private SceneObject AddRow(string text, bool isChosen)
    {
        var row = _refScrollPop.Instantiate(_gridScroll.Object);
        row.Get<Button>()!.Click = [new Handler(Object, nameof(EvtOnClickItem))];
        var label = row.GetBelow<Label>()!;
        (label.Text, label.Style) = (text, Stage.Resources.Styles.Get<TextStyle>(isChosen ? "entry-chosen" : "entry"));
        row.GetBelow<Picture>()!.Object.SetActive(isChosen);
        return row;
    }

    // Towards the middle of the screen, where there is more room.
    private Vector2 PlaceAt(Button key)
    {
        var middle = Object.FromWorld(key.WorldMiddle);
        return middle with { Y = middle.Y - MathF.CopySign(((key.Height + _box.Height) / 2) + KeyGap, middle.Y) };
    }

    // The choice ends with what it was about.
    private IEnumerator<Wait> CloseWith(SceneObject target, Button? key)
    {
        yield return Wait.Until(() => target.Alive() is not { IsActive: true } || key is { IsEnabled: false });
        OnClickCol();
    }

    private void EvtOnClickItem(SceneObject row)
    {
        Object.SetActive(false);
        _goTarget.Alive()?.Send("EvtPopupScroll_SelectItem", (byte)_rows.IndexOf(row));
    }
}
