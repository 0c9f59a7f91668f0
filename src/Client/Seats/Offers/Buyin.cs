using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Offers;

/// <summary>Asks how many chips I bring to the seat that I have taken. Closing it gives the seat back.</summary>
public sealed class Buyin : OfferPopup, IBackTarget
{
    // The chip before the amount, and the gap between them.
    private const float ChipRoom = 66;
    private const int UsualChip = 5;

    [Node] private readonly SceneObject _goMain;
    [Node] private readonly Label _lblTable;
    [Node] private readonly Widget _amount;
    [Node] private readonly Picture _chip;
    [Node] private readonly Label _txtMoney;
    [Node] private readonly Label _txtMin;
    [Node] private readonly Label _txtMax;
    [Node] private readonly Label _lblAvailableChips;
    [Node] private readonly Slider _Slider;
    [Node] private readonly Button _btnSub, _btnAdd;

    private Define.eMoneyType _moneyType;
    private long _lBetStep;
    private long _lMin;
    private long _lMax;
    private sbyte _cSeat;

    /// <summary>The amount chosen.</summary>
    public long lBuyinMoney { get; private set; }

    public bool IsOpen => _goMain.IsActive;

    /// <summary>The last question has been answered with an amount.</summary>
    public bool IsAnswered { get; private set; }

    /// <summary>It has been answered by giving the seat back, of which the server may not have heard yet.</summary>
    public bool IsDeclined { get; private set; }

    /// <summary>Opens the question. Who has too little gives the seat back without being asked: false.</summary>
    public bool SetBuyinData(sbyte cSeat, long lStep, long lAccount, long lDefault, long lMin, long lMax, Define.eMoneyType type, int iServerID)
    {
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"SetBuyinData Seat:{cSeat} Step:{lStep} Account:{lAccount} Default:{lDefault} Min:{lMin} Max:{lMax}"));
        (ServerID, _moneyType, _cSeat, IsAnswered, IsDeclined) = (iServerID, type, cSeat, false, false);
        if (lAccount < lMin)
        {
            GiveSeatBack();
            return false;
        }

        (_lBetStep, _lMin, _lMax) = (Math.Max(1, lStep), lMin, lMax);
        Show();
        ShowTable();
        _txtMin.Text = Limit("UI_MIN", lMin);
        _txtMax.Text = Limit("UI_MAX", lMax);
        _lblAvailableChips.Text = Money(lAccount);
        _Slider.IsEnabled = _btnSub.IsEnabled = _btnAdd.IsEnabled = _lMin < _lMax;
        _Slider.SetSilently(PlaceOf(lDefault));
        UpdateBuyinMoney();
        return true;
    }

    /// <summary>The server has refused the amount: the question opens again with what I have now, or gives the seat back: false.</summary>
    public bool AskAgain(long lAccount) =>
        SetBuyinData(_cSeat, _lBetStep, lAccount, lBuyinMoney, _lMin, Math.Min(_lMax, lAccount), _moneyType, ServerID);

    public void Show() => _goMain.SetActive(true);

    public void Hide() => _goMain.SetActive(false);

    public void OnSliderChangeValue() => UpdateBuyinMoney();

    /// <summary>Takes the amount from the slider: whole steps between the ends.</summary>
    public void UpdateBuyinMoney() =>
        Put(_lMin >= _lMax ? _lMin : Math.Clamp(App.GameManager.GetStepSlider(_lMin, _lMax, _lBetStep, _Slider.Value), _lMin, _lMax));

    /// <summary>The minus key: down to the next whole step.</summary>
    public void OnSubButton()
    {
        var rest = lBuyinMoney % _lBetStep;
        Move(Math.Max(_lMin, lBuyinMoney - (rest > 0 ? rest : _lBetStep)));
    }

    /// <summary>The plus key.</summary>
    public void OnAddButton() => Move(Math.Max(_lMin, Math.Min(_lMax, lBuyinMoney + _lBetStep)));

    public void OnBuyin()
    {
        if (Define.IS_PRACTICE_GAME(ServerID))
        {
            App.SendPacketManager.Send_MPCS_ACCOUNT_REQ(ServerID, AccountRequest.Type.eAR_BUYIN, lBuyinMoney);
        }
        else
        {
            App.SendPacketManager.Send_MPCS_AccountReq(ServerID, AccountRequest.Type.eAR_BUYIN, lBuyinMoney);
        }

        IsAnswered = true;
        Hide();
        Object.Parent?.GetBelow<DealerController>()?.PlayAction();
        Object.GetAbove<BaseGame>()?.LeftFuncButtonSwitch();
    }

    public void OnClose()
    {
        GiveSeatBack();
        Hide();
    }

    void IBackTarget.OnBack() => OnClose();

    protected override void Created()
    {
        _Slider.TakeSteps = steps => (steps < 0 ? (Action)OnSubButton : OnAddButton)();
        Hide();
    }

    protected override void BecameActive() => Stage.Input.KeyPressed += OnKey;

    protected override void BecameInactive() => Stage.Input.KeyPressed -= OnKey;

    private void OnKey(KeyPress press)
    {
        if (!IsOpen || !Stage.Input.IsReachable(_btnOk.Object) || press.Command || press.Alt || Stage.Input.TakesText)
        {
            return;
        }

        if (press.Key is Key.Left or Key.Down or Key.Minus)
        {
            OnSubButton();
        }
        else if (press.Key is Key.Right or Key.Up or Key.Plus)
        {
            OnAddButton();
        }
    }

    private void GiveSeatBack()
    {
        IsDeclined = true;
        App.SendPacketManager.Send_MPCS_SitDownReq(ServerID, _cSeat, 0, MPCS_SitDownReq.Type.eSR_DEL);
    }

    private void Move(long amount)
    {
        _Slider.SetSilently(PlaceOf(amount));
        Put(amount);
    }

    private void Put(long amount)
    {
        lBuyinMoney = amount;
        _txtMoney.Text = Money(amount);

        // Chip and amount stay in the middle together.
        _amount.Width = ChipRoom + _txtMoney.Width;
    }

    private float PlaceOf(long amount) => (float)(amount - _lMin) / (_lMax - _lMin);

    private void ShowTable()
    {
        var table = Object.GetAbove<BaseGame>();
        _chip.Name = App.GameManager.GetChipSpriteNameFromTableOption(UsualChip, ServerID);
        _lblTable.Text = table == null ? "" : App.StringPack.Format(
            "UI_GAME_AND_TABLE",
            App.GameManager.ToStringGameKind(table.SINo % 100),
            table.StakeText,
            table.TableNo);
    }

    private string Limit(string key, long amount) => $"{App.StringPack.GetString(key)} [F6F1E7][b]{Money(amount)}[/b][-]";

    private string Money(long amount) => App.GameManager.ToLabelMoney(amount, _moneyType, ServerID);
}
