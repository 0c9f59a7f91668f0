using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Proves the e-mail address by a code that is sent there.</summary>
public sealed partial class SignIn
{
    private const int AUTH_TIME = 300, ShortestCode = 4;

    private int _iTimerID;
    private Routine? _countdown;

    [Node]
    private SceneObject _goValidDate = null!;

    [Node]
    private Label _lblMsg = null!;

    [Node]
    private Label _lblEmail = null!;

    [Node]
    private TextInput _inputCode = null!;

    [Node]
    private Label _lblTimer = null!;

    [Node]
    private Button _btnValidate = null!;

    [Node]
    private Button _btnRequest = null!;

    /// <summary>Asks for a code.</summary>
    public void OnClickValidateEmail() =>
        App.WebApiManager.Ask(this, eWebReqAddressType_AuthMailSend, $"email={_email.Accepted}").WithIndicator().OneAtATime(_goValidDate)
            .Then(_ => CBApiValidateEmail(), failure => App.PopupManager.TellInOwnWords(failure));

    /// <summary>The code was edited.</summary>
    public void OnChangeCode() => _btnValidate.IsEnabled = _inputCode.Text.Length >= ShortestCode;

    /// <summary>Hands the code in.</summary>
    public void OnClickValidate()
    {
        var code = _inputCode.Text;
        if (code.Length >= ShortestCode)
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_CertInfoCheck, $"email={_email.Accepted}&authKey={code}").WithIndicator().OneAtATime(_goValidDate)
                .Then(_ => CBApiValidateCode(code), CBApiFailValidateCode);
            App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY);
        }
    }

    public void OnClickCloseValidate() => _goValidDate.SetActive(false);

    /// <summary>The back key closes the question for the code first.</summary>
    public override void ClosePopup()
    {
        if (_goValidDate.IsActive)
        {
            OnClickCloseValidate();
        }
        else
        {
            base.ClosePopup();
        }
    }

    protected override void Destroyed() => App.TimerManager.DeleteID(_iTimerID);

    private void CBApiValidateEmail()
    {
        _goValidDate.SetActive(true);
        _btnRequest.Object.SetActive(false);
        _btnValidate.IsEnabled = false;
        _lblMsg.Text = Text("STRING_SIGNIN_CODE_MSG");
        _lblEmail.Text = _email.Text;
        (_inputCode.Text, _inputCode.Error, _inputCode.IsSelected) = ("", "", true);
        _iTimerID = App.TimerManager.GetNowTimeID(AUTH_TIME, _iTimerID);
        _countdown?.Stop();
        _countdown = StartRoutine(CountDown());
    }

    private void CBApiValidateCode(string code)
    {
        _strCode = code;
        _inputEmail.IsEditable = false;
        OnClickCloseValidate();
        UpdateCreateAccountBtn();
    }

    private void CBApiFailValidateCode(WebFailure failure)
    {
        if (failure.IsRefusal)
        {
            _inputCode.Error = Text("STRING_SIGNIN_CODE_ERROR");
            App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY_FAIL);
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private IEnumerator<Wait> CountDown()
    {
        double left;
        do
        {
            left = Math.Max(0, App.TimerManager.GetRemainTotalSeconds(_iTimerID));
            _lblTimer.Text = App.GameManager.ToStringTime(left);
            yield return Wait.Seconds(1);
        }
        while (left > 0);

        App.TimerManager.DeleteID(_iTimerID);
        _btnRequest.Object.SetActive(true);
    }
}
