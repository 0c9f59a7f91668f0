using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Table.Actions;

/// <summary>Lets several widgets change their colour one after the other, again and again while it is on.</summary>
public sealed class ObjSequenceAction : Component
{
    [Node] private readonly SceneObject?[] tweenObj = [];

    /// <summary>How long each change takes.</summary>
    public float objectDuriation { get; set; } = 0.3f;

    /// <summary>The time from one widget to the next.</summary>
    public float sequenceSpeed { get; set; } = 0.1f;

    /// <summary>The time from one run to the next.</summary>
    public float sequenceDelay { get; set; } = 5;

    public SKColor fromColor { get; set; } = SKColors.White;

    public SKColor toColor { get; set; } = SKColors.White;

    /// <summary>Begins at once, and again after each delay.</summary>
    public void StartRepeatAction()
    {
        StopRepeatAction();
        StartRoutine(StartScheduler());
    }

    public void StopRepeatAction()
    {
        StopRoutine(nameof(StartScheduler));
        StopRoutine(nameof(Scheduler_Action));
    }

    protected override void BecameActive() => StartRepeatAction();

    private IEnumerator<Wait> StartScheduler()
    {
        while (true)
        {
            StartRoutine(Scheduler_Action());
            yield return Wait.Seconds(sequenceDelay);
        }
    }

    // The first empty place ends the row.
    private IEnumerator<Wait> Scheduler_Action()
    {
        foreach (var target in tweenObj.TakeWhile(target => target != null).OfType<SceneObject>())
        {
            target.StopTweens();
            target.Widget!.Color = fromColor;
            target.ColorTo(toColor, objectDuriation);
            yield return Wait.Seconds(sequenceSpeed);
        }
    }
}
