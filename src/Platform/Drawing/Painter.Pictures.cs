using SkiaSharp;

namespace Skivo.Platform.Drawing;

public sealed partial class Painter
{
    // While a picture grows or turns it is taken from one that is up to a quarter larger.
    private const float ScaleStep = 1.25f;

    // A popup swings a little beyond its size: nobody sees a picture of the usual size stretched so far, for a moment.
    private const float LargestStretch = 1.1f;

    // In pixels: half the width of the widest screens.
    private const float CoarseSide = 3840;

    private static readonly SKSamplingOptions Exact = new(SKFilterMode.Linear);

    private readonly SKPathBuilder _wedge = new();
    private readonly SKPaint _picturePaint = new();
    private readonly Dictionary<(SKColor Tint, bool Grey), SKColorFilter> _filters = [];

    /// <summary>Draws the picture of that name, tinted; a missing one draws nothing.</summary>
    public void Picture(string name, SKRect bounds, SKColor tint, bool grey = false)
    {
        if (name.Length > 0 && Resources.Pictures.Find(name) is { } picture)
        {
            Picture(picture, bounds, tint, grey);
        }
    }

    /// <summary>Draws a picture, tinted, and in subdued grey on request.</summary>
    public void Picture(NamedPicture picture, SKRect bounds, SKColor tint, bool grey = false)
    {
        if (bounds.Width <= 0 || bounds.Height <= 0)
        {
            return;
        }

        if (_isReshaping)
        {
            // A popup grows from small: its first frames wait for no picture, and each is drawn only once.
            if (!IsStillSmall || Resources.Pictures.Cache.GetSoon(picture, bounds.Size, SKMatrix.CreateScale(_scale, _scale)) != null)
            {
                MovingPicture(picture, bounds, Math.Max(PixelScale, _scale / 2), tint, grey);
            }

            return;
        }

        SetPicturePaint(tint, grey);
        var matrix = Canvas.TotalMatrix;
        if (Resources.Pictures.Cache.Get(picture, bounds.Size, matrix) is { } kept)
        {
            var corner = matrix.MapPoint(bounds.Left, bounds.Top);
            if (StandsOnPixels(kept.Image.Width, kept.Image.Height))
            {
                corner = new SKPoint(MathF.Round(corner.X), MathF.Round(corner.Y));
            }

            Canvas.ResetMatrix();
            Canvas.DrawImage(kept.Image, corner.X + kept.Left, corner.Y + kept.Top, Exact, _picturePaint);
            Canvas.SetMatrix(matrix);
            return;
        }

        DrawCoarse(picture, bounds);
    }

    /// <summary>Draws a picture around a point, larger and turned with the clock, for what does so all the time.</summary>
    public void MovingPicture(NamedPicture picture, SKPoint middle, float larger, float turn, SKColor tint)
    {
        if (larger <= 0 || tint.Alpha == 0)
        {
            return;
        }

        Canvas.Save();
        Canvas.Translate(middle);
        Canvas.RotateDegrees(turn);
        Canvas.Scale(larger);
        var size = picture.Size;
        MovingPicture(picture, SKRect.Create(-size.Width / 2, -size.Height / 2, size.Width, size.Height), PixelScale * larger, tint, grey: false);
        Canvas.Restore();
    }

    /// <summary>Lets through only the part of a rectangle that is filled, until the canvas is restored.</summary>
    public void ClipFill(SKRect bounds, FillShape shape, float fill)
    {
        switch (shape)
        {
            case FillShape.Bar:
                Canvas.ClipRect(SKRect.Create(bounds.Left, bounds.Top, bounds.Width * fill, bounds.Height), antialias: true);
                break;
            case FillShape.Column:
                Canvas.ClipRect(SKRect.Create(bounds.Left, bounds.Bottom - (bounds.Height * fill), bounds.Width, bounds.Height * fill), antialias: true);
                break;
            case FillShape.Ring:
                // The wedge reaches beyond the corners, so that only its two straight edges cut.
                var reach = bounds.Width + bounds.Height;
                _wedge.MoveTo(bounds.MidX, bounds.MidY);
                _wedge.ArcTo(SKRect.Create(bounds.MidX - reach, bounds.MidY - reach, reach * 2, reach * 2), -90, Math.Min(fill, 0.9999f) * 360, false);
                _wedge.Close();
                using (var path = _wedge.Detach())
                {
                    Canvas.ClipPath(path, antialias: true);
                }

                break;
        }
    }

    private void MovingPicture(NamedPicture picture, SKRect bounds, float pixelScale, SKColor tint, bool grey)
    {
        SetPicturePaint(tint, grey);

        // From half its size on, the picture made for the screen's own scale serves: what grows to that is drawn only once.
        var share = pixelScale / _scale;
        var scale = share is >= 0.5f and <= LargestStretch ? _scale : _scale * MathF.Pow(ScaleStep, MathF.Ceiling(MathF.Log(share, ScaleStep) - 0.01f));
        if (!DrawScaled(picture, bounds, scale))
        {
            DrawCoarse(picture, bounds);
        }
    }

    // What is too large to be kept is enlarged from a smaller one: its shapes could take seconds, in every frame.
    private void DrawCoarse(NamedPicture picture, SKRect bounds) => DrawScaled(picture, bounds, CoarseSide / Math.Max(bounds.Width, bounds.Height));

    private bool DrawScaled(NamedPicture picture, SKRect bounds, float scale)
    {
        if (Resources.Pictures.Cache.Get(picture, bounds.Size, SKMatrix.CreateScale(scale, scale)) is not { } kept)
        {
            return false;
        }

        var (left, top) = (bounds.Left + (kept.Left / scale), bounds.Top + (kept.Top / scale));
        Canvas.DrawImage(kept.Image, SKRect.Create(left, top, kept.Image.Width / scale, kept.Image.Height / scale), Exact, _picturePaint);
        return true;
    }

    private void SetPicturePaint(SKColor tint, bool grey)
    {
        _picturePaint.Color = Fade(SKColors.White.WithAlpha(tint.Alpha));
        _picturePaint.ColorFilter = Filter(tint.WithAlpha(255), grey);
    }

    private SKColorFilter? Filter(SKColor tint, bool grey)
    {
        if (tint == SKColors.White && !grey)
        {
            return null;
        }

        if (!_filters.TryGetValue((tint, grey), out var filter))
        {
            // A tint that changes all the time would fill the list.
            if (_filters.Count == 256)
            {
                foreach (var old in _filters.Values)
                {
                    old.Dispose();
                }

                _filters.Clear();
            }

            using var tinted = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
            filter = _filters[(tint, grey)] = grey ? SKColorFilter.CreateCompose(tinted, Subdued()) : SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        }

        return filter;
    }

    // 15 % of the colour and 60 % of the light.
    private static SKColorFilter Subdued()
    {
        const float Color = 0.15f, Light = 0.6f;
        const float Red = 0.213f * (1 - Color) * Light, Green = 0.715f * (1 - Color) * Light, Blue = 0.072f * (1 - Color) * Light, Own = Color * Light;
        return SKColorFilter.CreateColorMatrix(
        [
            Red + Own, Green, Blue, 0, 0,
            Red, Green + Own, Blue, 0, 0,
            Red, Green, Blue + Own, 0, 0,
            0, 0, 0, 1, 0,
        ]);
    }
}
