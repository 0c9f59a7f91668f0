using Skivo.Platform.Scene;

namespace Skivo.Platform.Widgets;

/// <summary>Makes the caret of a text field blink while the field takes the keys.</summary>
public sealed class UILabelCaret : Component
{
    /// <summary>The field.</summary>
    public TextInput? targetInput;

    /// <summary>How long the caret is shown, and then hidden.</summary>
    public float timeScale = 0.5f;

    private float timer;
    private bool visible;

    /// <summary>Shows the caret and begins to count anew.</summary>
    internal void Restart()
    {
        timer = 0;
        visible = true;
        targetInput?.ShowCaret(true);
    }

    protected internal override void Update(float seconds)
    {
        if (targetInput is not { IsSelected: true })
        {
            timer = 0;
            return;
        }

        timer += seconds;
        if (timer > timeScale)
        {
            timer = 0;
            visible = !visible;
            targetInput.ShowCaret(visible);
        }
    }
}
