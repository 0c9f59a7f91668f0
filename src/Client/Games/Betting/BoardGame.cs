using Skivo.Client.Core;
using Skivo.Client.Seats.History;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Client.Table.GameTableController;

namespace Skivo.Client.Games.Betting;

/// <summary>
/// A betting game with blinds and a board, Hold'em or Omaha: its hands can be run twice, light their best five cards, and are
/// kept in a history.
/// </summary>
public abstract partial class BoardGame : BettingGame
{
    private const long VipBlind = 2_000_000, MiddleBlind = 100_000;

    // Stacks at ante tables are filled up below this part of the buy-in.
    private const int AnteRebuyPercent = 80;

    [Node] private readonly TableCard _goTableCard;

    /// <summary>Which board is being dealt when a hand is run twice.</summary>
    private ME_RunItTwice _eRunItTwice;

    /// <summary>The last hand, which the messages of the one being played are told to.</summary>
    protected HandHistoryPopup History => (HandHistoryPopup)_handHistory!;

    /// <summary>The cards that are known, for the best hand and the odds.</summary>
    protected TableCardInfo _CardInfo { get; } = new();

    /// <summary>How many cards a player holds.</summary>
    protected abstract int HoleCards { get; }

    /// <summary>The kind of game that can be run twice here.</summary>
    protected abstract int KindRunTwice { get; }

    private bool IsRunTwice => _eRunItTwice != ME_RunItTwice.NONE;

    public override void UpdateOption()
    {
        base.UpdateOption();
        _goTableCard.EvtTableCard_Change4ColorDeck();
        if (!IsSeated)
        {
            return;
        }

        _goBetEventController.EvtRunitTwice_ShowButton(App.GameManager.GetOption(eGameOption.GAME_OPTION_RUNITWICE));
        if (!_goUserSlot.GetIsAllinBattle())
        {
            _goBetEventController.EvtrunitTwice_Disable(false);
        }
    }

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_StageInfo>(OnResStageInfo);
        Handle<MPSC_TableState>(OnResTableState);
        Handle<MPSC_StatusInfo>(OnStatusInfo);
        if (IsTournament)
        {
            HandleTournament();
        }
    }

    /// <summary>The table's options come before everything else, and again when they change.</summary>
    protected void OnResTableOption(TableOptionBody option)
    {
        App.GameManager.SetTableOption(_iServerId, option.bOptionType);
        if (App.GameManager.FindBaseGameInfo(_iServerId).IsClub)
        {
            SetSubTableLogo(isFinalTable: false);
        }

        TakeOption(option.bMaxPlayer, option.n64SBlind, option.n64BBlind, option.bSelectTime);
        _goBetEventController.IsRunItTwicePossible =
            (option.bOptionType & VLDefine.MD_GAME_TYPE2_RUN_IT_TWICE) != 0 && Define.BITGAMEKIND((uint)KindRunTwice, _bGameKind);
        if (IsTournament)
        {
            App.SendPacketManager.Send_LMCS_TLViewChangeReq(_iTableNo, 1);
        }
        else if (_bGameKind is VLDefine.MD_CLIENTTYPE_AN_HO or VLDefine.MD_CLIENTTYPE_AN_OH)
        {
            WarningMessage(AnteRebuyPercent);
        }
    }

    /// <summary>Lays the table out for its seats and stakes.</summary>
    protected void TakeOption(byte seats, long smallBlind, long bigBlind, byte turnTime)
    {
        (lSBlind, lBBlind, TurnTime) = (smallBlind, bigBlind, turnTime);
        SetUpTable(seats);
        History.setMoneyType(MoneyType);
        History.setDefaultGameInfo(_bGameKind, _bMaxUser, smallBlind, bigBlind);
        _goTableCard.InitTableCard(_iServerId);
        _gameTableController.TableColorChange(
            IsTournament ? eColor_Type.eColorType_Tourna
            : App.GameManager.FindBaseGameInfo(_iServerId).IsClub ? eColor_Type.eColorType_Club
            : lBBlind >= VipBlind ? eColor_Type.eColorType_VIP
            : lBBlind >= MiddleBlind ? eColor_Type.eColorType_Middle
            : eColor_Type.eColorType_Normal);
    }

    protected override long BuyinStep(long least) => lBBlind;

    protected override void TakeMySeat(MS_SeatData me)
    {
        base.TakeMySeat(me);
        _goBetEventController.EvtRunitTwice_ShowButton(true);
        _goBetEventController.EvtrunitTwice_Disable(false);
    }

    protected override void ClearHand()
    {
        base.ClearHand();
        _CardInfo.Reset();
        _goTableCard.EvtTalbeCard_Clear();
        _goTableCard.EvtTableCard_ResetEdge();
        _eRunItTwice = ME_RunItTwice.NONE;
        _hands.Clear();
    }

    protected override void OnResStageClear(MPSC_StageClear message)
    {
        base.OnResStageClear(message);
        History.EndGame();
    }
}
