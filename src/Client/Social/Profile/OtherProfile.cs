/*
 * Shows another player's level, games and picture, and offers actions on him. Show must come
 * first, as it stores the number and level that the click handlers pass on, along with the name
 * and picture held by the head. The friend button follows the lobby's list of friends: a click
 * locks it, and ShowBuddy reads the list again and unlocks it.
 */
using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>Another player's profile in the lobby: his level and his games, and the keys to make him a friend, write to him or send him chips.</summary>
public sealed class OtherProfile : AppComponent
{
    [Node] private readonly ProfileHead _head;
    [Node] private readonly Label _lblLevel;
    [Node] private readonly StatisticsFact[] _played;
    [Node] private readonly Button _btnBuddy;
    [Node] private readonly SceneObject btn_Message;
    [Node] private readonly SceneObject _btnSendChip;

    private int m_iUsn;
    private byte _level;

    public void Show(int nUserNo, MS_UserProfile5 profile)
    {
        (m_iUsn, _level) = (nUserNo, profile.bUserLevel);
        _head.Nickname = profile.osNickName;
        _head.ShowGrade(_level);
        // Cleared before the download starts, so that the picture of a player shown earlier does
        // not stand beside the new name.
        _head.Picture.Texture = null;
        App.AvatarManager.WebDownLoadAvata(nUserNo, _head.Picture, isReal: true);
        _lblLevel.Text = _level.ToString(CultureInfo.InvariantCulture);
        GameFigures.ShowPlayed(_played, profile);
        ShowBuddy();
    }

    public void OnClickBuddy()
    {
        _btnBuddy.IsEnabled = false;
        // The answer may come after this profile is gone, hence the check with Alive.
        App.BuddyManager.Toggle(m_iUsn, _head.Nickname, () => this.Alive()?.ShowBuddy(), languageByName: true);
    }

    public void OnClickMessage() => App.PopupManager.CreatePopup_SendMessage(_head.Nickname, m_iUsn);

    public void OnClickSendChip() => App.LobbyManager.SetSendChipInfo(m_iUsn, _head.Nickname, _level, _head.Picture.Texture);

    protected override void Created()
    {
        var isTransfer = App.GameManager.isTransfer;
        btn_Message.SetActive(isTransfer);
        _btnSendChip.SetActive(isTransfer);
        // Where transfers are off, the friend button takes over the width and place of the hidden
        // chip button.
        if (!_btnSendChip.ActiveSelf)
        {
            (_btnBuddy.Width, _btnBuddy.Object.X) = (_btnSendChip.Widget!.Width, _btnSendChip.X);
        }
    }

    private void ShowBuddy()
    {
        // Looked up anew instead of flipped, so the caption is right even if the toggle changed
        // nothing.
        var isBuddy = App.LobbyManager.FindBuddy(m_iUsn) != null;
        (_btnBuddy.IsEnabled, _btnBuddy.Key, _btnBuddy.Icon) = (true, isBuddy ? "UI_REMOVE_FRIEND" : "UI_ADD_FRIEND", isBuddy ? "icon_minus" : "icon_plus");
    }
}
