using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Keys;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>The player in the lobby's top bar. Whoever has asked the lobby for a profile, it is shown from here when it comes.</summary>
public sealed class ProfileKey : PopupKey, ILobbyPart
{
    public override void OnClickKey()
    {
        base.OnClickKey();
        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = App.GlobalData.g_iMyUserNo });
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is not LMSC_UserProfileRes5 answer)
        {
            return;
        }

        Log.Info($"LMSC_UserProfileRes5 UserNo:{answer.nUserNo}");
        if (answer.nUserNo != App.GlobalData.g_iMyUserNo)
        {
            (App.PopupManager.CreatePopup(Opens) as SetProfile)?.SetEnemyPopUp(answer.nUserNo, answer.user_profile);
        }
        else
        {
            // It was opened by the click, and may have been closed since.
            App.PopupManager.GetPopup<SetProfile>()?.SetUserPopUp(answer.user_profile);
        }
    }
}
