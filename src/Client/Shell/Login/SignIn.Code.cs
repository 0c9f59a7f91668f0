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
        App.WebApiManager.Ask(eWebReqAddressType_AuthMailSend, "email=" + Uri.EscapeDataString(_email.Text), this, nameof(CBApiValidateEmail), nameof(CBApiFailValidateEmail));

    public void CBApiValidateEmail(CDownManagerItem item)
    {
        Log.Info("CBApiValidateEmail => " + item.Text);
        if (item.Json is not { } answer)
        {
            return;
        }

        if (answer["proc_stat"].Int != 0)
        {
            App.PopupManager.CreatePopup_Ok(answer["proc_msg"].Text);
            return;
        }

        _goValidDate.SetActive(true);
        _btnRequest.Object.SetActive(false);
        _btnValidate.IsEnabled = false;
        _lblMsg.Text = Text("STRING_SIGNIN_CODE_MSG");
        _lblEmail.Text = _email.Text;
        (_inputCode.Text, _inputCode.Error, _inputCode.IsSelected) = ("", "", true);
        _iTimerID = App.TimerManager.GetNowTimeID(AUTH_TIME);
        _countdown?.Stop();
        _countdown = StartRoutine(CountDown());
    }

    public void CBApiFailValidateEmail(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_EMAIL_CHECK_1");

    /// <summary>The code was edited.</summary>
    public void OnChangeCode() => _btnValidate.IsEnabled = _inputCode.Text.Length >= ShortestCode;

    /// <summary>Hands the code in.</summary>
    public void OnClickValidate()
    {
        App.WebApiManager.Ask(
            eWebReqAddressType_CertInfoCheck, $"email={Uri.EscapeDataString(_email.Accepted)}&authKey={Uri.EscapeDataString(_inputCode.Text)}", this, nameof(CBApiValidateCode), nameof(CBApiFailValidateCode));
        App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY);
    }

    public void CBApiValidateCode(CDownManagerItem item)
    {
        Log.Info("CBApiValidateCode => " + item.Text);
        if (item.Json?.Has("proc_stat") == true && item.Json["proc_stat"].Int == 0)
        {
            _strCode = _inputCode.Text;
            _inputEmail.IsEditable = _btnValidateEmail.IsEnabled = false;
            OnClickCloseValidate();
        }
        else
        {
            _inputCode.Error = Text("STRING_SIGNIN_CODE_ERROR");
            App.TrackingManager.Track_Event(TrackingID.REG_EMAIL_VERIFY_FAIL);
        }
    }

    public void CBApiFailValidateCode(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_EMAIL_CHECK_1");

    public void OnClickCloseValidate() => _goValidDate.SetActive(false);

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
