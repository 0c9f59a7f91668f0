/*
 * Shows the player's clubs as sorted cards without the hidden ones, and is emptied by ClubPage
 * when the page closes.
 */
using Skivo.Client.Core.Lists;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The player's clubs, as cards.</summary>
public sealed class ClubMainLobby : AppComponent
{
    [Node] private readonly UIDraggablePanel2 uiGridClubList;
    [Node] private readonly SceneObject lblNoneJoinedClub;

    public void SetClubInfoList(IReadOnlyList<MS_ClubInfo> clubs)
    {
        MS_ClubInfo[] listed = [.. clubs.Where(ClubInfos.IsListed).Order(new CmdSortMS_ClubInfo())];
        uiGridClubList.Init(listed.Length, (row, index) => row.Get<ClubListItem>()!.SetItem(listed[index]));
        // Goes by the full list: a player whose clubs are all hidden sees neither cards nor this
        // text.
        lblNoneJoinedClub.SetActive(clubs.Count == 0);
    }

    public void ClearClubInfoList()
    {
        SetClubInfoList([]);
        // Must follow the call above, which switches the text on for an empty list.
        lblNoneJoinedClub.SetActive(false);
    }
}
