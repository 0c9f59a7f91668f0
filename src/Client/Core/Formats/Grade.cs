namespace Skivo.Client.Core.Formats;

/// <summary>The grade of a player, which follows from his level.</summary>
/// <param name="Letter">As picture names write it.</param>
/// <param name="Word">Its English name.</param>
/// <param name="Key">The key of its name on the screen.</param>
public sealed record Grade(string Letter, string Word, string Key)
{
    public const int LevelsInGrade = 10;

    /// <summary>From iron to diamond.</summary>
    public static IReadOnlyList<Grade> All { get; } =
    [
        new("i", "iron", "STRING_CHANNEL_IRON"),
        new("b", "bronze", "STRING_CHANNEL_BRONZE"),
        new("s", "silver", "STRING_CHANNEL_SILVER"),
        new("g", "gold", "STRING_CHANNEL_GOLD"),
        new("p", "platinum", "STRING_CHANNEL_PLATINUM"),
        new("d", "dia", "STRING_CHANNEL_DIAMOND"),
    ];

    /// <summary>The grade of a level; none below level 1.</summary>
    public static Grade? Of(int level) => level < 1 ? null : All[Math.Min((level - 1) / LevelsInGrade, All.Count - 1)];
}
