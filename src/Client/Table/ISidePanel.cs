using Skivo.Platform.Input;

namespace Skivo.Client.Table;

/// <summary>A panel that slides in over a table from the side. Of all that a table has one is open at a time.</summary>
public interface ISidePanel : IBackTarget
{
    /// <summary>Slides the panel in or out.</summary>
    void SetActive(bool isShow);
}
