using Skivo.Platform.Scene;

namespace Skivo.Platform.Desktop;

/// <summary>Where a window's picture is drawn.</summary>
internal abstract class ScreenSurface : IDisposable
{
    /// <summary>What draws the picture, for the log.</summary>
    public abstract string Kind { get; }

    /// <summary>Whether showing a picture waits for the display, so that the loop need not pace itself.</summary>
    public virtual bool WaitsForDisplay => false;

    /// <summary>Draws what is on the stage, at that size in pixels; false when there is nothing to draw on now.</summary>
    public abstract bool Draw(Stage stage, int width, int height);

    /// <summary>Shows the picture.</summary>
    public abstract void Present();

    public abstract void Dispose();
}
