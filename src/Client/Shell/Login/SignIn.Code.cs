using Skivo.Platform.Templates;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Proves the e-mail address by a code that is sent there.</summary>
public sealed partial class SignIn
{
    [Node]
    private ValidateEmailPopup _goValidDate = null!;

    // The key was pressed before the address was accepted: that takes leaving its field, which the press itself may have done.
    private bool _wantsCode;

    /// <summary>Asks for a code, as soon as the address is known to be free.</summary>
    public void OnClickValidateEmail()
    {
        var address = _email.Accepted;
        _wantsCode = address.Length == 0;
        if (_wantsCode)
        {
            CheckEmail();
            return;
        }

        App.WebApiManager.Ask(this, eWebReqAddressType_AuthMailSend, $"email={address}").WithIndicator().OneAtATime(_goValidDate)
            .Then(_ => _goValidDate.Open(address, TakeCode), failure => App.PopupManager.TellInOwnWords(failure));
    }

    private void TakeCode(string code)
    {
        _strCode = code;
        _inputEmail.IsEditable = false;
        UpdateCreateAccountBtn();
    }
}
