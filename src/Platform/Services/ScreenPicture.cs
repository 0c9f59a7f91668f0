using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Services;

/// <summary>Takes a picture of the screen.</summary>
public static class ScreenPicture
{
    /// <summary>Draws the stage once more and writes it to a PNG file; the task ends when the file is whole.</summary>
    public static Task SaveAsync(Stage stage, string path)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)stage.PixelSize.X, (int)stage.PixelSize.Y));
        surface.Canvas.Clear(SKColors.Black);
        stage.Draw(surface.Canvas);

        // The window has not shown this picture.
        stage.Redraw();
        var picture = surface.Snapshot();
        return Task.Run(() =>
        {
            using (picture)
            {
                using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                using var file = File.Create(path);
                png.SaveTo(file);
            }
        });
    }
}
