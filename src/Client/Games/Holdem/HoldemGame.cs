/*
 * Connects the Hold'em messages to the table logic inherited from BoardGame. InitHandlerTable
 * binds each message type to a method, and most of the methods here only unpack fields and pass
 * them to shared ones such as ShowTable, Post, Ask and Open. Rules common to the board games are
 * therefore to be changed there, and only what differs in Hold'em belongs here. Insurance and
 * Quarmel messages are bound in the same table but have handlers that do more of their own work.
 */
using Skivo.Client.Games.Betting;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.Holdem;

/// <summary>A Hold'em table, of a ring or a tournament, on the servers of both families.</summary>
public sealed partial class HoldemGame : BoardGame
{
    protected override int MaxSeats => VLDefine.MD_HO_MAX_SEAT;

    /// <summary>
    /// GetPairs in the insurance code reads exactly two hole cards per seat, so it would have to
    /// follow if this number changed.
    /// </summary>
    protected override int HoleCards => VLDefineHO.HO_MAX_PCARD;

    protected override int KindRunTwice => VLDefine.MD_CLIENTTYPE_HO;

    protected override bool TellsBankrupt => false;

    protected override void InitHandlerTable()
    {
        // The base binds its messages before Hold'em adds its own. A handler either returns
        // nothing and is done at once, or returns an IEnumerator<Wait>, whose steps can pause in
        // between.
        base.InitHandlerTable();
        Handle<MPSC_HO_TableOption>(OnResTableOption);
        Handle<MPSC_HO_TableInfo>(OnResTableInfo);
        Handle<MPSC_HO_TableInfo5>(OnResTableInfo5);
        Handle<MPBT_HO_CheckOptionInfo>(OnResCheckOptionInfo);
        Handle<MPSC_HO_BlindInfo>(OnResBlindInfo);
        Handle<MPSC_HO_AnteInfo_R>(OnResAnteInfo_R);
        Handle<MPSC_HO_AnteInfo>(OnAnteInfo);
        Handle<MPSC_HO_DealtCardInfo>(OnResDealtCardInfo);
        Handle<MPSC_HO_SelectReq>(OnResSelectReq);
        Handle<MPSC_HO_SelectInfo>(OnResSelectInfo);
        Handle<MPSC_HO_SpeedBtnInfo>(OnResSpeedBtnInfo);
        Handle<MPSC_HO_WaitForBB>(OnResWaitForBB);
        Handle<MPSC_HO_ChipTableInfo>(OnResChipTableInfo);
        Handle<MPSC_HO_ReturnChipInfo>(OnResReturnChipInfo);
        Handle<MPSC_HO_BCard3Info>(OnResBCard3Info);
        Handle<MPSC_HO_BCard1Info>(OnResBCard1Info);
        Handle<MPSC_HO_PCardInfo>(OnResPCardInfo);
        Handle<MPSC_HO_ShowReq>(OnResShowReq);
        Handle<MPSC_HO_MuckCardInfo>(OnResMuckCardInfo);
        Handle<MPSC_HO_CardHandInfo>(OnResCardHandInfo);
        Handle<MPSC_HO_HandsInfo>(OnResHandsInfo);
        Handle<MPSC_HO_PotInfo>(OnResPotInfo);
        Handle<MPSC_HO_ResultInfo>(OnResResultInfo);
        Handle<MPCS_HO_ResultUsersInfo>(OnResResultUserInfo);
        Handle<MPSC_TimeBankUseReq>(OnTimeBankUseReq);
        Handle<MPSC_TimeBankUseInfo>(OnTimeBankUseInfo);
        Handle<MPSC_AllinInsuranceReq>(OnResAllinInsuranceReq);
        Handle<MPSC_AllinInsuranceToolTip>(OnResAllinInsuranceTooltip);
        Handle<MPSC_AllinInsuranceResult>(OnResAllinInsuranceResult);
        // Bound whichever server the table is on, so one class serves both families without having
        // to ask which it is.
        HandleQuarmel();
    }

    /// <summary>
    /// Of takes the fields that the table messages have in common; the board is added by the with
    /// expression. It comes as one row of cards and is wrapped in a list of one, the same shape
    /// that a table with several boards has.
    /// </summary>
    private void OnResTableInfo(MPSC_HO_TableInfo message) =>
        ShowTable(TableSnapshot.Of(message, message.rSeatData, message.rPCard, message.n64CurPot, message.n64PBet) with { Boards = [message.rBCard] });

    /// <summary>
    /// This message already carries a list of boards, which is taken over unwrapped. Any state but
    /// 0 counts as run twice.
    /// </summary>
    private void OnResTableInfo5(MPSC_HO_TableInfo5 message) =>
        ShowTable(TableSnapshot.Of(message, message.rSeatData, message.rPCard, message.n64CurPot, message.n64PBet) with
        {
            Boards = message.rBCard,
            IsRunTwice = message.bRunInTwiceState != 0,
        });

    private IEnumerator<Wait> OnResBlindInfo(MPSC_HO_BlindInfo message) => Post(message.cSeat, message.n64Account, message.rBlind);

    /// <summary>
    /// The deal is noted from the bare cards first; the seats then get the whole message, not only
    /// its cards.
    /// </summary>
    private void OnResDealtCardInfo(MPSC_HO_DealtCardInfo message)
    {
        NoteDeal(message.rPCard);
        _goUserSlot.EvtUserCard_SetCard(message);
    }

    private void OnResSelectReq(MPSC_HO_SelectReq message) => Ask(message.cSeat, message.n64Account, message.rSelect, message.dwTableActionID);

    private IEnumerator<Wait> OnResPCardInfo(MPSC_HO_PCardInfo message) => Open(message.cSeat, message.rPCard);

    private void OnResMuckCardInfo(MPSC_HO_MuckCardInfo message) => NoteMucked(message.rPCardInfo);

    private void OnResCardHandInfo(MPSC_HO_CardHandInfo message) => ShowHand(message.cSeat, message.rCardHand);

    /// <summary>
    /// The hands are passed on as they come, while Omaha first has to translate the places of their
    /// cards.
    /// </summary>
    private void OnResHandsInfo(MPSC_HO_HandsInfo message) => NoteHands(message.rCardHand);

    private void OnTimeBankUseInfo(MPSC_TimeBankUseInfo message)
    {
        // The betting bar belongs to the player himself, so it hears only of his own time bank;
        // the seat display is updated for whichever seat is named.
        if (IsMySeat(message.cSeat))
        {
            _goBetEventController.EvtTimeBank_Info(message.bReserved, message.bTime);
        }

        _goUserSlot.EvtUser_TimeBankUseInfo(message.cSeat, message.bTime);
    }

    private void OnTimeBankUseReq(MPSC_TimeBankUseReq message)
    {
        _goBetEventController.EvtTimeBank_UseReq(message.bReserved, message.bTime);
        // The request names no seat because it is meant for the player himself, so his own seat is
        // filled in.
        _goUserSlot.EvtUser_TimeBankUseInfo(bMySeat, message.bTime);
    }
}
