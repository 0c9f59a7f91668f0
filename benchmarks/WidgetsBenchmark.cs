/*
 * Measures the frames of a screen with 2,000 labels, pictures and boxes. Run lays them out in a
 * grid under the root and passes FrameCost.Of a change that shifts a tenth of them before each
 * frame.
 */
using Skivo.Gallery;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Benchmarks;

/// <summary>A screen full of widgets, of which some move in every frame.</summary>
public static class WidgetsBenchmark
{
    private const int Count = 2000, Columns = 50, Budget = 8;

    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        var (root, styles) = (stage.App.Stage.Root, stage.App.Stage.Resources.Styles);
        var widgets = new Widget[Count];
        for (var i = 0; i < Count; i++)
        {
            var node = root.AddChild("widget");
            // Of four widgets in a row, one is a label, one a picture and two are boxes.
            Widget widget = (i % 4) switch
            {
                0 => new Label { Style = styles.Get<TextStyle>("value"), Text = $"{i * 100:N0}" },
                1 => new Picture { Name = "h" + (2 + (i % 9)), Size = new(20, 28) },
                _ => new Box { Style = styles.Get<BoxStyle>("plate"), Size = new(22, 14) },
            };
            node.Add(widget);
            (node.X, node.Y) = (((i % Columns) * 25f) - 620, 340 - (i / Columns * 17f));
            widgets[i] = widget;
        }

        var cost = FrameCost.Of(stage.Screen, frame =>
        {
            // Frame 3 moves widgets 3, 13, 23 and so on, 200 in all. Ten frames to the right are
            // followed by ten to the left, so a widget never strays more than one unit.
            for (var i = frame % 10; i < Count; i += 10)
            {
                widgets[i].Object.X += frame % 20 < 10 ? 1 : -1;
            }
        });
        output.WriteLine($"{Count} widgets (budget {Budget} ms): {cost}");
    }
}
