using System.Globalization;

namespace Skivo.Platform.Widgets;

/// <summary>A number on a red ground, for what waits to be seen; nothing while there is nothing.</summary>
public sealed class Counter : Pill
{
    private int _count;

    /// <summary>How much there is.</summary>
    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            Text = value.ToString(CultureInfo.InvariantCulture);
            Alpha = value > 0 ? 1 : 0;
        }
    }
}
