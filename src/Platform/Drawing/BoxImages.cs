using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Boxes as drawn pictures, since gradients and blurs are dear. Each size has its own: copying pixel by pixel takes
/// a fifth of the time that stretching the middle of a common picture takes. What was not used for a while is dropped.
/// </summary>
internal sealed class BoxImages : IDisposable
{
    private const double KeptFor = 10;

    private readonly Dictionary<Key, BoxImage> _images = [];
    private readonly List<Key> _old = [];
    private long _pixels;
    private double _now;
    private double _cleanedAt;

    /// <summary>How many pictures are kept.</summary>
    public int Count => _images.Count;

    /// <summary>The picture for a box of so many pixels.</summary>
    public BoxImage Get(BoxStyle style, float scale, int width, int height)
    {
        var key = new Key(style, scale, width, height);
        if (!_images.TryGetValue(key, out var image))
        {
            image = new BoxImage(style, scale, width, height);
            if (_pixels + image.Pixels > Limits.BoxPixels)
            {
                DropAll();
            }

            _images[key] = image;
            _pixels += image.Pixels;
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
                _pixels -= image.Pixels;
                image.Dispose();
            }
        }

        foreach (var key in _old)
        {
            _images.Remove(key);
        }

        _old.Clear();
    }

    public void Dispose() => DropAll();

    private void DropAll()
    {
        foreach (var image in _images.Values)
        {
            image.Dispose();
        }

        _images.Clear();
        _pixels = 0;
    }

    private readonly record struct Key(BoxStyle Style, float Scale, int Width, int Height)
    {
        public bool Equals(Key other) => ReferenceEquals(Style, other.Style) && Scale == other.Scale && Width == other.Width && Height == other.Height;

        public override int GetHashCode() => HashCode.Combine(RuntimeHelpers.GetHashCode(Style), Scale, Width, Height);
    }
}
