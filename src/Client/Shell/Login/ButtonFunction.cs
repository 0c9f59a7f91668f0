using System.Globalization;
using Skivo.Client.Web;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Logins without the form: with the account of a games service, and with the address that the program was started with.</summary>
public sealed class ButtonFunction : AppComponent
{
    private const string FacebookMark = "fb@";

    private string sId = "";
    private string sPw = "";

    /// <summary>Signs in with the games service; its answer may never come.</summary>
    public void StartGoogleLogin() => App.GPGSManager.LoginGPGS(LoginCallbackGoogle);

    public void LoginCallbackGoogle(bool isResult)
    {
        Log.Info("Google CallBack result:" + isResult);
        App.PopupManager.DeleteLoading();
        if (isResult)
        {
            IsCheckUserId("go@" + App.GPGSManager.GetIdGPGS());
        }
    }

    /// <summary>Asks whether somebody of the games service is a member already.</summary>
    public void IsCheckUserId(string id)
    {
        sId = id;
        App.WebApiManager.Ask(
            eWebReqAddressType_WebUserIdCheckReq, $"CertType=2&UserID={Uri.EscapeDataString(id)}&SiteKey={App.GlobalDefine.iSiteKey}",
            this, nameof(CBApiWebUserCheck), nameof(CBApiFailLoginGoogleAndFacebook));
    }

    public void CBApiWebUserCheck(CDownManagerItem item)
    {
        if (item.Json is not { } answer)
        {
            CBApiFailLoginGoogleAndFacebook(item);
            return;
        }

        (sId, sPw) = (answer["UserId"].Text, answer["Token"].Text);
        if (answer["ReturnCode"].Int is not 0 and var code)
        {
            App.PopupManager.CreatePopup_Ok(ErrorText(code));
        }
        else if (answer["MemberCheck"].Text.Contains('Y') && (answer["AuthCheck"].Text.Contains('Y') || sPw.Length > 0))
        {
            OnLogin();
        }
        else
        {
            App.WebApiManager.Ask(
                eWebReqAddressType_SendSignIn, $"UserId={Uri.EscapeDataString(sId)}&SiteKey={App.GlobalDefine.iSiteKey}",
                this, nameof(CBApiLoginGoogleAndFacebook), nameof(CBApiFailLoginGoogleAndFacebook));
        }
    }

    public void CBApiLoginGoogleAndFacebook(CDownManagerItem item)
    {
        if (item.Json?.Has("ReturnCode") != true)
        {
            CBApiFailLoginGoogleAndFacebook(item);
            return;
        }

        var code = item.Json["ReturnCode"].Int;
        if (code == 0)
        {
            sPw = item.Json["Token"].Text;
            OnLogin();
        }
        else
        {
            App.PopupManager.CreatePopup_Ok(code is (>= 21 and <= 29) or 99 ? App.StringPack.GetString($"STRING_SIGNIN_ERROR_{code}") : ErrorText(code));
        }
    }

    public void CBApiFailLoginGoogleAndFacebook(CDownManagerItem item) =>
        App.ToastPopup.toastMessage(App.StringPack.GetString("STRING_SIGNIN_ERROR_99"), ToastPopup.ePos.ePos_Top);

    /// <summary>Logs in with "id=" and "pwd=" of an address, if it has both.</summary>
    public void webPlayerFacebookUserLogin(string address)
    {
        var parts = address[(address.IndexOf('?') + 1)..].Split('&');
        string? Value(string name) => parts.FirstOrDefault(part => part.StartsWith(name, StringComparison.Ordinal))?[name.Length..];
        if (Value("id=") is { Length: > 0 } id && Value("pwd=") is { Length: > 0 } pwd)
        {
            (id, pwd) = (Uri.UnescapeDataString(id), Uri.UnescapeDataString(pwd));
            _ = long.TryParse(id.Replace(FacebookMark, ""), NumberStyles.None, CultureInfo.InvariantCulture, out var facebookNo);
            App.PopupManager.AddLoading();
            App.RememberedLogin.LogIn(id, pwd, id.StartsWith(FacebookMark, StringComparison.Ordinal) ? facebookNo : 0);
        }
    }

    private void OnLogin()
    {
        App.PopupManager.AddLoading();
        Log.Info("OnLogin id:" + sId);
        App.RememberedLogin.LogIn(sId, sPw);
    }

    private string ErrorText(int code) => string.Format(CultureInfo.InvariantCulture, App.StringPack.GetString("STRING_COMMON_ERRORCODE"), code);
}
