using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Table.Actions;

/// <summary>Leads widgets from colour to colour: through a row of colours, or to any.</summary>
public sealed class SequenceColorTransfer : Component
{
    [Node] private readonly SceneObject[] target = [];
    private SKColor _startColor;
    private float _sTime;

    /// <summary>Whether each colour is left to chance.</summary>
    public bool randomColorMode { get; set; } = true;

    /// <summary>The row of colours.</summary>
    public SKColor[] colorChip { get; set; } = [];

    /// <summary>Where it stands in the row.</summary>
    public int colorChipIndex { get; set; }

    /// <summary>The time from one change to the next.</summary>
    public float sequnceTime { get; set; } = 1;

    /// <summary>How long a change takes.</summary>
    public float trancferSpeed { get; set; } = 0.5f;

    protected override void Started()
    {
        _startColor = randomColorMode ? GetRandomRGB() : colorChip.ElementAtOrDefault(colorChipIndex);
        foreach (var widget in target)
        {
            widget.Widget!.Color = _startColor;
        }
    }

    protected override void Update(float seconds)
    {
        _sTime += seconds;
        if (_sTime >= sequnceTime)
        {
            _sTime = 0;
            StartChange();
        }
    }

    private static SKColor GetRandomRGB() => new((uint)Random.Shared.Next(0x1000000) | 0xFF000000);

    private void StartChange()
    {
        if (!randomColorMode)
        {
            if (colorChip.Length < 2)
            {
                return;
            }

            colorChipIndex = (colorChipIndex + 1) % colorChip.Length;
        }

        _startColor = randomColorMode ? GetRandomRGB() : colorChip[colorChipIndex];
        foreach (var widget in target)
        {
            widget.StopTweens();
            widget.ColorTo(_startColor, trancferSpeed);
        }
    }
}
