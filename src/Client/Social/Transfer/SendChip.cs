/*
 * Keeps the receiver and a TransferAmount, and brings slider, field and keys in line with them.
 * Input changes _amount first, and the controls are then written from it, so they show the amount
 * after its limits were applied. The send key needs a receiver who is online and an account that
 * allows a transfer; ShowOnline and TakeAccount both set it, since either condition can change
 * alone. InitSendChip has to run before SetUserInfo, which does not touch the amount. Sending
 * starts with LobbyManager.CheckTransfer, not here.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Transfer;

/// <summary>The page for the receiver and the amount. Chips can only be sent to a player who is online.</summary>
public sealed class SendChip : EventBase
{
    private const int Nobody = -1;

    [Node] private readonly SceneObject _objDefault, _objFace, _lblOffline;
    [Node] private readonly TextureView _texFace;
    [Node] private readonly ReceiverLine _name;
    [Node] private readonly Label _lblAvailableChip, _lblMin, _lblMax;
    [Node] private readonly TextInput _inputSendChip;
    [Node] private readonly Slider _sliderSendChip;
    [Node] private readonly Button _btnMinus, _btnPlus, _btnSendChip;

    private TransferAmount _amount = new(0);
    private int _nUserNo = Nobody;
    private int _level;
    /// <summary>
    /// The last known state of the receiver, kept so that TakeAccount can set the send key without
    /// asking again.
    /// </summary>
    private bool _isOnline;

    /// <summary>Begins anew: without a receiver, and with the smallest amount.</summary>
    public void InitSendChip()
    {
        (_nUserNo, _isOnline) = (Nobody, false);
        _objFace.SetActive(false);
        _objDefault.SetActive(true);
        // Comes after _isOnline was cleared, because TakeAccount reads it to turn the send key
        // off.
        TakeAccount(TransferAmount.MIN_CHIP_TRANSFER);
        ShowAmount();
    }

    /// <summary>Shows the receiver, and asks whether he is online.</summary>
    public void SetUserInfo(Texture? tex, int nUserNo, string strNick, int level)
    {
        (_nUserNo, _level) = (nUserNo, level);
        _objFace.SetActive(true);
        _objDefault.SetActive(false);
        _name.Show(strNick, level);
        // Neither online nor offline is claimed until the check answers; _name.Show has just taken
        // the online mark away.
        _lblOffline.SetActive(false);
        _texFace.Texture = tex;
        App.AvatarManager.WebDownLoadAvata(nUserNo, _texFace, isReal: true);
        CheckLoginUser();
    }

    public void ShowOnline(bool isOnline)
    {
        _isOnline = isOnline;
        _btnSendChip.IsEnabled = isOnline && _amount.CanSend;
        _name.ShowOnline(isOnline);
        _lblOffline.SetActive(!isOnline);
    }

    /// <summary>Follows the player's chips. An amount that is still allowed stays, and so does what is being typed.</summary>
    public override void OnEventProcess(EParam type, string? text)
    {
        if (type == EParam.Evt_UpdateMoney)
        {
            // Remembered because TakeAccount builds a new amount within the new limits. With
            // 50,000 units chosen, an account of 30,000,000 cuts them to 30,000 and the field is
            // rewritten; one of 60,000,000 leaves both amount and field alone.
            var units = _amount.Units;
            TakeAccount(units);
            if (_amount.Units != units)
            {
                ShowAmount();
            }
        }
    }

    protected override void Created()
    {
        _lblMin.Text = Limit("UI_MIN", TransferAmount.MIN_CHIP_TRANSFER);
        // Only the sign counts: -3 subtracts one step, not three.
        _sliderSendChip.TakeSteps = steps => (steps < 0 ? (Action)OnMinusClick : OnPlusClick)();
        InitSendChip();
    }

    // An answer that was awaited when the page was left has been dropped.
    protected override void BecameActive()
    {
        if (_nUserNo != Nobody)
        {
            CheckLoginUser();
        }
    }

    private void TakeAccount(long units)
    {
        // Without a login record the account counts as 0, which gives an amount of 0 and turns
        // slider and keys off.
        var account = App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount ?? 0;
        _amount = new TransferAmount(account, units);
        _lblAvailableChip.Text = App.GameManager.ToLabelMoney(account);
        // Whole units only: an account of 25,500,700 gives 25,500 units, so this label stands for
        // 25,500,000 while the one above shows the full account.
        _lblMax.Text = Limit("UI_MAX", _amount.Most);
        _lblMax.Object.SetActive(_amount.CanSend);
        _sliderSendChip.IsEnabled = _btnMinus.IsEnabled = _btnPlus.IsEnabled = _amount.CanSend;
        _sliderSendChip.SetSilently(_amount.Place);
        _btnSendChip.IsEnabled = _isOnline && _amount.CanSend;
    }

    private void CheckLoginUser()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        var query = WebQuery.Of($"checkerUSN={me.nUserNo}&checkerLoginToken={me.szLoginToken}&userUSN={_nUserNo}");
        // A new check replaces one that still waits, so that an answer about an earlier receiver
        // is not taken for the present one.
        App.WebApiManager.AskAt(this, $"{App.GlobalDefine.szApiUrl}/api/mem/userLoginChecker.asp?{query}").Replacing(nameof(CheckLoginUser))
            .Then(TakeLogin, App.PopupManager.TellFailure);
    }

    private void TakeLogin(Json answer)
    {
        // Without this entry the online state stays as it was, and the failure is read from
        // proc_stat or, if that gives none, told as unreadable.
        if (answer[0]["login_check"] is { Exists: true } check)
        {
            ShowOnline(check.Int != 0);
        }
        else
        {
            App.PopupManager.TellFailure(WebFailure.Of(answer, "proc_stat") ?? WebFailure.Unreadable);
        }
    }

    // Leaving the field takes the amount over. The next Enter is for the key.
    private void OnAmountEntered() => _inputSendChip.IsSelected = false;

    private void OnInputSubmitChips(string text)
    {
        // "$25,000" becomes 25,000 units. Text that is no number leaves the amount alone, yet the
        // field is still rewritten, so the text disappears.
        _amount.Type(text);
        ShowAmount();
    }

    private void OnSliderChange()
    {
        _amount.MoveTo(_sliderSendChip.Value);
        // Only the field is written. ShowAmount would also move the slider back to the last whole
        // step while it is being dragged.
        SetSendMoney();
    }

    private void OnPlusClick()
    {
        _amount.Add();
        ShowAmount();
    }

    private void OnMinusClick()
    {
        _amount.Subtract();
        ShowAmount();
    }

    private void ShowAmount()
    {
        // This must not raise OnSliderChange, as MoveTo would round the amount down to a step:
        // 25,500 units with a most of 30,000 lie at 0.775, which MoveTo turns into 25,000.
        _sliderSendChip.SetSilently(_amount.Place);
        SetSendMoney();
    }

    private void SetSendMoney() => _inputSendChip.Text = App.GameManager.ToLabelMoney(_amount.Money);

    private void OnReceiverSearch() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.SelectReceiverPopup);

    private void OnSendChipClick()
    {
        var popup = Object.GetAbove<TransferPopup>()!;
        if (popup.IsOpen)
        {
            // Closed before the check is asked for, so a click that comes once the popup is closed
            // starts no second transfer.
            popup.ClosePopup();
            App.LobbyManager.CheckTransfer(_nUserNo, _level, _amount.Money);
        }
    }

    private string Limit(string key, long units) =>
        $"{App.StringPack.GetString(key)} [F6F1E7][b]{App.GameManager.ToLabelMoney(units * TransferAmount.NORMAL_UNIT)}[/b][-]";
}
