using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>Remembers whether something is ticked; whoever handles the tap decides.</summary>
public sealed class UICheckButtons : Component
{
    /// <summary>Whether it is ticked.</summary>
    public bool Check { get; set; }
}
