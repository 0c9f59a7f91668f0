using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>
/// Something that is on or off, alone or as one of a numbered group of which one is on. This base shows one node while
/// it is on and another one while it is off; its heirs draw themselves. Its handlers get the toggle's object.
/// </summary>
public class Toggle : TextControl
{
    private Glide _check;
    private bool _isChecked;
    private bool _startsOn;

    /// <summary>Whether it is on when it first appears. Set later it has no effect.</summary>
    [TemplateName("on")]
    public bool StartsOn
    {
        get => _startsOn;
        set
        {
            _startsOn = value;
            if (!HasAppeared)
            {
                SetSilently(value);
            }
        }
    }

    /// <summary>Whether it is on. Every change is told, also one made by code.</summary>
    public bool IsChecked
    {
        get => _isChecked;
        set
        {
            if (SetSilently(value))
            {
                TurnOffOthers();
                Stage.Input.Invoke(Object, Change, Object);
            }
        }
    }

    /// <summary>The number of the group in which only one is on; 0 for none.</summary>
    public int Group { get; set; }

    /// <summary>Whether a click on the one that is on turns it off, so that no one of the group is.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>What is called when it was switched on or off.</summary>
    public List<Handler> Change { get; set; } = [];

    /// <summary>What is called when it is clicked while it is the one of its group that is on.</summary>
    public List<Handler> ClickAgain { get; set; } = [];

    /// <summary>A node that is shown while it is on.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>A node that is shown while it is off.</summary>
    public SceneObject? OffMark { get; set; }

    /// <summary>Seconds that its look takes to change.</summary>
    private protected virtual float ChangeTime => 0.15f;

    private bool HasAppeared { get; set; }

    /// <summary>The one of a group that is on, among those shown.</summary>
    public static Toggle? SelectedOf(Stage stage, int group) =>
        stage.Root.AllBelow<Toggle>().FirstOrDefault(toggle => toggle.Group == group && toggle.IsChecked);

    /// <summary>Switches it without telling anybody, for what the server decides; true if it was a change.</summary>
    public bool SetSilently(bool on)
    {
        if (_isChecked == on)
        {
            return false;
        }

        _isChecked = on;
        if (HasAppeared)
        {
            _check.Lead(this, on ? 1 : 0, ChangeTime);
        }
        else
        {
            _check.Jump(on ? 1 : 0);
        }

        ShowMarks();
        return true;
    }

    protected internal override void Created() => ShowMarks();

    protected internal override void BecameActive()
    {
        base.BecameActive();
        HasAppeared = true;
    }

    protected override void Clicked()
    {
        if (!IsChecked || Group == 0 || AllowsNone)
        {
            IsChecked = !IsChecked;
        }
        else
        {
            Stage.Input.Invoke(Object, ClickAgain, Object);
        }
    }

    /// <summary>How far the look is on the way to that of a toggle that is on, 0 to 1.</summary>
    private protected float CheckPart() => _check.Show(this);

    private void TurnOffOthers()
    {
        if (Group == 0 || !IsChecked)
        {
            return;
        }

        foreach (var other in Neighbours().Where(other => other != this && other.Group == Group).ToList())
        {
            other.IsChecked = false;
        }
    }

    // Groups are formed by what is shown. What is prepared while hidden has its groups to itself.
    private IEnumerable<Toggle> Neighbours()
    {
        if (Object.IsActive)
        {
            return Stage.Root.AllBelow<Toggle>();
        }

        var (top, hidden) = (Object, (SceneObject?)null);
        for (var at = Object; at != null; at = at.Parent)
        {
            top = at;
            hidden = at.ActiveSelf ? hidden : at;
        }

        return (hidden ?? top).AllBelow<Toggle>(includeHidden: true);
    }

    private void ShowMarks()
    {
        OnMark?.SetActive(_isChecked);
        OffMark?.SetActive(!_isChecked);
    }
}
