/*
 * Checks that a picture kept as an SVG in a content folder looks the same with and without a built
 * shape file beside it, and that a names file can give a picture a further name. Each test writes
 * into its own temporary folder. ColorOf opens that folder anew on every call, so whatever the
 * test has just written to disk is what the next assertion sees.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Tests.Pictures;

public sealed class ShapeFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("pictures").FullName;

    [Fact]
    public void A_picture_shows_as_it_is_now_before_and_after_the_build()
    {
        WriteSvg("red");
        Assert.Equal(SKColors.Red, ColorOf("plain"));

        // Built from the folder and written back into it, so from here on the SVG and the shape
        // file lie side by side.
        File.WriteAllBytes(Path.Combine(_folder, ShapeFile.Path), ShapeFile.Write(Content.FromFolder(_folder)));
        Assert.Equal(SKColors.Red, ColorOf("plain"));

        // The shape file still holds the red picture. Blue must win, or an edited SVG would stay
        // hidden until the next build.
        WriteSvg("blue");
        Assert.Equal(SKColors.Blue, ColorOf("plain"));
    }

    [Fact]
    public void A_picture_can_have_more_names()
    {
        WriteSvg("red");
        // "other" leads to a picture that exists and "nobody" to one that doesn't, so a name
        // without a picture behind it must not count as present.
        File.WriteAllText(Path.Combine(_folder, "pictures", "names.txt"), "# others: name = picture\nother = plain\n\nnobody = nothing\n");

        Assert.Equal(SKColors.Red, ColorOf("other"));
        Assert.False(new Resources(Content.FromFolder(_folder)).Pictures.Has("nobody"));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private void WriteSvg(string color)
    {
        Directory.CreateDirectory(Path.Combine(_folder, "pictures", "some"));
        File.WriteAllText(Path.Combine(_folder, "pictures", "some", "plain.svg"), $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="10" height="10" viewBox="-5 -5 10 10"><rect x="-5" y="-5" width="10" height="10" fill="{color}"/></svg>
            """);
    }

    private SKColor ColorOf(string name)
    {
        var picture = new Resources(Content.FromFolder(_folder)).Pictures.Find(name)!;
        Assert.Equal(new SKSize(10, 10), picture.Size);
        using var bitmap = new SKBitmap(20, 20);
        using (var canvas = new SKCanvas(bitmap))
        {
            picture.Draw(canvas, new SKSize(20, 20));
        }

        // A point near the lower left corner is coloured only if both the view box origin of -5
        // and the doubling from 10 to 20 are applied. Without either, the rectangle would end at y
        // = 10.
        return bitmap.GetPixel(1, 18);
    }
}
