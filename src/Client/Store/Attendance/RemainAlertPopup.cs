using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Attendance;

/// <summary>Asks a player who closes the daily bonus without having collected it.</summary>
public sealed class RemainAlertPopup : PopupBase
{
    [Node] private readonly Button _btnStay;

    public Action? Leave { get; set; }

    protected override void Started() => StartRoutine(TakeEnter(_btnStay));

    private void OnClickLeave()
    {
        ClosePopup();
        Leave?.Invoke();
    }
}
