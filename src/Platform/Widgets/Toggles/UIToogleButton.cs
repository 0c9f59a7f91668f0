using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A mark that is shown while the button is ticked, and a cover that is shown while it can't be used.</summary>
public sealed class UIToogleButton : Component
{
    [Node(Optional = true)] private Widget? _sprMark = null;
    [Node(Optional = true)] private Widget? _sprDisable = null;
    private bool _check_state = true;
    private bool _isEnable = true;

    /// <summary>Whether it is ticked when it first appears.</summary>
    public bool _isStartCheck { get; set; }

    /// <summary>Whether it is ticked. A button that can't be used keeps its state.</summary>
    public bool Check
    {
        get => _check_state;
        set
        {
            if (_isEnable)
            {
                _check_state = value;
                _sprMark?.Alpha = value ? 1 : 0;
            }
        }
    }

    /// <summary>Whether it can be used and takes touches. One with a cover loses its tick when it can be used again.</summary>
    public bool isEnable
    {
        get => _isEnable;
        set
        {
            _isEnable = value;
            Object.Widget?.Touchable = value;
            if (_sprDisable != null)
            {
                Check = false;
                _sprDisable.Alpha = value ? 0 : 1;
            }
        }
    }

    protected internal override void Created() => Check = _isStartCheck;
}
