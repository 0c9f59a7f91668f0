using System.Numerics;
using Skivo.Cards;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Input;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.OpenFace;

/// <summary>
/// A place of a board or a hand, with the card that lies there. The card is there at once; flying and turning are only how it
/// appears. The player carries it with the pointer to another place of the same <see cref="OFCCardArea"/>.
/// </summary>
public sealed class OFCCard : AppComponent, IDraggedCard, IPointerTarget, IDragTarget, IDropTarget
{
    /// <summary>The seconds of a card's way from the deck, and of turning it over.</summary>
    public const float FlightTime = 0.3f, TurnTime = 0.3f;

    /// <summary>A card flies or is moved.</summary>
    public const int MoveSound = 10;

    private const int PickSound = 39;
    private const float Raised = 20;

    [Node] private readonly Box _ground;
    [Node] private readonly CardView _sprCard;
    [Node] private readonly SceneObject _objFresh;
    private bool _isCarried, _isLetGo, _isRaised;

    public byte bCardNum { get; private set; }

    /// <summary>Its place, as <see cref="OFCBoard"/> counts.</summary>
    public int Place { get; set; }

    /// <summary>Always of the deck with two colours.</summary>
    public string strFrontFileName => App.GameManager.GetCardFileName(bCardNum, b4ColorDeck: false);

    /// <summary>The card as it is drawn.</summary>
    public CardView View => _sprCard;

    public Vector2 CardSize => _ground.Size;

    bool IPointerTarget.TakesPressAtOnce => true;

    private OFCCardArea Area => field ??= Object.GetAbove<OFCCardArea>()!;

    private CursorDragItem Cursor => field ??= CursorDragItem.In(Object.GetAbove<BaseGame>()!.Object);

    /// <summary>Stands at a point; it takes the pointer over the gaps to its neighbours too.</summary>
    public void Lay(Vector2 point, float width)
    {
        _ground.Size = new Vector2(width, width * CardView.HighPerWide);
        Object.Widget!.Size = CardSize + new Vector2(OFCLayout.BoardGap);
        Object.Position = point;
        SetCard(bCardNum);
    }

    /// <summary>Shows a card at rest, 0 for none; whatever went on with the last one ends.</summary>
    public void SetCard(byte card)
    {
        if (_isCarried)
        {
            Cursor.Clear();
        }

        (bCardNum, _isCarried, _isLetGo, _isRaised) = (card, false, false, false);
        StopRoutines();
        _sprCard.Object.StopTweens();
        (_sprCard.Picture, _sprCard.Size, _sprCard.Depth) = (strFrontFileName, CardSize, 0);
        (_sprCard.Object.Position, _sprCard.Object.Scale) = (Vector2.Zero, Vector2.One);
        _sprCard.Object.SetActive(card != 0);
    }

    /// <summary>Marks a card of the player's latest deal that lies on the board.</summary>
    public void SetFresh(bool isFresh) => _objFresh.SetActive(isFresh);

    /// <summary>Lifts the card out of the hand's line, or lets it sink back.</summary>
    public void Raise(bool isRaised)
    {
        if (isRaised != _isRaised)
        {
            var from = _sprCard.Object.Y;
            SetCard(bCardNum);
            (_isRaised, _sprCard.Object.Y) = (isRaised, from);
            _sprCard.Object.MoveToY(isRaised ? Raised : 0, FlightTime).By(Curve.ExpoOut);
        }
    }

    /// <summary>The card comes from a point of the screen, where it had that size, over all that lie still.</summary>
    public void FlyFrom(Vector2 point, Vector2 size, float seconds)
    {
        _sprCard.Object.WorldPosition = point;
        _sprCard.Object.Scale = size / CardSize;
        _sprCard.Depth = 1;
        _sprCard.Object.ScaleTo(1, seconds).By(Curve.SineOut);
        _sprCard.Object.MoveTo(Vector2.Zero, seconds).By(Curve.SineOut).Then(() => _sprCard.Depth = 0);
    }

    /// <summary>The card comes from the deck, face down, after so many seconds.</summary>
    public void Deal(float delay) => StartRoutine(Arrive(delay));

    /// <summary>The card has been lying face down.</summary>
    public void TurnCard() => StartRoutine(Turn());

    void IPointerTarget.OnPress(bool pressed)
    {
        if (pressed && bCardNum != 0 && !Area.Board.IsLock(Place))
        {
            App.AudioManager.SetSound(PickSound, Area.ServerID);
            Cursor.Set(this);
            _isCarried = true;
            _sprCard.Object.SetActive(false);
            return;
        }

        // The drop comes after this, and counts only for a card that was carried to the end.
        var (wasCarried, wasRaised) = (_isCarried, _isRaised);
        if (wasCarried)
        {
            Cursor.ReturnCard();
            Raise(wasRaised);
            FlyFromPointer();
        }

        _isLetGo = wasCarried;
    }

    void IDragTarget.OnDrag(Vector2 distance) => Stage.HasWork |= _isCarried;

    void IDropTarget.OnDrop(SceneObject dragged)
    {
        if (dragged.Get<OFCCard>() is { _isLetGo: true } source && source.Area == Area)
        {
            Area.Drop(source.Place, Place);
        }
    }

    private void FlyFromPointer()
    {
        if (!_isRaised)
        {
            FlyFrom(Stage.Input.Pointer, Cursor.Object.Widget!.Size, OFCCardArea.MoveTime);
        }
    }

    private IEnumerator<Wait> Arrive(float delay)
    {
        _sprCard.Object.SetActive(false);
        yield return Wait.Seconds(delay);

        App.AudioManager.SetSound(MoveSound, Area.ServerID);
        ShowBack();
        FlyFrom(Vector2.Transform(OFCLayout.Deck, Area.Object.World), CardSize * 0.7f, FlightTime);
        yield return Wait.Seconds(FlightTime);

        if (bCardNum != CardDefine.CX_CARD_BLANK)
        {
            TurnCard();
        }
    }

    private IEnumerator<Wait> Turn()
    {
        ShowBack();
        yield return _sprCard.Object.ScaleTo(new Vector2(0, 1), TurnTime / 2).By(Curve.SineIn).Ended();

        _sprCard.Picture = strFrontFileName;
        _sprCard.Object.ScaleTo(1, TurnTime / 2).By(Curve.SineOut);
    }

    private void ShowBack()
    {
        _sprCard.Picture = App.GameManager.GetCardFileName(CardDefine.CX_CARD_BLANK, b4ColorDeck: false);
        _sprCard.Object.SetActive(!_isCarried);
    }
}
