using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell.Startup;

/// <summary>A ring that waits: it turns on notch by notch, like the wheel of a clock, which sinks back a little after each.</summary>
public sealed class Loding : AppComponent
{
    private const float _fRot = 22.5f, Back = -60;
    private const double NotchTime = 0.1;

    [Node]
    private SceneObject _trCycle = null!;

    protected override void Started() => StartRoutine(CycleRotate());

    protected override void Update(float seconds) => _trCycle.Rotation += Back * seconds;

    private IEnumerator<Wait> CycleRotate()
    {
        while (true)
        {
            _trCycle.Rotation += _fRot;
            yield return Wait.Seconds(NotchTime);
        }
    }
}
