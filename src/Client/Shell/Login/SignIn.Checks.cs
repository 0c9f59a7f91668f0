/*
 * Judges the single fields of the sign-up form in two stages. Length, characters and form are
 * tested here, and text that passes goes to the web service through Ask, while the password is
 * judged here alone. TakeCheck receives the verdict, stores it in the field and refreshes the
 * buttons. A check that cannot be completed leaves the field neither accepted nor refused, so an
 * id or nickname keeps the account button off until it is checked again.
 */
using Skivo.Client.Web;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>The checks of the single fields.</summary>
public sealed partial class SignIn
{
    private const int IdCheck = 1, EmailCheck = 2, NickNameCheck = 3, AgentCodeCheck = 4;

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
        else
        {
            Ask(IdCheck, _id, "STRING_SIGNIN_ID_ERROR_1", "STRING_SIGNIN_STEP_ERROR_1");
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
        else
        {
            Ask(NickNameCheck, _nickName, "STRING_SIGNIN_NICKNAME_ERROR_1", "STRING_SIGNIN_STEP_ERROR_1");
        }
    }

    // An address is welcome, but nobody has to give one.
    private void CheckEmail()
    {
        // Set before the branches, so leaving the field empty or well formed also lifts an earlier
        // block on the account button.
        _isEmailMalformed = _email.Text.Length > 0 && !EmailProof.IsValidEmail(_email.Text);
        if (_isEmailMalformed)
        {
            _email.Refuse(Text("STRING_SIGNIN_EMAIL_CHECK_ERROR_2"));
        }
        else if (_email.Text.Length == 0)
        {
            _inputEmail.Error = "";
        }
        else if (_strCode.Length == 0)
        {
            // Reached only while no code is stored. Once TakeCode has set _strCode, the address is
            // not asked about again.
            Ask(EmailCheck, _email, "STRING_SIGNIN_EMAIL_CHECK_ERROR_1", "STRING_SIGNIN_EMAIL_CHECK_1");
        }
    }

    private void CheckAgentCode()
    {
        // An empty code passes this test and is sent too; its answer is what can raise
        // _isAgentCodeSuccess again after the player has cleared the field.
        if (IsContainEnglishAndNumber(_agentCode.Text, upperCase: false))
        {
            Ask(AgentCodeCheck, _agentCode, "STRING_SIGNIN_STEP_ERROR_1", "STRING_SIGNIN_STEP_ERROR_1");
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
            // Accept clears the error of the first input only, so the repetition's error is
            // cleared separately.
            _pw.Accept();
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

    // An edit of the field drops the question, so the answer is about the text that stands there.
    private void Ask(int type, SignInField field, string refusal, string trouble) =>
        Ask(type, field.Text, question => question.Replacing(field), isFine => TakeCheck(field, isFine, refusal), () =>
        {
            // Without this, a later successful check would send the mail although the player had
            // not pressed the key again.
            _wantsCode = false;
            Tell(trouble);
        });

    /// <summary>
    /// A nickname passes on any return_value but 0, the other types only on exactly 1: a 2 accepts
    /// a nickname and refuses an id. A refusal by the service counts as a negative verdict, while
    /// other failures give none.
    /// </summary>
    private void Ask(int type, string text, Func<WebQuestion, WebQuestion> asked, Action<bool> checkedAs, Action failed) =>
        asked(App.WebApiManager.Ask(this, eWebReqaddressType_SignIn, $"checkType={type}&checkVal={text}")).Then(
            answer => checkedAs(type == NickNameCheck ? answer["return_value"].Int != 0 : answer["return_value"].Int == 1),
            failure =>
            {
                if (failure.IsRefusal)
                {
                    checkedAs(false);
                }
                else
                {
                    failed();
                }
            });

    private void TakeCheck(SignInField field, bool isFine, string refusal)
    {
        if (isFine)
        {
            field.Accept();
        }
        else
        {
            field.Refuse(Text(refusal));
        }

        if (field == _agentCode)
        {
            _isAgentCodeSuccess = isFine;
        }
        else if (field == _email && isFine && _wantsCode)
        {
            // Accept must have run by now: OnClickValidateEmail reads the accepted address, and
            // with an empty one it would start the check over.
            OnClickValidateEmail();
        }

        UpdateCreateAccountBtn();
    }
}
