namespace Skivo.Client.Lobby.Rooms;

/// <summary>The way to the page where a partner sells practice points.</summary>
public sealed class StorePractice : AppComponent
{
    public void OnHide() => Object.SetActive(false);

    public void OnClickBuyPoint()
    {
        App.GameManager.WebOpenStorePractice();
        OnHide();
    }
}
