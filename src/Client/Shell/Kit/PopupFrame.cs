using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Kit;

/// <summary>What all frames of popups have: a title and a close key, and some an icon, a light or a picture for a head.</summary>
public sealed class PopupFrame : Component
{
    private const float IconRoom = 56;

    [Node] private readonly Label _frameTitle;
    [Node] private readonly Button _frameClose;
    [Node(Optional = true)] private readonly Picture? _frameIcon;
    [Node(Optional = true)] private readonly Box? _frameLight;
    [Node(Optional = true)] private readonly Widget? _frameHead;

    /// <summary>The key of the title; in templates this is "title".</summary>
    [TemplateName("title")]
    [TextKey]
    public string Key
    {
        set => _frameTitle.Key = value;
    }

    /// <summary>The title shown, such as the name of a tournament.</summary>
    public string Title
    {
        get => _frameTitle.Text;
        set => _frameTitle.Text = value;
    }

    /// <summary>The picture before the title; where it is taken away, the title moves into its place.</summary>
    [PictureName]
    public string Icon
    {
        set
        {
            var isShown = value.Length > 0;
            _frameTitle.Object.X += isShown == _frameIcon!.Object.ActiveSelf ? 0 : isShown ? IconRoom : -IconRoom;
            _frameIcon.Object.SetActive(isShown);
            _frameIcon.Name = value;
        }
    }

    public BoxStyle Light
    {
        set => _frameLight!.Style = value;
    }

    public float HeadHeight
    {
        set
        {
            _frameHead!.Object.Y -= (value - _frameHead.Height) / 2;
            _frameHead.Height = value;
        }
    }

    /// <summary>False for a question that must be answered by its keys.</summary>
    public bool Closable
    {
        set => _frameClose.Object.SetActive(value);
    }

    /// <summary>What the close key calls in place of the popup's own way to close.</summary>
    public Handler? Close { get; set; }

    private void OnClickFrameClose(SceneObject key)
    {
        if (Close != null)
        {
            Close.Invoke(key);
        }
        else
        {
            Object.GetAbove<PopupBase>()?.ClosePopup();
        }
    }
}
