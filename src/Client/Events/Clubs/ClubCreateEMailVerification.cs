/*
 * Takes the player through two phases: an address is entered and a code requested, then the code
 * is entered and confirmed before a countdown ends. SetPhase switches the widgets between the two,
 * driven by the replies from EmailProof and by the end of the RefreshRemainTime routine. Whether a
 * code is still out is read from _countdown, so a late refusal of a code can tell if the code
 * field may open again.
 */
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Events.Clubs;

/// <summary>Who wants to found a club proves an e-mail address first, by a code that is sent there.</summary>
public sealed class ClubCreateEMailVerification : PopupBase
{
    /// <summary>
    /// Counted in seconds, so a code may be entered for five minutes.
    /// </summary>
    private const uint BUILT_IN_EMAIL_AUTHENTICATION_AVAILABLE_TIME = 300;

    [Node] private readonly TextInput inputEmail, inputCode;
    [Node] private readonly Button btnEmailVerify, btnConfirm;
    [Node] private readonly SceneObject btnEmailVerifyCancel, goReminTimeParent, lblBody;
    [Node] private readonly Label lblRemainTime;

    private EmailProof _proof = null!;
    private Routine? _countdown;

    /// <summary>A code is out, and its time has not run out.</summary>
    private bool IsVerifying => _countdown is { IsRunning: true };

    protected override void Created()
    {
        _proof = new EmailProof(App, this);
        AskForAddress();
    }

    protected override void Started() => inputEmail.IsSelected = true;

    private void AskForAddress()
    {
        // A countdown left running would end in SetPhase later and throw a newer code's phase back
        // to the address.
        StopRoutine(nameof(RefreshRemainTime));
        SetPhase(isVerifying: false);
    }

    private void SetPhase(bool isVerifying)
    {
        (inputEmail.IsEditable, inputEmail.Error) = (!isVerifying, "");
        (inputCode.IsEditable, inputCode.Text, btnConfirm.IsEnabled) = (isVerifying, "", isVerifying);
        inputCode.Placeholder = isVerifying ? App.StringPack.GetString("CLUB_ENTER_VERIFICATION") : "";
        btnEmailVerify.Object.SetActive(!isVerifying);
        btnEmailVerifyCancel.SetActive(isVerifying);
        goReminTimeParent.SetActive(isVerifying);
        lblBody.SetActive(isVerifying);
        // Works out the button's state from the address still in the field, as
        // OnClick_Verification has switched it off for the request.
        OnChangeAddress();
        (isVerifying ? inputCode : inputEmail).IsSelected = IsOpen;
    }

    private void OnChangeAddress() => btnEmailVerify.IsEnabled = EmailProof.IsValidEmail(inputEmail.Text);

    private void OnClick_Verification()
    {
        if (btnEmailVerify.IsEnabled && IsOpen)
        {
            // Locked until the reply, so that a second click can't ask for another code; both
            // replies reach SetPhase, which ends the lock.
            inputEmail.IsEditable = btnEmailVerify.IsEnabled = false;
            _proof.SendCode(inputEmail.Text, CBApiCertMailCodeReq, CBApiFailCertMailCodeReq);
        }
    }

    private void CBApiCertMailCodeReq()
    {
        SetPhase(isVerifying: true);
        _countdown = StartRoutine(RefreshRemainTime());
    }

    private void CBApiFailCertMailCodeReq(WebFailure failure)
    {
        // Goes first, because SetPhase empties the error that is set next.
        AskForAddress();
        inputEmail.Error = Tell(failure);
    }

    private IEnumerator<Wait> RefreshRemainTime()
    {
        // By the clock on the wall: the code ages while the window is put away, too.
        var end = Stage.Clock.GetUtcNow().AddSeconds(BUILT_IN_EMAIL_AUTHENTICATION_AVAILABLE_TIME);
        while ((end - Stage.Clock.GetUtcNow()).TotalSeconds is > 0 and var left)
        {
            lblRemainTime.Text = App.GameManager.ToStringTime(Math.Ceiling(left));
            // Sleeps just until the shown number is due to change: with 299.4 left the label says
            // 300 and the wait is 0.4; with exactly 299 left it is a full second.
            yield return Wait.Seconds(left - Math.Ceiling(left) + 1);
        }

        SetPhase(isVerifying: false);
    }

    private void OnClick_Confirm()
    {
        if (inputCode.Text.Length > 0 && IsOpen)
        {
            inputCode.IsEditable = btnConfirm.IsEnabled = false;
            _proof.Confirm(inputCode.Text, CBApiCertMailCodeConfirm, CBApiFailCertMailCodeConfirm);
        }
    }

    private void CBApiCertMailCodeConfirm()
    {
        ClosePopup();
        App.PopupManager.CreatePopup_Ok($"{App.StringPack.GetString("CLUB_VERIFY_SUCCESS")}\n{_proof.Address}");
    }

    private void CBApiFailCertMailCodeConfirm(WebFailure failure)
    {
        // If the time ran out while the answer was under way, the countdown has already gone back
        // to the address, and the code field must stay shut.
        if (IsVerifying)
        {
            SetPhase(isVerifying: true);
        }

        Tell(failure);
    }

    /// <summary>A refusal with words of its own is a toast, and they are returned; all else is a box.</summary>
    private string Tell(WebFailure failure)
    {
        if (EmailProof.AlertFor(failure) is { } key)
        {
            ClubRequests.Toast(App, key);
            return App.StringPack.GetString(key);
        }

        App.PopupManager.TellFailure(failure);
        return "";
    }
}
