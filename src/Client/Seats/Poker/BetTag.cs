using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.Stud.VLDefineSCButton;

namespace Skivo.Client.Seats.Poker;

/// <summary>The tag that tells what the player has done in the betting round.</summary>
public sealed class BetTag : SeatPart
{
    // The first bit that is set decides.
    private static readonly (uint Bit, string Picture)[] Actions =
    [
        (MD_BTN_SMALL, "room_action_smallblind"), (MD_BTN_BIG, "room_action_bigblind"), (MD_BTN_POST, "room_action_postblind"),
        (MD_BTN_CHECK, "room_action_check"), (MD_BTN_BET, "room_action_bet"), (MD_BTN_CALL, "room_action_call"),
        (MD_BTN_RAISE, "room_action_raise"), (MD_BTN_ALLIN_CALL, "room_action_allin"), (MD_BTN_ALLIN_RAISE, "room_action_raise"),
        (MD_BTN_FOLD, "room_action_fold"), (MD_BTN_BBING, "room_action_bbing"), (MD_BTN_HALF, "room_action_half"),
    ];

    [Node] private readonly SceneObject _objBetStateBar;
    [Node] private readonly Picture _sprBetStateText;
    private uint _BetState;

    /// <summary>The player's last action put all his chips in.</summary>
    public bool IsAllin => (_BetState & (MD_BTN_ALLIN_CALL | MD_BTN_ALLIN_RAISE)) != 0;

    /// <summary>Shows an action, and tells the bit that it was taken for.</summary>
    public uint Show(uint action)
    {
        var (bit, picture) = Array.Find(Actions, known => (action & known.Bit) != 0);
        _BetState = bit == 0 ? 0 : action;
        PopUp(picture);
        return bit;
    }

    /// <summary>Shows for a while what the player has declared: SC_HLS_BTN_ bits.</summary>
    public void Declare(byte half, double seconds)
    {
        var picture = half switch
        {
            SC_HLS_BTN_HI => "room_action_high",
            SC_HLS_BTN_LOW => "room_action_low",
            SC_HLS_BTN_SWING => "room_action_swing",
            _ => null,
        };
        if (picture != null && Object.IsActive)
        {
            PopUp(picture);
            StartRoutine(HideAfter(seconds));
        }
    }

    public void Hide() => _objBetStateBar.SetActive(false);

    /// <summary>Only a fold or an all-in still counts in the next round.</summary>
    public void EndRound()
    {
        if (!IsAllin && (_BetState & MD_BTN_FOLD) == 0)
        {
            Hide();
        }
    }

    public void Clear()
    {
        _BetState = 0;
        Hide();
    }

    // It lies on backs, but not on cards that are there to be read.
    protected internal override void OnShape() =>
        _objBetStateBar.Position = Seat.IsMe ? Seat.Shape.Clock
            : Object.Get<SeatHand>()!.IsStud ? Seat.Shape.Clock + new Vector2(0, 9)
            : new Vector2(Seat.Shape.Photo.X > 0 ? -30 : 30, 4);

    protected internal override void OnState()
    {
        if (Seat.IsReady)
        {
            Hide();
        }
    }

    protected internal override void OnTurn(float seconds)
    {
        if (!Seat.IsAway)
        {
            Hide();
        }
    }

    private void PopUp(string? picture)
    {
        if (picture != null)
        {
            _sprBetStateText.Name = picture;
            _sprBetStateText.FitToPicture();
        }

        _objBetStateBar.SetActive(!Seat.IsReady);
        _objBetStateBar.StopTweens();
        _objBetStateBar.Scale = new Vector2(0.5f);
        _objBetStateBar.ScaleTo(1, 0.2f).By(Curve.BackOut);
    }

    private IEnumerator<Wait> HideAfter(double seconds)
    {
        yield return Wait.Seconds(seconds);
        Hide();
    }
}
