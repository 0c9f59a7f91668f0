using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Login;

/// <summary>Logs in with an account of the service's own. It offers the one that was used last.</summary>
public sealed class Loadid : PopupBase
{
    [Node]
    private TextInput uiId = null!;

    [Node]
    private TextInput uiPw = null!;

    // What stood in a form that was sent without a password.
    private string _typedId = "";

    public void OnClickLogin()
    {
        var (sId, sPw) = (uiId.Text, uiPw.Text);
        if (sId.Length == 0 || sPw.Length == 0)
        {
            var app = App;
            app.PopupManager.CreatePopup_Ok(app.StringPack.GetString("STRING_LOGIN_NO_ID"), ComeBack, ComeBack);

            void ComeBack() => app.PopupManager.CreatePopup<Loadid>(PopupManager.Popup_Type.LoginPopup)._typedId = sId;
        }
        else
        {
            App.PopupManager.ClearLoading();
            App.PopupManager.AddLoading();
            App.RememberedLogin.LogIn(sId, sPw, isTyped: true);
        }

        ImmediateClosePopup();
    }

    /// <summary>Goes on to the form for a new account.</summary>
    public void OnClickSignIn()
    {
        ImmediateClosePopup();
        App.PopupManager.CreatePopup(PopupManager.Popup_Type.SignInPopup);
    }

    /// <summary>Enter in the upper field leads to the lower one.</summary>
    public void OnSubmitId() => uiPw.IsSelected = true;

    protected override void Started()
    {
        var remembered = App.RememberedLogin;
        uiId.Text = _typedId.Length > 0 ? _typedId : remembered.RefusedId.Length > 0 ? remembered.RefusedId : remembered.Id;
        (uiId.Text.Length == 0 ? uiId : uiPw).IsSelected = true;
        remembered.FindPassword(OfferPassword);
    }

    // It may come late, when the player has typed one himself. What he types afterwards replaces it.
    private void OfferPassword(string pw)
    {
        if (this.Alive() != null && uiId.Text == App.RememberedLogin.Id && uiPw.Text.Length == 0)
        {
            uiPw.Text = pw;
            if (uiPw.IsSelected)
            {
                uiPw.SelectAll();
            }
        }
    }
}
