using Skivo.Platform.Scene;

namespace Skivo.Platform.Motions;

/// <summary>What a tween does at its end.</summary>
public enum TweenLoop
{
    /// <summary>It ends.</summary>
    Once,

    /// <summary>It begins again.</summary>
    Endless,

    /// <summary>It goes back, and forth again.</summary>
    BackAndForth,
}

/// <summary>Leads a value from one end to the other. Made by the methods of <see cref="TweenExtensions"/>.</summary>
public sealed class Tween : Motion
{
    private readonly Action _begin;
    private readonly Action<float> _step;
    private Action? _end;
    private Curve _curve = Curve.Gentle;
    private TweenLoop _loop;
    private float _length;
    private float _delay;
    private float _time;
    private bool _hasBegun;

    internal Tween(float seconds, Action begin, Action<float> step)
    {
        _length = seconds;
        _begin = begin;
        _step = step;
    }

    /// <summary>Waits before it begins; the start is read when it begins.</summary>
    public Tween After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Sets how it spends its time.</summary>
    public Tween By(Curve curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Sets what it does at its end.</summary>
    public Tween Loop(TweenLoop loop)
    {
        _loop = loop;
        return this;
    }

    /// <summary>Calls once at the end; not when it is stopped before.</summary>
    public Tween Then(Action action)
    {
        _end += action;
        return this;
    }

    /// <summary>Waits until it has ended or was stopped.</summary>
    public Wait Ended() => Wait.Until(() => !IsRunning);

    /// <summary>Goes to the end at once and makes its end call.</summary>
    public void Finish()
    {
        if (IsRunning)
        {
            Begin();
            IsRunning = false;
            _step(1);
            _end?.Invoke();
        }
    }

    protected internal override bool Step(float seconds)
    {
        if (_delay > 0)
        {
            _delay -= seconds;
            if (_delay > 0)
            {
                return false;
            }

            seconds = -_delay;
        }

        Begin();
        _time += seconds;
        if (_loop != TweenLoop.Once && !Target.Stage.StepsLoops)
        {
            return false;
        }

        var part = _length <= 0 ? 1 : _time / _length;
        if (_loop == TweenLoop.Once && part >= 1)
        {
            IsRunning = false;
            _step(_curve.At(1));
            _end?.Invoke();
            return true;
        }

        part = _loop switch
        {
            TweenLoop.Endless => part % 1,
            TweenLoop.BackAndForth => 1 - MathF.Abs((part % 2) - 1),
            _ => part,
        };
        _step(_curve.At(part));
        return false;
    }

    private void Begin()
    {
        if (!_hasBegun)
        {
            _hasBegun = true;
            _begin();
        }
    }
}
