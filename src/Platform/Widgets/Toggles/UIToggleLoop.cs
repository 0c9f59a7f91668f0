using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Widgets.Toggles;

/// <summary>Shows one of several pictures and goes on to the next one with every tap.</summary>
public sealed class UIToggleLoop : Component
{
    [Node(Optional = true)] private SceneObject[] sprToggleGroup = [];
    private int curIndex;

    /// <summary>The place of the picture shown first.</summary>
    public int startIndex { get; set; }

    /// <summary>Called with the picture that a tap has brought up.</summary>
    public Action<SceneObject>? onClick_Change { get; set; }

    /// <summary>Shows a picture without telling anybody.</summary>
    public void SetCurrentIndex(int index)
    {
        curIndex = index;
        for (var i = 0; i < sprToggleGroup.Length; i++)
        {
            sprToggleGroup[i].SetActive(i == index);
        }
    }

    /// <summary>Shows the next picture; bound to the tap.</summary>
    public void OnChange()
    {
        if (sprToggleGroup.Length > 0)
        {
            SetCurrentIndex((curIndex + 1) % sprToggleGroup.Length);
            onClick_Change?.Invoke(sprToggleGroup[curIndex]);
        }
    }

    protected internal override void Created() => SetCurrentIndex(startIndex);
}
