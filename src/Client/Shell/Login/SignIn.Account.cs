/*
 * Sends the form's accepted values to create an account and, on success, logs in with it.
 * CBApiCreateAccount finishes the form, whether the service has confirmed the account or
 * LookForAccount has found its id taken after an unclear failure. Other failures are told to the
 * player, and the form stays open.
 */
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Creates the account and logs in with it.</summary>
public sealed partial class SignIn
{
    private const int EmailTaken = 21;

    public void OnClickCreateAccount()
    {
        // Held in locals, so the handlers log in with the id and password that were sent, whatever
        // the fields say by then.
        var (id, pw, define) = (_id.Accepted, _pw.Accepted, App.GlobalDefine);
        FormattableString who = $"UserId={id}&Password={pw}&UserName=&ScreenName={_nickName.Accepted}&Email={_email.Accepted}&IdentifyEmailCode={_strCode}";
        App.WebApiManager.Ask(this, eWebReqAddressType_SendSignIn, $"{who}&Mobile=&AgreeMobileSend=&JoinIP={define._szDeviceIP}&SiteKey={define.iSiteKey}&AgentCode={_agentCode.Accepted}")
            .WithIndicator(isLasting: true).OneAtATime(_btnCreateAccount).Booking().Then(_ => CBApiCreateAccount(id, pw), failure => CBApiFailCreateAccount(failure, id, pw));
    }

    // Enter in the repeated password, the last field that has to be filled.
    private void OnSubmitPassword() => Stage.Input.ClickFor(_btnCreateAccount);

    /// <summary>
    /// The id joins NewAccounts before the login starts. isTyped lets RememberedLogin store the
    /// account once the lobby has answered.
    /// </summary>
    private void CBApiCreateAccount(string id, string pw)
    {
        App.PopupManager.AddLoading();
        App.LobbyManager.NewAccounts.Add(id);
        App.RememberedLogin.LogIn(id, pw, isTyped: true);
        ClosePopup();
        App.TrackingManager.Track_Event(TrackingID.REG_SUCCESS);
    }

    private void CBApiFailCreateAccount(WebFailure failure, string id, string pw)
    {
        switch (failure.Code)
        {
            // Code 0 leaves open whether the account was created, so the id is checked before
            // anything is reported.
            case 0:
                LookForAccount(id, pw);
                break;
            case EmailTaken:
                Tell("STRING_SIGNIN_EMAIL_CHECK_ERROR_1");
                break;
            default:
                App.PopupManager.TellInOwnWords(failure);
                App.TrackingManager.Track_Event(TrackingID.REG_FAIL);
                break;
        }
    }

    // The id was free when it was asked for. If it no longer is, the account has been created, though nobody has said so.
    private void LookForAccount(string id, string pw)
    {
        // An id that is now taken counts as success and leads to the login; a free id and a failed
        // check both end in the same error.
        Ask(IdCheck, id, question => question.WithIndicator(isLasting: true), TakeCheck, TellFailure);

        void TakeCheck(bool isFree)
        {
            if (isFree)
            {
                TellFailure();
            }
            else
            {
                CBApiCreateAccount(id, pw);
            }
        }

        void TellFailure() => Tell("STRING_SIGNIN_ERROR_99");
    }
}
