/*
 * Feeds three differently worded answers to stAPI_BUDDY_INFO.ReadList and expects the same two
 * players from each. Numbers may come as text, and names are trimmed.
 */
using Skivo.Client.Core.Records;
using Skivo.Platform.Services;

namespace Skivo.Client.Tests.Lobby.Players;

/// <summary>The players that the service's answers describe, each answer in its own words.</summary>
public sealed class PlayerEntryTests
{
    /// <summary>
    /// Position is read by the answer's own rule: in the first, 1 is online and 0 is not, while in
    /// the others 0 is online and -2 is not. The second player has little but a number, so the rest
    /// must keep its defaults.
    /// </summary>
    [Theory]
    [InlineData(
        """{"ReturnCode":0,"UserList":[{"USN":"7","ScreenName":" Wren ","AvatarUrl":"a","UserLevel":34,"ProfileOpenYN":1,"Position":1,"GameType":9},{"USN":8,"Position":0}]}""",
        "a", true, 9)]
    [InlineData(
        """{"proc_stat":"00","LOGIN_BUDDY":[{"buddy_usn":"7","buddy_alias":"Wren","position":"0","buddy_level":"34"},{"buddy_usn":8,"position":-2}]}""",
        "", false, 0)]
    [InlineData(
        """{"BUDDY_RETURN":[{"m_lusn":7,"m_szuseralias":"Wren","m_szavatarurl":"a","m_igamepos":0,"m_ilvdetail":34},{"m_lusn":8,"m_igamepos":-2}]}""",
        "a", false, 0)]
    public void Each_answer_tells_the_same_about_a_player(string answer, string avatar, bool isPublic, int game)
    {
        var players = stAPI_BUDDY_INFO.ReadList(Json.Parse(answer)!);
        Assert.Equal(
            [
                new() { iUsn = 7, strNickName = "Wren", strAvataURL = avatar, iLevel = 34, IsOnline = true, isPublicProfile = isPublic, GameType = game },
                new() { iUsn = 8 },
            ],
            players);
    }
}
