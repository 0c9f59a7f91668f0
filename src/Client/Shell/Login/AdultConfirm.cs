namespace Skivo.Client.Shell.Login;

/// <summary>Asks a new player for their age. Any way out of it but Yes ends the sign-up too.</summary>
public sealed class AdultConfirm : PopupBase
{
    private SignIn? Form => App.PopupManager.GetPopupByType(PopupManager.Popup_Type.SignInPopup) as SignIn;

    public void OnClickAdultsYes()
    {
        base.ClosePopup();
        Form?.OnClickAdultsYes();
    }

    public void OnClickAdultsNo() => ClosePopup();

    public override void ClosePopup()
    {
        base.ClosePopup();
        Form?.OnClickAdultsNo();
    }
}
