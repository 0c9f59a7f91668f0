using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets;

/// <summary>Explains the widget of its object when the pointer has rested on it, for pictures that don't explain themselves.</summary>
public sealed class Tooltip : Component, IPointerTarget
{
    // Above everything else, open lists included.
    private const int Depth = 10_001;
    private const float RestTime = 0.5f;

    private TooltipBubble? _bubble;
    private Routine? _wait;

    /// <summary>The key of the text.</summary>
    [TextKey]
    public string Tip { get; set; } = "";

    void IPointerTarget.OnHover(bool over) => Restart(over);

    private void Restart(bool over)
    {
        Hide();
        if (over && Tip.Length > 0)
        {
            _wait = StartRoutine(ShowAfterRest());
        }
    }

    void IPointerTarget.OnMove()
    {
        if (_bubble == null && _wait is { IsRunning: true })
        {
            Restart(true);
        }
    }

    void IPointerTarget.OnPress(bool pressed) => Hide();

    protected internal override void BecameInactive() => Hide();

    private IEnumerator<Wait> ShowAfterRest()
    {
        yield return Wait.Seconds(RestTime);
        var bubble = Stage.Root.AddChild("tooltip").Add<TooltipBubble>();
        bubble.LayerDepth = Depth;
        bubble.Key = Tip;
        bubble.PointAt(Object.Widget!);
        _bubble = bubble;
    }

    private void Hide()
    {
        _wait?.Stop();
        _bubble?.Object.Destroy();
        _bubble = null;
    }
}
