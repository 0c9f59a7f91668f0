using Skivo.Platform.Input;

namespace Skivo.Client.Shell;

/// <summary>Counts the time that the loading indicator stands, and keeps the back key from what it covers.</summary>
public sealed class LoadingIndicator : AppComponent, IBackTarget
{
    bool IBackTarget.IsOpen => App.PopupManager.LoadingCount > 0;

    void IBackTarget.OnBack() => Log.Warning("because of loading, AndroidBackKey action is canceled.");

    protected override void Update(float seconds)
    {
        if (App.PopupManager.LoadingCount > 0)
        {
            App.PopupManager.CountLoadingTime(seconds);
        }
    }
}
