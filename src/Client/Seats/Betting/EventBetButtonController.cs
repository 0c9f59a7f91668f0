using Skivo.Client.Table.Chips;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.Define;

namespace Skivo.Client.Seats.Betting;

/// <summary>
/// The betting bar of a Hold'em, Omaha or stud table. It knows no rules: the server offers the actions and their amounts, the
/// player chooses, and the choice goes back with the number of the offer.
/// </summary>
public sealed partial class EventBetButtonController : AppComponent
{
    private const int Seats = 9;

    private readonly ZGS_SELECT _rSelect = new();
    private readonly long[] _listBetMoney = new long[Seats];
    private ushort _GameKind;
    private int _iServerId;
    private sbyte _bMySeat = -1;
    private sbyte _cSeat = -1;
    private long _lBBlind = 1;
    private long _lMaxBetMoney;

    // The highest bet that can be seen: chips that are put in need a moment to reach their place.
    private long _lSeenBetMoney;
    private uint _dwTableState;
    private uint _uiActionID;

    /// <summary>The players of the table, for the chips that I have left.</summary>
    public TableSeats? Players { get; set; }

    /// <summary>The connection of the table; the game's kind is that of the table joined there.</summary>
    public int ServerID
    {
        get => _iServerId;
        set
        {
            _iServerId = value;
            _GameKind = App.GameManager.FindGameInfo(value)?._SINo ?? 0;
        }
    }

    /// <summary>The big blind, by which the slider steps.</summary>
    public long lBBlind
    {
        get => _lBBlind;
        set => _lBBlind = Math.Max(1, value);
    }

    /// <summary>My seat, -1 while I watch.</summary>
    public sbyte bMySeat
    {
        get => _bMySeat;
        set
        {
            _bMySeat = value;
            if (value < 0)
            {
                LeaveSeat();
            }
        }
    }

    /// <summary>I have folded in this hand.</summary>
    public bool IsFolded { get; set; }

    /// <summary>The number of the hand.</summary>
    public uint StageNo => _uiStageNo;

    /// <summary>What was answered last, with all its bits; 0 since the last prompt.</summary>
    public uint dwSendBtnFlag { get; private set; }

    private bool IsTournament => BITGAMETOURNA(_GameKind);

    // Bets and raises have one size there.
    private bool IsFixedLimit => BITGAMEKIND(VLDefine.MD_CLIENTTYPE_FL_HO, _GameKind);

    // What I have put in since the cards or the last board card came.
    private long MyRoundBet => _cSeat is >= 0 and < Seats ? _listBetMoney[_cSeat] : 0;

    /// <summary>Takes the table's state; 4 is the first betting round.</summary>
    public void SetTableState(uint state) => _dwTableState = state;

    /// <summary>A new betting round begins.</summary>
    public void EvtBetData_Clear()
    {
        _lMaxBetMoney = _lSeenBetMoney = _lCurSpeedMoney = 0;
        Array.Clear(_listBetMoney);
    }

    /// <summary>A seat has put chips in: a blind, an ante or an action.</summary>
    public void EvtBetData_AddBet(byte seat, long amount)
    {
        if (seat >= Seats)
        {
            Log.Warning($"The betting bar has no seat {seat}");
            return;
        }

        if (amount > 0 && seat == _bMySeat)
        {
            EvtrunitTwice_Disable(true);
        }

        _listBetMoney[seat] += amount;
        _lMaxBetMoney = Math.Max(_lMaxBetMoney, _listBetMoney[seat]);
        LockAhead();
    }

    /// <summary>The chips that were put in last lie on the table: what can be chosen ahead shows what it costs now.</summary>
    public void EvtBetData_Show()
    {
        if (_lSeenBetMoney == _lMaxBetMoney)
        {
            return;
        }

        _lSeenBetMoney = _lMaxBetMoney;
        if (Array.Exists(AheadKeys, entry => entry.Key.Object.ActiveSelf))
        {
            EvtSpeedBtn_ActiveFlag(_uiShowSpeedBtn);
        }
    }

    /// <summary>The hand is over.</summary>
    public void EvtPotMoney_StageClear()
    {
        IsFolded = false;
        Close7Gu();
    }

    protected override void Created()
    {
        _Slider.TakeSteps = OnSteps;
        _Slider.Change.Add(new Handler(_chips.Object, nameof(ChipsBettingEff.OnSliderValueChange)));
        LeaveSeat();
        _btnAddOn.Object.SetActive(false);
    }

    protected override void BecameActive() => Stage.Input.KeyPressed += OnKey;

    protected override void BecameInactive() => Stage.Input.KeyPressed -= OnKey;

    protected override void Update(float seconds) => Update7Gu(seconds);

    private void LeaveSeat()
    {
        EvtBettingBtnClear();
        EvtToggleBtnClear();
        EvtSpeedBtn_UnCheckExcept();
        HideShowMuck();
        EvtWaitBB_ShowButton(false);
        EvtNextHand_ShowButton(false);
        EvtRunitTwice_ShowButton(false);
        Close7Gu();
    }

    private string Money(long amount) =>
        App.GameManager.ToLabelMoney(amount, IsTournament ? eMoneyType.MONEY_TOURNA : IS_REAL_MONEY(_iServerId), _iServerId);
}
