using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>What a widget draws with: the canvas, set to the widget's own units, and the opacity that is left for it.</summary>
public sealed partial class Painter : IEffectGround
{
    // Between pixels, so many of them take the processor ten times as long as on whole ones, and nobody sees the difference.
    private const int ManyPixels = 100_000;

    private readonly SKPaint _groupPaint = new();
    private Stage _stage = null!;
    private float _scale;
    private float _centerX;
    private float _centerY;
    private bool _unsettled;
    private bool _isMoving;
    private bool _isReshaping;

    /// <summary>The canvas; one unit is one unit of the widget, y down, origin at the object's place.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>The opacity of the widget, with that of all above it.</summary>
    public float Alpha { get; private set; } = 1;

    /// <summary>Pixels per unit of the widget, for what is kept as a drawn picture.</summary>
    public float PixelScale { get; private set; } = 1;

    /// <summary>Styles, fonts, pictures and texts.</summary>
    public Resources Resources => _stage.Resources;

    /// <summary>A colour with the widget's opacity applied.</summary>
    public SKColor Fade(SKColor color) => Alpha >= 1 ? color : color.WithAlpha((byte)((color.Alpha * Alpha) + 0.5f));

    /// <summary>Begins a group that is drawn as one at an opacity of its own, until <see cref="CloseGroup"/>; adding light instead if wanted.</summary>
    public void OpenGroup(SKRect bounds, float alpha, bool addsLight = false)
    {
        _groupPaint.BlendMode = addsLight ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        _groupPaint.Color = SKColors.White.WithAlpha((byte)((alpha * 255) + 0.5f));
        Canvas.SaveLayer(bounds, _groupPaint);
    }

    /// <summary>Ends the group.</summary>
    public void CloseGroup() => Canvas.Restore();

    internal void Begin(SKCanvas canvas, Stage stage)
    {
        Canvas = canvas;
        _stage = stage;
        _scale = stage.PixelScale;
        _centerX = stage.PixelSize.X / 2;
        _centerY = stage.PixelSize.Y / 2;
        _unsettled = false;
        _boxes.Begin(stage.Now);
        canvas.Save();
    }

    /// <summary>Begins a part of the picture: what was there goes, and nothing is drawn beside it until <see cref="CloseArea"/>.</summary>
    internal void OpenArea(SKRectI area)
    {
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(area);
        Canvas.Clear(SKColors.Black);
    }

    /// <summary>Ends the part.</summary>
    internal void CloseArea() => Canvas.Restore();

    /// <summary>How a widget stands on the screen; the area is empty when nothing of it can be seen.</summary>
    internal Look Look(Widget widget)
    {
        var alpha = widget.Object.WorldAlpha;
        if (alpha <= 0)
        {
            return default;
        }

        var matrix = MatrixOf(widget.Object);
        var isMoving = widget.Object.IsMoving || widget.Object.IsReshaping;
        _unsettled |= isMoving;
        if (matrix.SkewX == 0 && matrix.SkewY == 0 && !isMoving)
        {
            Settle(widget, ref matrix);
        }

        // Smooth edges take a part of the next pixel, those of a picture that is turned or stretched two.
        var area = SKRectI.Ceiling(matrix.MapRect(widget.DrawnBounds).Grown(2), outwards: true);
        return area.IntersectsWith(Screen) ? new Look(area.Overlap(Screen), matrix, alpha, isMoving) : default;
    }

    /// <summary>Sets the canvas to a widget's place; false when nothing of it can be seen.</summary>
    internal bool Place(Widget widget) => Place(widget, Look(widget));

    /// <summary>Sets the canvas to where a widget was found to stand; false when nothing of it can be seen.</summary>
    internal bool Place(Widget widget, in Look look)
    {
        if (look.Area.IsEmpty)
        {
            return false;
        }

        var matrix = look.Matrix;
        Alpha = look.Alpha;
        PixelScale = matrix is { SkewX: 0, SkewY: 0 } ? MathF.Abs(matrix.ScaleY) : MathF.Sqrt((matrix.ScaleX * matrix.ScaleX) + (matrix.SkewY * matrix.SkewY));
        (_isMoving, _isReshaping) = (look.WasMoving, widget.Object.IsReshaping);
        Canvas.SetMatrix(matrix);
        return true;
    }

    /// <summary>What a panel that clips lets through.</summary>
    internal SKRectI ClipOf(Panel panel)
    {
        var clip = MatrixOf(panel.Object).MapRect(panel.Bounds);
        return SKRectI.Create((int)MathF.Round(clip.Left), (int)MathF.Round(clip.Top), (int)MathF.Round(clip.Width), (int)MathF.Round(clip.Height));
    }

    /// <summary>Draws a placed widget. What one that fails has left open, a clip or a group, must not hide the others.</summary>
    internal void Draw(Widget widget)
    {
        var saved = Canvas.SaveCount;
        try
        {
            widget.Draw(this);
        }
        catch (Exception exception) when (_stage.Keeps(exception, $"{widget.GetType().Name}.{nameof(Widget.Draw)}"))
        {
            Canvas.RestoreToCount(saved);
        }
    }

    internal void Open(Panel panel)
    {
        if (!panel.Clips)
        {
            return;
        }

        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(ClipOf(panel));
        if (panel.ClipSoftness != default)
        {
            Canvas.SaveLayer();
        }
    }

    internal void Close(Panel panel)
    {
        if (!panel.Clips)
        {
            return;
        }

        if (panel.ClipSoftness != default)
        {
            Canvas.SetMatrix(MatrixOf(panel.Object));
            FadeEdges(panel.Bounds, panel.ClipSoftness.X, panel.ClipSoftness.Y);
            Canvas.Restore();
        }

        Canvas.Restore();
    }

    internal void End()
    {
        Canvas.Restore();
        _boxes.Clean();
        _stage.SettleLater(_unsettled);
    }

    internal SKRectI Screen => new(0, 0, (int)(_centerX * 2), (int)(_centerY * 2));

    // Below half its size nobody sees the details of what grows.
    private bool IsStillSmall => PixelScale < _scale / 2;

    private bool StandsOnPixels(int width, int height) => !_isMoving || (long)width * height >= ManyPixels;

    private SKMatrix MatrixOf(SceneObject target)
    {
        var world = target.World;
        return new SKMatrix(
            _scale * world.M11, -_scale * world.M21, _centerX + (_scale * world.M31),
            -_scale * world.M12, _scale * world.M22, _centerY - (_scale * world.M32),
            0, 0, 1);
    }

    // At rest a widget stands on whole pixels, so that its edges are sharp; while it moves it may stand between them.
    private static void Settle(Widget widget, ref SKMatrix matrix)
    {
        var bounds = widget.Bounds;
        var left = matrix.TransX + (matrix.ScaleX * bounds.Left);
        var top = matrix.TransY + (matrix.ScaleY * bounds.Top);
        matrix.TransX += MathF.Round(left) - left;
        matrix.TransY += MathF.Round(top) - top;
    }

    private void FadeEdges(SKRect clip, float x, float y)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstIn };
        SKColor[] colors = [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent];
        if (x > 0)
        {
            var part = x / clip.Width;
            paint.Shader = SKShader.CreateLinearGradient(new(clip.Left, 0), new(clip.Right, 0), colors, [0, part, 1 - part, 1], SKShaderTileMode.Clamp);
            Canvas.DrawRect(clip, paint);
        }

        if (y > 0)
        {
            var part = y / clip.Height;
            paint.Shader = SKShader.CreateLinearGradient(new(0, clip.Top), new(0, clip.Bottom), colors, [0, part, 1 - part, 1], SKShaderTileMode.Clamp);
            Canvas.DrawRect(clip, paint);
        }
    }
}
