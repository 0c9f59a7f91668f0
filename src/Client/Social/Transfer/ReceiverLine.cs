using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Transfer;

/// <summary>The receiver's name behind his grade, in the middle of their node however long it is.</summary>
public sealed class ReceiverLine : AppComponent
{
    [Node] private readonly Picture _sprGrade;
    [Node] private readonly Label _lblNickName;
    [Node(Optional = true)] private readonly Picture? _sprOn;

    public float Gap { get; set; } = 8;

    /// <summary>Shows a player; 0 stands for an unknown level.</summary>
    public void Show(string nickname, int level)
    {
        _lblNickName.Text = nickname;
        _sprGrade.Name = "mark_lv_" + App.GameManager.getUserGrade(level);
        _sprGrade.Object.SetActive(level != 0);
        ShowOnline(isOnline: false);
    }

    /// <summary>Marks him as online, or takes the mark away.</summary>
    public void ShowOnline(bool isOnline)
    {
        _sprOn?.Object.SetActive(isOnline);
        Widget?[] parts = [_sprGrade, _lblNickName, _sprOn];
        var shown = parts.OfType<Widget>().Where(part => part.Object.ActiveSelf).ToList();
        var left = (shown.Sum(part => WidthOf(part) + Gap) - Gap) / -2;
        foreach (var part in shown)
        {
            part.Object.X = MathF.Round(left) + (part.Width / 2);
            left += WidthOf(part) + Gap;
        }
    }

    // The label keeps its width, and its text stands at the left.
    private static float WidthOf(Widget part) => part is Label label ? label.TextWidth : part.Width;
}
