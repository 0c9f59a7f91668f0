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
        static string Value(string text) => Uri.EscapeDataString(text);
        var define = App.GlobalDefine;
        App.PopupManager.AddLoading();
        App.WebApiManager.Ask(
            eWebReqAddressType_SendSignIn,
            $"UserId={Value(_id.Accepted)}&Password={Value(_pw.Accepted)}&UserName=&ScreenName={Value(_nickName.Accepted)}&Email={Value(_email.Accepted)}"
            + $"&IdentifyEmailCode={Value(_strCode)}&Mobile=&AgreeMobileSend=&JoinIP={define._szDeviceIP}&SiteKey={define.iSiteKey}&AgentCode={Value(_agentCode.Accepted)}",
            this, nameof(CBApiCreateAccount), nameof(CBApiFailCreateAccount));
    }

    public void CBApiCreateAccount(CDownManagerItem item)
    {
        App.PopupManager.DeleteLoading();
        var answer = item.Json;
        if (answer?.Has("ReturnCode") != true)
        {
            ShowCheckFailure("STRING_SIGNIN_ERROR_99");
            return;
        }

        switch (answer["ReturnCode"].Int)
        {
            case 0:
                App.PopupManager.AddLoading();
                App.RememberedLogin.Keep(_id.Accepted, _pw.Accepted);
                App.RememberedLogin.LogIn(_id.Accepted, _pw.Accepted);
                ClosePopup();
                App.TrackingManager.Track_Event(TrackingID.REG_SUCCESS);
                break;
            case EmailTaken:
                ShowCheckFailure("STRING_SIGNIN_EMAIL_CHECK_ERROR_1");
                break;
            default:
                App.PopupManager.CreatePopup_Ok(answer["ReturnMsg"].Text);
                App.TrackingManager.Track_Event(TrackingID.REG_FAIL);
                break;
        }
    }

    public void CBApiFailCreateAccount(CDownManagerItem item)
    {
        App.PopupManager.DeleteLoading();
        ShowCheckFailure("STRING_SIGNIN_ERROR_99");
    }
}
