/*
 * Components that the scene tests attach to objects to see what the scene does with them. Probe
 * notes each call in Steps in the order it comes, so a test can compare whole sequences. Faulty
 * and FaultyWidget throw from the different places where a scene calls into a component, and Quiet
 * does nothing at all.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Scene;

internal sealed class Probe : Component, IPointerTarget
{
    public List<string> Steps { get; } = [];

    public void OnPacket(string text) => Steps.Add(text);

    public void OnQuit() => Steps.Add("quit");

    public void OnClick() => Steps.Add("click");

    /// <summary>
    /// "0" is noted when the routine is first advanced, not when Count is called. "1" follows after
    /// 0.5 seconds and "2" after 1 second.
    /// </summary>
    public IEnumerator<Wait> Count()
    {
        Steps.Add("0");
        yield return Wait.Seconds(0.5);
        Steps.Add("1");
        yield return Wait.Seconds(0.5);
        Steps.Add("2");
    }

    protected internal override void Created() => Steps.Add("created");

    protected internal override void Started() => Steps.Add("started");

    protected internal override void BecameActive() => Steps.Add("active");

    protected internal override void BecameInactive() => Steps.Add("inactive");

    protected internal override void Update(float seconds) => Steps.Add("update");

    protected internal override void Destroyed() => Steps.Add("destroyed");
}

/// <summary>
/// The empty Update is still called in each frame, so it can be used to measure the frame itself:
/// it adds no allocation of its own.
/// </summary>
internal sealed class Quiet : Component
{
    protected internal override void Update(float seconds)
    {
    }
}

internal sealed class Faulty : Component
{
    public void OnFail() => throw new InvalidOperationException("message");

    public IEnumerator<Wait> Fail()
    {
        // The wait puts the throw into a later frame, so it doesn't come out of the call that
        // starts the routine.
        yield return Wait.Frame;
        throw new InvalidOperationException("routine");
    }

    protected internal override void Update(float seconds) => throw new InvalidOperationException("update");
}

internal sealed class FaultyWidget : Widget
{
    protected internal override void Draw(Painter painter)
    {
        // The saved state, the empty clip and the open group are all left behind by the throw.
        // Unless the caller undoes them, whatever is drawn next stays invisible.
        painter.Canvas.Save();
        painter.Canvas.ClipRect(SKRect.Empty);
        painter.OpenGroup(Bounds, 0.5f);
        throw new InvalidOperationException("drawing");
    }
}
