using Skivo.Platform.Widgets;

namespace Skivo.Client.Table;

/// <summary>The table and its room, in the colours that tell what kind of table it is.</summary>
public sealed class GameTableController : AppComponent
{
    private static readonly string[] Moods = ["normal", "middle", "vip", "tournament", "final", "club"];

    /// <summary>The shape behind the colour in the picture's name: "", "_ofc" or "_blackjack".</summary>
    public string Shape { get; set; } = "";

    public void TableColorChange(eColor_Type color) => ((Picture)Object.Widget!).Name = $"table_{Moods[(int)color]}{Shape}";

    public enum eColor_Type
    {
        eColorType_Normal = 0,
        eColorType_Middle = 1,
        eColorType_VIP = 2,
        eColorType_Tourna = 3,
        eColorType_Final = 4,
        eColorType_Club = 5,
    }
}
