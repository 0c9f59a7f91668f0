using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Effects;

/// <summary>Plays the clips of an effect around the middle of its widget.</summary>
public class Effect : Widget
{
    private IReadOnlyDictionary<string, EffectClip>? _clips;
    private string _name = "";
    private EffectClip? _clip;
    private Action? _end;
    private SKRect? _reach;
    private float _time;
    private float _shownTime;
    private bool _isLooped;

    /// <summary>Which effect.</summary>
    [TemplateName("effect")]
    public string Name
    {
        get => _name;
        set
        {
            _name = value ?? "";
            _clips = null;
            Clear();
        }
    }

    /// <summary>The clip that plays over and over from the start, if any.</summary>
    public string Idle { get; set; } = "";

    /// <summary>How fast it plays; 0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The name of the clip that is shown, or nothing.</summary>
    public string Current => _clip?.Name ?? "";

    /// <summary>Whether a clip is under way, frozen or not.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Called when a clip has ended that was played once.</summary>
    [CalledWith(typeof(Effect))]
    public List<Handler> Ended { get; set; } = [];

    /// <summary>An effect reaches out of its widget.</summary>
    protected internal override SKRect DrawnBounds
    {
        get
        {
            if (_reach == null)
            {
                var reach = new EffectReach(Stage.Resources);
                Draw(reach);
                _reach = reach.Bounds;
            }

            var drawn = _reach.Value;
            drawn.Offset(Bounds.MidX, Bounds.MidY);
            return drawn;
        }
    }

    private IReadOnlyDictionary<string, EffectClip> Clips => _clips ??= Stage.Resources.Effects.Get(_name);

    /// <summary>Plays a clip from its start, once or over and over. The last picture stays, the call comes when it is reached.</summary>
    public void Play(string clip, bool loop = false, Action? end = null)
    {
        if (!Clips.TryGetValue(clip, out _clip))
        {
            Log.Warning($"the effect \"{_name}\" has no clip \"{clip}\"");
        }

        _time = 0;
        _isLooped = loop;
        _end = end;
        IsPlaying = true;
        ShowNow();
    }

    /// <summary>Goes back to the start of the clip and plays it again.</summary>
    public void Restart()
    {
        _time = 0;
        IsPlaying = _clip != null;
        ShowNow();
    }

    /// <summary>Shows nothing.</summary>
    public void Clear()
    {
        _clip = null;
        _end = null;
        IsPlaying = false;
        ShowNow();
    }

    protected internal override void Started()
    {
        if (Idle.Length > 0 && _clip == null)
        {
            Play(Idle, loop: true);
        }
    }

    protected internal override void Update(float seconds)
    {
        if (!IsPlaying || Speed == 0)
        {
            return;
        }

        _time += seconds * Speed;
        var length = _clip?.Length ?? 0;
        if (_isLooped && length > 0)
        {
            _time %= length;
            if (Stage.StepsLoops)
            {
                ShowNow();
            }
            else
            {
                Stage.MoveUnseen();
            }

            return;
        }

        ShowNow();
        if (_time < length)
        {
            return;
        }

        _time = length;
        IsPlaying = false;
        var end = _end;
        _end = null;
        end?.Invoke();
        Stage.Input.Invoke(Object, Ended, this);
    }

    protected internal override void Draw(Painter painter)
    {
        painter.Canvas.Translate(Bounds.MidX, Bounds.MidY);
        Draw(painter);
    }

    private void Draw(IEffectGround ground)
    {
        if (_clip != null)
        {
            foreach (var part in _clip.Parts)
            {
                part.Draw(ground, _shownTime, _clip.Length, _isLooped);
            }
        }
    }

    private void ShowNow()
    {
        (_shownTime, _reach) = (_time, null);
        Changed();
    }
}
