using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>What a player says: a text for a while, or a voice message. It stands on the top edge of his plate.</summary>
public sealed partial class ChatBubble : AppComponent
{
    private const float TextTime = 5, AppearTime = 0.25f, FadeTime = 0.2f;

    // More than this would cover what stands above.
    private const float MostHigh = 54, Margin = 8;

    [Node] private readonly Box _sprBack;
    [Node] private readonly Label _lblString;

    /// <summary>Whether it stands to the left of its place instead of over it.</summary>
    public bool IsBeside { get; set; }

    /// <summary>Shows a text for a while.</summary>
    public void SetChat(string text)
    {
        Show(text);
        StartRoutine(IEVanishLater());
    }

    private void Show(string text)
    {
        _lblString.Text = text;
        if (_lblString.Height > MostHigh)
        {
            _lblString.Size = new Vector2(_lblString.Width, MostHigh);
        }

        _sprBack.Size = _lblString.Size + new Vector2(2 * Margin, Margin);
        Object.X -= IsBeside ? _sprBack.Width / 2 : 0;
        Object.Widget!.Size = _sprBack.Size;
        Object.Scale = new Vector2(0.6f);
        Object.ScaleTo(1, AppearTime).By(Curve.BackOut);
    }

    private IEnumerator<Wait> IEVanishLater()
    {
        yield return Wait.Seconds(TextTime - FadeTime);
        Object.FadeTo(0, FadeTime);
        Object.Destroy(FadeTime);
    }
}
