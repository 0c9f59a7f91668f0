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
}
