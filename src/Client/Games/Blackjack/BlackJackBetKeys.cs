using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Client.Games.Blackjack;

/// <summary>Four keys that bet at once, and a fifth that opens the slider. Whether the stack covers a key is the server's to say.</summary>
public sealed class BlackJackBetKeys : FeltPiece
{
    [Node] private readonly Button _btnMinBet;
    [Node] private readonly Button _btnMaxBet;
    [Node] private readonly Button _btnReBet;
    [Node] private readonly Button _btnDoubleBet;
    [Node] private readonly Button _btnBet;
    [Node] private readonly SceneObject _objSlider;
    [Node] private readonly Slider _Slider;
    [Node] private readonly Pill _txtSlider;
    [Node] private readonly Button _btnConfirm;
    private long _lMinBet = 1, _lMaxBet, _lRebet, _lBetMoney;

    private bool IsDoubleTooMuch => _lRebet > _lMaxBet / 2;

    private long DoubleRebet => IsDoubleTooMuch ? _lMaxBet : 2 * _lRebet;

    // The far end of the slider.
    private long Cap => Math.Min(_lMaxBet, Object.GetAbove<BlackJackButtonController>()?.GetMyMoney() ?? 0);

    /// <summary>The table's limits. The slider counts in minimum bets, so that is at least 1.</summary>
    public void init(long minBet, long maxBet) => (_lMinBet, _lMaxBet) = (Math.Max(1, minBet), maxBet);

    /// <summary>Offers the keys of these BJ_BTN_ bits.</summary>
    public void EvtBettingBtn(uint keys, long rebet)
    {
        _lRebet = rebet;
        Offer(_btnMinBet, BJ_BTN_MIN_BET, _lMinBet);
        Offer(_btnMaxBet, BJ_BTN_MAX_BET, _lMaxBet);
        Offer(_btnReBet, BJ_BTN_REBET, rebet);
        Offer(_btnDoubleBet, BJ_BTN_DOUBLE_REBET, DoubleRebet);
        _btnDoubleBet.Key = IsDoubleTooMuch ? "UI_REBET_TO_LIMIT" : "UI_REBET_DOUBLE";
        _btnBet.IsEnabled = (keys & BJ_BTN_BET) != 0;
        ShowSlider(false);
        Object.SetActive(true);

        void Offer(Button key, uint bit, long amount)
        {
            key.IsEnabled = (keys & bit) != 0;
            key.SecondLine = key.IsEnabled ? Written(amount) : "";
        }
    }

    protected override void Created() => _Slider.TakeSteps = Step;

    private void OnBet_MinBet() => Send(_lMinBet);

    private void OnBet_MaxBet() => Send(_lMaxBet);

    private void OnBet_Rebet() => Send(_lRebet);

    private void OnBet_DoubleBet() => Send(DoubleRebet);

    private void OnConfirmButton() => Send(_lBetMoney);

    private void OnBet_SlideBet()
    {
        _Slider.SetSilently(0);
        SetBetTextMoney(_lMinBet);
        ShowSlider(true);
    }

    private void OnSliderValueChange()
    {
        var steps = (long)(_Slider.Value * Cap / _lMinBet);
        SetBetTextMoney(steps >= Cap / _lMinBet ? Cap : _lMinBet * (steps + 1));
    }

    // Keys and wheel move it by one minimum bet: to the middle of the stretch that stands for the amount, clear of any rounding.
    private void Step(float steps)
    {
        var before = Math.Ceiling(_lBetMoney / (double)_lMinBet) - 1 + MathF.Sign(steps);
        _Slider.Value = before <= 0 ? 0 : (before + 1) * _lMinBet >= Cap ? 1 : (float)((before + 0.5) * _lMinBet / Cap);
    }

    private void SetBetTextMoney(long money)
    {
        _lBetMoney = money;
        _txtSlider.Text = _btnConfirm.SecondLine = Written(money);
        _txtSlider.Object.X = _Slider.Object.X + ((_Slider.Value - 0.5f) * _Slider.Width);
    }

    private void ShowSlider(bool isShown)
    {
        _objSlider.SetActive(isShown);
        _btnBet.Object.SetActive(!isShown);
    }

    private string Written(long money) => App.GameManager.ToLabelMoney(money, iServerID: ServerID);

    private void Send(long money)
    {
        Object.SetActive(false);
        App.SendPacketManager.Send_MPCS_MBJ_BET_RES(ServerID, money);
    }
}
