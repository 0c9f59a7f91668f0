using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Lies over the sign-up form and asks for the code that was sent to the e-mail address.</summary>
public sealed class ValidateEmailPopup : AppComponent, IBackTarget
{
    private const int AUTH_TIME = 300, ShortestCode = 4;

    [Node] private readonly Label _lblEmail;
    [Node] private readonly TextInput _inputCode;
    [Node] private readonly Label _lblTimer;
    [Node] private readonly Button _btnValidate;
    [Node] private readonly Button _btnRequest;

    private int _iTimerID;
    private Action<string>? _proven;

    /// <summary>A code is on its way to the address; the call gets it once the player has typed it rightly.</summary>
    public void Open(string address, Action<string> proven)
    {
        Object.SetActive(true);
        (_lblEmail.Text, _proven) = (address, proven);
        (_inputCode.Text, _inputCode.Error, _inputCode.IsSelected) = ("", "", true);
        _btnValidate.IsEnabled = false;
        StopRoutines();
        StartRoutine(CountDown());
    }

    void IBackTarget.OnBack() => OnClickCloseValidate();

    protected override void Destroyed() => App.TimerManager.DeleteID(_iTimerID);

    private void OnChangeCode() => _btnValidate.IsEnabled = _inputCode.Text.Trim().Length >= ShortestCode;

    private void OnClickValidate()
    {
        // A code that is copied from a mail often brings a blank along.
        var code = _inputCode.Text.Trim();
        if (code.Length >= ShortestCode)
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_CertInfoCheck, $"email={_lblEmail.Text}&authKey={code}").WithIndicator().OneAtATime(this)
                .Then(_ => CBApiValidateCode(code), CBApiFailValidateCode);
            App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY);
        }
    }

    private void OnClickCloseValidate() => Object.SetActive(false);

    private void CBApiValidateCode(string code)
    {
        OnClickCloseValidate();
        _proven?.Invoke(code);
    }

    private void CBApiFailValidateCode(WebFailure failure)
    {
        if (!failure.IsRefusal)
        {
            App.PopupManager.TellFailure(failure);
            return;
        }

        // The next try is typed over it.
        (_inputCode.Error, _inputCode.IsSelected) = (App.StringPack.GetString("STRING_SIGNIN_CODE_ERROR"), true);
        _inputCode.SelectAll();
        App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY_FAIL);
    }

    private IEnumerator<Wait> CountDown()
    {
        _btnRequest.Object.SetActive(false);
        _iTimerID = App.TimerManager.GetNowTimeID(AUTH_TIME, _iTimerID);
        while (App.TimerManager.GetRemainTotalSeconds(_iTimerID) is > 0 and var left)
        {
            _lblTimer.Text = App.GameManager.ToStringTime(left);
            yield return Wait.Seconds(1);
        }

        _lblTimer.Text = "";
        _btnRequest.Object.SetActive(true);
    }
}
