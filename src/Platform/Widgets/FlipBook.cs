using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>Shows pictures one after the other, over and over, as long as it is on.</summary>
public class FlipBook : Picture
{
    private string _prefix = "";
    private string[] _names = [];
    private Routine? _turning;

    /// <summary>How the names of the pictures begin; they go on with 1, 2, 3 and so on.</summary>
    public string Prefix
    {
        get => _prefix;
        set
        {
            _prefix = value ?? "";
            _names = [];
            Restart();
        }
    }

    /// <summary>Pictures a second.</summary>
    public float Rate { get; set; } = 20;

    /// <summary>Begins again with the first picture.</summary>
    public void Restart()
    {
        _turning?.Stop();
        _turning = IsOn ? StartRoutine(Turn()) : null;
    }

    protected internal override void BecameActive() => Restart();

    protected internal override void BecameInactive() => _turning?.Stop();

    private IEnumerator<Wait> Turn()
    {
        if (_names.Length == 0 && _prefix.Length > 0)
        {
            var pictures = Stage.Resources.Pictures;
            _names = [.. Enumerable.Range(1, 999).Select(number => $"{_prefix}{number}").TakeWhile(pictures.Has)];
            if (_names.Length == 0)
            {
                // Asked once more by its name, so that it is reported.
                _names = [$"{_prefix}1"];
            }
        }

        for (var i = 0; _names.Length > 0; i = (i + 1) % _names.Length)
        {
            Name = _names[i];
            yield return Wait.Seconds(1 / Rate);
        }
    }
}
