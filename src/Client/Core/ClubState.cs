namespace Skivo.Client.Core;

/// <summary>What the client remembers about clubs between its screens.</summary>
public sealed class ClubState
{
    /// <summary>The club whose tables have been asked for.</summary>
    public int iCurrentClubID { get; set; } = -1;

    /// <summary>The club whose tables are known.</summary>
    public int JoinedClubID { get; set; } = -1;

    /// <summary>The table that was left last belonged to a club.</summary>
    public bool IsPlayedClubGame { get; set; }

    /// <summary>That table's club.</summary>
    public int PlayedClubID { get; set; } = -1;
}
