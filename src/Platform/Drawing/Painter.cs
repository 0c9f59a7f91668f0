using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>What a widget draws with: the canvas, set to the widget's own units, and the opacity that is left for it.</summary>
public sealed partial class Painter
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

    /// <summary>Sets the canvas to a widget's place; false when nothing of it can be seen.</summary>
    internal bool Place(Widget widget)
    {
        Alpha = widget.Object.WorldAlpha;
        if (Alpha <= 0)
        {
            return false;
        }

        var matrix = MatrixOf(widget.Object);
        var bounds = widget.DrawnBounds;
        var upright = matrix.SkewX == 0 && matrix.SkewY == 0;
        _isReshaping = widget.Object.IsReshaping;
        _isMoving = widget.Object.IsMoving || _isReshaping;
        _unsettled |= _isMoving;
        if (upright && !_isMoving)
        {
            Settle(widget, ref matrix);
        }

        PixelScale = upright ? MathF.Abs(matrix.ScaleY) : MathF.Sqrt((matrix.ScaleX * matrix.ScaleX) + (matrix.SkewY * matrix.SkewY));
        var onScreen = matrix.MapRect(bounds);
        if (onScreen.Right <= 0 || onScreen.Bottom <= 0 || onScreen.Left >= _centerX * 2 || onScreen.Top >= _centerY * 2)
        {
            return false;
        }

        Canvas.SetMatrix(matrix);
        return true;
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

        var clip = MatrixOf(panel.Object).MapRect(panel.Bounds);
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(SKRect.Create(MathF.Round(clip.Left), MathF.Round(clip.Top), MathF.Round(clip.Width), MathF.Round(clip.Height)));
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
