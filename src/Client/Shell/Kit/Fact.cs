using SkiaSharp;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Kit;

/// <summary>A caption and its value, as one line of several.</summary>
public sealed class Fact : Component
{
    [Node] private readonly SceneObject _factLine;
    [Node] private readonly Label _factCaption;
    [Node] private readonly Label _factValue;

    /// <summary>The key of the caption; in templates this is "text".</summary>
    [TemplateName("text")]
    [TextKey]
    public string Key
    {
        set => _factCaption.Key = value;
    }

    /// <summary>A caption that is no text of the string table as it stands.</summary>
    public string Caption
    {
        set => _factCaption.Text = value;
    }

    public SKColor ValueColor
    {
        set => _factValue.Color = value;
    }

    public string Value
    {
        get => _factValue.Text;
        set => _factValue.Text = value;
    }

    protected override void Created() => _factLine.SetActive(Object.Parent!.Children[0] != Object);
}
