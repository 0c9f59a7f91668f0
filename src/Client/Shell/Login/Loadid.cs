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

    public void OnClickLogin()
    {
        var (sId, sPw) = (uiId.Text, uiPw.Text);
        if (sId.Length == 0 || sPw.Length == 0)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_LOGIN_NO_ID"));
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
        uiId.Text = remembered.RefusedId is { Length: > 0 } refused ? refused : remembered.Id;
        (uiId.Text.Length == 0 ? uiId : uiPw).IsSelected = true;
        remembered.FindPassword(OfferPassword);
    }

    // It may come late, when the player has typed one himself.
    private void OfferPassword(string pw)
    {
        if (this.Alive() != null && uiId.Text == App.RememberedLogin.Id && uiPw.Text.Length == 0)
        {
            uiPw.Text = pw;
        }
    }
}
