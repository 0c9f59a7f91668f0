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
        var (id, pw, define) = (_id.Accepted, _pw.Accepted, App.GlobalDefine);
        FormattableString who = $"UserId={id}&Password={pw}&UserName=&ScreenName={_nickName.Accepted}&Email={_email.Accepted}&IdentifyEmailCode={_strCode}";
        App.WebApiManager.Ask(this, eWebReqAddressType_SendSignIn, $"{who}&Mobile=&AgreeMobileSend=&JoinIP={define._szDeviceIP}&SiteKey={define.iSiteKey}&AgentCode={_agentCode.Accepted}")
            .WithIndicator().OneAtATime(_btnCreateAccount).Then(_ => CBApiCreateAccount(id, pw), CBApiFailCreateAccount);
    }

    // Enter in the repeated password, the last field that has to be filled.
    private void OnSubmitPassword() => Stage.Input.ClickFor(_btnCreateAccount);

    private void CBApiCreateAccount(string id, string pw)
    {
        App.PopupManager.AddLoading();
        App.LobbyManager.NewAccounts.Add(id);
        App.RememberedLogin.LogIn(id, pw, isTyped: true);
        ClosePopup();
        App.TrackingManager.Track_Event(TrackingID.REG_SUCCESS);
    }

    private void CBApiFailCreateAccount(WebFailure failure)
    {
        switch (failure.Code)
        {
            case 0:
                Tell("STRING_SIGNIN_ERROR_99");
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
}
