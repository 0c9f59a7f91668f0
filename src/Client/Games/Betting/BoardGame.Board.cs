/*
 * Puts the community cards on the table and keeps track of which run they belong to. The card
 * messages draw with the current _eRunItTwice, and NoteBoardCard writes the same cards to the
 * history and to _CardInfo, from which hands are later named and lit. OnStatusInfo starts the
 * first run; the handler of the table state switches to the second when the state does not rise.
 * ShowMiddle rebuilds the same picture from a snapshot, in the middle of a hand, and so has to
 * restore the run as well as the cards.
 */
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.Betting;

/// <summary>The board grows, once or twice; a hand that is run twice has a pot for each.</summary>
public abstract partial class BoardGame
{
    protected const int BoardCards = 5;

    /// <summary>
    /// Places on the board count from 0: the flop takes 0 to 2, the turn 3 and the river 4.
    /// </summary>
    private const int Turn = 3, River = 4;

    protected override void ShowMiddle(TableSnapshot table)
    {
        _goBetEventController.SetTableState(table.TableState);
        History.StartGame();
        // A state of 0 skips the seat. A folded player has a flag set, so his cards are noted
        // before he is marked as folded.
        foreach (var seat in Seats.Where(seat => table.Players[seat].dwSeatState != 0))
        {
            NoteCards(seat, table.Cards[seat].bCard);
            if (seat == bMySeat)
            {
                History.setMyCard(table.Cards[seat].bCard);
            }

            if ((table.Players[seat].dwSeatState & VLDefine.MD_ST_FOLDED_SEAT) != 0)
            {
                History.setFoldUser(seat);
            }
        }

        // This may set _eRunItTwice, so it comes before the base shows the rest: by then both the
        // run and the board cards are in place.
        ShowBoards(table);
        if (table.IsRunTwice)
        {
            AnnounceTwice();
        }

        base.ShowMiddle(table);

        // The wish did not come back with my bet: it must still be possible to make it.
        _goBetEventController.EvtrunitTwice_Disable(false);
    }

    protected override IEnumerator<Wait> OnResChipTableInfo(ChipTableBody message) => IsRunTwice ? SharePots(message) : base.OnResChipTableInfo(message);

    /// <summary>
    /// In a hand run twice, the first two elements are the pots of the two boards, so the array
    /// needs at least two. The return value is what SharePots shows as the total.
    /// </summary>
    protected override long SetPots(long[] pots)
    {
        if (!IsRunTwice)
        {
            return base.SetPots(pots);
        }

        _goUserChip.EvtPotMoney_RunItTwicePotMoney(0, pots[0]);
        _goUserChip.EvtPotMoney_RunItTwicePotMoney(1, pots[1]);
        return pots[..2].Total();
    }

    protected IEnumerator<Wait> OnResBCard3Info(FlopBody message)
    {
        _goTableCard.EvtTableCard_Flop(message.bCard, _eRunItTwice);
        for (var i = 0; i < message.bCard.Length; i++)
        {
            NoteBoardCard(i, message.bCard[i], _eRunItTwice);
        }

        yield return Wait.Seconds(0.7);
        // The hook comes after the pause and after the cards are noted, so an override finds the
        // new board in _CardInfo.
        BoardHasGrown(message);
    }

    protected IEnumerator<Wait> OnResBCard1Info(BoardCardBody message)
    {
        if (message.bCardIndex == Turn)
        {
            _goTableCard.EvtTableCard_Turn(message.bCard, _eRunItTwice);
        }
        else
        {
            _goTableCard.EvtTableCard_River(message.bCard, _eRunItTwice);
        }

        // An index other than 3 counts as the river, in the drawing above as well as here, so
        // picture and record agree.
        NoteBoardCard(message.bCardIndex == Turn ? Turn : River, message.bCard, _eRunItTwice);
        yield return Wait.Seconds(0.7);
        BoardHasGrown(message);
    }

    /// <summary>New board cards lie on the table.</summary>
    protected virtual void BoardHasGrown(Skivo.Protocol.ZN_PK_HEADER message)
    {
    }

    // Cards of the first run stand for the second as well, until it has its own.
    private void NoteBoardCard(int index, byte card, ME_RunItTwice board)
    {
        History.setCommunityCard((byte)index, card, board);
        // A river of the second run replaces place 4 here and leaves bTableCard[4] with the card
        // of the first. A card of the first run goes into both arrays, so it must be noted before
        // the second run's card for the same place.
        _CardInfo.bTableCardTwice[index] = card;
        if (board != ME_RunItTwice.SECOND_TIME)
        {
            _CardInfo.bTableCard[index] = card;
        }
    }

    private void NoteCards(byte seat, byte[] cards)
    {
        // The loop stops at the shorter of the two lengths; places without a card in the message
        // keep what they had.
        for (var i = 0; i < HoleCards && i < cards.Length; i++)
        {
            _CardInfo.bUserCard[seat, i] = cards[i];
        }
    }

    private IEnumerator<Wait> SharePots(ChipTableBody message)
    {
        _goBetEventController.EvtToggleBtnClear();
        _goUserChip.EvtBetChip_MovePot();
        yield return Wait.Seconds(0.3);

        _goUserChip.EvtTotMoney_SetMoney(SetPots(message.n64CurPot));
        yield return Wait.Seconds(0.5);
    }

    private IEnumerator<Wait> OnStatusInfo(MPSC_StatusInfo message)
    {
        Log.Info($"MPSC_StatusInfo bType:{message.bType} n64Data:{message.n64Data}");
        if (message.bType == MPSC_StatusInfo.eEffect.eSI_RUN_IT_TWICE)
        {
            _eRunItTwice = ME_RunItTwice.FIRST_TIME;
            AnnounceTwice();
            yield return Wait.Seconds(1);
        }
    }

    private void AnnounceTwice()
    {
        _goUserSlot.OnRunitTwice();
        _goUserChip.EvtTotMoney_RunItTwice(true);
    }

    // Cards that both boards share lie in the middle, the others in two rows.
    private void ShowBoards(TableSnapshot table)
    {
        if (table.Boards.Count == 0)
        {
            return;
        }

        // With a single board, index ^1 is that same board, so the two arrays are identical.
        var (first, second) = (table.Boards[0].bCard, table.Boards[^1].bCard);
        if (table.IsRunTwice)
        {
            // A first board with all five cards is complete, so further cards belong to the second
            // run; with three or four, the first is still being dealt.
            _eRunItTwice = table.Boards[0].bCount == BoardCards ? ME_RunItTwice.SECOND_TIME : ME_RunItTwice.FIRST_TIME;
        }

        for (var i = 0; i < BoardCards; i++)
        {
            if (table.IsRunTwice && first[i] != second[i])
            {
                // The order matters, because noting the first card also fills the second board's
                // place. If the second board has no card there yet, its 0 is skipped and the first
                // card keeps standing for it.
                LayBoardCard(i, first[i], ME_RunItTwice.FIRST_TIME);
                LayBoardCard(i, second[i], ME_RunItTwice.SECOND_TIME);
            }
            else
            {
                LayBoardCard(i, first[i], ME_RunItTwice.NONE);
            }
        }
    }

    private void LayBoardCard(int index, byte card, ME_RunItTwice board)
    {
        if (card != 0)
        {
            _goTableCard.EvtTableCard_Setting(index, card, board);
            NoteBoardCard(index, card, board);
        }
    }
}
