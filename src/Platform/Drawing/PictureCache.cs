using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>
/// Pictures as they stand on the screen, pixel for pixel, turned and scaled as they are shown there.
/// Those not used for longest go when all together take too much memory.
/// </summary>
internal sealed class PictureCache(long limit = 128 << 20)
{
    // So fine that no picture on a screen is off by a tenth of a pixel.
    private const float Steps = 8192;

    private readonly Lock _lock = new();
    private readonly Dictionary<Key, LinkedListNode<Entry>> _entries = [];
    private readonly LinkedList<Entry> _byUse = new();
    private readonly HashSet<Key> _drawnSoon = [];

    /// <summary>What all kept pictures take, in bytes.</summary>
    public long Bytes { get; private set; }

    /// <summary>How many pictures were drawn so far.</summary>
    public int DrawnCount { get; private set; }

    /// <summary>The picture under a matrix, whose place does not matter; null when it is too large to be kept.</summary>
    public Entry? Get(NamedPicture picture, SKSize size, in SKMatrix matrix)
    {
        var key = KeyOf(picture, size, matrix);
        lock (_lock)
        {
            if (Find(key) is { } kept)
            {
                return kept;
            }
        }

        // Outside the lock: a large picture that is prepared in the background must not hold up the frame.
        if (Draw(key, matrix) is not { } drawn)
        {
            return null;
        }

        lock (_lock)
        {
            if (Find(key) is { } other)
            {
                drawn.Image.Dispose();
                return other;
            }

            _entries[key] = _byUse.AddFirst(drawn);
            Bytes += drawn.Bytes;
            DrawnCount++;
            while (Bytes > limit)
            {
                Forget(_byUse.Last!.Value);
            }

            return drawn;
        }
    }

    /// <summary>The same without waiting for a picture that is new: that is drawn in the background, and null until then.</summary>
    public Entry? GetSoon(NamedPicture picture, SKSize size, SKMatrix matrix)
    {
        var key = KeyOf(picture, size, matrix);
        lock (_lock)
        {
            if (Find(key) is { } kept)
            {
                return kept;
            }

            if (!_drawnSoon.Add(key))
            {
                return null;
            }
        }

        _ = Task.Run(() =>
        {
            Get(picture, size, matrix);
            lock (_lock)
            {
                _drawnSoon.Remove(key);
            }
        });
        return null;
    }

    /// <summary>Drops all sizes of a picture that is no longer shown.</summary>
    public void Forget(NamedPicture picture)
    {
        lock (_lock)
        {
            foreach (var entry in _byUse.Where(entry => entry.Key.Picture == picture).ToArray())
            {
                Forget(entry);
            }
        }
    }

    private static Key KeyOf(NamedPicture picture, SKSize size, in SKMatrix matrix) =>
        new(picture, size, Step(matrix.ScaleX), Step(matrix.SkewX), Step(matrix.SkewY), Step(matrix.ScaleY));

    private static int Step(float value) => (int)MathF.Round(value * Steps);

    private Entry? Find(in Key key)
    {
        if (!_entries.TryGetValue(key, out var node))
        {
            return null;
        }

        if (node != _byUse.First)
        {
            _byUse.Remove(node);
            _byUse.AddFirst(node);
        }

        return node.Value;
    }

    private Entry? Draw(in Key key, in SKMatrix matrix)
    {
        var shape = new SKMatrix(matrix.ScaleX, matrix.SkewX, 0, matrix.SkewY, matrix.ScaleY, 0, 0, 0, 1);
        var box = shape.MapRect(SKRect.Create(key.Size));

        // One clear pixel around, so that edges stay smooth when the picture is drawn between pixels.
        var (left, top) = ((int)MathF.Floor(box.Left + 0.01f) - 1, (int)MathF.Floor(box.Top + 0.01f) - 1);
        var (width, height) = ((int)MathF.Ceiling(box.Right - 0.01f) + 1 - left, (int)MathF.Ceiling(box.Bottom - 0.01f) + 1 - top);
        if (width <= 0 || height <= 0 || 4.0 * width * height > limit / 2)
        {
            return null;
        }

        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.Concat(shape);
        key.Picture.Draw(surface.Canvas, key.Size);
        return new Entry(key, surface.Snapshot(), left, top);
    }

    private void Forget(Entry entry)
    {
        _byUse.Remove(_entries[entry.Key]);
        _entries.Remove(entry.Key);
        Bytes -= entry.Bytes;
        entry.Image.Dispose();
    }

    internal readonly record struct Key(NamedPicture Picture, SKSize Size, int ScaleX, int SkewX, int SkewY, int ScaleY);

    /// <summary>A kept picture, and where its left top pixel stands, seen from the picture's own corner.</summary>
    internal sealed record Entry(Key Key, SKImage Image, int Left, int Top)
    {
        public long Bytes => Image.Width * Image.Height * 4L;
    }
}
