using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Templates;

/// <summary>
/// Where a node stands: an edge, a corner or the centre of its parent, and the distances inwards from there to the same
/// edge of the node. From the centre, and along an edge, they go right and down.
/// </summary>
internal sealed record NodePlace(Vector2 Hold, Vector2 Distance)
{
    public static NodePlace Center { get; } = new(new Vector2(0.5f), Vector2.Zero);

    public static NodePlace Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Vector2? hold = words.FirstOrDefault() switch
        {
            "top-left" => new(0, 0),
            "top" => new(0.5f, 0),
            "top-right" => new(1, 0),
            "left" => new(0, 0.5f),
            "center" => new(0.5f, 0.5f),
            "right" => new(1, 0.5f),
            "bottom-left" => new(0, 1),
            "bottom" => new(0.5f, 1),
            "bottom-right" => new(1, 1),
            _ => null,
        };
        return hold == null || words.Length is not (1 or 3)
            ? throw new FormatException($"\"{text}\" is no place: an edge, a corner or \"center\", and two distances")
            : new NodePlace(hold.Value, words.Length == 1 ? Vector2.Zero : new Vector2(Number(words[1]), Number(words[2])));
    }

    /// <summary>Puts the node to its place. One that finds its own size grows away from the edge that it holds on to.</summary>
    public void Set(SceneObject node, Widget widget, SKRect parent, NodeSize? size)
    {
        if (widget.FindsOwnSize && size == null)
        {
            widget.Pivot = Hold;
        }

        var x = parent.Left + (Hold.X * parent.Width) + (Hold.X == 1 ? -Distance.X : Distance.X) + ((widget.Pivot.X - Hold.X) * widget.Width);
        var y = -parent.Top - (Hold.Y * parent.Height) + (Hold.Y == 1 ? Distance.Y : -Distance.Y) - ((widget.Pivot.Y - Hold.Y) * widget.Height);
        node.Position = new Vector2(x, y);
        widget.Placement = new Placement(Hold, size?.GrowsWide ?? false, size?.GrowsHigh ?? false);
    }

    internal static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : throw new FormatException($"\"{text}\" is no number");
}

/// <summary>Width and height of a node: a number, or "*" for the parent's, which "*-32" makes 32 smaller.</summary>
internal sealed record NodeSize(float Wide, float High, bool GrowsWide, bool GrowsHigh)
{
    public static NodeSize Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != 2)
        {
            throw new FormatException($"\"{text}\" is no size: width and height");
        }

        return new NodeSize(Part(words[0]), Part(words[1]), words[0][0] == '*', words[1][0] == '*');
    }

    public Vector2 In(SKRect parent) => new(Wide + (GrowsWide ? parent.Width : 0), High + (GrowsHigh ? parent.Height : 0));

    private static float Part(string word) => word == "*" ? 0 : NodePlace.Number(word.TrimStart('*'));
}
