/*
 * Drives the sign-up form from two input events, which find their field through
 * Stage.Input.Current. An edit withdraws the field's accepted value and drops the pending question
 * about it; leaving the field starts its check. Both paths end in UpdateCreateAccountBtn, as does
 * a web verdict, so the buttons follow the accepted values and the flags for agent code, e-mail
 * and mailed code. Created has to run first, because it builds the SignInField objects that all of
 * this works on.
 */
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Login;

/// <summary>
/// The sign-up form. Each field is checked when the player leaves it: first here, then by the web service. The account can be
/// created once id, nickname and password are accepted and neither the agent code is refused nor the e-mail address malformed.
/// </summary>
public sealed partial class SignIn : PopupBase
{
    private const double AdultQuestionTime = 0.5;

    private SignInField _id = null!, _email = null!, _nickName = null!, _pw = null!, _agentCode = null!;
    /// <summary>
    /// Starts true because the agent code is optional: a player who never touches that field is not
    /// held up by it.
    /// </summary>
    private bool _isAgentCodeSuccess = true;
    private bool _isEmailMalformed;
    private string _strCode = "";

    [Node]
    private TextInput _inputPlayerID = null!;

    [Node]
    private TextInput _inputNickName = null!;

    [Node]
    private TextInput _inputEmail = null!;

    [Node]
    private TextInput _inputPW = null!;

    [Node]
    private TextInput _inputPWConfirm = null!;

    [Node]
    private TextInput _inputAgentCode = null!;

    [Node]
    private Button _btnValidateEmail = null!;

    [Node]
    private Button _btnCreateAccount = null!;

    public void OnClickExit() => ClosePopup();

    /// <summary>A field's text was edited: what was accepted no longer stands on the screen.</summary>
    public void OnChangeField()
    {
        // Input outside the five fields changes nothing here.
        if (FieldOf(Stage.Input.Current) is not { } field)
        {
            return;
        }

        field.Forget();
        App.WebApiManager.Drop(this, field);
        if (field == _email)
        {
            _wantsCode = false;
            _inputEmail.Error = "";
            // The request for the code mail is keyed by the popup, not by the field, so it needs
            // its own Drop; otherwise the popup could open for the old address.
            App.WebApiManager.Drop(this, _goValidDate);
            // An edit can only lower this flag, by emptying the field. Other text keeps the old
            // verdict until CheckEmail judges it.
            _isEmailMalformed &= field.Text.Length > 0;
        }
        else if (field == _agentCode)
        {
            // Stays false until the service accepts the new text, so a local refusal in
            // CheckAgentCode need not set it.
            _isAgentCodeSuccess = false;
        }
        else if (field == _pw && _inputPW.Text == _inputPWConfirm.Text && IsPasswordLong(_inputPW.Text))
        {
            // Nobody has to leave the last field first.
            _pw.Accept();
            _inputPWConfirm.Error = "";
        }

        UpdateCreateAccountBtn();
    }

    /// <summary>A field was left.</summary>
    public void OnDeselectEvent()
    {
        switch (Stage.Input.Current)
        {
            case var left when left == _inputPlayerID.Object:
                CheckId();
                break;
            case var left when left == _inputNickName.Object:
                CheckNickName();
                break;
            case var left when left == _inputEmail.Object:
                CheckEmail();
                break;
            case var left when left == _inputAgentCode.Object:
                CheckAgentCode();
                break;
            case var left when left == _inputPW.Object || left == _inputPWConfirm.Object:
                CheckPassword(_inputPWConfirm.Object == left);
                break;
        }

        UpdateCreateAccountBtn();
    }

    protected override void Created()
    {
        (_id, _email, _nickName, _pw, _agentCode) = (new(_inputPlayerID), new(_inputEmail), new(_inputNickName), new(_inputPW), new(_inputAgentCode));
        _btnValidateEmail.IsEnabled = _btnCreateAccount.IsEnabled = false;
    }

    /// <summary>The player is of age.</summary>
    public void OnClickAdultsYes() => _inputPlayerID.IsSelected = true;

    public void OnClickAdultsNo() => ImmediateClosePopup();

    protected override void Started()
    {
        Stage.After(AdultQuestionTime, () =>
        {
            // The form may have been closed within the half second.
            if (this.Alive() != null)
            {
                App.PopupManager.CreatePopup(PopupManager.Popup_Type.AdultConfirmPopup);
            }
        });
    }

    /// <summary>
    /// Has an upper bound too: 4 and 16 characters pass, 3 and 17 don't.
    /// </summary>
    private static bool IsPasswordLong(string password) => password.Length is >= 4 and <= 16;

    /// <summary>
    /// Every character must be allowed, but neither letters nor digits are required: "1234" passes,
    /// "Max1" only with upperCase, and empty text passes as well.
    /// </summary>
    private static bool IsContainEnglishAndNumber(string text, bool upperCase) =>
        text.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || (upperCase && char.IsAsciiLetterUpper(letter)));

    /// <summary>
    /// The repetition has no SignInField of its own, so editing it withdraws the accepted password.
    /// </summary>
    private SignInField? FieldOf(SceneObject? input) =>
        input == _inputPWConfirm.Object ? _pw : new[] { _id, _email, _nickName, _pw, _agentCode }.FirstOrDefault(field => field.Input.Object == input);

    private string Text(string key) => App.StringPack.GetString(key);

    private void Tell(string key) => App.PopupManager.CreatePopup_Ok(Text(key));

    private void UpdateCreateAccountBtn()
    {
        // Each missing part has its own bit, so the logged number names them all: with only
        // password and nickname missing it is 8 + 16 = 24.
        var missing = (_id.Accepted.Length == 0 ? 1 : 0) | (_pw.Accepted.Length == 0 ? 8 : 0) | (_nickName.Accepted.Length == 0 ? 16 : 0) | (_isAgentCodeSuccess ? 0 : 32);
        Log.Info("UpdateCreateAccountBtn iBitResult:" + missing);

        // Both may be free and yet not go together; whichever is changed mends it.
        var isSameName = _nickName.Accepted.Length > 0 && _nickName.Accepted == _id.Accepted;
        // Without an accepted nickname the error is left alone, as it may hold the message of a
        // refusal. The comparison is case-sensitive: id "max1" clashes with nickname "max1", not
        // with "Max1".
        if (_nickName.Accepted.Length > 0)
        {
            _inputNickName.Error = isSameName ? Text("STRING_SIGNIN_ERROR_28") : "";
        }

        _btnCreateAccount.IsEnabled = missing == 0 && !isSameName && !_isEmailMalformed;
        // Needs a valid form but no accepted address, since pressing the key can itself start that
        // check.
        _btnValidateEmail.IsEnabled = _strCode.Length == 0 && _inputEmail.Error.Length == 0 && EmailProof.IsValidEmail(_email.Text);
    }
}
