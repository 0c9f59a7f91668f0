using System.Globalization;
using System.Numerics;
using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Poker;

/// <summary>
/// One seat of a Hold'em, Omaha or stud table: a <see cref="SeatBox"/> with cards, the player's last action and what he wins.
/// It knows how he stands in the hand, and tells the plate.
/// </summary>
public sealed class User : SeatPart
{
    private const int CheckSound = 5, FoldSound = 3, FinalAllinSound = 25;

    // The middle of my seat, which stands in front of the table; stud hands need more room on its right.
    private static readonly Vector2 OwnSeat = new(0, -265), OwnStudSeat = new(-56, -265);

    [Node] private readonly SceneObject _objShowDown;
    [Node] private readonly Effect _objReCharge;
    private bool _isInsurancing, _isInsurancePaid;
    private float _fInsuranceWinRate = -1;

    public SeatHand Cards => field ??= Object.Get<SeatHand>()!;

    public HandNames Names => field ??= Object.Get<HandNames>()!;

    public SeatWinner Winner => field ??= Object.Get<SeatWinner>()!;

    public TimeBank TimeBank => field ??= Object.Get<TimeBank>()!;

    public BetTag Tag => field ??= Object.Get<BetTag>()!;

    /// <summary>The place on the screen.</summary>
    public byte bClientSeatNum { get; private set; }

    /// <summary>The player has folded in this hand.</summary>
    public bool IsFold { get; private set; }

    /// <summary>Where my own seat stands.</summary>
    public Vector2 OwnPlace => Cards.IsStud ? OwnStudSeat : OwnSeat;

    private bool IsAllin => Seat.IsPlaying && !IsFold && Seat.lUserMoney <= 0 && Tag.IsAllin;

    /// <summary>Gives the seat its place among so many: the photo stands on the side that is nearer to the rail.</summary>
    public void SetClientSeat(int place, int seats)
    {
        bClientSeatNum = (byte)place;
        var isRight = seats switch { 9 => place < 4, 6 => place is 1 or 2, _ => place < 2 };
        Seat.SetShape(isRight ? SeatShape.Right : SeatShape.Left, SeatShape.Wide);
    }

    /// <summary>Ends the turn and shows what the player did, just now or before the table was opened.</summary>
    public void SetBet(uint action, bool isNews = true)
    {
        Seat.Clock.TurnClear();
        Seat.Clock.UserInfoBox_Lock(0);
        var shown = Tag.Show(action);
        if (shown == VLDefine.MD_BTN_FOLD)
        {
            IsFold = true;
            Names.ShowHandNames(false);
            Cards.EvtUserCard_Fold();
        }

        if (isNews)
        {
            Announce(shown);
        }

        UserInfoBox_Update();
    }

    /// <summary>Clears what belongs to one betting round; who is all-in or has folded stays marked.</summary>
    public void StateClear()
    {
        Seat.Clock.TurnClear();
        Tag.EndRound();
        EndAllinBattle();
    }

    /// <summary>Ends the hand at this seat.</summary>
    public void Clear()
    {
        (IsFold, _fInsuranceWinRate) = (false, -1);
        Tag.Clear();
        TimeBank.EvtUser_SetTimeBank(0);
        StateClear();
        Names.Clear();
        Winner.EvtUser_WinnerErase();
    }

    /// <summary>Shows that the player has bought chips.</summary>
    public void SetReCharge() => _objReCharge.Play("animation", end: _objReCharge.Clear);

    /// <summary>Whether the player has cards that can still win.</summary>
    public bool IsAllinBattleEffect() => Cards.IsDealt && !IsFold;

    /// <summary>Marks the player as one of those who play for all their chips.</summary>
    public void EvtUser_AllinBattle() => _objShowDown.SetActive(true);

    /// <summary>Takes the mark away.</summary>
    public void EndAllinBattle() => _objShowDown.SetActive(false);

    /// <summary>The player is being offered an insurance.</summary>
    public void UserInfoBox_InsuranceShowTooltip(byte isShown)
    {
        _isInsurancing = isShown != 0;
        UserInfoBox_Update();
    }

    /// <summary>Shows the chance to win, from 0 to 1; less than 0 hides it.</summary>
    public void UserInfoBox_InsuranceRate(float rate)
    {
        _fInsuranceWinRate = rate;
        UserInfoBox_Update();
    }

    /// <summary>The insurance pays.</summary>
    public void Insurance_Result(long money)
    {
        Winner.ReturnMoney(money);
        StopRoutine(nameof(IEInsurance_Result));
        StartRoutine(IEInsurance_Result());
    }

    /// <summary>Tells the plate anew how the player stands.</summary>
    internal void UserInfoBox_Update()
    {
        var texts = App.StringPack;
        var mood = (IsFold ? SeatMood.Low : 0) | (IsAllin ? SeatMood.Allin : 0) | (Winner.IsWinner ? SeatMood.Winner : 0);
        Seat.Plate.Status = _isInsurancing ? new(mood, texts.GetString("USER_STATE_INSURANCING"), "seat-low", IsUrgent: true)
            : _isInsurancePaid ? new(mood, texts.GetString("STRING_INSURANCE"), "seat-low", IsUrgent: true)
            : _fInsuranceWinRate >= 0 ? new(mood, string.Create(CultureInfo.InvariantCulture, $"{_fInsuranceWinRate * 100:F2}%"), "brass", IsUrgent: true)
            : (Winner.Line ?? Names.Opened) is { } line ? new(mood, line)
            : IsAllin ? new(mood, texts.GetString("STRING_STATIC_ALLIN"), "error")
            : new(mood);
    }

    protected internal override void OnEmptied()
    {
        (_isInsurancing, _isInsurancePaid) = (false, false);
        Clear();
    }

    protected internal override void OnState() => UserInfoBox_Update();

    protected internal override void OnMoney()
    {
        // A new stack is worth more than the name of a hand that has been seen.
        Names.Opened = null;
        UserInfoBox_Update();
    }

    private void Announce(uint action)
    {
        switch (action)
        {
            case VLDefine.MD_BTN_CHECK:
                App.AudioManager.SetSound(CheckSound, Seat.ServerID);
                break;
            case VLDefine.MD_BTN_ALLIN_CALL or VLDefine.MD_BTN_ALLIN_RAISE when App.GameManager.FindBaseGameInfo(Seat.ServerID) is { isTounaFinalTable: true } table:
                table.isTounaAllinUser = true;
                App.AudioManager.SetSound(FinalAllinSound, Seat.ServerID);
                break;
            case VLDefine.MD_BTN_FOLD:
                Cards.ThrowCards();
                App.AudioManager.SetSound(FoldSound, Seat.ServerID);
                break;
        }
    }

    private IEnumerator<Wait> IEInsurance_Result()
    {
        _isInsurancePaid = true;
        UserInfoBox_Update();
        yield return Wait.Seconds(2);

        _isInsurancePaid = false;
        UserInfoBox_Update();
    }
}
