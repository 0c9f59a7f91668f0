using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A key with a tick box, for what is chosen ahead of time.</summary>
public sealed class ChoiceKey() : ToggleKey("neutral", "choice-chosen")
{
    private protected override float IconWidth => 20;

    private protected override void DrawIcon(Painter painter, SKRect bounds, SKColor color) => TickBox.DrawBox(painter, bounds, CheckPart());
}
