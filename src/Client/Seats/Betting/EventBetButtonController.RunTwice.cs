using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats.Betting;

/// <summary>The wish to see the rest of the board twice when I am all-in. It goes with every answer, and is fixed once I have bet.</summary>
public sealed partial class EventBetButtonController
{
    private const float EffectWay = 50;

    [Node] private readonly Toggle _objRunItTwice;
    [Node] private readonly Widget sprRunitTwiceLock;

    // The word that passes over the switch: on, off.
    [Node] private readonly Widget[] _sprRunitTwiceButtonEff = [];

    private bool _isRunitTwicePossible;

    /// <summary>Whether the table runs hands twice. Setting it takes the wish back.</summary>
    public bool IsRunItTwicePossible
    {
        get => _isRunitTwicePossible;
        set
        {
            _isRunitTwicePossible = value;
            _objRunItTwice.SetSilently(false);
            _objRunItTwice.Object.SetActive(false);
        }
    }

    /// <summary>Offers the switch where the table and the player's own options allow it.</summary>
    public void EvtRunitTwice_ShowButton(bool isShown)
    {
        if (!_objRunItTwice.Object.ActiveSelf)
        {
            _objRunItTwice.SetSilently(false);
        }

        var isOn = isShown && _isRunitTwicePossible && App.GameManager.GetOption(eGameOption.GAME_OPTION_RUNITWICE);
        _objRunItTwice.Object.SetActive(isOn);
        if (isOn && _isAllinBet)
        {
            EvtrunitTwice_Disable(true);
        }
    }

    /// <summary>Locks the switch, or lets it go.</summary>
    public void EvtrunitTwice_Disable(bool isLocked)
    {
        if (_isRunitTwicePossible)
        {
            _objRunItTwice.IsEnabled = !isLocked;
            sprRunitTwiceLock.Object.SetActive(isLocked);
        }
    }

    public void OnRunitTwice()
    {
        StopRoutine(nameof(EffectAction));
        foreach (var word in _sprRunitTwiceButtonEff)
        {
            word.Object.StopTweens();
            word.Alpha = 0;
        }

        StartRoutine(EffectAction(_sprRunitTwiceButtonEff[_objRunItTwice.IsChecked ? 0 : 1].Object));
    }

    private static IEnumerator<Wait> EffectAction(SceneObject word)
    {
        word.Position = new Vector2(-EffectWay, word.Y);
        word.FadeTo(1, 0.3f).By(Curve.SineOut);
        word.MoveToX(EffectWay, 0.5f).By(Curve.ExpoOut);
        yield return Wait.Seconds(0.8);
        word.FadeTo(0, 0.5f).By(Curve.SineOut);
    }
}
