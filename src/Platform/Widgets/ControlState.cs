namespace Skivo.Platform.Widgets;

/// <summary>The looks of a control.</summary>
public enum ControlState
{
    Normal,
    Hover,
    Pressed,
    Disabled,
}
