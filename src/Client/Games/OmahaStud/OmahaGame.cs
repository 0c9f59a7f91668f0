/*
 * Connects the Omaha messages to the table logic inherited from BoardGame, mostly by unpacking
 * fields and passing them to shared methods such as ShowTable, Post, Ask and Open. Two things are
 * done differently here: EnterState clears the betting round once the showdown or the end is
 * reached, and WithPlaces renumbers the cards of the final hands before NoteHands gets them. Hands
 * named earlier, through OnResCardHandInfo, are not renumbered.
 */
using Skivo.Client.Games.Betting;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.OmahaStud;

/// <summary>An Omaha table: four cards each, of which exactly two count.</summary>
public sealed class OmahaGame : BoardGame
{
    /// <summary>
    /// The position within a final hand decides what a number means: entries 0 and 1 point into the
    /// hole cards, later ones into the board.
    /// </summary>
    private const int CardsThatCount = 2;
    /// <summary>
    /// Stands for a card that does not exist. At 255 it lies far above the places of the hole and
    /// board cards, so it cannot be mistaken for one.
    /// </summary>
    private const byte NoPlace = byte.MaxValue;

    protected override int MaxSeats => VLDefine.MD_OH_MAX_SEAT;

    protected override int HoleCards => VLDefineOH.OH_MAX_PCARD;

    protected override int KindRunTwice => VLDefine.MD_CLIENTTYPE_OH;

    protected override void InitHandlerTable()
    {
        // The base binds its messages before Omaha adds its own. Several handlers named below are
        // inherited, so a change to one of those reaches the other board games as well.
        base.InitHandlerTable();
        Handle<MPSC_OH_TableOption>(OnResTableOption);
        Handle<MPSC_OH_TableInfo2>(OnResTableInfo2);
        Handle<MPBT_OH_CheckOptionInfo>(OnResCheckOptionInfo);
        Handle<MPSC_OH_BlindInfo>(OnResBlindInfo);
        Handle<MPSC_OH_AnteInfo_R>(OnResAnteInfo_R);
        Handle<MPSC_OH_AnteInfo>(OnAnteInfo);
        Handle<MPSC_OH_DealtCardInfo>(OnResDealtCardInfo);
        Handle<MPSC_OH_SelectReq>(OnResSelectReq);
        Handle<MPSC_OH_SelectInfo>(OnResSelectInfo);
        Handle<MPSC_OH_SpeedBtnInfo>(OnResSpeedBtnInfo);
        Handle<MPSC_OH_WaitForBB>(OnResWaitForBB);
        Handle<MPSC_OH_ChipTableInfo>(OnResChipTableInfo);
        Handle<MPSC_OH_ReturnChipInfo>(OnResReturnChipInfo);
        Handle<MPSC_OH_BCard3Info>(OnResBCard3Info);
        Handle<MPSC_OH_BCard1Info>(OnResBCard1Info);
        Handle<MPSC_OH_PCardInfo>(OnResPCardInfo);
        Handle<MPSC_OH_ShowReq>(OnResShowReq);
        Handle<MPSC_OH_MuckCardInfo>(OnResMuckCardInfo);
        Handle<MPSC_OH_CardHandInfo>(OnResCardHandInfo);
        Handle<MPSC_OH_HandsInfo>(OnResHandsInfo);
        Handle<MPSC_OH_PotInfo>(OnResPotInfo);
        Handle<MPSC_OH_ResultInfo>(OnResResultInfo);
        Handle<MPCS_OH_ResultUsersInfo>(OnResResultUserInfo);
    }

    // Here the betting ends with the showdown; at Hold'em all stays as it is until the table is cleared.
    protected override void EnterState(uint state)
    {
        // The base enters the state first, and the round is cleared after it. The state constants
        // carry the HO prefix but are used for Omaha too.
        base.EnterState(state);
        if (state is VLDefineTableState.HO_STATE_SHOW or VLDefineTableState.HO_STATE_END)
        {
            ClearRound();
        }
    }

    /// <summary>
    /// The boards come as a list already and need no wrapping. Any value but 0 in bRunInTwice
    /// counts as run twice.
    /// </summary>
    private void OnResTableInfo2(MPSC_OH_TableInfo2 message) =>
        ShowTable(TableSnapshot.Of(message, message.rSeatData, message.rPCard, message.n64CurPot, message.n64PBet) with
        {
            Boards = message.rBCard,
            IsRunTwice = message.bRunInTwice != 0,
        });

    /// <summary>
    /// Passes a settle time of its own, where Hold'em leaves Post to its default.
    /// </summary>
    private IEnumerator<Wait> OnResBlindInfo(MPSC_OH_BlindInfo message) => Post(message.cSeat, message.n64Account, message.rBlind, settle: 0.3);

    private void OnResDealtCardInfo(MPSC_OH_DealtCardInfo message)
    {
        NoteDeal(message.rPCard);
        _goUserSlot.EvtUserCard_SetCard(message);
    }

    private void OnResSelectReq(MPSC_OH_SelectReq message) => Ask(message.cSeat, message.n64Account, message.rSelect, message.dwTableActionID);

    private IEnumerator<Wait> OnResPCardInfo(MPSC_OH_PCardInfo message) => Open(message.cSeat, message.rPCard);

    private void OnResMuckCardInfo(MPSC_OH_MuckCardInfo message) => NoteMucked(message.rPCardInfo);

    /// <summary>
    /// The places in this hand already follow the hole cards, so it must not go through WithPlaces,
    /// which would shift the board cards a second time.
    /// </summary>
    private void OnResCardHandInfo(MPSC_OH_CardHandInfo message) => ShowHand(message.cSeat, message.rCardHand);

    /// <summary>
    /// Each hand is rebuilt as a new object, so the message keeps its own numbers. With four hole
    /// cards and five on the board, the places 1, 3, 0, 2, 4 become 1, 3, 4, 6, 8: the first two
    /// stay, and the other three move up by four. A number outside its range becomes NoPlace.
    /// </summary>
    private void OnResHandsInfo(MPSC_OH_HandsInfo message) => NoteHands([.. message.rCardHand.Select(WithPlaces)]);

    // A final hand names two hole cards and then three of the board, each counted from 0. Everywhere else the board's places
    // follow the hole cards.
    private ZGS_OH_CARDHAND WithPlaces(ZGS_OH_CARDHAND hand) => new()
    {
        bEnableHi = hand.bEnableHi,
        dwPKHandHi = hand.dwPKHandHi,
        bCardHi = [.. hand.bCardHi.Select((index, entry) => entry < CardsThatCount
            ? index < HoleCards ? index : NoPlace
            : index < BoardCards ? (byte)(HoleCards + index) : NoPlace)],
    };
}
