using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Seats;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.Cards.OpenFaceRows;
using static Skivo.Client.Games.OpenFace.OFCBoardNotes;

namespace Skivo.Client.Games.OpenFace;

/// <summary>One seat of the table: the player's box, his cards, what is said about them, and his scores.</summary>
public sealed class OFCUser : AppComponent
{
    private const int FoulSound = 0, RoyaltySound = 35, FantasySound = 37;
    private const byte Fouled = 1, FantasylandNext = 2;
    private const float AppearTime = 0.4f;

    [Node] private readonly OFCUserArea _UserArea;
    [Node] private readonly SitButton _objSitButton;
    [Node] private readonly SceneObject _trCards;
    [Node] private readonly OFCCardArea _CardArea;
    [Node] private readonly OFCBoardNotes _notes;
    [Node] private readonly UserScore _ScoreArea;

    // The kinds of hands that the server has named for the rows.
    private readonly uint?[] listHands = new uint?[RowCount];
    private bool _isFantasyNext;

    public SeatBox Seat => _UserArea.Seat;

    public OFCUserArea UserArea => _UserArea;

    public OFCCardArea CardArea => _CardArea;

    public OFCBoardNotes Notes => _notes;

    public UserScore ScoreArea => _ScoreArea;

    public OFCBoard Board => _CardArea.Board;

    /// <summary>Where the seat is drawn; null before the table is known.</summary>
    public OFCLayout? Layout { get; private set; }

    /// <summary>The server has said that the board is fouled.</summary>
    public bool IsFoul { get; private set; }

    /// <summary>The player has a board that is not fouled, and time to go on with it.</summary>
    public bool CanPlay => !IsFoul && _UserArea.GetTime() >= 1;

    /// <summary>Takes another place at the table: the box glides there, and the cards appear there.</summary>
    public void ResetPos(OFCLayout layout)
    {
        if (layout == Layout)
        {
            return;
        }

        Layout = layout;
        _UserArea.SetClientPos(layout);
        _objSitButton.Object.Position = layout.Seat;
        _CardArea.SetClientPos(layout);
        _notes.SetClientPos(layout);
        _ScoreArea.SetClientPos(layout);
        ShowBoard(_trCards.ActiveSelf);
    }

    /// <summary>A free seat has no board.</summary>
    public void ShowBoard(bool isShown)
    {
        _trCards.SetActive(isShown);
        _trCards.StopTweens();
        _trCards.Widget!.Alpha = 0;
        _trCards.FadeTo(1, AppearTime);
    }

    /// <summary>Nothing is left of the last hand.</summary>
    public void Evt_ResetGame()
    {
        (IsFoul, _isFantasyNext) = (false, false);
        Array.Clear(listHands);
        _UserArea.EvtUser_SetTime(_UserArea.GetTime(), isTurn: false);
        _UserArea.ShowFantasyland(isThere: false, isNext: false);
        _CardArea.SetCards([], []);
        _CardArea.Dim(false);
        _CardArea.ShowHandCard(true);
        _notes.Clear();
        _ScoreArea.Clear();
    }

    /// <summary>The player is in fantasyland now.</summary>
    public void Evt_SetFantasyLand()
    {
        _UserArea.ShowFantasyland(!_isFantasyNext, _isFantasyNext);
        if (!Seat.IsMe)
        {
            _notes.SetEvent(Banner.Fantasyland);
        }
    }

    /// <summary>The board as the server has it, confirmed or shown.</summary>
    public void EvtCard_TurnBCard(ZGS_OFCBCard board)
    {
        _CardArea.TurnBCard(board.bCard);
        if (_notes.Event == Banner.Fantasyland && board.bCard.Any(OFCBoard.IsFace))
        {
            _notes.SetEvent(Banner.None);
        }

        EvtCard_EventHandsState(board.bHandState);
    }

    /// <summary>A board is fouled, or has earned fantasyland; either is news only once a hand.</summary>
    public void EvtCard_EventHandsState(byte state)
    {
        if (state == Fouled && !IsFoul)
        {
            IsFoul = true;
            App.AudioManager.SetSound(FoulSound, Seat.ServerID);
            _notes.SetEventFoul();
            _CardArea.Dim(true);
        }
        else if (state == FantasylandNext && !_isFantasyNext)
        {
            _isFantasyNext = true;
            _UserArea.ShowFantasyland(isThere: false, isNext: true);
            if (Seat.IsMe)
            {
                App.AudioManager.SetSound(FantasySound, Seat.ServerID);
            }
        }
    }

    public void EvtCard_CardHandInfo(byte row, ZGS_OFC_CardHand hand)
    {
        if (row < RowCount && _notes.SetHandHi(row, hand, Board.GetBCardList()[SlotsOf(row)]))
        {
            listHands[row] = hand.dwPKHandHi;
            if (hand.bHandPoint != 0)
            {
                App.AudioManager.SetSound(RoyaltySound, Seat.ServerID);
            }
        }
    }

    /// <summary>Reports the player's own full board when its top row is his best so far.</summary>
    public void EvtUser_ResultInfo()
    {
        const int kind = VLDefine.MD_CLIENTTYPE_OFC;
        var slots = Board.GetBCardList();
        if (!slots.All(OFCBoard.IsFace) || listHands[Top] is not { } top
            || !App.GameManager.IsBestHand(kind, top, slots.AsSpan(SlotsOf(Top)), Seat.ServerID, eHCP.eHCP_FRONT))
        {
            return;
        }

        App.GameManager.SaveBestHand(kind, top, slots[SlotsOf(Top)], eHCP.eHCP_FRONT);
        var rows = listHands.Select((hand, row) => string.Create(CultureInfo.InvariantCulture, $"{hand ?? 0}|{string.Join(',', slots[SlotsOf(row)])}"));
        App.AssignManager.APISetBestHand(kind, string.Join('|', rows));
    }
}
