using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Players;

/// <summary>A player on the players page, with his grade in words and the game that he plays. A click asks for his profile.</summary>
public sealed class SetBuddy : PlayerRow
{
    private const float WholeRoom = 190, RoomBesideGame = 138;

    [Node] private readonly Label _lblGrade;
    [Node] private readonly SceneObject _playing;
    [Node] private readonly Picture sprRoomIcon;

    public override void SetUserInfo(stAPI_BUDDY_INFO player)
    {
        base.SetUserInfo(player);
        _lblGrade.Text = App.GameManager.getUserGradeToString(player.iLevel, isID: false);
        var icon = player.GameType switch { 1 or 8 or 101 => "icon_holdem", 3 or 9 => "icon_omaha", 4 => "icon_ofc", _ => null };
        _playing.SetActive(icon != null);
        NameRoom = icon != null ? RoomBesideGame : WholeRoom;
        sprRoomIcon.Name = icon ?? "";
    }

    protected override void OnClickPlayer()
    {
        if (Player.isPublicProfile)
        {
            // The own profile is known but for its figures, with which the answer fills it.
            if (Player.iUsn == App.GlobalData.g_iMyUserNo)
            {
                App.PopupManager.CreatePopup(PopupManager.Popup_Type.ProfilePopup);
            }

            App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = Player.iUsn });
        }
        else
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_LOBBY_FRIENDLIST_ALERT_CANTOPENPROFILE"));
        }
    }
}
