using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Seats.Profile;

/// <summary>Makes the player a friend, or ends that.</summary>
public sealed partial class EnemyInfoPopup
{
    // Whom the request under way is about; the profile may show another player when the answer comes.
    private (int Usn, string Name) _asked;

    public void OnClickFriend()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        _asked = (_usn, lblNickName.Text);
        btnFriend.IsEnabled = false;
        var query = $"userUSN={me.nUserNo}&userLoginToken={Uri.EscapeDataString(me.szLoginToken ?? "")}&buddyUsn={_usn}";
        if (App.LobbyManager.FindBuddy(_usn) != null)
        {
            App.WebApiManager.Ask(eWebReqaddressType_BuddyUserDelAns, query, this, nameof(CBApiBuddyRemove), nameof(CBApiFailBuddy));
        }
        else
        {
            App.WebApiManager.Ask(eWebReqaddressType_BuddyUserAddAns, query, this, nameof(CBApiBuddyAdd), nameof(CBApiFailBuddy));
        }
    }

    public void CBApiBuddyRemove(CDownManagerItem item)
    {
        if (Succeeds(item, "STRING_FIREND_REMOVE_FAIL"))
        {
            App.LobbyManager.listBuddy.RemoveAll(buddy => buddy.iUsn == _asked.Usn);
            Tell("STRING_FIREND_REMOVE_SUCCESS", _asked.Name);
            ShowBuddy();
        }
    }

    public void CBApiBuddyAdd(CDownManagerItem item)
    {
        if (Succeeds(item, "STRING_FIREND_ADD_FAIL"))
        {
            OnApiGetPlayerInfos(item.Json!["BUDDY_RETURN"][0]["m_lusn"].Int, nameof(CBApiNewBuddy));
        }
    }

    /// <summary>The service describes the new friend.</summary>
    public void CBApiNewBuddy(CDownManagerItem item)
    {
        if (item.Json is not { } answer || answer["ReturnCode"].Int != 0)
        {
            return;
        }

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

    public void CBApiFailBuddy(CDownManagerItem item)
    {
        App.Log.Warning(nameof(CBApiFailBuddy));
        ShowBuddy();
    }

    private bool Succeeds(CDownManagerItem item, string failure)
    {
        btnFriend.IsEnabled = true;
        if (item.Json is not { } answer)
        {
            return false;
        }

        if (answer["proc_stat"].Int != 0)
        {
            Tell(failure, answer["proc_stat"].Int);
            return false;
        }

        return answer.Has("BUDDY_RETURN");
    }

    private void Tell(string key, object value) =>
        App.PopupManager.CreatePopup_Ok(string.Format(CultureInfo.InvariantCulture, App.StringPack.GetString(key), value));

    private void ShowBuddy()
    {
        var isBuddy = App.LobbyManager.FindBuddy(_usn) != null;
        btnFriend.IsEnabled = true;
        btnFriend.Key = isBuddy ? "UI_REMOVE_FRIEND" : "UI_ADD_FRIEND";
        btnFriend.Icon = isBuddy ? "info_friend_off" : "info_friend_on";
    }
}
