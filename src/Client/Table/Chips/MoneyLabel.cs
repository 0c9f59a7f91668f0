using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Chips;

/// <summary>An amount that counts up or down to its new value, so that an eye can follow the chips.</summary>
public sealed class MoneyLabel : Label
{
    private const float Time = 0.35f;

    private Tween? _count;
    private long _shown;

    /// <summary>The amount, which the label may still be counting to.</summary>
    public long Money { get; private set; }

    /// <summary>Writes an amount as text.</summary>
    public Func<long, string> Format { get; set; } = static money => money.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Shows an amount, at once or counting.</summary>
    public void Show(long money, bool counts = true)
    {
        _count?.Stop();
        Money = money;
        var from = _shown;
        if (!counts || !Object.IsActive || from == money)
        {
            Write(money);
            return;
        }

        var step = StepBetween(from, money);
        _count = Object.ValueTo(0, 1, Time, part => Write(from + (long)((money - from) / step * (double)part) * step)).By(Curve.QuadOut).Then(() => Write(money));
    }

    protected override void BecameInactive() => Write(Money);

    // Between whole numbers no fractions flicker by.
    private static long StepBetween(long from, long to)
    {
        var step = 1L;
        while (from % (step * 10) == 0 && to % (step * 10) == 0)
        {
            step *= 10;
        }

        return step;
    }

    private void Write(long money)
    {
        _shown = money;
        Text = Format(money);
    }
}
