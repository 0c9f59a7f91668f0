/*
 * Takes a new e-mail address in two steps: a code is requested for it, and typing that code
 * confirms it. The input handlers decide which keys are enabled, and EmailProof does the asking
 * and calls back here. Failures it has a word for appear at the field concerned.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Options;

/// <summary>Changes the e-mail address, once the player has typed the code that was sent to the new one.</summary>
public sealed class EmailChangePopup : PopupBase
{
    private const int ShortestCode = 7;

    [Node] private readonly Label lblCurEmail;
    [Node] private readonly TextInput inpChangeEmail;
    [Node] private readonly TextInput verifyCode;
    [Node] private readonly Button btnRequest;
    [Node] private readonly Button btnOK;

    /// <summary>
    /// Made at first use and then kept, because confirming relies on the same proof that sent the
    /// code.
    /// </summary>
    private EmailProof Proof => field ??= new EmailProof(App, this);

    public void initEmailChage(string email) => lblCurEmail.Text = email;

    public void OnChangeInput_ChangeEmail()
    {
        inpChangeEmail.Error = "";
        // The code field opens together with the request key, as soon as the address is valid.
        btnRequest.IsEnabled = verifyCode.IsEditable = EmailProof.IsValidEmail(inpChangeEmail.Text);
    }

    public void OnChangeInput_VerifyCode()
    {
        verifyCode.Error = "";
        // A code of seven characters is not enough alone; the proof must also hold an address.
        btnOK.IsEnabled = Proof.Address.Length > 0 && verifyCode.Text.Length >= ShortestCode;
    }

    public void OnClickRequest() => Proof.SendCode(inpChangeEmail.Text, CBApiCertMailCodeReq, failure => Refuse(inpChangeEmail, failure));

    public void OnClickConfirm() => Proof.Confirm(verifyCode.Text.Trim(), CBApiCertMailCodeConfirm, failure => Refuse(verifyCode, failure));

    protected override void Created()
    {
        // Nothing has been typed yet, so the handlers are run by hand to give the keys their first
        // state.
        OnChangeInput_ChangeEmail();
        OnChangeInput_VerifyCode();
    }

    protected override void Started() => inpChangeEmail.IsSelected = true;

    private void CBApiCertMailCodeReq()
    {
        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_EMAILCHANGE_ALERT_SUCCESSREQ"));
        inpChangeEmail.Error = "";
        // The proof's address counts for btnOK, but a change of it raises no input event, so the
        // check is repeated here.
        OnChangeInput_VerifyCode();
        verifyCode.IsSelected = true;
    }

    private void CBApiCertMailCodeConfirm()
    {
        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_EMAILCHANGE_ALERT_SUCCESSCHANGE"), ToastKind.Done);
        ClosePopup();
    }

    private void Refuse(TextInput input, WebFailure failure)
    {
        if (EmailProof.AlertFor(failure) is { } key)
        {
            input.Error = App.StringPack.GetString(key);
            App.ToastPopup.simpleToastMessage(input.Error, ToastKind.Wrong);
        }
        else
        {
            App.PopupManager.TellFailure(failure);
        }
    }
}
