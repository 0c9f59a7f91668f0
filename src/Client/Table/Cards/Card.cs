using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using SkiaSharp;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Table.Cards;

/// <summary>
/// One playing card: it shows a back or a face, and is dark or lit. The seats and the board decide when.
/// A card byte is 0 for none, 128 for a face-down card, else suit * 13 + number + 1.
/// </summary>
public sealed partial class Card : AppComponent
{
    private const string Back = "card_back";
    private const byte FaceDown = 128;

    // What is not part of the winning hand steps back this far.
    private static readonly SKColor Dark = new(148, 148, 148);

    [Node(Optional = true)] private SceneObject? _objCurver;
    private string _strFrontFileName = Back;
    private CARD_TYPE _eCardType;
    private int _iServerId;

    /// <summary>The card byte.</summary>
    public byte bCardNum { get; private set; }

    /// <summary>Whether the card lies on the table.</summary>
    public bool IsShown => View.Alpha > 0 && _deck == null;

    /// <summary>Whether the card lies on the table with a value that everybody knows, or is about to turn over.</summary>
    public bool IsOpen => IsShown && bCardNum is not (0 or FaceDown);

    /// <summary>Whether the face can be seen.</summary>
    public bool IsFaceUp => View.Picture != Back;

    private CardView View => (CardView)Object.Widget!;

    /// <summary>Goes back to a hidden back without a value.</summary>
    public void InitCard()
    {
        Arrive();
        StopMoving();
        Curver(false);
        bCardNum = 0;
        _strFrontFileName = View.Picture = Back;
        View.Color = SKColors.White;
        View.Light = 0;
        Hide();
    }

    public void Hide()
    {
        Arrive();
        View.Alpha = 0;
    }

    public void SetAlpha(float alpha) => View.Alpha = alpha;

    public void SetServerID(int serverId) => _iServerId = serverId;

    public void SetPanelDepth(int depth) => View.Depth = depth;

    public void SetCardType(CARD_TYPE type) => _eCardType = type;

    /// <summary>Stores the card's value; what is seen changes with the next turn.</summary>
    public void SetFrontCard(byte card)
    {
        if (card != 0)
        {
            bCardNum = card;
            _strFrontFileName = card == FaceDown ? Back : App.GameManager.GetCardFileName(card, App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK));
        }
    }

    /// <summary>Lays a known card on its place at once.</summary>
    public void SettingCard(SceneObject anchor, byte card)
    {
        if (card != 0)
        {
            SetParentPosZero(anchor);
            SetFrontCard(card);
            View.Picture = _strFrontFileName;
            View.Alpha = 1;
        }
    }

    /// <summary>Draws the face anew after the deck's colours have changed.</summary>
    public void EventOption4ColorDeck()
    {
        SetFrontCard(bCardNum);
        View.Picture = _strFrontFileName;
    }

    /// <summary>Shows the card as a part of the winning hand.</summary>
    public void SetEdge()
    {
        if (!App.GameManager.GetOption(eGameOption.GAME_OPTION_SHOWRANKHAND))
        {
            Shade(SKColors.White);
        }
        else if (IsFaceUp)
        {
            Shade(SKColors.White);
            Light(1);
        }
        else
        {
            // The last card dealt is still in the air when the server names the hand.
            _willLight = _willTurn;
        }
    }

    /// <summary>Shows that the card is no part of the winning hand.</summary>
    public void SetDark() => Shade(Dark);

    public void SetEdgeReset() => Light(0);

    /// <summary>A back still lies on the card.</summary>
    public bool IsCovered => _objCurver is { IsActive: true };

    /// <summary>Covers my last stud card with a back whose corner stands up, or takes that away.</summary>
    public void Curver(bool isShown)
    {
        if (_objCurver is { } cover)
        {
            cover.StopTweens();
            cover.Position = Vector2.Zero;
            cover.Widget!.Alpha = 1;
            cover.SetActive(isShown);
        }
    }

    public enum CARD_TYPE
    {
        eCardType_None = 0,

        /// <summary>A card in a seat.</summary>
        eCardType_User = 1,

        /// <summary>Board cards; 5 to 9 are the second board.</summary>
        eCardType_Table_0 = 2,
        eCardType_Table_1 = 3,
        eCardType_Table_2 = 4,
        eCardType_Table_3 = 5,
        eCardType_Table_4 = 6,
        eCardType_Table_5 = 7,
        eCardType_Table_6 = 8,
        eCardType_Table_7 = 9,
        eCardType_Table_8 = 10,
        eCardType_Table_9 = 11,
    }
}
