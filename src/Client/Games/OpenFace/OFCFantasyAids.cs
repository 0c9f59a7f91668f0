using Skivo.Cards;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.Client.Games.OpenFace;

/// <summary>
/// Helps with a hand of fantasyland: nine keys raise the poker hands that it holds, one after the other, and each row has a key
/// that takes the raised cards and one that gives its cards back.
/// </summary>
public sealed class OFCFantasyAids : AppComponent
{
    private const float FadeTime = 0.3f;

    /// <summary>From a pair up to the royal flush.</summary>
    [Node] private readonly Button[] _arrBtnAutoPick;

    /// <summary>By row.</summary>
    [Node] private readonly Button[] _arrLineOn, _arrLineOff;

    private readonly OFCAutoPickController _AutoPick = new();
    private OFCCardArea? _area;
    private byte[] _arrHCardSelect = [];
    private HandCategory _uiAutoPickBtn;
    private int _iAutoPickBtnCnt;

    private EventOFCButtonController Bar => Object.GetAbove<EventOFCButtonController>()!;

    /// <summary>Follows the player's cards as they lie now, of which none stays raised; null hides the keys.</summary>
    public void EvtAutoPick_ButtonActive(OFCCardArea? area)
    {
        if (area != null && _area == null)
        {
            Object.SetActive(true);
            Object.Widget!.Alpha = 0;
            Object.FadeTo(1, FadeTime);
        }

        _area?.Select([]);
        (_area, _uiAutoPickBtn) = (area, HandCategory.HighCard);
        Object.SetActive(area != null);
        if (area == null)
        {
            return;
        }

        _AutoPick.PushCard(area.Board.InHand);
        foreach (var (index, key) in _arrBtnAutoPick.Index())
        {
            key.Style = Stage.Resources.Styles.Get<ButtonStyle>(_AutoPick.GetHandCard(KindOf(index)).Count > 0 ? "hand-key-on" : "hand-key");
        }

        Select([]);
    }

    public void OnClickAutoPickBtn(SceneObject key)
    {
        var kind = KindOf(IndexOf(_arrBtnAutoPick, key));
        (_iAutoPickBtnCnt, _uiAutoPickBtn) = (kind == _uiAutoPickBtn ? _iAutoPickBtnCnt + 1 : 0, kind);
        if (_AutoPick.GetHandCard(kind) is { Count: > 0 } hands)
        {
            App.AudioManager.SetSound(OFCCard.MoveSound, _area!.ServerID);
            Select(hands[_iAutoPickBtnCnt % hands.Count]);
        }
    }

    public void OnClickLineOn(SceneObject key) => Bar.Change(board => board.Place(_arrHCardSelect, SlotsOf(IndexOf(_arrLineOn, key))));

    public void OnClickLineOff(SceneObject key) => Bar.Change(board => board.ReturnHandCard(SlotsOf(IndexOf(_arrLineOff, key))));

    private static HandCategory KindOf(int key) => (HandCategory)((uint)HandCategory.OnePair << key);

    private static int IndexOf(Button[] keys, SceneObject key) => Array.IndexOf(keys, key.Widget);

    private void Select(byte[] cards)
    {
        _arrHCardSelect = cards;
        _area!.Select(cards);
        for (var row = 0; row < RowCount; row++)
        {
            _arrLineOff[row].IsEnabled = _area.Board.HasDealtCards(SlotsOf(row));
            _arrLineOn[row].IsEnabled = cards.Length > 0 && _area.Board.FreeSlots(SlotsOf(row)).Count() >= cards.Length;
        }
    }
}
