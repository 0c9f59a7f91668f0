namespace Skivo.Client.Core;

/// <summary>What the client remembers about clubs between its screens.</summary>
public sealed class ClubState
{
    public const int NoClub = -1;

    private (string Password, Action? AskAgain) _entry = ("", null);

    /// <summary>The club whose tables have been asked for.</summary>
    public int iCurrentClubID { get; set; } = NoClub;

    /// <summary>The club whose tables are known.</summary>
    public int JoinedClubID { get; set; } = NoClub;

    /// <summary>The table that was left last belonged to a club.</summary>
    public bool IsPlayedClubGame { get; set; }

    /// <summary>That table's club.</summary>
    public int PlayedClubID { get; set; } = NoClub;

    /// <summary>A table has been asked for, with this password or with none. Whatever was typed for an earlier request is gone.</summary>
    /// <param name="password">What the player has typed.</param>
    /// <param name="askAgain">Runs if the table refuses it.</param>
    public void BeginEntering(string password, Action? askAgain) => _entry = (password, askAgain);

    /// <summary>That request has ended; only its answer gets the password.</summary>
    public (string Password, Action? AskAgain) EndEntering()
    {
        var entry = _entry;
        _entry = ("", null);
        return entry;
    }

    public void Reset() => (iCurrentClubID, JoinedClubID, IsPlayedClubGame, PlayedClubID, _entry) = (NoClub, NoClub, false, NoClub, ("", null));
}
