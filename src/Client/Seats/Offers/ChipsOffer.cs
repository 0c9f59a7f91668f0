using Skivo.Client.Core;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>More chips in a tournament, at a price and for a time. While it stands, its table calls for the player as at his turn.</summary>
public abstract class ChipsOffer : OfferPopup, IBackTarget
{
    [Node] private readonly Label _lblAvailableChip;
    [Node] private readonly Fact _lblPayValue, _lblChipValue;
    [Node] private readonly UILabelTime _lblTime;

    private int _iTimerID;

    /// <summary>Whether a time has been set that has not run out, seen or not.</summary>
    protected bool IsCounting => _iTimerID != 0 && App.TimerManager.GetRemainTotalSeconds(_iTimerID) > 0;

    /// <summary>Whether a turn at another table goes before it.</summary>
    protected virtual bool CanWait => false;

    /// <summary>What is known about the table's tournament.</summary>
    protected BaseGameInfo Info => App.GameManager.FindBaseGameInfo(ServerID);

    /// <summary>Closes the offer without a word to the server.</summary>
    public virtual void ClosePopup()
    {
        if (Object.ActiveSelf)
        {
            Object.SetActive(false);
            Scene?.TakeAnswer(ServerID);
        }
    }

    void IBackTarget.OnBack() => ClosePopup();

    /// <summary>Notes whom the offer comes from, and shows what I have.</summary>
    protected void Open(int serverId)
    {
        ServerID = serverId;
        Object.SetActive(true);
        var account = App.GameManager.ToLabelMoney(Math.Max(0, App.GlobalData.GetTotalAccount(serverId)));
        _lblAvailableChip.Text = App.StringPack.Format("STRING_STATIC_AVAILABLE_CHIPS", $"[b][F6F1E7]{account}[-][/b]");
    }

    /// <summary>The price is money of the account, though the table plays for chips; it stands on the key too.</summary>
    protected void ShowPrice(string keyText, long price, long chips)
    {
        _lblPayValue.Value = App.GameManager.ToLabelMoney(price);
        _lblChipValue.Value = App.GameManager.ToLabelMoney(chips, Define.eMoneyType.MONEY_TOURNA) + App.StringPack.GetString("STRING_STATIC_CHIPS");
        _btnOk.Text = App.StringPack.Format(keyText, _lblPayValue.Value);
    }

    protected void StartCountdown(uint seconds)
    {
        _iTimerID = App.TimerManager.GetNowTimeID(seconds, _iTimerID);
        _lblTime.SetTime(seconds);
        if (Object.ActiveSelf)
        {
            Scene?.AwaitAnswer(ServerID, (int)Math.Min(seconds, int.MaxValue), canWait: CanWait);
        }
    }

    protected override void Destroyed() => App.TimerManager.DeleteID(_iTimerID);
}
