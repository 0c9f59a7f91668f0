/*
 * Shows a text at rest in one label and, when asked to run, swaps it for two copies that move left
 * side by side in an endless routine. PlayAnimation starts this only for a line that is cut, and
 * StopAnimation brings the resting label back.
 */
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.AddTable;

/// <summary>A line that is cut where it is too long for its room, and runs past that room on demand, followed by itself.</summary>
public sealed class FlowObject : AppComponent
{
    private const float Gap = 40, Speed = 45;
    private const double Rest = 1;

    [Node] private readonly Label _lblAtRest;
    [Node] private readonly SceneObject _goMoving;
    [Node] private readonly Label _obj0, _obj1;

    private Routine? _flow;

    public string Text
    {
        get => _lblAtRest.Text;
        // Copies that are already running keep the old text until PlayAnimation is called again.
        set => _lblAtRest.Text = value;
    }

    /// <summary>Lets the line run, if it is too long.</summary>
    public void PlayAnimation()
    {
        if (!_lblAtRest.IsCut)
        {
            // A shorter text may have replaced one that was running.
            StopAnimation();
        }
        else if (_flow is not { IsRunning: true } || _obj0.Text != Text)
        {
            // Reached when nothing runs or the text has changed; the same text runs on undisturbed
            // when its row is filled again.
            StopAnimation();
            _flow = StartRoutine(Flow());
        }
    }

    public void StopAnimation()
    {
        _flow?.Stop();
        _goMoving.StopTweens();
        Show(isMoving: false);
    }

    protected override void BecameInactive() => StopAnimation();

    private void Show(bool isMoving)
    {
        _lblAtRest.Object.SetActive(!isMoving);
        _goMoving.SetActive(isMoving);
    }

    private IEnumerator<Wait> Flow()
    {
        (_obj0.Text, _obj1.Text) = (Text, Text);
        // A copy 200 wide gives a way of 240, covered in 240 / 45, about 5.3 seconds.
        var way = _obj0.Width + Gap;
        _obj1.Object.X = _obj0.Object.X + way;
        Show(isMoving: true);
        while (true)
        {
            // The jump back is not seen: after a full way the second copy stands exactly where the
            // first one began.
            _goMoving.X = 0;
            yield return Wait.Seconds(Rest);
            yield return _goMoving.MoveToX(-way, way / Speed).By(Curve.Linear).Ended();
        }
    }
}
