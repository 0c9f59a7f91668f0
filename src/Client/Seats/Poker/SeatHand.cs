using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Poker;

/// <summary>The player's cards: dealt, opened, folded, and lit or dark at the end.</summary>
public sealed class SeatHand : SeatPart, IPointerTarget
{
    private const int MostCards = 7, FoldCards = 2, FaceDown = 128;
    private const float AddTime = 0.2f, OpenTime = 0.1f;

    // A pull to the right by more than this uncovers my last stud card.
    private const float PeelDistance = 20;

    [Node] private readonly SceneObject _trCards;
    private readonly List<Card> _Card = [];
    private readonly List<Card> _FoldCard = [];
    private readonly List<SceneObject> _trCard = [];
    private readonly List<SceneObject> _trOpenCard = [];
    private Vector2 _vecPress;
    private int _rowLength;

    /// <summary>How many cards a hand has: 2, 4 or 7.</summary>
    public int bMaxCardCnt { get; private set; } = 2;

    public bool IsStud => bMaxCardCnt == MostCards;

    /// <summary>What a card is made from.</summary>
    public Template? goCard { get; set; }

    /// <summary>The player's cards, dealt or not.</summary>
    public IEnumerable<Card> Hand => _Card.Take(bMaxCardCnt);

    /// <summary>Whether the player has got cards in this hand.</summary>
    public bool IsDealt => _Card[0].bCardNum != 0;

    /// <summary>Tells the cards what they are before they are dealt.</summary>
    public void EvtUserCard_SetNumber(byte[] cards)
    {
        for (var i = 0; i < bMaxCardCnt && i < cards.Length; i++)
        {
            _Card[i].SetFrontCard(cards[i]);
        }
    }

    /// <summary>Deals a card face down.</summary>
    public void EvtUserCard_AddCard(int index)
    {
        MakeRoom(index);
        _Card[index].SetParent(_trCard[index]);
        _Card[index].SetMoveZero(AddTime);
    }

    /// <summary>Deals a known card, which turns over at its place.</summary>
    public void EvtUserCard_OpenUserCard(int index, byte value)
    {
        if (value == 0)
        {
            return;
        }

        MakeRoom(index);
        var card = _Card[index];
        card.InitCard();
        card.Curver(Seat.IsMe && index == MostCards - 1);
        card.SetFrontCard(value);
        card.SetParent(_trCard[index]);
        card.SetToMoveTurn(AddTime);
    }

    /// <summary>Lays a card at once; one that is known lies where it can be read.</summary>
    public void EvtUserCard_Setting(int index, byte value)
    {
        if (value != 0 && index < bMaxCardCnt)
        {
            MakeRoom(index);
            _Card[index].SettingCard((value == FaceDown ? _trCard : _trOpenCard)[index], value);
        }
    }

    public void EvtUserCard_Setting(byte[] cards)
    {
        for (var i = 0; i < bMaxCardCnt && i < cards.Length; i++)
        {
            EvtUserCard_Setting(i, cards[i]);
        }
    }

    /// <summary>Opens a card at the showdown.</summary>
    public void EvtUserCard_OpenResult(byte value, int index)
    {
        if (index >= bMaxCardCnt || value == 0)
        {
            return;
        }

        Object.Get<BetTag>()!.Hide();
        MakeRoom(index);
        var card = _Card[index];
        var wasOpen = card.IsFaceUp && card.bCardNum == value;
        card.Curver(false);
        card.SetFrontCard(value);
        card.SetParent(_trOpenCard[index]);
        card.SetMoveZero(OpenTime);
        if (!wasOpen)
        {
            card.TurnCard();
        }
    }

    public void EvtUserCard_Fold()
    {
        foreach (var card in Hand)
        {
            if (Seat.IsMe)
            {
                card.SetDark();
            }
            else
            {
                card.Hide();
            }
        }
    }

    public void EvtUserCard_Dark()
    {
        foreach (var card in Hand)
        {
            card.SetDark();
        }
    }

    /// <summary>Lights a card as a part of the winning hand.</summary>
    public void EvtUserCard_SetLight(int index)
    {
        if (index < bMaxCardCnt)
        {
            _Card[index].SetEdge();
        }
    }

    public void EvtUserCard_ResetLight()
    {
        foreach (var card in Hand)
        {
            card.SetEdgeReset();
        }
    }

    /// <summary>Draws the faces anew after the deck's colours have changed.</summary>
    public void EvtUserCard_UpdateColorDeck()
    {
        foreach (var card in Hand)
        {
            card.EventOption4ColorDeck();
        }
    }

    /// <summary>Takes the cards back to the place where they are dealt from.</summary>
    public void ResetCard(SceneObject deal)
    {
        _Card.ForEach(card => card.Collect(deal));
        _rowLength = 0;
    }

    /// <summary>Uncovers my last stud card.</summary>
    public void OnClick7CardDrag() => _Card.ElementAtOrDefault(MostCards - 1)?.OnCurverDrag();

    /// <summary>Two backs fly from where the cards were to the middle of the table.</summary>
    public void ThrowCards()
    {
        for (var i = 0; i < _FoldCard.Count; i++)
        {
            _FoldCard[i].SetParentPosZero(_trCard[i]);
            _FoldCard[i].SetFoldCardAnimation(_trCard[i].FromWorld(Object.Parent!.WorldPosition));
        }
    }

    void IPointerTarget.OnPress(bool pressed)
    {
        var at = Stage.Input.Pointer;
        if (pressed)
        {
            _vecPress = at;
        }
        else if (at.X - _vecPress.X > PeelDistance)
        {
            OnClick7CardDrag();
        }
    }

    protected internal override void OnTable() => MakeCards(Seat.bServerSeatNum);

    protected internal override void OnEmptied()
    {
        _Card.ForEach(card => card.Hide());
        _FoldCard.ForEach(card => card.Hide());
    }

    protected internal override void OnShape() => PlaceCards();

    private static int CardCount(int kind) =>
        Is(kind, VLDefine.MD_CLIENTTYPE_OH) || Is(kind, VLDefine.MD_CLIENTTYPE_AN_OH) ? 4
        : Is(kind, VLDefine.MD_CLIENTTYPE_SC) || Is(kind, VLDefine.MD_CLIENTTYPE_SC_HL) ? MostCards
        : 2;

    private static bool Is(int kind, int game) => Define.BITGAMEKIND((uint)game, (uint)kind);

    private void MakeCards(int seat)
    {
        bMaxCardCnt = CardCount(Seat.GameKind);
        for (var i = _Card.Count; i < bMaxCardCnt; i++)
        {
            _trCard.Add(MakePlace($"card{i}"));
            _trOpenCard.Add(MakePlace($"open{i}"));
            _Card.Add(MakeCard(_trCard[i], $"Card(User) {seat}_{i}"));
        }

        for (var i = _FoldCard.Count; i < FoldCards; i++)
        {
            _FoldCard.Add(MakeCard(_trCard[i], $"Card(Fold) {seat}_{i}"));
        }

        foreach (var card in _Card.Concat(_FoldCard))
        {
            card.SetServerID(Seat.ServerID);
        }
    }

    private SceneObject MakePlace(string name)
    {
        var place = _trCards.AddChild(name);
        place.Add<Widget>();
        return place;
    }

    private Card MakeCard(SceneObject place, string name)
    {
        var card = goCard!.Instantiate(place, name).Get<Card>()!;
        card.SetCardType(Card.CARD_TYPE.eCardType_User);
        card.InitCard();
        return card;
    }

    // A stud hand on the left of its photo always ends there, so that it is plain whose it is: it slides aside for each new card.
    private void MakeRoom(int index)
    {
        var before = _rowLength;
        _rowLength = Math.Max(before, Math.Max(index, SeatCards.FirstOpen) + 1);
        if (_rowLength != before)
        {
            PlaceRow(slides: before > 0);
        }
    }

    private void PlaceRow(bool slides)
    {
        var x = IsStud && !Seat.IsMe && Seat.Shape.Photo.X > 0 ? (MostCards - _rowLength) * SeatCards.Step : 0;
        _trCards.StopTweens();
        if (slides && _trCards.IsActive && x != _trCards.X)
        {
            _trCards.MoveToX(x, AddTime).By(Curve.SineOut);
        }
        else
        {
            _trCards.X = x;
        }
    }

    /// <summary>Puts the cards' places where the seat's size and side want them; the cards on them follow.</summary>
    private void PlaceCards()
    {
        var isLeft = Seat.Shape.Photo.X < 0;
        PlaceRow(slides: false);
        for (var i = 0; i < _trCard.Count; i++)
        {
            Lay(_trCard[i], Seat.IsMe ? SeatCards.Own(i, bMaxCardCnt) : SeatCards.Other(i, bMaxCardCnt, isLeft, isOpen: false));
            Lay(_trOpenCard[i], Seat.IsMe ? SeatCards.Own(i, bMaxCardCnt) : SeatCards.Other(i, bMaxCardCnt, isLeft, isOpen: true));
        }
    }

    private static void Lay(SceneObject place, CardSpot spot)
    {
        place.Position = spot.Place;
        place.Rotation = spot.Turn;
        place.Widget!.Size = new Vector2(spot.Width, spot.Width * CardView.HighPerWide);
        foreach (var card in place.Children)
        {
            card.Widget!.Size = place.Widget.Size;
        }
    }
}
