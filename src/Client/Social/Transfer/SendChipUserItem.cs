using Skivo.Client.Lobby.Players;

namespace Skivo.Client.Social.Transfer;

/// <summary>A player who can be chosen as the receiver.</summary>
public sealed class SendChipUserItem : PlayerRow
{
    protected override void OnClickPlayer()
    {
        App.LobbyManager.SetSendChipInfo(Player.iUsn, Player.strNickName, Player.iLevel, Photo);
        Object.GetAbove<SelectReceiver>()!.ClosePopup();
    }
}
