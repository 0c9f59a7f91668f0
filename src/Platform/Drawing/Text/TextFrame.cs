namespace Skivo.Platform.Drawing.Text;

/// <summary>The room that a text has.</summary>
/// <param name="Width">The longest line, or 0 for any.</param>
/// <param name="Height">The height of all lines, or 0 for any. A first line always has room.</param>
/// <param name="Fit">What to do with a text that is larger.</param>
internal readonly record struct TextFrame(float Width = 0, float Height = 0, TextFit Fit = TextFit.Ellipsis);
