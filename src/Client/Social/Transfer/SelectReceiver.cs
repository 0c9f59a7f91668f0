/*
 * Fills one list from two web questions: the friends who are online, asked for when the popup is
 * created, and a search by nickname. Both go through Ask, which hides the list, and ShowPlayers
 * brings it back with rows or with a text for nobody. A chosen row, a SendChipUserItem, hands its
 * player to LobbyManager and closes this popup itself.
 */
using System.Text;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Transfer;

/// <summary>The choice of who gets the chips: the friends who are online, or the players that a search has found.</summary>
public sealed class SelectReceiver : PopupBase
{
    private const int ShortestSearch = 4, FriendsAtOnce = 800, NobodyOnline = 90;

    [Node] private readonly WellList _list;
    [Node] private readonly TextInput _intxtSearchNickName;
    [Node] private readonly Button _btnSearch;

    /// <summary>
    /// Null when there is no login record. Then no friends are asked for, and ShowPlayers leaves
    /// nobody out.
    /// </summary>
    private MS_DBLoginInfo4? _me;

    /// <summary>Lists the players, but for the one who chooses.</summary>
    /// <param name="players">Who can be chosen.</param>
    /// <param name="empty">The key of what stands there when there is nobody.</param>
    public void ShowPlayers(IEnumerable<stAPI_BUDDY_INFO> players, string empty)
    {
        _list.Object.SetActive(true);
        _list.Empty = empty;
        _list.Show<SendChipUserItem, stAPI_BUDDY_INFO>([.. players.Where(player => player.iUsn != _me?.nUserNo)], (row, player) => row.SetUserInfo(player));
    }

    protected override void Created()
    {
        _btnSearch.IsEnabled = false;
        _me = App.DataHelper.Find<MS_DBLoginInfo4>();
        if (_me != null)
        {
            Ask(eWebReqAddressType_OnlineBuddyList, $"strPageNo=1&strListSize={FriendsAtOnce}").Then(ShowFriends, FailFriends);
        }
    }

    /// <summary>
    /// Counts UTF-8 bytes, not letters: "abc" is too short and "abcd" is enough, while two Hangul
    /// syllables already make 6 bytes.
    /// </summary>
    private static bool IsLongEnough(string nickname) => Encoding.UTF8.GetByteCount(nickname) >= ShortestSearch;

    private void OnChangeInputSearch(string text) => _btnSearch.IsEnabled = IsLongEnough(text);

    private void OnSearch()
    {
        var nickname = _intxtSearchNickName.Text;
        if (IsLongEnough(nickname))
        {
            // Off while the question runs, so that it is not sent twice. A failure turns the key
            // on again; after a success it waits for a change of the text.
            _btnSearch.IsEnabled = false;
            Ask(eWebReqaddressType_BuddySearch, $"buddyNick={nickname}").Then(CBApiSearch, CBApiFailSearch);
        }
    }

    // Only the newest question fills the list, which is gone until then.
    private WebQuestion Ask(WebApiManager.eWebReqAddressType kind, FormattableString rest)
    {
        // A failure that only opens a message leaves the list hidden, since ShowPlayers is not
        // called then.
        _list.Object.SetActive(false);
        return App.WebApiManager.Ask(this, kind, $"userUSN={_me?.nUserNo}&userLoginToken={_me?.szLoginToken}&{rest}").WithIndicator().Replacing(_list);
    }

    private void ShowFriends(Json answer) => ShowPlayers(stAPI_BUDDY_INFO.ReadList(answer), "STRING_CHIPS_TRANSFER_NO_BUDDY");

    private void FailFriends(WebFailure failure)
    {
        // Tested before the refusal, so that this code leads to the empty list and not to an error
        // message, whether or not it counts as a refusal.
        if (failure.Code == NobodyOnline)
        {
            ShowPlayers([], "STRING_CHIPS_TRANSFER_NO_BUDDY");
        }
        else if (failure.IsRefusal)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.Format("STRING_CHIPS_TRANSFER_RECV_ERROR", failure.Code));
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private void CBApiSearch(Json answer) => ShowPlayers(stAPI_BUDDY_INFO.ReadList(answer), "STRING_POPUP_SELECTRECIEVER_NOSEARCH");

    private void CBApiFailSearch(WebFailure failure)
    {
        _btnSearch.IsEnabled = true;
        // An answer that is there but is no refusal is shown as a search without a result. A
        // refusal, or no answer at all, is told as a failure.
        if (failure is { IsRefusal: false, Answer: not null })
        {
            ShowPlayers([], "STRING_POPUP_SELECTRECIEVER_NOSEARCH");
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }
}
