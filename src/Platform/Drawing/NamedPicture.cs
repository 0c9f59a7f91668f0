using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>A picture that can be drawn at any size.</summary>
public sealed class NamedPicture
{
    private readonly Action<SKCanvas, SKSize> _draw;

    internal NamedPicture(string name, SKSize size, Action<SKCanvas, SKSize> draw, bool hasTexts = false)
    {
        HasTexts = hasTexts;
        Name = name;
        Size = size;
        _draw = draw;
    }

    /// <summary>The name by which the picture is found.</summary>
    public string Name { get; }

    /// <summary>The size in units that the picture was made for.</summary>
    public SKSize Size { get; }

    internal bool HasTexts { get; }

    /// <summary>Draws all its shapes from (0, 0) to the given size. <see cref="Painter.Picture"/> keeps the result and is faster.</summary>
    public void Draw(SKCanvas canvas, SKSize size) => _draw(canvas, size);

    public override string ToString() => Name;
}
