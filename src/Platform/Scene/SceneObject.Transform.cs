using System.Numerics;

namespace Skivo.Platform.Scene;

/// <summary>The place of an object: origin in the parent's centre, x to the right, y up, rotation in degrees against the clock.</summary>
public sealed partial class SceneObject
{
    // A widget that has moved less than this has not moved away from under the pointer.
    private const float StandingTolerance = 8;

    private Vector2 _position;
    private Vector2 _shift;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private Matrix3x2 _world = Matrix3x2.Identity;
    private Vector2 _worldShift;
    private float _worldAlpha = 1;
    private object? _standsFor;
    private Vector2 _standsAt = new(float.MaxValue);
    private bool _isResolved;
    private long _movedInFrame = long.MinValue / 2;
    private long _reshapedInFrame = long.MinValue / 2;

    /// <summary>The place of the centre, seen from the parent's centre.</summary>
    public Vector2 Position
    {
        get => _position;
        set
        {
            if (_position != value)
            {
                _position = value;
                InvalidateTransform();
            }
        }
    }

    /// <summary>The horizontal place alone.</summary>
    public float X
    {
        get => _position.X;
        set => Position = _position with { X = value };
    }

    /// <summary>The vertical place alone.</summary>
    public float Y
    {
        get => _position.Y;
        set => Position = _position with { Y = value };
    }

    /// <summary>
    /// How far from its place the object is drawn, for what slides in along its own line. It is known from the start where it will
    /// stand: it takes a press as soon as the pointer is on what will still be there at the end of the way.
    /// </summary>
    public Vector2 Shift
    {
        get => _shift;
        set
        {
            if (_shift != value)
            {
                _shift = value;
                InvalidateTransform();
            }
        }
    }

    /// <summary>The size factor in both directions.</summary>
    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale != value)
            {
                _scale = value;
                InvalidateTransform();
            }
        }
    }

    /// <summary>The turn in degrees, against the clock.</summary>
    public float Rotation
    {
        get => _rotation;
        set
        {
            if (_rotation != value)
            {
                _rotation = value;
                InvalidateTransform();
            }
        }
    }

    /// <summary>The place on the screen: origin in its centre, y up.</summary>
    public Vector2 WorldPosition
    {
        get => World.Translation;
        set => Position = (Parent == null ? value : Parent.FromWorld(value)) - _shift;
    }

    /// <summary>Takes points of this object to the screen.</summary>
    public Matrix3x2 World
    {
        get
        {
            Resolve();
            return _world;
        }
    }

    /// <summary>The opacity that remains after all widgets above had their share.</summary>
    internal float WorldAlpha
    {
        get
        {
            Resolve();
            return _worldAlpha;
        }
    }

    /// <summary>How much of the place on the screen is <see cref="Shift"/>, its own and that of what it stands in.</summary>
    internal Vector2 WorldShift
    {
        get
        {
            Resolve();
            return _worldShift;
        }
    }

    /// <summary>Since when the object has been seen to stand where it is, so that a press can't be meant for what was there before.</summary>
    internal double StandsSince { get; private set; }

    /// <summary>The object has come to show something else, such as a row the next item: a press meant for what was there doesn't count.</summary>
    public void StandAnew()
    {
        StandsSince = Stage.SeenTime;
        foreach (var child in _children)
        {
            child.StandAnew();
        }
    }

    /// <summary>
    /// Tells what the object shows now, by something that stays the same for as long as it is that: a number, a name. With another
    /// one than before it <see cref="StandAnew">stands anew</see>, as the row does into which the next item has moved up.
    /// </summary>
    public void StandFor(object what)
    {
        if (_standsFor != null && !_standsFor.Equals(what))
        {
            StandAnew();
        }

        _standsFor = what;
    }

    /// <summary>Whether place or opacity may be others than in the last picture.</summary>
    internal bool MayHaveMoved { get; set; } = true;

    /// <summary>True in the frame of a move and the one after it.</summary>
    internal bool IsMoving => Stage.FrameNumber - _movedInFrame < 2;

    /// <summary>True in the frame of a change of scale or turn and the one after it.</summary>
    internal bool IsReshaping => Stage.FrameNumber - _reshapedInFrame < 2;

    /// <summary>Tells that a change of scale is about to begin, so that not even the first frame is drawn as if at rest.</summary>
    internal void BeginReshaping() => (_reshapedInFrame, MayHaveMoved) = (Stage.FrameNumber, true);

    /// <summary>Tells that a way is about to begin, so that not even the first frame is drawn as if at rest.</summary>
    public void BeginMoving() => (_movedInFrame, MayHaveMoved) = (Stage.FrameNumber, true);

    /// <summary>A point of the screen, seen from this object.</summary>
    public Vector2 FromWorld(Vector2 point) =>
        Matrix3x2.Invert(World, out var back) ? Vector2.Transform(point, back) : Vector2.Zero;

    internal void InvalidateTransform()
    {
        Stage.DrawSoon();
        if (!_isResolved)
        {
            return;
        }

        _isResolved = false;
        MayHaveMoved = true;
        foreach (var child in _children)
        {
            child.InvalidateTransform();
        }
    }

    private void Resolve()
    {
        if (_isResolved)
        {
            return;
        }

        _isResolved = true;
        var before = _world;
        var place = _position + _shift;
        _world = _rotation == 0
            ? new Matrix3x2(_scale.X, 0, 0, _scale.Y, place.X, place.Y)
            : Matrix3x2.CreateScale(_scale) * Matrix3x2.CreateRotation(_rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(place);
        _worldShift = _shift;
        _worldAlpha = Widget?.Alpha ?? 1;
        if (Parent != null)
        {
            _world *= Parent.World;
            _worldShift = Vector2.TransformNormal(_shift, Parent.World) + Parent._worldShift;
            _worldAlpha *= Parent._worldAlpha;
        }

        var home = _world.Translation - _worldShift;
        if (_standsAt.X == float.MaxValue)
        {
            // What is new in something that grows or moves does so with it: as it is now it would be drawn for one frame only.
            _standsAt = home;
            _reshapedInFrame = Math.Max(_reshapedInFrame, Parent?._reshapedInFrame ?? _reshapedInFrame);
            _movedInFrame = Math.Max(_movedInFrame, Parent?._movedInFrame ?? _movedInFrame);
            return;
        }

        if (before != _world)
        {
            if (before.Translation != _world.Translation)
            {
                _movedInFrame = Stage.FrameNumber;
            }

            if ((before with { Translation = default }) != (_world with { Translation = default }))
            {
                _reshapedInFrame = Stage.FrameNumber;
            }
        }

        if (Vector2.DistanceSquared(home, _standsAt) > StandingTolerance * StandingTolerance)
        {
            _standsAt = home;
            StandsSince = Stage.SeenTime;
        }
    }
}
