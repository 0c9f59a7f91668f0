/*
 * Turns the slider, the wheel, the step keys and the quick bets into one amount, _lBetMoney, the
 * chips to add on top of MyRoundBet. PrepareSlider loads the offer into _scale and has to run
 * before ShowChoice opens the slider, because the quick bets are read from that scale. Dragging
 * works the amount out from the slider's place in OnSliderValueChange; steps and quick bets know
 * their amount and use Put, which moves the slider to match. Both ways end in ShowAmount.
 */
using Skivo.Client.Table;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.Define;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Betting;

/// <summary>The size of a bet or raise: by slider, wheel, step keys and quick bets.</summary>
public sealed partial class EventBetButtonController : IWheelTarget
{
    private const uint FirstRound = 4;

    [Node] private readonly SceneObject _objSlider;
    [Node] private readonly Slider _Slider;
    [Node] private readonly Pill _txtSlider;
    [Node] private readonly ChipsBettingEff _chips;
    [Node] private readonly UIQuickBetButton[] _qbtnBet = [];
    [Node] private readonly UIQuickBetButton[] _qbtnPot = [];

    private readonly BetScale _scale = new();
    private long _n64Account;
    private long _lBetMoney;
    private float _wheel;
    private bool _isAllinBet;
    private bool _isSliderClick;
    /// <summary>
    /// Set while Put moves the slider, so that OnSliderValueChange keeps the exact amount instead
    /// of working it out again from the place.
    /// </summary>
    private bool _isManualClick;

    /// <summary>
    /// The keys 1 to 3 index this array directly, so both sets need at least three entries, in the
    /// order of the scale's offers.
    /// </summary>
    private UIQuickBetButton[] QuickBets => _scale.AreMultiples ? _qbtnBet : _qbtnPot;

    /// <summary>Shows the quick bets of this round, or none.</summary>
    public void ShowSliderButton(bool isShown)
    {
        foreach (var key in (ReadOnlySpan<UIQuickBetButton>)[.. _qbtnBet, .. _qbtnPot])
        {
            key.SetActive(false);
        }

        if (!isShown)
        {
            return;
        }

        var isOmaha = BITGAMEKIND(MD_CLIENTTYPE_OH, _GameKind);
        for (var i = 0; i < QuickBets.Length; i++)
        {
            var key = QuickBets[i];
            var offer = _scale.QuickBet(i);
            key.SetActive(true);
            key.Init();
            key.SetDisable(offer == null);
            key.lMoney = offer?.Amount ?? 0;
            // The label shows the round's total, while lMoney holds what is added: with 200
            // already in and an offer of 600 it reads 800.
            key.ValueText = offer == null ? "" : Money(MyRoundBet + offer.Value.Amount);
            if (_scale.AreMultiples)
            {
                key.CaptionText = (i, isOmaha) switch
                {
                    (0, true) => "x2",
                    (0, false) or (1, true) => "x3",
                    (1, false) => "x4",
                    (_, true) => App.StringPack.GetString("STRING_STATIC_POT"),
                    _ => "x6",
                };
            }
        }
    }

    public void OnSliderBet(SceneObject pressed) => TakeQuickBet(_qbtnBet, pressed);

    public void OnSliderPot(SceneObject pressed) => TakeQuickBet(_qbtnPot, pressed);

    public void OnSliderPress() => _isSliderClick = true;

    public void OnSliderRelease() => _isSliderClick = false;

    /// <summary>The slider has moved: by hand it keeps to whole big blinds and falls onto the quick bets.</summary>
    public void OnSliderValueChange()
    {
        var place = _Slider.Value;
        if (_isSliderClick)
        {
            if (_scale.Snap(place) is { } quick)
            {
                _lBetMoney = quick.Amount;
                _Slider.SetSilently(quick.Place);
            }
            else
            {
                var amount = _scale.AmountAt(place, _lBBlind);
                // The far end gives Largest itself, which need not be a whole number of big
                // blinds; before it, the rounded amount is capped at Largest.
                _lBetMoney = place < 1 ? Math.Min(amount, _scale.Largest) : _scale.Largest;
            }
        }
        else if (!_isManualClick)
        {
            var amount = _scale.AmountAt(place);
            // Less than a tenth of a big blind below Largest counts as Largest: with a blind of
            // 100 and a largest bet of 5000, 4991 becomes 5000 and 4990 stays.
            _lBetMoney = amount > _scale.Largest - (_lBBlind / 10) ? _scale.Largest : Math.Min(amount, _scale.Largest);
        }

        ShowAmount();
    }

    // Anywhere on the bar, not on the slider alone.
    bool IWheelTarget.OnWheel(float notches)
    {
        var isChoosing = _objSlider.IsActive;
        if (isChoosing)
        {
            OnSteps(notches);
        }

        return isChoosing;
    }

    private void PrepareSlider()
    {
        _scale.Set(_rSelect, _dwTableState == FirstRound);
        _lBetMoney = _scale._lDefualtMoney;
        _isSliderClick = false;
        _Slider.SetSilently(0);
        _Slider.Ticks = _scale.Ticks;
        // The slider was reset silently and ShowAmount has not run, so the flag is set here; it is
        // true at once when the smallest bet is also the largest.
        _isAllinBet = _lBetMoney == _scale.Largest;
    }

    private void ShowChoice(bool isShown)
    {
        _objSlider.SetActive(isShown);
        _objBar.Object.SetActive(!isShown && _isAsked);
        MakeRoom();
        ShowSliderButton(isShown);
    }

    private void TakeQuickBet(UIQuickBetButton[] keys, SceneObject pressed)
    {
        if (_scale.QuickBet(Array.FindIndex(keys, key => key.Object == pressed)) is { } quick)
        {
            Put(quick.Amount, quick.Place);
        }
    }

    // The table's total grows in whole big blinds: from an odd amount the first step is shorter.
    private void Step(int steps)
    {
        var (smallest, largest) = (_scale._lDefualtMoney, _scale.Largest);
        var amount = _lBetMoney + (steps * _lBBlind);
        // With a blind of 100, 50 already in and 220 chosen, the total is 270. One step up gives
        // 320, a total of 370; taking off the remainder of 70 leaves 250, a total of 300. The
        // blind is at least 1, so there is no division by zero.
        amount -= (amount + MyRoundBet) % _lBBlind;
        if (amount > largest)
        {
            Put(largest, 1);
        }
        else if (amount < smallest)
        {
            Put(smallest, 0);
        }
        else
        {
            Put(amount, _scale.GetSliderPer(amount));
        }
    }

    // From the wheel, the step keys and the keyboard. Fine wheels turn by parts of a notch.
    private void OnSteps(float steps)
    {
        _wheel += steps;
        // The cast cuts towards zero, so both directions work alike: three turns of 0.4 make 1.2,
        // which steps once and keeps 0.2 for the next turn.
        if ((int)_wheel is not 0 and var whole)
        {
            _wheel -= whole;
            Step(whole);
        }
    }

    private void Put(long amount, float place)
    {
        _lBetMoney = amount;
        _isManualClick = true;
        _Slider.Value = place;
        _isManualClick = false;
        ShowAmount();
    }

    private void ShowAmount()
    {
        _isAllinBet = _lBetMoney == _scale.Largest;
        _objConfirm.SecondLine = Money(MyRoundBet + _lBetMoney);

        // At pot limit the slider may end with chips behind.
        var isAllin = _isAllinBet && _lBetMoney >= _n64Account;
        _txtSlider.Text = isAllin ? App.StringPack.GetString("STRING_STATIC_ALLIN") : _objConfirm.SecondLine;
        _txtSlider.Style = Stage.Resources.Styles.Get<PillStyle>(isAllin ? "ember" : "plain");
        foreach (var key in QuickBets)
        {
            key.UpdateSliderValue(_lBetMoney);
        }
    }
}
