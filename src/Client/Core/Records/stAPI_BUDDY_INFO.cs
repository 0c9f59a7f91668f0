using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>A player in a list of players.</summary>
public sealed record stAPI_BUDDY_INFO
{
    /// <summary>The row's number.</summary>
    public int nNum { get; set; }

    public int iUsn { get; set; }

    public string strNickName { get; set; } = "";

    public string strAvataURL { get; set; } = "";

    public int iLevel { get; set; }

    public int iStateLogin { get; set; }

    public bool isPublicProfile { get; set; }

    public int GameType { get; set; }

    /// <summary>The players whom the web service describes in an answer.</summary>
    public static IEnumerable<stAPI_BUDDY_INFO> ReadList(Json answer) => answer["UserList"].Select(entry => new stAPI_BUDDY_INFO
    {
        iUsn = entry["USN"].Int,
        strNickName = entry["ScreenName"].Text,
        strAvataURL = entry["AvatarUrl"].Text,
        iLevel = entry["UserLevel"].Int,
        iStateLogin = entry["Position"].Int,
        isPublicProfile = entry["ProfileOpenYN"].Int != 0,
        GameType = entry["GameType"].Int,
    });
}
