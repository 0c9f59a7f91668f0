using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social;

/// <summary>A value with what it says.</summary>
public sealed class StatisticsFact : AppComponent
{
    [Node]
    private Label _caption = null!;

    [Node]
    private Label _value = null!;

    /// <summary>Shows a value under the text of a key.</summary>
    public void Show(string captionKey, string value) => (_caption.Text, _value.Text) = (App.StringPack.GetString(captionKey), value);
}
