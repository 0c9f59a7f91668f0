/*
 * Fades a message in and, after 30 seconds or an earlier Hide, out again.
 */
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games;

/// <summary>Tells who comes to a table below which part of the buy-in it fills stacks up unasked.</summary>
public sealed class RebuyWarning : AppComponent
{
    private const float FadeTime = 0.5f, ShowTime = 30;

    [Node] private readonly Label _lblMsg;

    public void Show(int percent)
    {
        _lblMsg.Text = App.StringPack.Format("OFC_WARNING_MESSAGE", percent);
        Object.SetActive(true);
        // A fade-out still running from Hide would end by switching the object off.
        Object.StopTweens();
        Object.Widget!.Alpha = 0;
        Object.FadeTo(1, FadeTime);
        // A countdown left from an earlier Show would hide this message too soon.
        StopRoutines();
        StartRoutine(HideSoon());
    }

    public void Hide()
    {
        if (Object.ActiveSelf)
        {
            // HideSoon may itself be the routine stopped here; nothing follows its call.
            StopRoutines();
            Object.StopTweens();
            Object.FadeTo(0, FadeTime).Then(() => Object.SetActive(false));
        }
    }

    private IEnumerator<Wait> HideSoon()
    {
        yield return Wait.Seconds(ShowTime);
        Hide();
    }
}
