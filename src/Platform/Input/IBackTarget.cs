namespace Skivo.Platform.Input;

/// <summary>
/// A component whose object lies over a screen and is closed by the back key: a box, a popup, a panel. It signs up nowhere:
/// <see cref="InputRouter.CloseTop"/> takes the one that is drawn last.
/// </summary>
public interface IBackTarget
{
    /// <summary>False while its object is active although it is closed, or on its way out.</summary>
    bool IsOpen => true;

    /// <summary>The back key: does what its own cross or Cancel does.</summary>
    void OnBack();
}
