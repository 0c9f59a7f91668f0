using SkiaSharp;

namespace Skivo.Platform.Desktop;

/// <summary>Where a window's picture is drawn.</summary>
internal abstract class ScreenSurface : IDisposable
{
    /// <summary>What draws the picture, for the log.</summary>
    public abstract string Kind { get; }

    /// <summary>Whether showing a picture waits for the display, so that the loop need not pace itself.</summary>
    public virtual bool WaitsForDisplay => false;

    /// <summary>The canvas for the next picture of that size in pixels, or null when there is none to be had now.</summary>
    public abstract SKCanvas? Begin(int width, int height);

    /// <summary>Shows the picture.</summary>
    public abstract void Present();

    public abstract void Dispose();
}
