using System.Numerics;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Platform.Diagnostics;

/// <summary>A widget as the player sees it.</summary>
/// <param name="Name">Its name in the template.</param>
/// <param name="Text">What is read on it; of a password not a letter.</param>
/// <param name="X">Its middle in the window, in pixels from the left.</param>
/// <param name="Y">Its middle in the window, in pixels from the top.</param>
/// <param name="CanClick">Whether a click there would count now.</param>
/// <param name="IsChecked">Whether it is a switch or tab that is on.</param>
public sealed record SeenWidget(string Name, string Text, int X, int Y, bool CanClick, bool IsChecked)
{
    /// <summary>What is read on a widget: null where it has no text, and the placeholder of an empty field.</summary>
    public static string? TextOf(Widget? widget) => widget switch
    {
        Label label => label.Text,
        Pill pill => pill.Text,
        TextControl control => control.Text,
        TextInput { Text.Length: 0 } input => input.Placeholder,
        TextInput { IsPassword: true } => "",
        TextInput input => input.Text,
        _ => null,
    };

    internal static SeenWidget Of(Widget widget)
    {
        var (stage, middle, text) = (widget.Stage, widget.WorldMiddle, TextOf(widget));
        var place = new Vector2(middle.X + (stage.Size.X / 2), (stage.Size.Y / 2) - middle.Y) * stage.PixelScale;
        return new SeenWidget(
            widget.Object.Name, text ?? "", (int)place.X, (int)place.Y,
            (widget.Touchable || text != null) && Takes(widget, middle), widget is Toggle { IsChecked: true });
    }

    // A text is clicked by way of the key on which it stands. Nobody hits what is still moving.
    private static bool Takes(Widget widget, Vector2 middle) =>
        widget.Stage.WidgetAt(middle) is { } hit
        && (widget.Object.Holds(hit.Object) || hit.Object.Holds(widget.Object))
        && hit is not Control { IsEnabled: false }
        && hit.Stage.Input.CountsNow(hit)
        && !hit.Object.IsMoving;
}
