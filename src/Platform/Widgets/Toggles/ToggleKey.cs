/*
 * Draws a key whose look depends on CheckPart, the progress from off to on. At either end, or
 * while disabled, Draw leaves the work to DrawKey with a single style; in between it mixes both
 * looks itself. A style is fetched by its constructor name on first read, unless one was assigned
 * before.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A key that looks different while it is on.</summary>
public abstract class ToggleKey(string style, string chosenStyle) : Toggle
{
    private ButtonStyle? _style;
    private ButtonStyle? _chosenStyle;

    /// <summary>How it looks while it is off.</summary>
    public ButtonStyle Style
    {
        get => _style ??= Stage.Resources.Styles.Get<ButtonStyle>(style);
        set => Set(ref _style, value);
    }

    /// <summary>How it looks while it is on.</summary>
    public ButtonStyle ChosenStyle
    {
        get => _chosenStyle ??= Stage.Resources.Styles.Get<ButtonStyle>(chosenStyle);
        set => Set(ref _chosenStyle, value);
    }

    private protected override TextStyle OwnType => (IsChecked ? ChosenStyle : Style).LookAt(Height).Text;

    private protected override float ChangeTime => 0.2f;

    protected internal override void Draw(Painter painter)
    {
        var on = CheckPart();
        if (on is 0 or 1 || !IsEnabled)
        {
            DrawKey(painter, IsChecked ? ChosenStyle : Style);
            return;
        }

        var (off, chosen) = (Style.LookAt(Height), ChosenStyle.LookAt(Height));
        painter.Box(Bounds, off.Hover, chosen.Normal, on);
        var color = off.ColorAt(true, HoverPart(), 0).Toward(chosen.ColorAt(true, 0, 0), on);
        // The colour glides with the progress, but the room for the content switches from the off
        // style to the chosen one at 0.5.
        DrawContent(painter, (on < 0.5f ? off : chosen).RoomOn(Bounds, 0), color);
    }
}
