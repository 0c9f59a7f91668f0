using Skivo.Platform.Motions;

namespace Skivo.Client.Social.Bag;

/// <summary>What a <see cref="FoldingRow"/> shows. Rows are used again, so it also knows whether its own is open.</summary>
public abstract class FoldingItem
{
    public required string Title { get; init; }

    public required string Date { get; init; }

    /// <summary>Null until it has come.</summary>
    public string? Text { get; internal set; }

    public bool IsOpen { get; internal set; }

    /// <summary>The place in the list.</summary>
    internal int Index { get; set; }

    /// <summary>What an open row has below its head.</summary>
    internal float Height { get; set; }

    /// <summary>The row is opening or closing.</summary>
    internal Tween? Folding { get; set; }
}
