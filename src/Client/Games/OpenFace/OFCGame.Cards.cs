/*
 * Plays a hand's messages, from the deal to the result, on the seats' card areas, the outs and the
 * player's buttons. HandleCards ties the message types to their handlers, and the variants for
 * plain, fantasyland and progressive hands meet in shared methods. A handler that returns waits
 * holds back the next message until it ends, so that its cards are seen before anything follows.
 * In a deal the player's board opens only when his cards have come, and OnTimeOut goes by that to
 * know whether it or the deal places them.
 */
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;

namespace Skivo.Client.Games.OpenFace;

/// <summary>Deals, moves, boards and the result. A message with a seat, a card or a position that does not exist changes nothing.</summary>
public sealed partial class OFCGame
{
    // How long each holds back the next message.
    private const double FantasyDealTime = 2, MoveTime = 0.3, BoardTime = 1, AutoConfirmTime = 0.2;

    /// <summary>A seat's clock has run out: the player's own cards are placed for him, and he sits out after this hand.</summary>
    internal void OnTimeOut(byte seat)
    {
        // Once the hand is confirmed the server has its placement, so a late clock must neither
        // confirm it again nor make the player sit out.
        if (!IsMySeat((sbyte)seat) || _ButtonController.IsConfirmed)
        {
            return;
        }

        App.SendPacketManager.Send_MPBT_CheckOptionInfo(_bGameKind, _iServerId, CheckOptionBody.Type.eCI_SITOUTNEXTHAND, 1);

        // Cards that are still being dealt are placed when they have come.
        if (_UserManager.Mine is { Board.IsOpen: true } mine)
        {
            // A card that the player still carries goes back.
            mine.Board.IsOpen = false;
            // The cards must have their places before OnConfirm, which ends the turn with the
            // board as it then lies.
            _ButtonController.OnAutoMove();
            _ButtonController.OnConfirm();
        }
    }

    private static bool AreKnown(byte[] cards) => cards.All(OFCBoard.IsKnown);

    /// <summary>The cards of a deal; null unless each is a face or a back.</summary>
    private static byte[]? CardsOf(CardsRecord record) => record.bCard[..record.bCount] is var cards && AreKnown(cards) && !cards.Contains(default) ? cards : null;

    private void HandleCards()
    {
        // The three deals differ only in the type of their card record, and OnResMakingHandReq
        // tells fantasyland by that type.
        Handle<MPSC_OFC_MakingHandReq>(deal => OnResMakingHandReq(deal.dwActionId, deal.cSeat, deal.wTime, deal.rHCard));
        Handle<MPSC_OFC_FantasyMakingHandReq>(deal => OnResMakingHandReq(deal.dwActionId, deal.cSeat, deal.wTime, deal.rHCardF));
        Handle<MPSC_PRO_OFC_FantasyMakingHandReq>(deal => OnResMakingHandReq(deal.dwActionId, deal.cSeat, deal.wTime, deal.rHCardF));
        Handle<MPSC_OFC_MoveCardRes>(answer => OnResMoveCardRes(answer.bResult, answer.rHCardPos));
        Handle<MPSC_OFC_FantasyMoveCardRes>(answer => OnResMoveCardRes(answer.bResult, answer.rHCardFPos));
        Handle<MPSC_PRO_OFC_FantasyMoveCardRes>(answer => OnResMoveCardRes(answer.bResult, answer.rHCardFPos));
        Handle<MPSC_OFC_MoveCardInfo>(OnResMoveCardInfo);
        Handle<MPSC_OFC_MakingHandInfo>(OnResMakingHandInfo);
        Handle<MPSC_OFC_FantasyMakingHandInfo>(OnResMakingHandInfo);
        Handle<MPSC_OFC_NormalShowCard>(OnResShowCard);
        Handle<MPSC_OFC_FantasyShowCard>(OnResShowCard);
        Handle<MPSC_OFC_ThrowCardInfo>(thrown => ShowDiscards(thrown.bCard));
        Handle<MPSC_OFC_CardHandInfo>(row => _UserManager.UserAt(row.cSeat)?.EvtCard_CardHandInfo(row.bBoardPos, row.rCardHand));
        Handle<MPSC_OFC_ResultInfo>(OnResResultInfo);
        Handle<MPSC_OFC_ResultUsersInfo>(OnResResultUserInfo);
    }

    /// <summary>Deals a seat its cards, five, three or a whole fantasyland. The player's own are placed for him when he can't play on.</summary>
    private IEnumerator<Wait> OnResMakingHandReq(uint actionId, sbyte seat, int seconds, CardsRecord record)
    {
        if (_UserManager.UserAt(seat) is not { } user || CardsOf(record) is not { } cards)
        {
            yield break;
        }

        // Outside of fantasyland a turn that ended without time left costs the next one too.
        var isFantasy = record is not ZGS_OFCHCard;
        // This is read before the seat gets its new clock, because it asks how the last turn
        // ended. Fantasyland is exempt from that.
        var (isMine, couldPlay, dealTime) = (IsMySeat(seat), isFantasy || user.CanPlay, OFCCardArea.DealTime(cards.Length));
        // The server may grant more than a usual turn, so the larger number is the clock's full
        // span: with 50 seconds given and a TurnTime of 30 it is 50.
        user.UserArea.EvtUser_SetTime(TimeLeft(seconds), isTurn: true, Math.Max(seconds, TurnTime));
        if (isFantasy)
        {
            user.Evt_SetFantasyLand();
        }

        // Only the number of another player's fantasyland cards is used, and they go onto his
        // board as backs. Other hands are dealt as they were sent.
        if (isFantasy && !isMine)
        {
            user.CardArea.DistributtionBCard(cards.Length);
        }
        else
        {
            user.CardArea.DistributtionHCard(cards);
        }

        if (isMine)
        {
            _ButtonController.SetActionID(actionId, isFantasy);
            _ButtonController.UpdateButtonCheck();
        }

        // The board stays closed while the cards fly, five of them taking 0.5 seconds plus one
        // flight.
        yield return Wait.Seconds(dealTime);

        // The outs wait for the flight too, or they would tell the cards before the player sees
        // them.
        _Outs.UseCard(cards);
        // CanPlay is asked again because the clock may have run out during the wait, when
        // OnTimeOut found the board closed and placed nothing.
        if (isMine && couldPlay && user.CanPlay)
        {
            user.Board.IsOpen = true;
            _ButtonController.UpdateButtonCheck();
        }
        else if (isMine)
        {
            _ButtonController.OnAutoMove();
            // The short pause lets the placed cards be seen before they are confirmed.
            yield return Wait.Seconds(AutoConfirmTime);
            _ButtonController.OnConfirm();
        }

        if (isFantasy)
        {
            // Only what is left of the two seconds is waited: 14 cards have already used 1.4 and a
            // flight.
            yield return Wait.Seconds(FantasyDealTime - dealTime);
        }
    }

    private void OnResMoveCardRes(eMC_Result result, PositionsRecord positions)
    {
        // A move is shown before the server answers, so success needs nothing. On a refusal the
        // cards fly back to the positions that the server names.
        if (result != eMC_Result.eMC_NOERR)
        {
            Log.Warning($"OnResMoveCardRes Result:{result}");
            _UserManager.Mine?.CardArea.Rearrange(board => board.ResetHCard(positions.bPos[..positions.bCount]));
            _ButtonController.UpdateButtonCheck();
        }
    }

    private IEnumerator<Wait> OnResMoveCardInfo(MPSC_OFC_MoveCardInfo move)
    {
        // The player's own move already shows on his board and is not repeated. The wait follows
        // either way, and is longer than the 0.2 seconds of a card's flight.
        if (!IsMySeat(move.cSeat))
        {
            _UserManager.UserAt(move.cSeat)?.CardArea.Rearrange(board => board.ResetHCard(move.rHCardPos.bPos[..move.rHCardPos.bCount]));
        }

        yield return Wait.Seconds(MoveTime);
    }

    private IEnumerator<Wait> OnResMakingHandInfo(PlacementBody placed)
    {
        if (_UserManager.UserAt(placed.cSeat) is not { } user || !AreKnown(placed.rBCard.bCard))
        {
            yield break;
        }

        user.UserArea.EvtUser_SetTime(placed.wRemainTime, isTurn: false);
        if (IsMySeat(placed.cSeat))
        {
            // The thrown card has to be found before ShowBoard, which puts the server's board in
            // place of the one it is looked for in.
            _ButtonController.AddThrowCard(user.Board.FindThrowCard(placed.rBCard.bCard));
        }

        ShowBoard(user, placed.rBCard);
        yield return Wait.Seconds(BoardTime);
    }

    /// <summary>
    /// Unlike a placement during play, this touches no clock and does not wait, so the next seat's
    /// board can turn at once.
    /// </summary>
    private void OnResShowCard(ShowBoardBody shown)
    {
        if (_UserManager.UserAt(shown.cSeatIdx) is { } user && AreKnown(shown.rBCard.bCard))
        {
            ShowBoard(user, shown.rBCard);
        }
    }

    private void ShowBoard(OFCUser user, ZGS_OFCBCard board)
    {
        user.EvtCard_TurnBCard(board);
        _Outs.UseCard(board.bCard);
        if (user == _UserManager.Mine)
        {
            _ButtonController.UpdateButtonCheck();
        }
    }

    private void ShowDiscards(byte[] cards)
    {
        // Who only watches is shown no discards. The array is taken whole here, without a count as
        // in CardsOf.
        if (IsSeated && AreKnown(cards))
        {
            _ButtonController.EvtCard_ThrowCard(cards);
            _Outs.UseCard(cards);
        }
    }

    private IEnumerator<Wait> OnResResultInfo(MPSC_OFC_ResultInfo result)
    {
        // The scores are played to their end first, so that the money does not give the result
        // away.
        yield return Wait.For(_UserManager.StartRoutine(_UserManager.IEAniResultScore(result)));

        // A seat that neither won nor lost keeps the amount it shows: with incomes of 200, 0 and
        // -200 two seats are updated.
        foreach (var seat in Seats.Where(seat => result.n64IncomeAccount[seat] != 0))
        {
            _UserManager.EvtUser_SetPanMoney(seat, result.n64Account[seat]);
        }

        NoteResult(result.n64IncomeAccount);
    }
}
