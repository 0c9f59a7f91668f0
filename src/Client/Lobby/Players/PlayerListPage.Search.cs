/*
 * Runs the search of the players page and keeps its result in searchInfoList, which ShowPlayers
 * shows in place of the tab's own list. Recent players are filtered on the device. For the other
 * tabs the web service gives user numbers, and BuddyManager is then asked for the players behind
 * them. EndSearch has to come before a tab's own list is shown again.
 */
using System.Globalization;
using System.Text;
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Lobby.Players;

/// <summary>The search: by the service in the lobby and among the friends, on the device among the players met.</summary>
public sealed partial class PlayerListPage
{
    /// <summary>
    /// Counted in UTF-8 bytes, not in characters: "abc" is too short, while two characters of three
    /// bytes each are enough.
    /// </summary>
    private const int FewestBytes = 4;

    [Node] private readonly TextInput _inputSearch;
    [Node] private readonly Button _btnSearch;

    // Null while the tab's own list is shown.
    private List<stAPI_BUDDY_INFO>? searchInfoList;

    private void OnChangeInputSearch()
    {
        _btnSearch.IsEnabled = Encoding.UTF8.GetByteCount(_inputSearch.Text) >= FewestBytes;
        if (_inputSearch.Text.Length == 0 && IsOpen)
        {
            EndSearch();
            ShowPlayers(fromStart: true);
        }
    }

    private void OnBuddySearch()
    {
        if (!_btnSearch.IsEnabled)
        {
            return;
        }

        if (playerListType == PlayerListType.Recently)
        {
            ShowFound(List.Players.FindAll(IsMeant));
        }
        else if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } me)
        {
            var address = App.WebApiManager.GetWebUrlTOLA(playerListType == PlayerListType.buddy ? eWebReqaddressType_BuddySearch : eWebReqaddressType_LobbySearch);
            var query = WebQuery.Of($"{me.nUserNo}/{me.szLoginToken}/{_inputSearch.Text}");
            App.WebApiManager.AskAt(this, $"{address}/{query}", "List").WithIndicator().Replacing(_inputSearch).Then(CBApiSearchList, App.PopupManager.TellFailure);
        }
    }

    private void CBApiSearchList(Json answer)
    {
        List<int> numbers = [.. answer["List"].Select(player => player["m_lUsn"].Int)];
        if (numbers.Count == 0)
        {
            // An empty list, unlike null, still counts as a search, so the page says that the
            // search found nobody.
            ShowFound([]);
            return;
        }

        App.BuddyManager.AskAbout(this, numbers).WithIndicator().Replacing(_inputSearch)
            .Then(players => ShowFound(stAPI_BUDDY_INFO.ReadList(players)), App.PopupManager.TellFailure);
    }

    private void ShowFound(List<stAPI_BUDDY_INFO> players)
    {
        searchInfoList = players;
        ShowPlayers(fromStart: true);
    }

    private void EndSearch()
    {
        // Without this a late answer could put its players over the tab's own list. Drawing the
        // list again is left to the caller.
        App.WebApiManager.Drop(this, _inputSearch);
        searchInfoList = null;
    }

    /// <summary>
    /// A part of the name is enough, in either case, but the number must match as a whole: 1234
    /// finds player 1234, not 12345.
    /// </summary>
    private bool IsMeant(stAPI_BUDDY_INFO player) =>
        player.strNickName.Contains(_inputSearch.Text.Trim(), StringComparison.OrdinalIgnoreCase)
        || player.iUsn.ToString(CultureInfo.InvariantCulture) == _inputSearch.Text.Trim();
}
