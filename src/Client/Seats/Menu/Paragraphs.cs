using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Menu;

/// <summary>Puts the labels on it below each other, however many lines each language needs.</summary>
public sealed class Paragraphs : AppComponent
{
    private const float Gap = 14;

    protected override void BecameActive()
    {
        var top = -Object.Widget!.Bounds.Top;
        foreach (var label in Object.AllBelow<Label>())
        {
            label.Object.Y = top + label.Bounds.Top;
            top -= label.Height + Gap;
        }
    }
}
