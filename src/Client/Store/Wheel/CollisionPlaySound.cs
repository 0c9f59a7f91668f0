/*
 * Sounds and swings the pointer aside at each Tick, then back to rest. A new tick stops the swing
 * under way and goes on from the angle reached.
 */
using Skivo.Platform.Motions;

namespace Skivo.Client.Store.Wheel;

/// <summary>The wheel's pointer, which each passing peg pushes aside.</summary>
public sealed class CollisionPlaySound : AppComponent
{
    private const float Aside = 40, Speed = 100;

    public int soundIndex { get; set; }

    public void Tick()
    {
        App.AudioManager.SetSound(soundIndex);
        Object.StopTweens();
        Swing(Aside).By(Curve.QuadOut).Then(Return_Angle);
    }

    protected override void BecameInactive() => Object.Rotation = 0;

    private void Return_Angle() => Swing(0);

    /// <summary>
    /// The time is reckoned from the angle still to go: 40 from rest, but only 10 from 30.
    /// </summary>
    private Tween Swing(float angle) => Object.RotateTo(angle, TweenExtensions.SecondsFor(angle - Object.Rotation, Speed));
}
