using Skivo.Client.Shell;

namespace Skivo.Client.Store.Attendance;

/// <summary>Asks a player who closes the daily bonus without having collected it.</summary>
public sealed class RemainAlertPopup : PopupBase
{
    public Action? Leave { get; set; }

    private void OnClickLeave()
    {
        ClosePopup();
        Leave?.Invoke();
    }
}
