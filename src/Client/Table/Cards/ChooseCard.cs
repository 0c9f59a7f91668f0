using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Table.Cards;

/// <summary>One of the cards among which the player chooses. It rises when it is chosen.</summary>
public sealed class ChooseCard : AppComponent
{
    private const float Rise = 15, RiseTime = 0.3f;

    [Node] private readonly CardView _sprCard;

    /// <summary>Hears of the choice, and when the card has risen.</summary>
    public SceneObject? _goEvent { get; set; }

    /// <summary>Its place in the choice.</summary>
    public byte _bIdx { get; private set; }

    /// <summary>Shows a card.</summary>
    public void Init(byte index, byte card)
    {
        _bIdx = index;
        _sprCard.Object.StopTweens();
        _sprCard.Object.Y = 0;
        _sprCard.Picture = App.GameManager.GetCardFileName(card, App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK));
    }

    public void OnEventClick()
    {
        _sprCard.Object.MoveToY(Rise, RiseTime).By(Curve.QuadOut).Then(OnCompleteAnimation);
        _goEvent?.Send(nameof(SelectOpenCardPop.OnEventCardSelect), (int)_bIdx);
    }

    private void OnCompleteAnimation() => _goEvent?.Send(nameof(SelectOpenCardPop.OnCompleteCardAnimation));
}
