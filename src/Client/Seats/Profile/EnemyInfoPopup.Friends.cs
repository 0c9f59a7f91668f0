/*
 * Asks the web service to add the shown player as a friend or remove him, then brings the lobby's
 * listBuddy and the button into line with the answer. A removal is done after one answer. An
 * addition needs a second request, because its answer is read only for the new friend's number and
 * the list entry is built from the player's details. ShowBuddy reads the list afresh, so the
 * handlers change the list before they call it.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Seats.Profile;

/// <summary>Makes the player a friend, or ends that.</summary>
public sealed partial class EnemyInfoPopup
{
    public void OnClickFriend()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        // The profile may show another player when the answer comes.
        var (usn, name, isBuddy) = (_usn, lblNickName.Text, App.LobbyManager.FindBuddy(_usn) != null);
        // Stays off until ShowBuddy runs, so a second click can't send the request again
        // meanwhile.
        btnFriend.IsEnabled = false;
        var kind = isBuddy ? eWebReqaddressType_BuddyUserDelAns : eWebReqaddressType_BuddyUserAddAns;
        App.WebApiManager.Ask(this, kind, $"userUSN={me.nUserNo}&userLoginToken={me.szLoginToken}&buddyUsn={usn}").Expecting("BUDDY_RETURN")
            .Then(isBuddy ? _ => CBApiBuddyRemove(usn, name) : CBApiBuddyAdd, failure => CBApiFailBuddy(failure, isBuddy ? "STRING_FIREND_REMOVE_FAIL" : "STRING_FIREND_ADD_FAIL"));
    }

    private void CBApiBuddyRemove(int usn, string name)
    {
        App.LobbyManager.listBuddy.RemoveAll(buddy => buddy.iUsn == usn);
        Tell("STRING_FIREND_REMOVE_SUCCESS", name);
        ShowBuddy();
    }

    /// <summary>
    /// If the second request fails, listBuddy stays as it was and only the button is refreshed.
    /// </summary>
    private void CBApiBuddyAdd(Json answer) => OnApiGetPlayerInfos(answer["BUDDY_RETURN"][0]["m_lusn"].Int).Then(CBApiNewBuddy, _ => ShowBuddy());

    // The service describes the new friend.
    private void CBApiNewBuddy(Json answer)
    {
        foreach (var entry in answer["UserList"])
        {
            var buddy = new stAPI_BUDDY_INFO
            {
                isPublicProfile = entry["ProfileOpenYN"].Int != 0,
                iUsn = entry["USN"].Int,
                strNickName = entry["ScreenName"].Text,
                strAvataURL = entry["AvatarUrl"].Text,
                iLevel = entry["UserLevel"].Int,
                iStateLogin = entry["Position"].Int,
                GameType = entry["GameType"].Int,
            };
            App.LobbyManager.listBuddy.Add(buddy);
            Tell("STRING_FIREND_ADD_SUCCESS", buddy.strNickName);
        }

        ShowBuddy();
    }

    private void CBApiFailBuddy(WebFailure failure, string refusal)
    {
        // Only a refusal has its code shown; after other failures the button just comes back.
        if (failure.IsRefusal)
        {
            Tell(refusal, failure.Code);
        }

        ShowBuddy();
    }

    private void Tell(string key, object value) =>
        App.PopupManager.CreatePopup_Ok(App.StringPack.Format(key, value));

    private void ShowBuddy()
    {
        // Goes by the player shown now, so a late answer about another one still leaves the right
        // caption.
        var isBuddy = App.LobbyManager.FindBuddy(_usn) != null;
        btnFriend.IsEnabled = true;
        btnFriend.Key = isBuddy ? "UI_REMOVE_FRIEND" : "UI_ADD_FRIEND";
        btnFriend.Icon = isBuddy ? "info_friend_off" : "info_friend_on";
    }
}
