using SkiaSharp;

namespace Skivo.Platform.Headless;

/// <summary>
/// Compares what is drawn with a kept picture, tile by tile: over a whole screen a lost icon would hardly count.
/// What differs is written beside the kept picture, to be looked at and, if it is right, to take its place.
/// </summary>
public static class PictureComparison
{
    private const int Tile = 32;

    // Levels of a colour, 0 to 255, by which a tile may differ on average: other versions of the fonts stay below.
    private const float Tolerance = 4;

    /// <summary>What is wrong with a picture, or null when it matches the kept PNG file.</summary>
    public static string? Differs(SKImage drawn, string keptFile)
    {
        var (newFile, differenceFile) = (Path.ChangeExtension(keptFile, ".new.png"), Path.ChangeExtension(keptFile, ".difference.png"));
        File.Delete(newFile);
        File.Delete(differenceFile);
        using var actual = SKBitmap.FromImage(drawn);
        using var kept = File.Exists(keptFile) ? SKBitmap.Decode(keptFile) : null;
        if (kept == null || kept.Width != actual.Width || kept.Height != actual.Height)
        {
            Save(actual, newFile);
            return $"{(kept == null ? "there is no" : "another size has the")} picture {keptFile}; the new one is beside it";
        }

        using var difference = new SKBitmap(actual.Width, actual.Height);
        var tiles = new List<string>();
        for (var y = 0; y < actual.Height; y += Tile)
        {
            for (var x = 0; x < actual.Width; x += Tile)
            {
                if (Compare(actual, kept, difference, x, y) > Tolerance)
                {
                    tiles.Add($"{x},{y}");
                }
            }
        }

        if (tiles.Count == 0)
        {
            return null;
        }

        Save(actual, newFile);
        Save(difference, differenceFile);
        return $"{tiles.Count} tiles differ from {keptFile}, the first at {string.Join(" and ", tiles.Take(3))}; the new picture and the difference are beside it";
    }

    private static float Compare(SKBitmap actual, SKBitmap kept, SKBitmap difference, int left, int top)
    {
        var (sum, count) = (0, 0);
        for (var y = top; y < Math.Min(top + Tile, actual.Height); y++)
        {
            for (var x = left; x < Math.Min(left + Tile, actual.Width); x++)
            {
                var (a, b) = (actual.GetPixel(x, y), kept.GetPixel(x, y));
                var (red, green, blue) = (Math.Abs(a.Red - b.Red), Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue));
                difference.SetPixel(x, y, new SKColor((byte)(255 - red), (byte)(255 - green), (byte)(255 - blue)));
                sum += Math.Max(red, Math.Max(green, blue));
                count++;
            }
        }

        return (float)sum / count;
    }

    private static void Save(SKBitmap picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
