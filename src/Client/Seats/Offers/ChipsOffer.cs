using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>More chips in a tournament, at a price and for a time.</summary>
public abstract class ChipsOffer : OfferPopup
{
    [Node] private readonly Label _lblAvailableChip;
    [Node] private readonly Label _lblPayValue;
    [Node] private readonly Label _lblChipValue;
    [Node] private readonly Label _lblTime;

    private int _iTimerID;

    /// <summary>The number of the hand that the offer came in.</summary>
    protected uint StageNo { get; private set; }

    /// <summary>The offer ends by itself.</summary>
    protected bool HasDeadline { get; private set; }

    /// <summary>What is known about the table's tournament.</summary>
    protected BaseGameInfo Info => App.GameManager.FindBaseGameInfo(ServerID);

    /// <summary>Notes whom the offer comes from, and shows what I have.</summary>
    protected void Open(int serverId, uint stageNo)
    {
        (ServerID, StageNo) = (serverId, stageNo);
        _lblAvailableChip.Text = Money(Math.Max(0, App.GlobalData.GetTotalAccount(serverId)), Define.eMoneyType.MONEY_NONE);
    }

    protected void ShowPrice(long price, long chips)
    {
        _lblPayValue.Text = Money(price, Define.eMoneyType.MONEY_NONE);
        _lblChipValue.Text = Money(chips, Define.eMoneyType.MONEY_TOURNA);
    }

    protected void StartCountdown(uint seconds)
    {
        _iTimerID = App.TimerManager.GetNowTimeID(seconds, _iTimerID);
        HasDeadline = true;
    }

    /// <summary>The time is over.</summary>
    protected abstract void OnTimeOver();

    protected override void Destroyed() => App.TimerManager.DeleteID(_iTimerID);

    protected override void Update(float seconds)
    {
        if (!HasDeadline)
        {
            return;
        }

        var left = App.TimerManager.GetRemainTotalSeconds(_iTimerID);
        if (left < 0)
        {
            HasDeadline = false;
            OnTimeOver();
        }
        else if (App.GameManager.ToStringTime(left) is var text && text != _lblTime.Text)
        {
            _lblTime.Text = text;
        }
    }

    private string Money(long amount, Define.eMoneyType type) => App.GameManager.ToLabelMoney(amount, type, ServerID);
}
