using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>
/// A widget that can be clicked, with the pointer or the keyboard. Whether it is shown, whether it can be used
/// (<see cref="IsEnabled"/>) and whether it takes touches (<see cref="Widget.Touchable"/>) are three separate things.
/// It has no public method "OnClick" or the like, since screens give their handlers such names.
/// </summary>
public abstract class Control : Widget, IPointerTarget, IFocusTarget
{
    private const float HoverTime = 0.1f, PressTime = 0.06f, ReleaseTime = 0.12f;

    // No control has a larger shadow, nor a ring further out.
    private const float ShadowReach = 24;

    private Glide _hover;
    private Glide _press;
    private bool _isDisabled;
    private bool _isFocused;
    private double _restsUntil;

    protected Control() => Touchable = true;

    /// <summary>Whether it can be used; a control that can't is greyed and still keeps touches from what lies under it.</summary>
    [TemplateName("enabled")]
    public bool IsEnabled
    {
        get => !_isDisabled && (_restsUntil == 0 || Stage.Now >= _restsUntil);
        set
        {
            if (Set(ref _isDisabled, !value) && Object != null)
            {
                ShowUse();
            }
        }
    }

    /// <summary>What is called when it is clicked twice, after the second click.</summary>
    public List<Handler> DoubleClick { get; set; } = [];

    /// <summary>Whether the pointer is on it.</summary>
    public bool IsHovered => _hover.Target > 0;

    /// <summary>Whether it is being pressed.</summary>
    public bool IsPressed => _press.Target > 0;

    /// <summary>The state that it shows; one that is set stays until the pointer or the keyboard changes it.</summary>
    public ControlState State
    {
        get => !IsEnabled ? ControlState.Disabled : IsPressed ? ControlState.Pressed : IsHovered ? ControlState.Hover : ControlState.Normal;
        set => SetState(value, atOnce: true);
    }

    /// <summary>Whether the keyboard can reach it.</summary>
    public virtual bool CanFocus => IsEnabled && Touchable;

    /// <inheritdoc/>
    public virtual bool KeepsFocusOfClick => false;

    protected internal override bool DrawsShapes => _isFocused;

    protected internal override SKRect DrawnBounds => Bounds.Grown(ShadowReach);

    /// <summary>
    /// It can't be used for so many seconds, whatever <see cref="IsEnabled"/> is set to: for a key that has been pressed and may turn
    /// into its opposite under the pointer.
    /// </summary>
    public void Rest(double seconds)
    {
        _restsUntil = Stage.Now + seconds;
        ShowUse();
        Stage.After(seconds, () => this.Alive()?.ShowUse());
    }

    /// <summary>Shows a state, at once or on a short way; only the disabled one can't be used.</summary>
    public void SetState(ControlState state, bool atOnce = false)
    {
        IsEnabled = state != ControlState.Disabled;
        var (hover, press) = (state is ControlState.Hover or ControlState.Pressed ? 1 : 0, state == ControlState.Pressed ? 1 : 0);
        if (atOnce)
        {
            _hover.Jump(hover);
            _press.Jump(press);
            Changed();
        }
        else
        {
            _hover.Lead(this, hover, HoverTime);
            _press.Lead(this, press, PressTime);
        }
    }

    /// <summary>Small controls can be hit a little beside them.</summary>
    public override bool Contains(Vector2 point)
    {
        const float smallest = 36;
        var (local, bounds) = (Object.FromWorld(point), TouchBounds);
        bounds.Inflate(Math.Max(0, (smallest - bounds.Width) / 2), Math.Max(0, (smallest - bounds.Height) / 2));
        return bounds.Contains(local.X, -local.Y);
    }

    void IPointerTarget.OnHover(bool over) => TakeHover(over);

    void IPointerTarget.OnPress(bool pressed) => TakePress(pressed);

    void IPointerTarget.OnClick() => TakeClick();

    void IPointerTarget.OnDoubleClick() => TakeDoubleClick();

    void IFocusTarget.OnFocus(bool focused) => TakeFocus(focused);

    bool IFocusTarget.OnKey(KeyPress key) => TakeKey(key);

    /// <summary>The pointer has come or gone.</summary>
    protected virtual void TakeHover(bool over)
    {
        if (IsEnabled || !over)
        {
            _hover.Lead(this, over ? 1 : 0, HoverTime);
        }
    }

    /// <summary>It was pressed or let go.</summary>
    protected virtual void TakePress(bool pressed)
    {
        if (pressed && IsEnabled)
        {
            _press.Lead(this, 1, PressTime);
        }
        else if (!pressed && IsPressed)
        {
            // A short tap ends before anything of it was drawn.
            _press.Jump(1);
            _press.Lead(this, 0, ReleaseTime);
        }
    }

    /// <summary>It was clicked, whether it can be used or not.</summary>
    protected virtual void TakeClick()
    {
        if (IsEnabled)
        {
            Stage.Input.ReportClick(Object);
            Clicked();
        }
    }

    /// <summary>It was clicked twice.</summary>
    protected virtual void TakeDoubleClick()
    {
        if (IsEnabled)
        {
            Stage.Input.Invoke(Object, DoubleClick, Object);
        }
    }

    /// <summary>It got the keyboard's attention or lost it.</summary>
    protected virtual void TakeFocus(bool focused)
    {
        _isFocused = focused;
        Changed();
    }

    /// <summary>A key went down; false hands it on.</summary>
    protected virtual bool TakeKey(KeyPress key)
    {
        if (key is not ({ Key: Key.Enter or Key.Space, Command: false, Alt: false }) || !IsEnabled)
        {
            return false;
        }

        if (!key.IsRepeat)
        {
            _press.Jump(1);
            _press.Lead(this, 0, ReleaseTime);
            TakeClick();
        }

        return true;
    }

    /// <summary>The rectangle that takes touches.</summary>
    private protected virtual SKRect TouchBounds => Bounds;

    /// <summary>Runs when it was clicked and can be used.</summary>
    protected abstract void Clicked();

    protected internal override void BecameInactive()
    {
        _hover.Jump(0);
        _press.Jump(0);
    }

    // Whether it can be used has changed.
    private void ShowUse()
    {
        Changed();
        _hover.Lead(this, IsEnabled && Stage.Input.Hovered == Object ? 1 : 0, HoverTime);
        _press.Lead(this, 0, ReleaseTime);
    }

    /// <summary>How far the look is on the way to that under the pointer, 0 to 1.</summary>
    private protected float HoverPart() => _hover.Show(this);

    /// <summary>How far the look is on the way to that of a pressed control, 0 to 1.</summary>
    private protected float PressPart() => _press.Show(this);

    /// <summary>Begins what is drawn faintly while the control can't be used, until <see cref="CloseGreyed"/>.</summary>
    private protected void OpenGreyed(Painter painter)
    {
        if (!IsEnabled)
        {
            painter.OpenGroup(DrawnBounds, 0.4f);
        }
    }

    /// <summary>Ends what is drawn faintly.</summary>
    private protected void CloseGreyed(Painter painter)
    {
        if (!IsEnabled)
        {
            painter.CloseGroup();
        }
    }

    /// <summary>Draws the ring of the keyboard's attention around a shape, if the keyboard is in use.</summary>
    private protected void DrawFocus(Painter painter, SKRect bounds, float corner)
    {
        if (_isFocused && Stage.Input.ShowsFocus)
        {
            painter.Ring(bounds, corner);
        }
    }
}
