using System.Security.Cryptography;
using System.Text;
using Skivo.Platform.Templates;
using SkiaSharp;
using Svg.Skia;

namespace Skivo.Platform.Drawing;

/// <summary>
/// The SVG pictures of a content in Skia's own form, which loads three hundred times faster. The build writes it.
/// Each stands under the hash of its SVG, so that an edited picture shows as it is now.
/// Skia believes whatever stands in that form, so only the program's own file is read, never that of a bundle.
/// </summary>
public sealed class ShapeFile
{
    /// <summary>Where the file stands in the content.</summary>
    public const string Path = "pictures/shapes.bin";

    private readonly Dictionary<string, byte[]> _shapes = [];

    private ShapeFile()
    {
    }

    /// <summary>Writes the file for all pictures of a content.</summary>
    public static byte[] Write(Content content)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var path in content.List("pictures").Where(path => path.EndsWith(".svg", StringComparison.Ordinal)))
        {
            var svg = content.Read(path)!;
            try
            {
                var shapes = Compile(path, svg);
                writer.Write(HashOf(svg));
                writer.Write(shapes.Length);
                writer.Write(shapes);
            }
            catch (Exception exception) when (exception is not TemplateException)
            {
                throw new InvalidDataException($"{path}: {exception.Message}", exception);
            }
        }

        return file.ToArray();
    }

    /// <summary>The shapes of an SVG: as the build has left them, or read from the SVG itself.</summary>
    internal SKPicture Load(string path, byte[] svg) =>
        (_shapes.TryGetValue(HashOf(svg), out var shapes) ? SKPicture.Deserialize(shapes) : null) ?? SKPicture.Deserialize(Compile(path, svg));

    internal static ShapeFile Read(Content content)
    {
        var result = new ShapeFile();
        if (content.Read(Path) is not { } bytes)
        {
            return result;
        }

        using var reader = new BinaryReader(new MemoryStream(bytes));
        while (reader.BaseStream.Position < bytes.Length)
        {
            result._shapes[reader.ReadString()] = reader.ReadBytes(reader.ReadInt32());
        }

        return result;
    }

    private static string HashOf(byte[] svg) => Convert.ToHexString(SHA256.HashData(svg));

    private static byte[] Compile(string path, byte[] svg)
    {
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(PlainSvg.Read(path, svg)));
        using var reader = new SKSvg();
        using var shapes = reader.Load(stream) ?? throw new InvalidDataException("the file is no SVG picture");
        using var data = shapes.Serialize();
        return data.ToArray();
    }
}
