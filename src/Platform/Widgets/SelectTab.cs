using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>
/// A tab whose list chooses what it shows. A click only tells its owner, who unfolds the list, since one on a tab in the
/// background may just bring it to the front. Its handlers get the tab's object.
/// </summary>
public sealed class SelectTab : SelectBox
{
    private const float Gap = 8, Margin = 10;

    private bool _isChosen;
    private string _title = "";

    /// <summary>Whether it is the tab that is shown.</summary>
    public bool IsChosen
    {
        get => _isChosen;
        set => Set(ref _isChosen, value);
    }

    /// <summary>The key of what it says while no entry is the current one.</summary>
    [TextKey]
    public string Title
    {
        get => _title;
        set => Set(ref _title, value);
    }

    /// <summary>What is called when it is clicked while its list is folded.</summary>
    public List<Handler> Click { get; set; } = [];

    /// <summary>What is called when an entry is picked, also the current one. Without it the tab is one that has no list.</summary>
    public List<Handler> Pick { get; set; } = [];

    protected internal override void Created()
    {
        base.Created();
        List.Picked += _ =>
        {
            // After a choice with the pointer the next key is meant for something else.
            if (!Stage.Input.ShowsFocus)
            {
                Stage.Input.FocusOn(null);
            }

            Stage.Input.Invoke(Object, Pick, Object);
        };
    }

    protected override void Clicked()
    {
        if (IsUnfolded)
        {
            Fold();
        }
        else
        {
            Stage.Input.Invoke(Object, Click, Object);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        var look = painter.Resources.Styles.Get<ButtonStyle>(IsChosen ? "tab-chosen" : "tab").LookAt(Height);
        var (hover, press) = (HoverPart(), PressPart());
        if (press > 0)
        {
            painter.Box(Bounds, look.Hover, look.Pressed, press);
        }
        else
        {
            painter.Box(Bounds, look.Normal, look.Hover, hover);
        }

        DrawFocus(painter, Bounds, look.Normal.Corner);
        var (text, arrow) = (look.RoomOn(Bounds, press), Pick.Count > 0 ? Gap + ArrowSize : 0);
        var width = LayCaption(Value is { Length: > 0 } value ? value : painter.Resources.Texts.Get(Title), look.Text, Width - (2 * Margin) - arrow);
        text.Left = text.MidX - ((width + arrow) / 2);
        var color = look.ColorAt(IsEnabled, hover, press);
        DrawCaption(painter, text, color);
        if (arrow > 0)
        {
            DrawArrow(painter, text, text.Left + width + Gap, color);
        }
    }
}
