using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>A few rectangles of pixels that hold all that were added: what lies close together becomes one.</summary>
internal sealed class Areas
{
    private const int Most = 8;

    // Pixels that one more round through all widgets is worth.
    private const long Round = 10_000;

    private readonly List<SKRectI> _list = new(Most + 1);

    public IReadOnlyList<SKRectI> All => _list;

    /// <summary>How many pixels they have together.</summary>
    public long Size
    {
        get
        {
            var size = 0L;
            foreach (var area in _list)
            {
                size += SizeOf(area);
            }

            return size;
        }
    }

    public void Clear() => _list.Clear();

    public void Add(SKRectI area)
    {
        if (area.IsEmpty)
        {
            return;
        }

        while (Closest(area, _list.Count >= Most ? long.MaxValue : Round) is >= 0 and var other)
        {
            area = SKRectI.Union(area, _list[other]);
            _list.RemoveAt(other);
        }

        _list.Add(area);
    }

    /// <summary>Takes in all of something that one of them cuts, and tells whether any did.</summary>
    public bool Complete(SKRectI shape)
    {
        var cutting = _list.FindIndex(area => area.IntersectsWith(shape) && !area.Contains(shape));
        if (cutting < 0)
        {
            return false;
        }

        var whole = SKRectI.Union(_list[cutting], shape);
        _list.RemoveAt(cutting);
        Add(whole);
        return true;
    }

    // The one with which the area costs least in addition, if that is not more than so much.
    private int Closest(SKRectI area, long most)
    {
        var closest = -1;
        for (var i = 0; i < _list.Count; i++)
        {
            var added = SizeOf(SKRectI.Union(area, _list[i])) - SizeOf(area) - SizeOf(_list[i]);
            if (added <= most)
            {
                (closest, most) = (i, added);
            }
        }

        return closest;
    }

    private static long SizeOf(SKRectI area) => (long)area.Width * area.Height;
}
