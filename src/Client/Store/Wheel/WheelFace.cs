using System.Numerics;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>The wheel itself: the disc with its amounts, the rim with its lamps, and the pointer.</summary>
public sealed class WheelFace : AppComponent
{
    private const float anglePerItem = 360f / WheelPrize.Segments, TurnTime = 10, FullTurns = 5 * 360, LabelRadius = 191;

    // A short run-up, and a long time in which every peg might be the last.
    private static readonly Curve RunOut = new(time => 1 - MathF.Pow(1 - MathF.Pow(time, 1.25f), 2.6f));

    [Node] private readonly PrizeLabels objWheel;
    [Node] private readonly Picture _rim, particle_AroundEff;
    [Node] private readonly Effect ska_WheelFrame;
    [Node] private readonly SceneObject _mark;
    [Node] private readonly Label _lblTimes;
    [Node] private readonly CollisionPlaySound coll_arrow;

    // The end of the names of the lamps' clips.
    private string _lamps = "";

    public PrizeLabels Amounts => objWheel;

    /// <summary>Dresses the wheel for prizes that count so many times.</summary>
    public void ShowLook(int times)
    {
        (_lamps, _rim.Name, particle_AroundEff.Name) = LookOf(times);
        ska_WheelFrame.Play("idle" + _lamps, loop: true);
        _mark.SetActive(times == 1);
        _lblTimes.Text = times == 1 ? "" : $"×{times}";
        particle_AroundEff.Object.StopTweens();
        if (times > 1)
        {
            particle_AroundEff.Alpha = 1;
            particle_AroundEff.Object.FadeTo(0.5f, 0.9f).Loop(TweenLoop.BackAndForth);
        }
    }

    /// <summary>Has the large pictures of a look drawn in the background.</summary>
    public void PrepareLook(int times)
    {
        var (_, rim, glow) = LookOf(times);
        _rim.Prepare(rim);
        particle_AroundEff.Prepare(glow);
    }

    /// <summary>Turns with the clock until a segment is under the pointer.</summary>
    public Tween TurnTo(int segment)
    {
        ska_WheelFrame.Play("spin" + _lamps, loop: true);
        return Object.ValueTo(objWheel.Object.Rotation, (segment * anglePerItem) - FullTurns, TurnTime, Turn).By(RunOut).Then(() => StandAt(segment));
    }

    public void StandAt(int segment)
    {
        objWheel.Object.Rotation = segment * anglePerItem;
        ska_WheelFrame.Play("idle" + _lamps, loop: true);
    }

    protected override void Created()
    {
        foreach (var (kind, index, label) in objWheel.All)
        {
            var segment = WheelPrize.SegmentOf(kind, index);
            var (across, up) = float.SinCosPi(segment * anglePerItem / 180);
            (label.Object.Position, label.Object.Rotation) = (new Vector2(across, up) * LabelRadius, -segment * anglePerItem);

            // Every other segment is cream.
            label.Color = Stage.Resources.Styles.Color(segment % 2 == 0 ? "paper-ink" : "white");
        }
    }

    private static (string Lamps, string Rim, string Glow) LookOf(int times) =>
        times switch { 2 => ("2", "wheel_frame_x2", "wheel_glow_x2"), 5 => ("3", "wheel_frame_x5", "wheel_glow_x5"), _ => ("", "wheel_frame", "") };

    // The pegs stand between the segments.
    private void Turn(float angle)
    {
        if (MathF.Round(angle / anglePerItem) != MathF.Round(objWheel.Object.Rotation / anglePerItem))
        {
            coll_arrow.Tick();
        }

        objWheel.Object.Rotation = angle;
    }
}
