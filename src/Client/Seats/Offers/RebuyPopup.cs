using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets.Toggles;
using static Skivo.Protocol.GameCommon.VLDefine_T;

namespace Skivo.Client.Seats.Offers;

/// <summary>Offers chips to a player who has none left. Who doesn't answer in time is out.</summary>
public sealed class RebuyPopup : ChipsOffer
{
    [Node] private readonly Toggle _btnDoubleRebuy;

    /// <summary>Opens the offer; the buttons may allow twice the chips for twice the price.</summary>
    public void SetPopup(int iServerID, uint dwStageNo, byte bButton, byte bWaitTime)
    {
        Open(iServerID);
        StartCountdown(bWaitTime);
        StopRoutines();
        StartRoutine(GiveUp(dwStageNo, bWaitTime));
        _btnDoubleRebuy.IsEnabled = Define.BITCOMPARE(bButton, MD_RAB_DREBUY);
        _btnDoubleRebuy.SetSilently(false);
        OnClickDoubleRebuy();
    }

    /// <summary>The switch for the double rebuy has changed.</summary>
    public void OnClickDoubleRebuy()
    {
        var times = _btnDoubleRebuy.IsChecked ? 2 : 1;
        ShowPrice("UI_REBUY_FOR", times * Info.lTournamentRebuyMoney, times * Info.lTournamentRebuyChips);
    }

    public void OnClickConfirm()
    {
        App.SendPacketManager.Send_MPCS_MoreChipsReq(ServerID, (byte)(_btnDoubleRebuy.IsChecked ? MD_RAB_DREBUY : MD_RAB_REBUY));
        ClosePopup();
    }

    // Ends with the popup.
    private IEnumerator<Wait> GiveUp(uint stageNo, byte seconds)
    {
        yield return Wait.Seconds(seconds);
        App.SendPacketManager.Send_MPCS_StageEndRes(ServerID, stageNo);
        ClosePopup();
    }
}
