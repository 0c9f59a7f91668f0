/*
 * Fills a card from a club's record and turns its clicks into requests. SetItem keeps the record
 * in _info, where the click handlers find it, and picks the look by the player's standing and the
 * club's status. Opening a club and taking back an application go through the ClubPage above the
 * card, which also handles the lobby's answers.
 */
using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The card of a club of which the player is a member, or to which he has applied.</summary>
public sealed class ClubListItem : AppComponent
{
    private const float GhostTurn = -14, RiseOverGrade = 18;

    [Node] private readonly SceneObject goClubJoin, goClubStandy, goClubReject, goMemberGradeBg, _names;
    [Node] private readonly Box _felt, _playing;
    [Node] private readonly TextureView uiTextureClubEmblem, _ghost;
    [Node] private readonly Label lblClubName, lblClubID, lblClubMemberCount, lblClubPlayingTableCount, lblClubChipCount, _lblGrade;
    [Node] private readonly Picture sprMemberGrade;

    private MS_ClubInfo _info = new();

    private ClubPage Page => Object.GetAbove<ClubPage>()!;

    public void SetItem(MS_ClubInfo info)
    {
        _info = info;
        Object.StandFor(info.nID);
        var (isMember, styles) = (info.bMemberStatus == ClubInfos.Member, Stage.Resources.Styles);
        // A pending application counts as not open even if the club is active, so its card is as
        // dull and grey as that of an inactive club.
        var isOpen = isMember && info.bClubStatus != ClubInfos.Inactive;
        goClubJoin.SetActive(isMember);
        goClubStandy.SetActive(info.bMemberStatus == ClubInfos.Pending);
        goClubReject.SetActive(info.bMemberStatus == ClubInfos.Rejected);

        _felt.Style = styles.Get<BoxStyle>($"club-{(isOpen ? ClubInfos.FeltOf(info.nID) : ClubInfos.DullFelt)}");
        foreach (var view in (TextureView[])[uiTextureClubEmblem, _ghost])
        {
            new ClubEmblem(info.szImageUrl).LoadEmblem(App, view);
            view.IsGrey = !isOpen;
        }

        var (id, members) = (ClubInfos.IdOf(App, info.nID), ClubInfos.Count(info.nMemberCount));
        lblClubName.Text = info.osClubName;
        // An open club shows its ID alone; the other two texts carry the member count in the same
        // line.
        lblClubID.Text = isOpen ? id : App.StringPack.Format(isMember ? "UI_CLUB_ID_CLOSED" : "UI_CLUB_ID_MEMBERS", id, members);
        lblClubMemberCount.Text = members;
        lblClubPlayingTableCount.Text = App.StringPack.Format("CLUB_N_TABLES_PLAYING", info.nTableCount);
        _playing.Style = styles.Get<BoxStyle>(info.nTableCount > 0 ? "club-playing" : "club-resting");
        lblClubChipCount.Text = TableText.ClubChips(App, info.n64Account);
        // Someone who isn't a member gets grade 0, which matches no case below and so hides the
        // grade.
        SetSpriteOnMemberGrade(isMember ? info.bMemberGrade : default);
    }

    protected override void Created() => _ghost.Object.Rotation = GhostTurn;

    private void SetSpriteOnMemberGrade(byte bGrade)
    {
        var (mark, key) = bGrade switch
        {
            ClubInfos.Founder => ("mark_Founder", "UI_FOUNDER"),
            ClubInfos.Manager => ("mark_Manager", "UI_CLUB_MANAGER"),
            ClubInfos.Agent => ("mark_Agent", "UI_CLUB_AGENT"),
            _ => ("", null),
        };
        goMemberGradeBg.SetActive(key != null);
        // Set in both cases, so that a later SetItem without a grade moves the names back down.
        _names.Y = key != null ? RiseOverGrade : 0;
        if (key != null)
        {
            (sprMemberGrade.Name, _lblGrade.Key) = (mark, key);
        }
    }

    private void OnClick_Club()
    {
        if (_info.bClubStatus == ClubInfos.Inactive)
        {
            ClubRequests.Tell(App, "CLUB_IS_INACTIVE_REFER_FOUNDER");
        }
        else
        {
            Page.OnClick_Club(_info);
        }
    }

    /// <summary>
    /// On success the page fetches the list anew, which brings this card up to date.
    /// </summary>
    private void OnClick_Cancel() => Page.SendJoinClubReq(_info.nID, applies: false);

    private void OnClick_RejectOk()
    {
        // Sent before the new list is asked for, so that the confirmation is ahead of that
        // request.
        App.NetworkManager.SendPacketToLobby(new LMCS_ClubRejectConfirm { nClubID = _info.nID });
        Page.OnClick_ClubMainLobby();
    }
}
