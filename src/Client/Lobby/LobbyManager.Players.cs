using Skivo.Client.Core.Records;

namespace Skivo.Client.Lobby;

/// <summary>The lists of players that the lobby shows.</summary>
public sealed partial class LobbyManager
{
    /// <summary>The player's friends.</summary>
    public List<stAPI_BUDDY_INFO> listBuddy { get; } = [];

    /// <summary>Who else is in the lobby, as far as it was fetched.</summary>
    public List<stAPI_BUDDY_INFO> listLobby { get; } = [];

    public List<stAPI_BUDDY_INFO> listRecentlyPlayer { get; } = [];

    public stAPI_BUDDY_INFO? FindBuddy(int userNo) => listBuddy.Find(buddy => buddy.iUsn == userNo);
}
