using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Kit;

/// <summary>A grey object over one line, in place of a list that has nothing to show.</summary>
public sealed class EmptyList : Component
{
    [Node] private readonly Picture _emptyIcon;
    [Node] private readonly Label _emptyText;

    [PictureName]
    public string Icon
    {
        set => _emptyIcon.Name = value;
    }

    /// <summary>The key of the line; in templates this is "text".</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        set => _emptyText.Key = value;
    }
}
