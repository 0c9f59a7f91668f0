namespace Skivo.Client.Shell;

/// <summary>Counts the time that the loading indicator stands.</summary>
public sealed class LoadingIndicator : AppComponent
{
    protected override void Update(float seconds)
    {
        if (App.PopupManager.LoadingCount > 0)
        {
            App.PopupManager.CountLoadingTime(seconds);
        }
    }
}
