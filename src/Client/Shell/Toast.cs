using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>One short message: it appears, stays for three seconds in all, and goes.</summary>
public sealed class Toast : AppComponent
{
    private const float FadeInTime = 0.3f, FadeOutTime = 0.5f, FadeOutAt = 2.5f, RiseTime = 0.25f, Rise = 16, FarRise = 60, FarRiseTime = 3;

    [Node]
    private Label _lbl = null!;

    [Node]
    private Box _disc = null!;

    [Node]
    private Picture _icon = null!;

    /// <summary>The name of the disc's style for each <see cref="ToastKind"/>.</summary>
    public BoxStyle[] Discs { get; set; } = [];

    /// <summary>The name of the icon for each <see cref="ToastKind"/>.</summary>
    public string[] Icons { get; set; } = [];

    /// <summary>Shows a text and begins its course.</summary>
    public void Init(string message, ToastKind kind, bool isSimple)
    {
        var room = Object.Widget!.Width;
        _disc.Style = Discs[(int)kind];
        _icon.Name = Icons[(int)kind];
        _lbl.Text = message;
        Object.Widget.Size = new Vector2(room + _lbl.Width, MathF.Max(Object.Widget.Height, _lbl.Height + 28));

        Object.Widget.Alpha = 0;
        Object.FadeTo(1, FadeInTime).By(Curve.ExpoOut);
        Object.FadeTo(0, FadeOutTime).By(Curve.Linear).After(FadeOutAt).Then(() => Object.Destroy());
        if (isSimple)
        {
            Object.Y = -Rise;
            Object.MoveToY(0, RiseTime).By(Curve.ExpoOut);
        }
        else
        {
            Object.Scale = new Vector2(0.5f, 1);
            Object.ScaleTo(1, FadeInTime).By(Curve.Linear);
            Object.Y = -FarRise;
            Object.MoveToY(0, FarRiseTime).By(Curve.ExpoOut);
        }
    }
}
