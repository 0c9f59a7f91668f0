using Skivo.Client.Core.Records;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Web;

/// <summary>Makes a player a friend, or ends that. The list of friends follows whatever has become of the screen that asked.</summary>
public sealed class BuddyManager(App app) : AppService(app)
{
    /// <summary>Asks who players are and whether others may see their statistics; <see cref="stAPI_BUDDY_INFO.ReadList"/> reads the answer.</summary>
    public WebQuestion AskAbout(object asker, IEnumerable<int> usns, bool languageByName = false) =>
        App.WebApiManager.Ask(asker, eWebReqAddressType_RecentlyUserListInfo_Get, $"USN={string.Join('|', usns)}&{App.WebApiManager.ClientKeys(languageByName)}");

    /// <summary>Adds a player or, if he is a friend, removes him; tells how that has ended, and then calls. One request for him at a time.</summary>
    /// <param name="usn">The player.</param>
    /// <param name="nickname">His name, for what is told.</param>
    /// <param name="ended">Called at the end, however it was.</param>
    /// <param name="languageByName">How the service hears the language: by name from the lobby's profile, by number from a table's.</param>
    public void Toggle(int usn, string nickname, Action ended, bool languageByName = false)
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        var isBuddy = App.LobbyManager.FindBuddy(usn) != null;
        var kind = isBuddy ? eWebReqaddressType_BuddyUserDelAns : eWebReqaddressType_BuddyUserAddAns;
        App.WebApiManager.Ask(this, kind, $"userUSN={me.nUserNo}&userLoginToken={me.szLoginToken}&buddyUsn={usn}").Expecting("BUDDY_RETURN").OneAtATime(usn)
            .Then(isBuddy ? _ => End(() => CBApiBuddyRemove(usn, nickname)) : CBApiBuddyAdd, failure => End(() => CBApiFailBuddy(failure, isBuddy)));

        // The service describes the new friend.
        void CBApiBuddyAdd(Json answer) => AskAbout(this, [answer["BUDDY_RETURN"][0]["m_lusn"].Int], languageByName).OneAtATime(usn)
            .Then(players => End(() => CBApiPlayerList(players)), failure => End(() => App.PopupManager.TellFailure(failure)));

        // Whoever has logged in meanwhile has friends of his own.
        void End(Action book)
        {
            if (App.DataHelper.Find<MS_DBLoginInfo4>()?.nUserNo == me.nUserNo)
            {
                book();
                App.LobbyManager.Friends.RenewUnlessWhole();
                App.SceneManager.goOpenScene?.Send("UpdateFriendList");
                ended();
            }
        }
    }

    private void CBApiBuddyRemove(int usn, string nickname)
    {
        App.LobbyManager.listBuddy.RemoveAll(buddy => buddy.iUsn == usn);
        Tell("STRING_FIREND_REMOVE_SUCCESS", nickname);
    }

    private void CBApiPlayerList(Json answer)
    {
        foreach (var buddy in stAPI_BUDDY_INFO.ReadList(answer))
        {
            App.LobbyManager.listBuddy.Add(buddy);
            Tell("STRING_FIREND_ADD_SUCCESS", buddy.strNickName);
        }
    }

    private void CBApiFailBuddy(WebFailure failure, bool wasRemoval)
    {
        if (failure.IsRefusal)
        {
            Tell(wasRemoval ? "STRING_FIREND_REMOVE_FAIL" : "STRING_FIREND_ADD_FAIL", failure.Code);
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private void Tell(string key, object value) => App.PopupManager.CreatePopup_Ok(App.StringPack.Format(key, value));
}
