using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Client.Table.Cards;

/// <summary>How a card travels, turns over and folds. Whatever ends a motion, the card is where and what it should be afterwards.</summary>
public sealed partial class Card
{
    private const float TurnTime = 0.2f, FoldTime = 0.5f, PeelTime = 0.35f, CollectTime = 0.3f, ShadeTime = 0.15f, LightTime = 0.25f;

    // A travelling card leaves the straight line by this part of its way, and arrives after half a turn.
    private const float Bend = 0.14f, Spin = 180;

    private Tween? _flight;
    private Tween? _turn;
    private Tween? _shade;
    private Tween? _lighting;
    private float _growth = 1;
    private float _opening = 1;
    private float _widthBefore;
    private bool _willTurn;
    private bool _willLight;
    private bool _isFolding;
    private SceneObject? _deck;

    /// <summary>Attaches the card to its place, of which it takes the size and angle; it stays where it is seen.</summary>
    public void SetParent(SceneObject anchor)
    {
        Arrive();
        _flight?.Stop();
        _widthBefore = View.Width * _growth;
        Object.SetParent(anchor, keepWorldPosition: true);
        if (anchor.Widget is { Width: > 0 } place)
        {
            View.Size = place.Size;
        }

        Object.Rotation = 0;
        _growth = 1;
        Pose();
    }

    /// <summary>Attaches the card to its place and puts it there at once.</summary>
    public void SetParentPosZero(SceneObject anchor)
    {
        SetParent(anchor);
        SetPosZero();
    }

    /// <summary>Puts the card exactly on its place.</summary>
    public void SetPosZero()
    {
        _flight?.Stop();
        _growth = 1;
        Object.Position = Vector2.Zero;
        Object.Rotation = 0;
        Pose();
    }

    /// <summary>Shows the card and lets it travel to its place.</summary>
    public void SetMoveZero(float seconds)
    {
        App.AudioManager.SetSound(10, _iServerId);
        View.Alpha = 1;
        var (from, size) = (Object.Position, _widthBefore > 0 ? _widthBefore / View.Width : 1);
        SetPosZero();
        if (!Object.IsActive || from.Length() < 1)
        {
            return;
        }

        var side = new Vector2(from.Y, -from.X) * (from.X < 0 ? Bend : -Bend);
        void Show(float part)
        {
            Object.Position = (from * (1 - part)) + (side * 4 * part * (1 - part));
            Object.Rotation = Spin * (1 - part) * MathF.Sign(from.X);
            _growth = float.Lerp(size, 1, part);
            Pose();
        }

        Show(0);
        _flight = Object.ValueTo(0, 1, seconds, Show).By(Curve.SineOut).Then(SetPosZero);
    }

    /// <summary>Lets the card travel to its place and turn over there.</summary>
    public void SetToMoveTurn(float seconds)
    {
        SetMoveZero(seconds);
        _willTurn = true;
        if (Object.IsActive)
        {
            StartRoutine(IETurnLater(seconds));
        }
        else
        {
            EndTurn();
        }
    }

    /// <summary>Turns the card over: it closes, and opens again with the face that was set last.</summary>
    public void TurnCard()
    {
        App.AudioManager.SetSound(4, _iServerId);
        StopRoutine(nameof(IETurnLater));
        _turn?.Stop();
        _willTurn = true;
        if (Object.IsActive)
        {
            _turn = Object.ValueTo(1, 0, TurnTime / 2, Open).By(Curve.SineIn).Then(OnCompleteShrinkup);
        }
        else
        {
            EndTurn();
        }
    }

    /// <summary>Throws the card to a point, seen from its place, while it fades.</summary>
    public void SetFoldCardAnimation(Vector2 point)
    {
        View.Alpha = 1;
        if (!Object.IsActive)
        {
            Hide();
            return;
        }

        _isFolding = true;
        var from = Object.Position;
        _flight = Object.ValueTo(0, 1, FoldTime, part =>
        {
            Object.Position = Vector2.Lerp(from, point, part);
            Object.Rotation = Spin * part * (point.X < 0 ? 1 : -1);
            _growth = float.Lerp(1, 0.6f, part);
            View.Alpha = 1 - (part * part);
            Pose();
        }).By(Curve.QuadOut).Then(EndFold);
    }

    /// <summary>Takes the card back to the deck. It has no value any more, even while it is still on its way.</summary>
    public void Collect(SceneObject deck)
    {
        if (!IsShown || !Object.IsActive)
        {
            SetParentPosZero(deck);
            InitCard();
            return;
        }

        StopMoving();
        Curver(false);
        (bCardNum, _deck) = (0, deck);
        Light(0);
        var (way, size) = (Object.Parent!.FromWorld(deck.WorldPosition), deck.Widget!.Width / View.Width);
        _flight = Object.ValueTo(0, 1, CollectTime, part =>
        {
            Object.Position = way * part;
            _growth = float.Lerp(1, size, part);
            View.Alpha = 1 - (part * part);
            Pose();
        }).By(Curve.QuadIn).Then(Arrive);
    }

    /// <summary>Draws away the back that covers my last stud card.</summary>
    public void OnCurverDrag()
    {
        if (_objCurver is { IsActive: true } cover)
        {
            cover.StopTweens();
            cover.FadeTo(0, PeelTime).By(Curve.QuadIn);
            cover.MoveTo(new Vector2(View.Width * 0.7f, View.Height * 0.35f), PeelTime).By(Curve.QuadOut).Then(CompleteAniCurverDrag);
        }
    }

    protected override void BecameInactive()
    {
        Arrive();
        if (_isFolding)
        {
            EndFold();
        }
        else if (_flight is { IsRunning: true })
        {
            SetPosZero();
        }

        if (_willTurn)
        {
            EndTurn();
        }

        if (_objCurver is { ActiveSelf: true } cover && cover.Position != Vector2.Zero)
        {
            CompleteAniCurverDrag();
        }
    }

    // A card that is on its way to the deck is there as soon as anything else is wanted from it.
    private void Arrive()
    {
        if (_deck is { } deck)
        {
            _deck = null;
            SetParentPosZero(deck);
            InitCard();
        }
    }

    private void CompleteAniCurverDrag() => Curver(false);

    private IEnumerator<Wait> IETurnLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        TurnCard();
    }

    private void OnCompleteShrinkup()
    {
        View.Picture = _strFrontFileName;
        _turn = Object.ValueTo(0, 1, TurnTime / 2, Open).By(Curve.SineOut).Then(EndTurn);
    }

    private void EndTurn()
    {
        _turn?.Stop();
        _willTurn = false;
        View.Picture = _strFrontFileName;
        Open(1);
        if (_willLight)
        {
            SetEdge();
        }
    }

    private void EndFold()
    {
        _flight?.Stop();
        _isFolding = false;
        Hide();
    }

    private void StopMoving()
    {
        StopRoutine(nameof(IETurnLater));
        _turn?.Stop();
        _shade?.Stop();
        _lighting?.Stop();
        (_willTurn, _willLight, _isFolding) = (false, false, false);
        _opening = 1;
        SetPosZero();
    }

    private void Open(float part)
    {
        _opening = part;
        Pose();
    }

    // Growing on the way and turning over go on at the same time.
    private void Pose() => Object.Scale = new Vector2(_growth * _opening, _growth);

    private void Shade(SKColor color)
    {
        _shade?.Stop();
        if (Object.IsActive && IsShown)
        {
            _shade = Object.ColorTo(color, ShadeTime);
        }
        else
        {
            View.Color = color;
        }
    }

    private void Light(float part)
    {
        _willLight = false;
        _lighting?.Stop();
        if (Object.IsActive && IsShown && View.Light != part)
        {
            _lighting = Object.ValueTo(View.Light, part, LightTime, light => View.Light = light).By(Curve.QuadOut);
        }
        else
        {
            View.Light = part;
        }
    }
}
