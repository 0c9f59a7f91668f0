using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Table.Cards;

/// <summary>Draws the deck before it is dealt, so that no card holds up the frame that first shows it.</summary>
public static class CardFaces
{
    private const byte Last = 52;

    /// <summary>Draws all faces in a size, in the background.</summary>
    public static void Prepare(App app, float width)
    {
        var (pictures, scale) = (app.Stage.Resources.Pictures, app.Stage.PixelScale);
        var isFourColors = app.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK);
        for (byte card = 1; card <= Last; card++)
        {
            pictures.Prepare(app.GameManager.GetCardFileName(card, isFourColors), new(width, width * CardView.HighPerWide), scale);
        }
    }
}
