using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Betting;

/// <summary>
/// The keyboard: F folds, C checks or calls, R or B opens the bet, 1 to 3 are the quick bets, arrows move the amount, Enter bets
/// it, and so does R or B again. Each key clicks its button, under the same rules as the pointer; only all chips have to be
/// confirmed too.
/// </summary>
public sealed partial class EventBetButtonController
{
    private void OnKey(KeyPress press)
    {
        if (press.Command || press.Alt || App.GameManager.ActiveServerID != _iServerId || Stage.Input.TakesText)
        {
            return;
        }

        if (press.Key is Key.Left or Key.Down or Key.Minus or Key.Right or Key.Up or Key.Plus)
        {
            if (_objSlider.IsActive && Stage.Input.CanClick(_objConfirm))
            {
                Step(press.Key is Key.Left or Key.Down or Key.Minus ? -1 : 1);
            }
        }
        else if (!press.IsRepeat && press.Key is Key.R or Key.B && Stage.Input.CanClick(_objAllin))
        {
            AskToConfirm(MD_BTN_ALLIN_RAISE, _objAllin, "danger-chosen");
        }
        else if (!press.IsRepeat)
        {
            Click(press.Key switch
            {
                Key.F => [_objFold],
                Key.C => [_objCheck, _objCall],
                Key.R or Key.B => [_objRaise, _objBet, _objConfirm],
                Key.D1 or Key.D2 or Key.D3 => [(Control)QuickBets[press.Key - Key.D1].Object.Widget!],
                _ => [],
            });
        }
    }

    private void Click(ReadOnlySpan<Control> keys)
    {
        foreach (var key in keys)
        {
            if (Stage.Input.ClickFor(key))
            {
                return;
            }
        }
    }
}
