using System.Numerics;
using Skivo.Cards;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Games.Blackjack;

/// <summary>One card, from the shoe to the end of the round. Moves act on the card, turns and the peek on its picture.</summary>
public sealed class BlackJackCard : FeltPiece
{
    private const float MoveTime = 0.3f, PeekRise = 20, PeekTilt = -20;
    private const string Back = "card_back";

    [Node] private readonly CardView _sprCard;

    /// <summary>What the server has said it is.</summary>
    public byte bCardNum { get; set; }

    public bool IsKnown => bCardNum is not (CardDefine.CX_CARD_NOTUSE or CardDefine.CX_CARD_BLANK);

    /// <summary>Its face is seen.</summary>
    public bool IsOpen => _sprCard.Picture != Back;

    public float Width
    {
        set => _sprCard.Size = new Vector2(value, value * CardView.HighPerWide);
    }

    public void SetCard_Front() =>
        _sprCard.Picture = IsKnown ? App.GameManager.GetCardFileName(bCardNum, App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK)) : Back;

    /// <summary>Turns it over, in twice that time.</summary>
    public void Action_Flip(bool isFront, float seconds)
    {
        var picture = _sprCard.Object;
        picture.StopTweens();
        (picture.Y, picture.Rotation) = (0, 0);
        picture.ScaleTo(new Vector2(0, 1), seconds).By(Curve.SineIn).Then(() =>
        {
            if (isFront)
            {
                SetCard_Front();
            }
            else
            {
                _sprCard.Picture = Back;
            }

            picture.ScaleTo(1, seconds).By(Curve.SineOut);
        });
    }

    /// <summary>Goes to its place in a row, or stands there at once.</summary>
    public void Action_Move(Vector2 place, float scale, bool isPreset)
    {
        Object.StopTweens();
        if (isPreset)
        {
            (Object.Position, Object.Scale, Object.Rotation) = (place, new Vector2(scale), 0);
            return;
        }

        Object.MoveTo(place, MoveTime).By(Curve.SineOut);
        Object.ScaleTo(scale, MoveTime).By(Curve.SineOut);
        Object.RotateTo(0, MoveTime).By(Curve.SineOut);
    }

    /// <summary>The dealer looks under it; nobody else sees its face.</summary>
    public void Action_CheckCard() => StartRoutine(Peek());

    /// <summary>Flies off the table, and is gone.</summary>
    public void Action_RetrieveCard(SceneObject target)
    {
        Play(BlackJackSound.CardTurns);
        Play(BlackJackSound.CardMoves);
        Object.StopTweens();
        Object.ScaleTo(target.Scale, 0.5f).By(Curve.SineOut);
        Object.RotateTo(target.Rotation, 0.3f).By(Curve.SineOut);
        Object.FadeTo(0, 0.2f).After(0.3f).By(Curve.SineOut);
        Object.MoveTo(PlaceOf(target), 0.5f).By(Curve.SineOut).Then(() => Object.Destroy());
    }

    private IEnumerator<Wait> Peek()
    {
        var picture = _sprCard.Object;
        yield return Wait.Seconds(0.3);

        Play(BlackJackSound.CardMoves);
        picture.MoveToY(PeekRise, MoveTime).By(Curve.SineOut);
        picture.RotateTo(PeekTilt, MoveTime).By(Curve.Linear);
        yield return Wait.Seconds(0.5);

        Play(BlackJackSound.ChipsMove);
        picture.MoveToY(0, MoveTime).By(Curve.Linear);
        picture.RotateTo(0, MoveTime).By(Curve.Linear);
    }
}
