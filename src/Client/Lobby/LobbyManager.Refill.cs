using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The free chips for players who have run out of them.</summary>
public sealed partial class LobbyManager
{
    /// <summary>Takes the answer to a free refill. Whichever scene is open hands it over, once.</summary>
    public void OnFreeRefillSetRes(LMSC_FreeRefillSetRes answer)
    {
        switch (answer.bErrorCode)
        {
            case LMSC_FreeRefillSetRes.Code.ER_NO:
                Tell("STRING_POPUP_STORE_FREE_ALERT1", ToastKind.Done);

                // The account that is known may hold the refill already. Both answers come in this order, and the row goes by the chips.
                App.SendPacketManager.Send_LMCS_AccountCheckReq();
                App.SendPacketManager.Send_LMCS_FreeRefillGetReq();
                App.TrackingManager.Track_Event(TrackingID.BONUS_REFILL);
                break;
            case LMSC_FreeRefillSetRes.Code.ER_ALREADY_FULL:
                Tell("STRING_POPUP_STORE_FREE_ALERT2", ToastKind.Wrong);
                break;
            case LMSC_FreeRefillSetRes.Code.ER_DAILY_OVER:
                Tell("STRING_POPUP_STORE_FREE_ALERT3", ToastKind.Wrong);
                break;
            default:
                App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_POP_FREE_REFILL2"));
                break;
        }

        void Tell(string key, ToastKind kind) => App.ToastPopup.simpleToastMessage(App.StringPack.GetString(key), kind);
    }
}
