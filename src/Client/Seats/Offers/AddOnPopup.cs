using Skivo.Client.Seats.Betting;
using Skivo.Platform.Input;

namespace Skivo.Client.Seats.Offers;

/// <summary>Offers chips to everybody in a tournament's break. Once closed it can be opened again from the betting bar.</summary>
public sealed class AddOnPopup : ChipsOffer, IBackTarget
{
    private const byte AddOn = 4;

    private EventBetButtonController? Bar => Object.Parent?.GetBelow<EventBetButtonController>();

    /// <summary>Opens the offer.</summary>
    public void SetPopup(int iServerID, uint dwStageNo, byte bButton)
    {
        Object.SetActive(true);
        Open(iServerID, dwStageNo);
        ShowPrice(Info.lTournamentAddonMoney, Info.lTournamentAddonChips);
        Bar?.AddOn = Object;
    }

    /// <summary>The offer stands for so many seconds; the first word counts.</summary>
    public void OnRemainTime(uint dwTime)
    {
        if (!HasDeadline)
        {
            StartCountdown(dwTime);
        }
    }

    /// <summary>Takes the offer. The table closes the popup when the chips have come.</summary>
    public void OnClickConfirm()
    {
        App.SendPacketManager.Send_MPCS_MoreChipsReq(ServerID, AddOn);
        RestAfterClick();
    }

    void IBackTarget.OnBack() => ClosePopup();

    public void ClosePopup()
    {
        Object.SetActive(false);
        Bar?.ShowAddOn(true);
    }

    // The server tells when it no longer sells.
    protected override void OnTimeOver()
    {
    }
}
