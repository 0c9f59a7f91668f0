using Skivo.Platform.Scene;

namespace Skivo.Client.Lobby.Keys;

/// <summary>Puts its children side by side, so that hidden ones leave no gap.</summary>
public sealed class KeyRow : AppComponent
{
    // The widths that the template gave.
    private float[]? _widths;

    public enum Packing
    {
        /// <summary>The keys grow, each by its share, until they fill the row.</summary>
        Fill,

        /// <summary>They close up to its left end.</summary>
        Left,

        /// <summary>They close up to its right end.</summary>
        Right,
    }

    public Packing Pack { get; set; }

    /// <summary>The room between two keys.</summary>
    public float Gap { get; set; }

    /// <summary>A row to the right, whose room this one takes while that shows no key.</summary>
    public SceneObject? Beside { get; set; }

    internal void Arrange()
    {
        _widths ??= [.. Object.Children.Select(key => key.Widget!.Width)];
        var keys = Object.Children.Zip(_widths, (key, width) => (Key: key, Width: width)).Where(entry => entry.Key.ActiveSelf).ToList();
        var left = -Object.Widget!.Width / 2;
        var right = Beside is { } other && !other.Children.Any(key => key.ActiveSelf) ? other.X - Object.X + (other.Widget!.Width / 2) : -left;
        var (room, needed) = (right - left - (Gap * (keys.Count - 1)), keys.Sum(entry => entry.Width));
        var stretch = Pack == Packing.Fill ? room / needed : 1;
        var x = Pack == Packing.Right ? left + room - needed : left;
        foreach (var (key, width) in keys)
        {
            // Edges stand on whole units, or they would be blurred.
            var (from, to) = (MathF.Round(x), MathF.Round(x + (width * stretch)));
            (key.Widget!.Width, key.X) = (to - from, (from + to) / 2);
            x += (width * stretch) + Gap;
        }
    }
}
