using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Boxes as drawn pictures, since blurs are dear. Where the fill allows it one picture serves all widths or heights:
/// its middle is stretched. Pictures that were not used for a while are dropped.
/// </summary>
internal sealed class BoxImages : IDisposable
{
    private const double KeptFor = 10;

    private readonly Dictionary<Key, BoxImage> _images = [];
    private readonly List<Key> _old = [];
    private double _now;
    private double _cleanedAt;

    /// <summary>How many pictures are kept.</summary>
    public int Count => _images.Count;

    /// <summary>The picture for a box of so many pixels.</summary>
    public BoxImage Get(BoxStyle style, float scale, int width, int height)
    {
        var isFlat = style.Fill.Length < 2;
        // Both ends with what corners and blurs do to them, and one pixel between them that is stretched.
        var shortest = (2 * BoxImage.EndOf(style, scale, width, height)) + 1;
        var wide = isFlat || style.Direction == FillDirection.Down ? Math.Min(width, shortest) : width;
        var high = isFlat || style.Direction == FillDirection.Across ? Math.Min(height, shortest) : height;
        var key = new Key(style, scale, wide, high);
        if (!_images.TryGetValue(key, out var image))
        {
            _images[key] = image = BoxImage.Draw(style, scale, wide, high);
        }

        image.UsedAt = _now;
        return image;
    }

    /// <summary>Takes the time of the frame that is about to be drawn.</summary>
    public void Begin(double now) => _now = now;

    /// <summary>Drops what was not used for a while; called when a frame is drawn, so that what it shows is never dropped.</summary>
    public void Clean()
    {
        if (_now - _cleanedAt < KeptFor)
        {
            return;
        }

        _cleanedAt = _now;
        foreach (var (key, image) in _images)
        {
            if (_now - image.UsedAt >= KeptFor)
            {
                _old.Add(key);
                image.Dispose();
            }
        }

        foreach (var key in _old)
        {
            _images.Remove(key);
        }

        _old.Clear();
    }

    public void Dispose()
    {
        foreach (var image in _images.Values)
        {
            image.Dispose();
        }

        _images.Clear();
    }

    private readonly record struct Key(BoxStyle Style, float Scale, int Width, int Height)
    {
        public bool Equals(Key other) => ReferenceEquals(Style, other.Style) && Scale == other.Scale && Width == other.Width && Height == other.Height;

        public override int GetHashCode() => HashCode.Combine(RuntimeHelpers.GetHashCode(Style), Scale, Width, Height);
    }
}
