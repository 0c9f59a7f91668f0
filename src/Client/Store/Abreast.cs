using Skivo.Platform.Scene;

namespace Skivo.Client.Store;

/// <summary>Sets its shown children side by side, each as wide as it is now: a line of words, amounts and small pictures.</summary>
public sealed class Abreast : Component
{
    public float Gap { get; set; } = 6;

    /// <summary>Whether the line begins at the left edge; otherwise it stands in the middle.</summary>
    public bool FromLeft { get; set; }

    /// <summary>To be called after a text has changed.</summary>
    public void Arrange()
    {
        var parts = Object.Children.Where(child => child.ActiveSelf).Select(child => child.Widget!).ToList();
        var x = MathF.Round((FromLeft ? Object.Widget!.Width : parts.Sum(part => part.Width + Gap) - Gap) / -2);
        foreach (var part in parts)
        {
            part.Object.X = x + (part.Pivot.X * part.Width);
            x += MathF.Round(part.Width + Gap);
        }
    }

    protected override void Started() => Arrange();
}
