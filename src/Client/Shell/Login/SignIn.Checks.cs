using Skivo.Client.Web;
using Skivo.Platform.Widgets;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>The checks of the single fields.</summary>
public sealed partial class SignIn
{
    private const string Query = "checkVal=";

    public void CBApiID(CDownManagerItem item) => TakeCheck(item, _id, "STRING_SIGNIN_ID_ERROR_1", static value => value == 1);

    public void CBApiNickName(CDownManagerItem item) => TakeCheck(item, _nickName, "STRING_SIGNIN_NICKNAME_ERROR_1", static value => value != 0);

    public void CBApiEmail(CDownManagerItem item)
    {
        TakeCheck(item, _email, "STRING_SIGNIN_EMAIL_CHECK_ERROR_1", static value => value == 1);
        _btnValidateEmail.IsEnabled = _email.Accepted.Length > 0;
    }

    public void CBApiAgentCode(CDownManagerItem item)
    {
        if (AskedIn(item) == _agentCode.Text && item.Json?.Has("proc_stat") == true)
        {
            _isAgentCodeSuccess = item.Json["proc_stat"].Int == 0 && item.Json["return_value"].Int == 1;
        }

        TakeCheck(item, _agentCode, "STRING_SIGNIN_STEP_ERROR_1", static value => value == 1);
    }

    public void CBApiFailID(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_STEP_ERROR_1");

    public void CBApiFailNickName(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_STEP_ERROR_1");

    public void CBApiFailAgentCode(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_STEP_ERROR_1");

    public void CBApiFailEmail(CDownManagerItem item) => ShowCheckFailure("STRING_SIGNIN_EMAIL_CHECK_1");

    // The value that a check was about stands at the end of its address.
    private static string AskedIn(CDownManagerItem item) =>
        Uri.UnescapeDataString(item.ResourcePath[(item.ResourcePath.IndexOf(Query, StringComparison.Ordinal) + Query.Length)..]);

    private void CheckId()
    {
        var text = _id.Text;
        if (text.Length is < 4 or > 16)
        {
            _id.Refuse(Text("STRING_SIGNIN_ID_ERROR_2"));
        }
        else if (!IsContainEnglishAndNumber(text, upperCase: false))
        {
            _id.Refuse(Text("STRING_SIGNIN_ID_ERROR_3"));
        }
        else if (text == _nickName.Accepted)
        {
            _id.Forget();
            _nickName.Refuse(Text("STRING_SIGNIN_ERROR_28"));
        }
        else
        {
            Ask(1, _id, nameof(CBApiID), nameof(CBApiFailID));
        }
    }

    private void CheckNickName()
    {
        var text = _nickName.Text;
        if (text.Length is < 4 or > 10)
        {
            _nickName.Refuse(Text("STRING_SIGNIN_NICKNAME_ERROR_2"));
        }
        else if (!IsContainEnglishAndNumber(text, upperCase: true))
        {
            _nickName.Refuse(Text("STRING_SIGNIN_NICKNAME_ERROR_3"));
        }
        else if (text == _id.Accepted)
        {
            _nickName.Refuse(Text("STRING_SIGNIN_ERROR_28"));
        }
        else
        {
            Ask(3, _nickName, nameof(CBApiNickName), nameof(CBApiFailNickName));
        }
    }

    // An address is welcome, but nobody has to give one.
    private void CheckEmail()
    {
        if (_email.Text.Length == 0)
        {
            _inputEmail.Error = "";
        }
        else if (EmailPattern().IsMatch(_email.Text))
        {
            Ask(2, _email, nameof(CBApiEmail), nameof(CBApiFailEmail));
        }
        else
        {
            _email.Refuse(Text("STRING_SIGNIN_EMAIL_CHECK_ERROR_2"));
        }
    }

    private void CheckAgentCode()
    {
        if (IsContainEnglishAndNumber(_agentCode.Text, upperCase: false))
        {
            Ask(4, _agentCode, nameof(CBApiAgentCode), nameof(CBApiFailAgentCode));
        }
        else
        {
            _agentCode.Refuse(Text("STRING_SIGNIN_ID_ERROR_3"));
        }
    }

    private void CheckPassword(bool isRepeated)
    {
        var input = isRepeated ? _inputPWConfirm : _inputPW;
        if (!IsPasswordLong(input.Text))
        {
            _pw.Forget();
            input.Error = Text("STRING_SIGNIN_PW_ERROR_1");
        }
        else if (_inputPW.Text == _inputPWConfirm.Text)
        {
            _pw.Accept(_inputPW.Text);
            _inputPWConfirm.Error = "";
        }
        else
        {
            _pw.Forget();
            input.Error = "";

            // Before the repetition is typed there is nothing to compare.
            _inputPWConfirm.Error = _inputPWConfirm.Text.Length == 0 ? "" : Text("STRING_SIGNIN_PW_ERROR_2");
        }
    }

    private void Ask(int type, SignInField field, string success, string fail) =>
        App.WebApiManager.Ask(eWebReqaddressType_SignIn, $"checkType={type}&{Query}{Uri.EscapeDataString(field.Text)}", this, success, fail);

    private void TakeCheck(CDownManagerItem item, SignInField field, string refusal, Func<int, bool> isFine)
    {
        Log.Info($"{nameof(TakeCheck)} => {item.Text}");
        var asked = AskedIn(item);
        if (item.Json is { } answer && answer.Has("proc_stat") && asked == field.Text)
        {
            if (answer["proc_stat"].Int == 0 && isFine(answer["return_value"].Int))
            {
                field.Accept(asked);
            }
            else
            {
                field.Refuse(Text(refusal));
            }

            UpdateCreateAccountBtn();
        }
    }

    private void ShowCheckFailure(string key) => App.PopupManager.CreatePopup_Ok(Text(key));
}
