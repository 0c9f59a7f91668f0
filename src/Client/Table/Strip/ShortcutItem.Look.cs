/*
 * Draws a slot from the state that the table's calls have left in it. Refresh does nearly all of
 * it: it is called after a change, reads the fields afresh and sets the widgets, so a caller
 * changes its fields first. A free slot shows only the key that adds a table. Otherwise the left
 * side holds the turn ring, the cards or the game's picture, and the right side the fold button or
 * two lines of text, which State and Write choose and shorten.
 */
using System.Globalization;
using Skivo.Client.Core.Formats;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using SkiaSharp;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.Ofc.VLDefineOFCState;

namespace Skivo.Client.Table.Strip;

/// <summary>What a slot shows: cards, a countdown or the game's sign on the left, and the game's name over its state.</summary>
public sealed partial class ShortcutItem
{
    /// <summary>
    /// Two cards, 23 apart and 21 wide, cover 23 + 21 = 44, which is Pair: these numbers have to
    /// change together.
    /// </summary>
    private const float Margin = 8, TextEdge = 6, CardWidth = 21, CardStep = 23, Pair = 44, Many = 60;

    // More stud cards than these can be read only when they have the whole slot.
    private const int MostBesideText = 4;

    /// <summary>
    /// An effect that is missing here, such as EFFECT_NONE, lets State go on to the waiting list,
    /// score, round or stakes.
    /// </summary>
    private static readonly Dictionary<eEffectState, (string Text, string Color)> Words = new()
    {
        [eEffectState.EFFECT_LOSE] = ("STRING_BLACKJACK_RESULT_LOSE", "mist"),
        [eEffectState.EFFECT_WIN] = ("STRING_BLACKJACK_RESULT_WIN", "brass"),
        [eEffectState.EFFECT_FOLD] = ("STRING_STATIC_FOLD", "haze"),
        [eEffectState.EFFECT_START] = ("STRING_LOBBY_TOURNA_ITEM_STARTS", "mint"),
        [eEffectState.EFFECT_AWAY] = ("USER_STATE_AWAY", "haze"),
        [eEffectState.EFFECT_WAIT] = ("UI_WAITING", "haze"),
        [eEffectState.EFFECT_PUSH] = ("STRING_BLACKJACK_RESULT_PUSH", "mist"),
    };

    [Node] private readonly SceneObject _objAdd, _objPlus, _objJoining;
    [Node] private readonly Label _lblAdd;
    [Node] private readonly SceneObject _objTable;
    [Node] private Picture[] _sprCard = [];
    [Node] private readonly Picture _sprCardLine;
    [Node] private readonly TurnRing _sprTurnImage;
    [Node] private readonly Label _lblCount;
    [Node] private readonly Label _lblName;
    [Node] private readonly Label _lblState;
    [Node] private readonly SceneObject _btnFold;
    [Node] private readonly Label _lblBtnFold;

    private GameSceneManager? Scene => Object.GetAbove<GameSceneManager>();

    private List<byte> ShownCards => _isSplitHand ? _splitCards : _cards;

    /// <summary>
    /// Used only after IsOpenFace has been checked, since the table's state tells a round only
    /// there.
    /// </summary>
    private int Round => RoundOf(_dwTableStateFlag);

    /// <summary>
    /// Counted from 1; 0 when the player is not on the list, as FindIndex then gives -1.
    /// </summary>
    private int MyPlace => _listWaitUserInfo.FindIndex(user => user.nUserNo == App.GlobalData.g_iMyUserNo) + 1;

    protected override void Created() => Refresh();

    /// <summary>Shows in a free slot whether its table is on its way.</summary>
    internal void SetJoining(bool isJoining)
    {
        // Refresh does not touch these three widgets, so they keep what is set here until the next
        // call.
        _objPlus.SetActive(!isJoining);
        _objJoining.SetActive(isJoining);
        _lblAdd.Key = isJoining ? "UI_JOINING" : "UI_ADD_TABLE";
    }

    /// <summary>Brings all widgets in line with what is known of the table and its hand.</summary>
    internal void Refresh()
    {
        _objAdd.SetActive(Game == null);
        _objTable.SetActive(Game != null);
        ((Button)Object.Widget!).Style = Stage.Resources.Styles.Get<ButtonStyle>(StyleName());
        // What follows, KindPicture and State included, relies on a table being there.
        if (Game == null)
        {
            return;
        }

        var isTurn = IsTurn;
        var offersFold = _eSpdType != eSpeedBtn.eSpeed_None;
        _sprTurnImage.Object.SetActive(isTurn);
        // The digits begin at 9: with 9.4 seconds left the count is rounded up to 10 and "!" is
        // shown, at 9.0 it is "9".
        _lblCount.Text = _iTurnTime > LastSeconds ? "!" : _iTurnTime.ToString(CultureInfo.InvariantCulture);
        var fillsSlot = !isTurn && IsStud && ShownCards.Count > MostBesideText;
        // Has to come before the two calls of Write: it sets the labels' widths, on which it
        // depends whether a text is cut. During a turn the empty list hides the cards and leaves
        // their place to the ring.
        ShowCards(isTurn ? [] : ShownCards, fillsSlot);
        _sprCardLine.Object.SetActive(!isTurn && ShownCards.Count == 0);
        _sprCardLine.Name = KindPicture();

        _btnFold.SetActive(offersFold);
        _lblBtnFold.Key = _eSpdType == eSpeedBtn.eSpeed_CheckFold ? "STRING_STATIC_CHECKFOLD" : "STRING_STATIC_FOLD";
        _lblName.Object.SetActive(!offersFold && !fillsSlot);
        _lblState.Object.SetActive(!offersFold && !fillsSlot);
        var kind = Game.SINo % 100;
        Write(_lblName, App.GameManager.ToStringGameKind(kind), App.StringPack.GetString(TextKeys.OfFamily(kind) ?? ""));

        (var state, _lblState.Color) = State();
        var shortened = MoneyText.Shorten(state);
        // From "1K / 2K" the last try keeps "2K". A text without a slash comes out of the split
        // whole, so that try repeats the one before.
        Write(_lblState, state, shortened, shortened.Split('/')[^1].Trim());
    }

    // The last text is taken whatever its length: of two stakes that is the higher one.
    private static void Write(Label label, params ReadOnlySpan<string> fromLongToShort)
    {
        foreach (var text in fromLongToShort)
        {
            label.Text = text;
            if (!label.IsCut)
            {
                return;
            }
        }
    }

    // The shown table is chosen, one that waits for the player calls for him.
    private string StyleName() => Game == null ? "slot-free"
        : _isActive ? "slot-shown"
        : IsCalling ? "slot-turn"
        : _effect == eEffectState.EFFECT_WIN ? "slot-won"
        : "slot";

    /// <summary>
    /// The first that applies wins: a call for the player, a word for the effect, his place in the
    /// queue such as "3 / 5", the blackjack score, the open-face round, then the stakes. While the
    /// table calls, a score takes the place of the reason.
    /// </summary>
    private (string Text, SKColor Color) State()
    {
        var styles = Stage.Resources.Styles;
        var score = IsBlackjack && _isOwnCard ? App.GameManager.GetBlackJackScore([.. ShownCards], isCutScore: true) : "";
        if (IsCalling)
        {
            return (score.Length > 0 ? score : App.StringPack.GetString(Why()), styles.Color("ember-high"));
        }

        if (Words.TryGetValue(_effect, out var word))
        {
            return (App.StringPack.GetString(word.Text), styles.Color(word.Color));
        }

        return _isWaitRoom ? ($"{MyPlace} / {_listWaitUserInfo.Count}", styles.Color("mint"))
            : score.Length > 0 ? (score, styles.Color("cream"))
            : IsOpenFace && Round > 0 ? (App.StringPack.Format("UI_ROUND", Round), styles.Color("haze"))
            : (Game!.StakeText, styles.Color("haze"));
    }

    // What its table calls the player for.
    private string Why() => Game!.HasLastWord ? "UI_PRIZE"
        : AsksForChips ? "UI_BUY_IN"
        : Game.HasNews && !IsAsked ? "UI_NEWS"
        : "UI_YOUR_TURN";

    /// <summary>
    /// The order counts: an Omaha tournament gets the tournament's picture because that arm stands
    /// before the Omaha one, while open-face and blackjack tables keep their own. In round 2 the
    /// open-face name is multi_pineicon02.
    /// </summary>
    private string KindPicture() => Game!.SINo switch
    {
        _ when IsOpenFace => $"multi_pineicon0{Round}",
        MD_CLIENTTYPE_MBJ => "kind_blackjack",
        _ when Game.IsTournament => "kind_tournament",
        MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH => "kind_omaha",
        MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL => "kind_stud",
        MD_CLIENTTYPE_SHORTDECK => "kind_sixplus",
        _ => "kind_holdem",
    };

    // Two cards lie side by side, more of them overlap.
    private void ShowCards(IReadOnlyList<byte> cards, bool fillsSlot)
    {
        var width = Object.Widget!.Width;
        var left = -width / 2;
        var room = cards.Count > 2 ? Many : Pair;
        // Three cards in 60 are (60 - 21) / 2 = 19.5 apart, four are 13. With the whole of a slot
        // 160 wide, seven are (160 - 16 - 21) / 6 = 20.5 apart; five would have room for more but
        // stay at 23.
        var step = cards.Count > 2 ? Math.Min(CardStep, ((fillsSlot ? width - (2 * Margin) : room) - CardWidth) / (cards.Count - 1)) : CardStep;
        var hasFourColors = App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK);
        // Goes over the pictures, not the cards: spare pictures are hidden, and cards beyond the
        // last picture are not drawn. A 0 marks a place whose card is not known yet; it stays
        // empty, and the later cards keep their positions.
        for (var i = 0; i < _sprCard.Length; i++)
        {
            var isShown = i < cards.Count && cards[i] != 0;
            _sprCard[i].Object.SetActive(isShown);
            if (isShown)
            {
                _sprCard[i].Name = App.GameManager.GetCardFileName(cards[i], hasFourColors);
                _sprCard[i].Object.X = left + Margin + (CardWidth / 2) + (i * step);
            }
        }

        // Up to two cards, or none, the text starts at 8 + 44 + 8 = 60 from the slot's left edge,
        // with more at 76. X counts from the slot's middle, hence the added left.
        var textLeft = Margin + room + Margin;
        foreach (var label in new[] { _lblName, _lblState })
        {
            label.Width = width - textLeft - TextEdge;
            label.Object.X = left + textLeft + (label.Width / 2);
        }
    }
}
