using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using SkiaSharp;
using static Skivo.Cards.CardDefine;
using static Skivo.Cards.OpenFaceRows;
using static Skivo.Protocol.Ofc.VLDefineOFC;

namespace Skivo.Client.Games.OpenFace;

/// <summary>Shows a seat's <see cref="Board"/>: every change is made there first, and the cards follow it.</summary>
public sealed class OFCCardArea : AppComponent
{
    /// <summary>The seconds in which a card goes from one place to another.</summary>
    public const float MoveTime = 0.2f;

    private const float DealStep = 0.1f, TrayMargin = 12, TrayKeys = 48;

    private static readonly SKColor Dimmed = new(148, 148, 148);

    [Node] private readonly SceneObject _trBoard;
    [Node] private readonly SceneObject _trHand;
    [Node] private readonly Box _tray;

    // By place; those of the hand are made when a deal needs them.
    private readonly List<OFCCard> _cards = [];
    private OFCLayout _layout = OFCLayout.All[0];

    /// <summary>The player has dropped a card on another place.</summary>
    public event Action? Dropped;

    public OFCBoard Board { get; } = new();

    public int ServerID => User.Seat.ServerID;

    /// <summary>Where the hand begins: the middle of its first card's left edge.</summary>
    public Vector2 HandStart => _layout.HandAt(0, Board.Dealt.Count) - new Vector2(_layout.HandCardWidth / 2, 0);

    private OFCUser User => field ??= Object.GetAbove<OFCUser>()!;

    /// <summary>The card at a place of the <see cref="Board"/>.</summary>
    public OFCCard this[int place] => _cards[place];

    /// <summary>The seconds until so many dealt cards have come.</summary>
    public static float DealTime(int cards) => (cards * DealStep) + OFCCard.FlightTime;

    public void SetClientPos(OFCLayout layout)
    {
        _layout = layout;
        LayHand();
        for (var row = 0; row < RowCount; row++)
        {
            for (var column = 0; column < RoomOf(row); column++)
            {
                _cards[SlotsOf(row).Start.Value + column].Lay(layout.SlotAt(row, column), layout.CardWidth);
            }
        }
    }

    /// <summary>Shows a board and a hand at once.</summary>
    public void SetCards(byte[] slots, byte[] hand)
    {
        Board.SetBCard(slots);
        Register(hand);
        _cards.ForEach(card => card.SetCard(card.bCardNum));
    }

    /// <summary>Deals cards into the hand, one after the other.</summary>
    public void DistributtionHCard(byte[] cards)
    {
        Register(cards);
        for (var i = 0; i < Board.Dealt.Count; i++)
        {
            _cards[OFCBoard.Hand + i].Deal(i * DealStep);
        }
    }

    /// <summary>Deals another player's fantasyland: face down, and straight onto his board.</summary>
    public void DistributtionBCard(int count)
    {
        byte[] backs = [.. Enumerable.Repeat(CX_CARD_BLANK, Math.Min(count, SlotCount))];
        SetCards(backs, []);
        for (var slot = 0; slot < backs.Length; slot++)
        {
            _cards[slot].Deal(slot * DealStep);
        }
    }

    /// <summary>Shows the board that the server has told, and ends the deal. Faces that the player has not seen yet turn over.</summary>
    public void TurnBCard(byte[] slots)
    {
        byte[] seen = [.. Board.GetBCardList(), .. Board.Dealt];
        Board.SetBCard(slots);
        LayHand();
        foreach (var card in _cards.Take(SlotCount).Where(card => OFCBoard.IsFace(card.bCardNum) && !seen.Contains(card.bCardNum)))
        {
            card.TurnCard();
        }
    }

    /// <summary>Changes where the dealt cards lie; each flies there from where it is seen.</summary>
    public void Rearrange(Action<OFCBoard> change)
    {
        var before = Board.Places.Select(place => (Place: place, Point: _cards[place].View.Object.WorldPosition, _cards[place].CardSize)).ToArray();
        change(Board);
        Refresh();
        var moves = before.Zip(Board.Places).Where(move => move.First.Place != move.Second).ToArray();
        foreach (var (from, place) in moves)
        {
            _cards[place].SetCard(Board.CardAt(place));
            _cards[place].FlyFrom(from.Point, from.CardSize, MoveTime);
        }

        if (moves.Length > 0)
        {
            App.AudioManager.SetSound(OFCCard.MoveSound, ServerID);
        }
    }

    /// <summary>The player has carried a card from one place to another.</summary>
    public void Drop(int from, int to)
    {
        if (Board.CanMove(from, to))
        {
            _cards[from].View.Object.WorldPosition = Stage.Input.Pointer;
            Rearrange(board => board.Move(from, to));
            Dropped?.Invoke();
        }
    }

    /// <summary>Raises these cards of the hand, and no others.</summary>
    public void Select(byte[] cards)
    {
        foreach (var card in _cards.Skip(OFCBoard.Hand))
        {
            card.Raise(cards.Contains(card.bCardNum));
        }
    }

    public void ShowHandCard(bool isShown) => _trHand.Widget!.Alpha = isShown ? 1 : 0;

    /// <summary>A fouled board's cards count for nothing.</summary>
    public void Dim(bool isDimmed) => _cards.ForEach(card => card.View.Color = isDimmed && card.Place < OFCBoard.Hand ? Dimmed : SKColors.White);

    private void Register(byte[] cards)
    {
        Board.SetHandListReg(cards);
        if (Board.Dealt.Count < cards.Length)
        {
            Log.Error("Error Key: a card was dealt twice");
        }

        LayHand();
    }

    private void LayHand()
    {
        var count = Board.Dealt.Count;
        while (_cards.Count < OFCBoard.Hand + count)
        {
            _cards.Add(Stage.Instantiate<OFCCard>(nameof(OFCCard), _cards.Count < OFCBoard.Hand ? _trBoard : _trHand));
            _cards[^1].Place = _cards.Count - 1;
        }

        foreach (var (index, card) in _cards.Skip(OFCBoard.Hand).Index())
        {
            card.Lay(_layout.HandAt(index, count), _layout.HandCardWidth);
            card.Object.SetActive(index < count);
        }

        // It has room for the hand's keys on the left.
        _tray.Object.SetActive(count > OFC_MAX_HCARD);
        _tray.Width = (2 * (OFCLayout.LongHand.X - HandStart.X + TrayMargin)) + TrayKeys;
        _tray.Object.Position = OFCLayout.LongHand - new Vector2(TrayKeys / 2, 0);
        Refresh();
    }

    private void Refresh()
    {
        foreach (var card in _cards)
        {
            if (card.bCardNum != Board.CardAt(card.Place))
            {
                card.SetCard(Board.CardAt(card.Place));
            }

            card.SetFresh(card.Place < OFCBoard.Hand && OFCBoard.IsFace(card.bCardNum) && Board.Dealt.Count <= OFC_MAX_HCARD && Board.Places.Contains(card.Place));
        }
    }
}
