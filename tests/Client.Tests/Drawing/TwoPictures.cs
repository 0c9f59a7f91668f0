using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Client.Tests.Drawing;

/// <summary>A picture that is kept and brought up to date, and one that is drawn whole each time: not one pixel may differ.</summary>
internal sealed class TwoPictures(Stage stage) : IDisposable
{
    // What moves is drawn coarsely until its fine picture has come from the background, which may be between the two drawings.
    private const int Tries = 50;

    private readonly SKSurface _kept = MakeSurface(), _whole = MakeSurface();

    /// <summary>How many pictures were drawn.</summary>
    public int Count { get; private set; }

    /// <summary>How much of a picture was drawn anew, on the average.</summary>
    public double Share { get; private set; }

    /// <summary>Draws the frame both ways, if there is anything to draw, and tells where they differ.</summary>
    public string? Compare()
    {
        if (!stage.NeedsDraw)
        {
            return null;
        }

        var areas = stage.DrawChanges(_kept.Canvas).ToArray();
        Share += (areas.Sum(area => (double)area.Width * area.Height / (Stage.BaseWidth * Stage.BaseHeight)) - Share) / ++Count;
        var differs = Differ();
        for (var tries = 1; differs != null && tries < Tries; tries++)
        {
            stage.DrawChanges(_kept.Canvas);
            differs = Differ();
        }

        return differs == null ? null : $"{differs} differs; drawn anew were {string.Join(", ", areas)}";
    }

    public void Dispose()
    {
        _kept.Dispose();
        _whole.Dispose();
    }

    private static SKSurface MakeSurface() =>
        SKSurface.Create(new SKImageInfo((int)Stage.BaseWidth, (int)Stage.BaseHeight, SKColorType.Bgra8888, SKAlphaType.Opaque));

    private string? Differ()
    {
        _whole.Canvas.Clear(SKColors.Black);
        stage.Draw(_whole.Canvas);
        using var kept = _kept.PeekPixels();
        using var whole = _whole.PeekPixels();
        var at = kept.GetPixelSpan<uint>().CommonPrefixLength(whole.GetPixelSpan<uint>());
        return at == kept.Width * kept.Height ? null : $"pixel {at % kept.Width}, {at / kept.Width}";
    }
}
