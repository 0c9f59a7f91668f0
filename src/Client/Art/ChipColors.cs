using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The colours of a chip: its face, its shaded edge, and the notches and mark on it.</summary>
internal sealed record ChipColors(SKColor Face, SKColor Edge, SKColor Notch)
{
    /// <summary>What a chip of each colour is worth.</summary>
    public static readonly IReadOnlyList<long> Values = [1, 5, 25, 100, 500, 1_000, 5_000, 25_000, 100_000, 1_000_000];

    /// <summary>The ten colours, by value.</summary>
    public static readonly IReadOnlyList<ChipColors> All =
    [
        new(new(0xFFD9D4C7), new(0xFFA7A294), new(0xFF4A5866)), new(new(0xFFDB4A46), new(0xFFA22C2E), new(0xFFFFF1E2)),
        new(new(0xFF2FA56C), new(0xFF1A7248), new(0xFFF3FBEF)), new(new(0xFF37475A), new(0xFF1E2A38), new(0xFFDDE7F0)),
        new(new(0xFF8459D6), new(0xFF5A379F), new(0xFFF2EBFF)), new(new(0xFFF2A93B), new(0xFFBC7517), new(0xFFFFF8E6)),
        new(new(0xFF3E9FE6), new(0xFF226FAE), new(0xFFEDF7FF)), new(new(0xFFEC6E9E), new(0xFFB54372), new(0xFFFFF0F6)),
        new(new(0xFF17AFA6), new(0xFF0C7A75), new(0xFFEAFFFC)), new(new(0xFF22242B), new(0xFF0C0D11), new(0xFFF0C061)),
    ];

    /// <summary>The chip of all club tables.</summary>
    public static readonly ChipColors Club = new(new(0xFFE8803C), new(0xFFA34C18), new(0xFFFFF3E2));
}
