using System.Runtime.CompilerServices;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Boxes as drawn pictures, since gradients and blurs are dear. Each size has its own: copying pixel by pixel takes
/// a fifth of the time that stretching the middle of a common picture takes. What was not used for a while is dropped.
/// </summary>
internal sealed class BoxImages : IDisposable
{
    private const double KeptFor = 10;

    // From so many pixels on, drawing a box takes a part of a frame that is felt.
    private const int Large = 50_000;

    private readonly Dictionary<Key, Kept> _images = [];
    private readonly List<Key> _old = [];
    private long _pixels;
    private double _now;
    private double _cleanedAt;

    /// <summary>How many pictures are kept.</summary>
    public int Count => _images.Count;

    /// <summary>The picture for a box of so many pixels.</summary>
    public BoxImage Get(BoxStyle style, float scale, int width, int height) => Keep(new Key(style, scale, width, height), inBackground: false).Image.Value;

    /// <summary>The same without waiting for a large one, or for any: that is drawn in the background, and null until then.</summary>
    public BoxImage? GetSoon(BoxStyle style, float scale, int width, int height, bool waitsForNone)
    {
        var isLarge = waitsForNone || (long)width * height >= Large;
        var image = Keep(new Key(style, scale, width, height), isLarge).Image;
        return isLarge && !image.IsValueCreated ? null : image.Value;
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

    private Kept Keep(Key key, bool inBackground)
    {
        if (!_images.TryGetValue(key, out var kept))
        {
            kept = new Kept(key, inBackground);
            if (_pixels + kept.Pixels > Limits.BoxPixels)
            {
                DropAll();
            }

            _images[key] = kept;
            _pixels += kept.Pixels;
        }

        kept.UsedAt = _now;
        return kept;
    }

    private sealed class Kept : IDisposable
    {
        public Kept(Key key, bool inBackground)
        {
            var margins = 2.0 * BoxImage.MarginOf(key.Style, key.Scale);
            var pixels = (key.Width + margins) * (key.Height + margins);
            Pixels = pixels <= Limits.BoxPixels ? (int)pixels : throw new InvalidDataException("the box is too large to be drawn");
            Image = new(() => new BoxImage(key.Style, key.Scale, key.Width, key.Height));
            if (inBackground)
            {
                _ = Task.Run(() => Image.Value);
            }
        }

        /// <summary>Drawn once, by the thread that first asks for it.</summary>
        public Lazy<BoxImage> Image { get; }

        public int Pixels { get; }

        /// <summary>When it was last drawn, in seconds of the stage.</summary>
        public double UsedAt { get; set; }

        public void Dispose() => Image.Value.Dispose();
    }

    private readonly record struct Key(BoxStyle Style, float Scale, int Width, int Height)
    {
        public bool Equals(Key other) => ReferenceEquals(Style, other.Style) && Scale == other.Scale && Width == other.Width && Height == other.Height;

        public override int GetHashCode() => HashCode.Combine(RuntimeHelpers.GetHashCode(Style), Scale, Width, Height);
    }
}
