/*
 * Looks up one club by the typed name and shows it as a card from which the player can apply. A
 * search runs as a routine that locks the field, blanks the card and sends the request behind the
 * loading indicator. The answer comes separately to OnLobbyPacket, which takes the indicator away
 * and so lets the routine unlock the field. ShowCard draws the found card as well as the blank
 * one, and keeps in _clubID the number that a later application sends.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>Finds a club by its name, shows its card, and applies to it.</summary>
public sealed class ClubSearchUI : PopupBase, ILobbyListener
{
    [Node] private readonly TextInput inputClubName;
    [Node] private readonly Button btnSearch, btnJoin;
    [Node] private readonly SceneObject goSearchResult_O, goSearchResult_X;
    [Node] private readonly Box _felt;
    [Node] private readonly TextureView uiTexClubImage;
    [Node] private readonly Label lblClubName, lblClubID, lblFounder, lblSince, lblMember;
    [Node] private readonly ClubNotice scrClubNotice;

    /// <summary>
    /// The club on the card, or 0 while the card is blank; only ShowCard sets it, so it cannot
    /// differ from what is shown.
    /// </summary>
    private int _clubID;

    internal ClubPage? Page { get; set; }

    public void OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is not LMSC_SearchClubRes answer)
        {
            return;
        }

        App.PopupManager.DeleteLoading();
        // This has to come before the switch: ShowCard also hides the "missing" result, which
        // ER_CLUB_NOT_EXIST then turns on.
        ShowCard(answer.bErrorCode == LMSC_SearchClubRes.eCode.ER_NO ? answer : null);
        switch (answer.bErrorCode)
        {
            case LMSC_SearchClubRes.eCode.ER_NO: break;
            case LMSC_SearchClubRes.eCode.ER_CLUB_NOT_EXIST: ShowResult(isMissing: true); break;
            case LMSC_SearchClubRes.eCode.ER_DB: ClubRequests.Toast(App, "STRING_SYS_DB_ERROR"); break;
            default: ClubRequests.Toast(App, null, (int)answer.bErrorCode); break;
        }
    }

    protected override void Created()
    {
        ShowCard(null);
        OnChangeWord();
    }

    protected override void Started() => inputClubName.IsSelected = true;

    // That no club has a name is said of the one that was looked for.
    private void OnChangeWord()
    {
        // Created calls this too, so an empty field starts with the button disabled.
        btnSearch.IsEnabled = inputClubName.Text.Length > 0;
        ShowResult(isMissing: false);
    }

    private void ShowResult(bool isMissing)
    {
        goSearchResult_O.SetActive(!isMissing);
        goSearchResult_X.SetActive(isMissing);
    }

    private void OnClick_Search()
    {
        // The field is not editable while a search waits, so this also keeps a second search from
        // starting.
        if (IsOpen && inputClubName is { IsEditable: true, Text.Length: > 0 })
        {
            StartRoutine(Search());
        }
    }

    // The field comes back when the indicator goes, with or without an answer.
    private IEnumerator<Wait> Search()
    {
        inputClubName.IsEditable = false;
        ShowCard(null);
        ClubRequests.Ask(App, new LMCS_SearchClubReq { osSearchWord = inputClubName.Text });
        // This waits until no indicator is left, not for this answer in particular, so another
        // request's indicator keeps the field locked as well.
        yield return Wait.Until(() => App.PopupManager.LoadingCount == 0);
        inputClubName.IsEditable = true;
        // The popup may have been closed during the wait, and then the field must not take the
        // focus.
        inputClubName.IsSelected = IsOpen;
    }

    private void OnClick_Join() => Page?.SendJoinClubReq(_clubID, applies: true);

    private void ShowCard(LMSC_SearchClubRes? club)
    {
        _clubID = club?.nClubID ?? 0;
        ShowResult(isMissing: false);
        _felt.Style = Stage.Resources.Styles.Get<BoxStyle>($"club-{(club == null ? ClubInfos.DullFelt : ClubInfos.FeltOf(_clubID))}");
        new ClubEmblem(club?.szClubImageUrl ?? "").LoadEmblem(App, uiTexClubImage);
        uiTexClubImage.IsGrey = club == null;
        (lblClubName.Text, lblClubID.Text, lblFounder.Text, lblSince.Text, lblMember.Text, scrClubNotice.Text) = club == null
            ? ("", "", "", "", "", "")
            : (club.osClubName, ClubInfos.IdOf(App, _clubID), club.osFounderNickName, club.szCreationDate, ClubInfos.Count(club.nClubMemberCount), club.osNotice);
        // One can apply only to a club that is shown, was not founded under the player's own
        // nickname and is not in his club list. If the login record or the club list is not
        // stored, its check passes.
        btnJoin.IsEnabled = club != null
            && club.osFounderNickName != App.DataHelper.Find<MS_DBLoginInfo4>()?.osNickName
            && App.DataHelper.Find<ClubInfoList>()?.listClubInfo.Exists(known => known.nID == _clubID) != true;
    }
}
