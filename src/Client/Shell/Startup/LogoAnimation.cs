using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Startup;

/// <summary>Leads a picture through its frames and back, over and over.</summary>
public sealed class LogoAnimation : AppComponent
{
    private const double FrameTime = 0.1;

    private Picture myTexture = null!;
    private int iLoop;
    private bool bLoop;

    /// <summary>The names of the frames.</summary>
    public string[] tLogo { get; set; } = [];

    protected override void Started()
    {
        myTexture = (Picture)Object.Widget!;
        StartRoutine(AniLogo());
    }

    private IEnumerator<Wait> AniLogo()
    {
        while (true)
        {
            yield return Wait.Seconds(FrameTime);
            Tick();
        }
    }

    // At both ends the picture stands for one tick.
    private void Tick()
    {
        if (bLoop ? iLoop < 2 : iLoop >= tLogo.Length)
        {
            iLoop -= bLoop ? 0 : 1;
            bLoop = !bLoop;
            return;
        }

        myTexture.Name = tLogo[iLoop];
        iLoop += bLoop ? -1 : 1;
    }
}
