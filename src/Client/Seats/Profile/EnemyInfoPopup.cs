using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats.Profile;

/// <summary>Another player's profile: who he is, how he plays, and what of him I want to see.</summary>
public sealed partial class EnemyInfoPopup : AppComponent, IGameScenePart, IBackTarget
{
    private const float InTime = 0.5f, OutTime = 0.2f;

    // The level of Quarmel players counts in smaller steps, unless they come from its own sites.
    private const int QuarmelSteps = 5;

    [Node] private readonly Widget container;
    [Node] private readonly SceneObject collider;
    [Node] private readonly TextureView texProfile;
    [Node] private readonly Label lblNickName;
    [Node] private readonly Picture sprGrade;
    [Node] private readonly Label lblsLevel;
    [Node] private readonly Toggle btnCutOutEmoticon;
    [Node] private readonly Toggle btnCutOutChat;
    [Node] private readonly Button btnFriend;
    [Node] private readonly SceneObject btnMessage;

    // From the right edge of the screen, which may be wider when the profile opens again.
    private float _margin;
    private int _usn;
    private IPlayerSeat? _userTarget;

    public bool IsOpen => collider.ActiveSelf;

    /// <summary>Opens the profile of the player on a seat. How he plays comes with the lobby's answer.</summary>
    public void Open(IPlayerSeat seat)
    {
        var (player, isVelora) = (seat.Player, !Define.IS_PRACTICE_GAME(seat.ServerID));
        (_userTarget, _usn) = (seat, seat.VeloraNumber);
        ShowPlayer(player.osNickName ?? "", isVelora || Define.IS_QMC_USER_SITEKEY(player.bSiteKey) ? player.bUserLevel : (player.bUserLevel / QuarmelSteps) + 1);
        App.AvatarManager.WebDownLoadAvata(player.nUserNo, texProfile, isVelora);
        btnCutOutEmoticon.SetSilently(seat.isBlockEmoticon);
        btnCutOutChat.SetSilently(seat.isBlockChat);
        HideStatistics(isForGood: !isVelora);
        btnFriend.Object.SetActive(isVelora);
        btnMessage.SetActive(isVelora);
        ShowBuddy();
        SetActive(true);
    }

    void IGameScenePart.OnSeatPressed(IPlayerSeat seat) => Open(seat);

    public void SetActive(bool isActive)
    {
        if (isActive == IsOpen)
        {
            return;
        }

        collider.SetActive(isActive);
        container.Object.StopTweens();
        var openX = _margin + (Object.Widget!.Width / 2);
        if (isActive)
        {
            container.Object.X = container.Object.ActiveSelf ? container.Object.X : openX + container.Width;
            container.Object.SetActive(true);
            container.Object.MoveToX(openX, InTime).By(Curve.ExpoOut);
        }
        else
        {
            container.Object.MoveToX(openX + container.Width, OutTime).By(Curve.ExpoIn).Then(() => container.Object.SetActive(false));
        }
    }

    /// <summary>The close key, and a click beside the profile.</summary>
    public void OnClickClose() => SetActive(false);

    public void OnClickBlockEmmoticon() => Block(btnCutOutEmoticon.IsChecked, GameManager.eBlockType.Emoticon);

    public void OnClickBlockChat() => Block(btnCutOutChat.IsChecked, GameManager.eBlockType.Chat);

    public void OnClickFriend()
    {
        btnFriend.IsEnabled = false;
        App.BuddyManager.Toggle(_usn, lblNickName.Text, () => this.Alive()?.ShowBuddy());
    }

    public void OnSendMessage() => App.PopupManager.CreatePopup_SendMessage(lblNickName.Text, _usn);

    void IBackTarget.OnBack() => OnClickClose();

    void IGameScenePart.OnTableShown(BaseGame table)
    {
        SetActive(false);
        curGameKind = GameKinds.Of(table.SINo) ?? curGameKind;
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        // Answers for a player shown before come too late.
        if (message is LMSC_UserProfileRes5 answer && answer.nUserNo == _usn && IsOpen)
        {
            VLUser_SetInfo(answer.user_profile);
        }
    }

    protected override void Created()
    {
        _margin = container.Object.X - (Object.Widget!.Width / 2);
        container.Object.SetActive(false);
        collider.SetActive(false);
    }

    private void ShowPlayer(string name, int level)
    {
        lblNickName.Text = name.Trim('\0', ' ');
        lblsLevel.Text = App.StringPack.Format("MYINFO_LEVEL", level);
        sprGrade.Name = "mark_lv_" + App.GameManager.getUserGrade(level);
    }

    private void ShowBuddy()
    {
        var isBuddy = App.LobbyManager.FindBuddy(_usn) != null;
        btnFriend.IsEnabled = true;
        btnFriend.Key = isBuddy ? "UI_REMOVE_FRIEND" : "UI_ADD_FRIEND";
        btnFriend.Icon = isBuddy ? "info_friend_off" : "info_friend_on";
    }

    private void Block(bool isBlocked, GameManager.eBlockType type)
    {
        // Whom the service doesn't know by a number is blocked for as long as he sits here.
        if (_usn != 0)
        {
            Action<int, GameManager.eBlockType> note = isBlocked ? App.GameManager.SetBlockUser : App.GameManager.ReleaseBlockUser;
            note(_usn, type);
        }

        _userTarget?.EvtUser_SetBlock(isBlocked, type);
    }
}
