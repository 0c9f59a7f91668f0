using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Seats.Offers;

/// <summary>Offers chips to a player who has none left. Who doesn't answer in time is out.</summary>
public sealed class RebuyPopup : ChipsOffer
{
    private const uint Double = 2;

    [Node] private readonly Toggle _btnDoubleRebuy;

    /// <summary>Opens the offer; bit 2 of the buttons allows twice the chips for twice the price.</summary>
    public void SetPopup(int iServerID, uint dwStageNo, byte bButton, byte bWaitTime)
    {
        Object.SetActive(true);
        Open(iServerID, dwStageNo);
        StartCountdown(bWaitTime);
        _btnDoubleRebuy.IsEnabled = Define.BITCOMPARE(bButton, Double);
        _btnDoubleRebuy.SetSilently(false);
        OnClickDoubleRebuy();
    }

    /// <summary>The switch for the double rebuy has changed.</summary>
    public void OnClickDoubleRebuy()
    {
        var times = _btnDoubleRebuy.IsChecked ? 2 : 1;
        ShowPrice(times * Info.lTournamentRebuyMoney, times * Info.lTournamentRebuyChips);
    }

    public void OnClickConfirm()
    {
        App.SendPacketManager.Send_MPCS_MoreChipsReq(ServerID, _btnDoubleRebuy.IsChecked ? (byte)2 : (byte)1);
        ClosePopup();
    }

    public void ClosePopup() => Object.SetActive(false);

    protected override void OnTimeOver()
    {
        App.SendPacketManager.Send_MPCS_StageEndRes(ServerID, StageNo);
        ClosePopup();
    }
}
