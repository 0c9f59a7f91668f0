using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Players;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Lobby;

/// <summary>The lists of players that the lobby shows.</summary>
public sealed partial class LobbyManager
{
    /// <summary>The player's friends. Profiles need all of them, to know what their friend key does.</summary>
    public PlayerList Friends { get; } = new(app, eWebReqaddressType_BuddyUserList) { AsksForAll = true };

    /// <summary>Who else is in the lobby, as far as it was fetched.</summary>
    public PlayerList LobbyUsers { get; } = new(app, eWebReqaddressType_LobbyUserList);

    /// <summary>Who has sat at a table with the player.</summary>
    public PlayerList RecentPlayers { get; } = new(app);

    public List<stAPI_BUDDY_INFO> listBuddy => Friends.Players;

    public stAPI_BUDDY_INFO? FindBuddy(int userNo) => listBuddy.Find(buddy => buddy.iUsn == userNo);
}
