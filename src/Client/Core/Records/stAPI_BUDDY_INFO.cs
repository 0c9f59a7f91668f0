using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>A player in a list of players.</summary>
public sealed record stAPI_BUDDY_INFO
{
    // The lists of players in the service's answers: their own names for the same things, and the place of a player who is offline.
    private static readonly (string List, string Usn, string Name, string Avatar, string Level, string Place, int Offline)[] Forms =
    [
        ("UserList", "USN", "ScreenName", "AvatarUrl", "UserLevel", "Position", 0),
        ("LOGIN_BUDDY", "buddy_usn", "buddy_alias", "", "buddy_level", "position", -2),
        ("BUDDY_RETURN", "m_lusn", "m_szuseralias", "m_szavatarurl", "m_ilvdetail", "m_igamepos", -2),
    ];

    public int iUsn { get; init; }

    public string strNickName { get; init; } = "";

    /// <summary>The address of his picture, if the answer has it.</summary>
    public string strAvataURL { get; init; } = "";

    public int iLevel { get; init; }

    public bool IsOnline { get; init; }

    /// <summary>Whether others may look at his profile; not every answer tells.</summary>
    public bool isPublicProfile { get; init; }

    /// <summary>The kind of game that he plays.</summary>
    public int GameType { get; init; }

    /// <summary>The players that an answer describes, whichever question it answers.</summary>
    public static List<stAPI_BUDDY_INFO> ReadList(Json answer)
    {
        var form = Array.Find(Forms, form => answer.Has(form.List));
        return form.List == null ? [] : [.. answer[form.List].Select(entry => new stAPI_BUDDY_INFO
        {
            iUsn = entry[form.Usn].Int,
            strNickName = entry[form.Name].Text.Trim(),
            strAvataURL = entry[form.Avatar].Text,
            iLevel = entry[form.Level].Int,
            IsOnline = entry[form.Place].Int != form.Offline,
            isPublicProfile = entry["ProfileOpenYN"].Int != 0,
            GameType = entry["GameType"].Int,
        })];
    }
}
