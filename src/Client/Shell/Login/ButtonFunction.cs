/*
 * Gathers the login data of three ways in and hands each to App.RememberedLogin.LogIn as an id, a
 * password and a social network number, which is 0 for a player from elsewhere. The social
 * network's token is posted to the web service, which answers with the id and password to use. The
 * id of the games service goes through a member check first, and through a sign-up request if that
 * check is not passed. A start address carries its id and password itself, so no web request is
 * made for it here.
 */
using System.Globalization;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Shell.Login;

/// <summary>Logins without the form: with the account of the social network or of a games service, and with the address that the program was started with.</summary>
public sealed class ButtonFunction : AppComponent
{
    private const string FacebookMark = "fb@";

    /// <summary>Signs in with the social network, which asks the player first unless he is logged in there.</summary>
    public void StartFBLogin()
    {
        if (App.SocialNetwork.IsLoggedIn)
        {
            ApiFacebookLogin();
        }
        else
        {
            // The three callbacks are success, failure and cancelling. Cancelling goes back to the
            // LoginScene, which must sit on the same object, and shows no error.
            App.SocialNetwork.LogIn(null, ApiFacebookLogin, CBApiFailFacebookLogin, () =>
            {
                Log.Info("Login cancelled by Player");
                Object.Get<LoginScene>()!.LoginButtonAction_Start();
            });
        }
    }

    /// <summary>Signs in with the games service; its answer may never come.</summary>
    public void StartGoogleLogin() => App.GPGSManager.LoginGPGS(LoginCallbackGoogle);

    /// <summary>
    /// The loading indicator goes away whatever the result; after a false one nothing else happens.
    /// </summary>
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
    public void IsCheckUserId(string id) =>
        App.WebApiManager.Ask(this, eWebReqAddressType_WebUserIdCheckReq, $"CertType=2&UserID={id}&SiteKey={App.GlobalDefine.iSiteKey}")
            .WithIndicator().Then(CBApiWebUserCheck, App.PopupManager.TellFailure);

    /// <summary>Logs in with "id=" and "pwd=" of an address, if it has both.</summary>
    public void webPlayerFacebookUserLogin(string address)
    {
        // Without a '?' IndexOf gives -1, so the cut starts at 0 and the whole text is searched.
        // The first part with a matching start counts.
        var parts = address[(address.IndexOf('?') + 1)..].Split('&');
        string? Value(string name) => parts.FirstOrDefault(part => part.StartsWith(name, StringComparison.Ordinal))?[name.Length..];
        if (Value("id=") is { Length: > 0 } id && Value("pwd=") is { Length: > 0 } pwd)
        {
            (id, pwd) = (Uri.UnescapeDataString(id), Uri.UnescapeDataString(pwd));
            // Only plain digits parse, and a failure leaves 0. "fb@123" gives 123; a bare "123"
            // parses too, but is passed on as 0 because it lacks the mark. Unescaping has to come
            // first, as the '@' may arrive as "%40".
            _ = long.TryParse(id.Replace(FacebookMark, ""), NumberStyles.None, CultureInfo.InvariantCulture, out var facebookNo);
            App.PopupManager.AddLoading();
            App.RememberedLogin.LogIn(id, pwd, id.StartsWith(FacebookMark, StringComparison.Ordinal) ? facebookNo : 0);
        }
    }

    private void ApiFacebookLogin()
    {
        var define = App.GlobalDefine;
        var form = new WebForm().Add("facebook_token", App.SocialNetwork.Token).Add("Platform", $"{define.iPlatform}").Add("SiteKey", $"{define.iSiteKey}")
            .Add("event_code", "").Add("LangType", $"{define.eLanguage:D}");
        App.WebApiManager.Ask(this, eWebReqAddressType_FacebookLoginReq).Posting(form).WithIndicator().OneAtATime(this).Then(CBApiFacebookLogin, CBApiFailFacebookLogin);
    }

    private void CBApiFacebookLogin(Json answer)
    {
        // An answer without a user id counts as a failure, though the request itself succeeded.
        if (answer["userid"].Text is { Length: > 0 } id)
        {
            OnLogin(id, answer["pwd"].Text, App.SocialNetwork.UserId);
        }
        else
        {
            CBApiFailFacebookLogin(null);
        }
    }

    // A token that the service doesn't take must not be offered again and again.
    private void CBApiFailFacebookLogin(WebFailure? failure)
    {
        Log.Info($"CBApiFailFacebookLogin {failure}");
        App.SocialNetwork.LogOut();
        App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_POP_NETWORK_ERROR") + "(102)");
    }

    private void CBApiWebUserCheck(Json answer)
    {
        var (id, token) = (answer["UserId"].Text, answer["Token"].Text);
        // A member also needs either the second mark or a token. "Y" with "N" and no token
        // therefore leads to the sign-up request below, whose answer brings the token that serves
        // as password.
        if (answer["MemberCheck"].Text.Contains('Y') && (answer["AuthCheck"].Text.Contains('Y') || token.Length > 0))
        {
            OnLogin(id, token);
        }
        else
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_SendSignIn, $"UserId={id}&SiteKey={App.GlobalDefine.iSiteKey}")
                .WithIndicator().Then(member => OnLogin(id, member["Token"].Text), CBApiFailLoginGoogleAndFacebook);
        }
    }

    private void CBApiFailLoginGoogleAndFacebook(WebFailure failure)
    {
        // Code 23, for example, shows STRING_SIGNIN_ERROR_23 in a popup, while code 0 borrows the
        // text of 99 as a toast. Codes without a text of their own go to the general failure
        // message.
        switch (failure.Code)
        {
            case 0:
                App.ToastPopup.toastMessage(App.StringPack.GetString("STRING_SIGNIN_ERROR_99"), ToastPopup.ePos.ePos_Top);
                break;
            case (>= 21 and <= 29) or 99:
                App.PopupManager.CreatePopup_Ok(App.StringPack.GetString($"STRING_SIGNIN_ERROR_{failure.Code}"));
                break;
            default:
                App.PopupManager.TellFailure(failure);
                break;
        }
    }

    private void OnLogin(string id, string pw, long facebookNo = 0)
    {
        App.PopupManager.AddLoading();
        Log.Info("OnLogin id:" + id);
        App.RememberedLogin.LogIn(id, pw, facebookNo);
    }
}
