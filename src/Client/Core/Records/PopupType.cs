namespace Skivo.Client.Core.Records;

/// <summary>A message box to be shown.</summary>
public sealed record PopupType
{
    public string txtMsg { get; init; } = "";

    /// <summary>The user that it is about.</summary>
    public int userNo { get; init; }

    /// <summary>The table whose way it is about: there the box is not true any more.</summary>
    public TargetGameTable? Way { get; init; }

    public int panelDepth { get; init; }

    public ePopupButton flagButton { get; init; }

    public OnCBEvent? eventMethodOk { get; init; }

    public OnCBEvent? eventMethodCancel { get; init; }

    public enum ePopupButton
    {
        POPUP_BUTTON_OK = 0,
        POPUP_BUTTON_CANCEL = 1,
        POPUP_BUTTON_OKCANCEL = 2,
        POPUP_BUTTON_ENTER = 3,
    }
}
