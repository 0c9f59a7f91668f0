/*
 * Paints one box in pixels onto a canvas that the caller supplies; lengths in the style are units
 * and are multiplied by the scale on use. BoxImage calls DrawShadows before DrawSurface, because
 * the fill must cover what the shadows leave under the rim; for a box drawn in slices, a second,
 * narrower artist draws the surface alone. Both methods work from the same rounded outline, and
 * both restore the canvas clip that they change. Lip, edges and inner shadows all go through
 * DrawInside, which relies on the clip set by DrawSurface.
 */
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>Draws a box from its style, at pixel size: slow, so its work is kept by <see cref="BoxImages"/>.</summary>
internal sealed class BoxArtist(BoxStyle style, float scale, SKRect body) : IDisposable
{
    /// <summary>
    /// The radius stops at half the shorter side: corner 20 at scale 2 on a body of 100 by 60 gives
    /// 30, not 40.
    /// </summary>
    private readonly SKRoundRect _shape = Rounded(body, Math.Min(style.Corner * scale, Math.Min(body.Width, body.Height) / 2));

    public void DrawShadows(SKCanvas canvas)
    {
        if (style.Shadows.Length == 0)
        {
            return;
        }

        // What shines through a translucent box is the ground and not its own shadow.
        var isOpaque = style.Fill.Length > 0 && style.Fill.All(color => color.Alpha == 255);
        canvas.Save();
        if (isOpaque)
        {
            // Only a band between the corners, one pixel inside the body, is spared. The shadow
            // still runs under the corners and the rim, where smoothed edge pixels let it through.
            canvas.ClipRect(SKRect.Inflate(body, -1, -1 - _shape.Radii[0].Y), SKClipOperation.Difference);
        }
        else
        {
            canvas.ClipRoundRect(_shape, SKClipOperation.Difference, antialias: true);
        }

        // Later drawing covers earlier, so going backwards leaves the first shadow on top.
        foreach (var shadow in style.Shadows.Reverse())
        {
            var bounds = body;
            bounds.Inflate(shadow.Spread * scale, shadow.Spread * scale);
            bounds.Offset(0, shadow.Down * scale);
            // The radius grows with the spread to keep the outlines parallel: 10 pixels with a
            // spread of 4 become 14.
            using var shape = Rounded(bounds, _shape.Radii[0].X + (shadow.Spread * scale));
            using var paint = new SKPaint { IsAntialias = true, Color = shadow.Color };
            using var blur = Blur(shadow.Blur * scale);
            paint.MaskFilter = blur;
            canvas.DrawRoundRect(shape, paint);
        }

        canvas.Restore();
    }

    /// <summary>Draws the box itself, without what falls outside it.</summary>
    public void DrawSurface(SKCanvas canvas)
    {
        if (style.Fill.Length > 0)
        {
            using var paint = new SKPaint { IsAntialias = true, IsDither = true };
            using var shader = Shader();
            paint.Shader = shader;
            // With a shader only the paint's alpha matters, so opaque black leaves the gradient as
            // it is.
            paint.Color = shader == null ? Lit(style.Fill[0]) : SKColors.Black;
            canvas.DrawRoundRect(_shape, paint);
        }

        canvas.Save();
        canvas.ClipRoundRect(_shape, antialias: true);
        DrawRays(canvas);
        foreach (var shadow in style.Inside.Reverse())
        {
            DrawInside(canvas, shadow.Color, shadow.Down * scale, shadow.Blur * scale, shadow.Spread * scale);
        }

        // Moving the hole up by the lip's height bares a strip at the bottom; the top edge below
        // moves it down instead, and the edge shrinks it on all sides.
        DrawInside(canvas, Lit(style.Lip), -Line(style.LipHeight), 0, 0);
        DrawInside(canvas, Lit(style.Edge), 0, 0, Line(style.EdgeWidth));
        DrawInside(canvas, Lit(style.TopEdge), Line(1), 0, 0);
        canvas.Restore();
    }

    public void Dispose() => _shape.Dispose();

    private static SKRoundRect Rounded(SKRect bounds, float corner) => new(bounds, Math.Max(0, corner), Math.Max(0, corner));

    // Lines of whole units stay whole at every scale, so that they are sharp.
    private float Line(float width) => Math.Max(1, width == MathF.Truncate(width) ? MathF.Round(width * scale) : width * scale);

    private void DrawRays(SKCanvas canvas)
    {
        const int count = 16;
        const float angle = 9.7f;
        if (style.Rays.Alpha == 0)
        {
            return;
        }

        var middle = new SKPoint(body.Left + (style.RaysFrom.X * body.Width), body.Top + (style.RaysFrom.Y * body.Height));
        var reach = 0.62f * Math.Max(body.Width, body.Height);
        using var fading = SKShader.CreateRadialGradient(middle, reach, [style.Rays, style.Rays.WithAlpha(0)], SKShaderTileMode.Clamp);
        // The paint's alpha weakens the gradient to 166/255, about 65%. Rays lie over the circle
        // in the same paint, so they come out stronger than the glow between them.
        using var paint = new SKPaint { IsAntialias = true, Shader = fading, Color = SKColors.White.WithAlpha(166) };
        canvas.DrawCircle(middle, reach, paint);
        var around = SKRect.Create(middle.X - reach, middle.Y - reach, 2 * reach, 2 * reach);
        for (var i = 0; i < count; i++)
        {
            // Rays start 22.5 degrees apart and are 9.7 wide, each centred on its direction.
            canvas.DrawArc(around, (i * 360f / count) - (angle / 2), angle, useCenter: true, paint);
        }
    }

    // Fills what lies between the edge of the box and the same shape moved down and made smaller.
    private void DrawInside(SKCanvas canvas, SKColor color, float down, float blur, float spread)
    {
        if (color.Alpha == 0)
        {
            return;
        }

        var bounds = body;
        bounds.Inflate(-spread, -spread);
        bounds.Offset(0, down);
        var around = body;
        around.Inflate(blur * 2, blur * 2);
        // The frame's outer rim must stay outside the clip, or its own blur would show in the box:
        // blur 4 and down 3 put it 12 pixels out.
        around.Inflate(Math.Abs(down) + 1, Math.Abs(down) + 1);
        using var shape = Rounded(bounds, _shape.Radii[0].X - spread);
        using var frame = Rounded(around, 0);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        using var filter = Blur(blur);
        paint.MaskFilter = filter;
        canvas.DrawRoundRectDifference(frame, shape, paint);
    }

    private SKShader? Shader()
    {
        if (style.Fill.Length == 1)
        {
            return null;
        }

        var colors = Array.ConvertAll(style.Fill, Lit);
        // Without exactly one stop per colour, null makes Skia spread them evenly.
        var stops = style.Stops.Length == colors.Length ? style.Stops : null;
        switch (style.Direction)
        {
            case FillDirection.Down:
                return SKShader.CreateLinearGradient(new(0, body.Top), new(0, body.Bottom), colors, stops, SKShaderTileMode.Clamp);
            case FillDirection.Across:
                return SKShader.CreateLinearGradient(new(body.Left, 0), new(body.Right, 0), colors, stops, SKShaderTileMode.Clamp);
            default:
                var middle = new SKPoint(body.Left + (style.Center.X * body.Width), body.Top + (style.Center.Y * body.Height));
                // A unit circle is stretched first and moved second; the other order would scale
                // the offset too. Reach 0.5 on 200 by 100 gives radii of 100 and 50.
                var place = SKMatrix.CreateScale(style.Reach.X * body.Width, style.Reach.Y * body.Height).PostConcat(SKMatrix.CreateTranslation(middle.X, middle.Y));
                return SKShader.CreateRadialGradient(default, 1, colors, stops, SKShaderTileMode.Clamp, place);
        }
    }

    private SKColor Lit(SKColor color) => color.Lit(style.Light);

    private static SKMaskFilter? Blur(float length) => length > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, length / 2) : null;
}
