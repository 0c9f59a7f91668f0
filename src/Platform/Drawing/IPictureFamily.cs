using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>Pictures that follow a rule and are drawn by code, such as the cards of a deck.</summary>
public interface IPictureFamily
{
    /// <summary>Whether the pictures hold words, which follow the language.</summary>
    bool HasTexts => false;

    /// <summary>The size in units of the picture of that name; null when the name belongs to somebody else.</summary>
    SKSize? SizeOf(string name);

    /// <summary>Draws the picture from (0, 0) to a size in units, which may ask for another design. Runs on any thread.</summary>
    void Draw(SKCanvas canvas, string name, SKSize size);
}
