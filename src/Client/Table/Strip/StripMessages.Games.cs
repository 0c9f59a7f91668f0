/*
 * Turns stud, open-face and blackjack messages into changes on the player's slot. Follow hands
 * each message to all three methods after FollowSeats and FollowHand, so a type can be handled
 * there first and again here. A prompt goes through Ask, which sets IsAsked and enters the table
 * with the scene; an answer goes through TakeAnswer or EndTurn, which undo both.
 */
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Table.Strip;

/// <summary>The messages of stud, open-face and blackjack alone.</summary>
internal sealed partial class StripMessages
{
    private void FollowStud(BaseGame table, ShortcutItem slot, sbyte seat, ZN_PK_HEADER message)
    {
        // Bit n stands for seat n: seats = 5 names seats 0 and 2. The range comes first because a
        // shift by -1 would test bit 31.
        bool Chooses(uint seats) => seat is >= 0 and < MD_SC_MAX_SEAT && (seats & (1u << seat)) != 0;
        switch (message)
        {
            // Who has folded or waits for the next hand is dealt a 0.
            case MPSC_SC_PCard3Info deal when seat is >= 0 and < MD_SC_MAX_SEAT && deal.bCard[seat, 0] != 0:
                for (var i = 0; i < deal.bCount; i++)
                {
                    slot.SetCard(i, deal.bCard[seat, i]);
                }

                break;
            // At gives 0 for a watcher's seat -1, so this one test leaves out both him and a seat
            // without a card.
            case MPSC_SC_PCard1Info deal when At(deal.bCard, seat) != 0:
                slot.SetCard(deal.bCardPos, At(deal.bCard, seat));
                break;
            // Without the seat test a watcher's slot would get the 0 that At returns for -1.
            case MPSC_SC_Choice3GuInfo opened when seat >= 0:
                slot.SetChangeCard(At(opened.bCardPos, seat));
                break;
            case MPSC_SC_Choice3GuStart start when Chooses(start.dwSeatFlags):
                Ask(table, slot, start.wTime);
                break;
            case MPSC_SC_Choice7GuStart start when Chooses(start.dwSeatFlags):
                Ask(table, slot, start.wTime);
                break;
            // FollowAnswer may have ended the turn when the answer was sent; this also ends it
            // when the table reports a choice that was not sent from here.
            case MPSC_SC_Choice3GuRes chosen when IsMine(chosen.cSeat, seat):
                TakeAnswer(table, slot);
                break;
            case MPSC_SC_Choice7GuRes chosen when IsMine(chosen.cSeat, seat):
                TakeAnswer(table, slot);
                break;
        }
    }

    private void FollowOpenFace(BaseGame table, ShortcutItem slot, sbyte seat, ZN_PK_HEADER message)
    {
        if (message is OpenFaceSnapshotBody snapshot)
        {
            // Clearing comes first, as the same message can match the switch below and set a card
            // and a turn anew.
            slot.Clear();
            slot.SetTableState(snapshot.dwTableState);
        }

        (sbyte Seat, int Seconds)? request = message switch
        {
            MPSC_OFC_TableInfo back when At(back.rHCardF, seat)?.bCount > 0 => (seat, back.wTime[seat]),
            MPSC_PRO_OFC_TableInfo back when At(back.rHCardF, seat)?.bCount > 0 => (seat, back.wTime[seat]),
            MPSC_OFC_MakingHandReq cards => (cards.cSeat, cards.wTime),
            MPSC_OFC_FantasyMakingHandReq cards => (cards.cSeat, cards.wTime),
            MPSC_PRO_OFC_FantasyMakingHandReq cards => (cards.cSeat, cards.wTime),
            _ => null,
        };
        // A snapshot asks only if At finds cards for this seat: a missing entry gives null, and
        // null > 0 is false, so wTime is not indexed with -1.
        if (request is { } asked && IsMine(asked.Seat, seat))
        {
            slot.SetCard(0, 0);
            // Ask takes the larger time as the whole: 8 seconds left with a TurnTime of 30 count
            // as 8 of 30, while a request for 60 counts as 60.
            Ask(table, slot, asked.Seconds, table.TurnTime);
        }
        else if (message is PlacementBody placed && IsMine(placed.cSeat, seat))
        {
            TakeAnswer(table, slot);
        }
    }

    private void FollowBlackjack(BaseGame table, ShortcutItem slot, sbyte seat, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case MPSC_MBJ_TableInfo snapshot:
                // It is also the first to tell the stakes.
                slot.Clear();
                // The seat test stands in the loop so that a watcher's slot is still cleared. No
                // count is read: every entry goes to AddCard.
                for (var hand = 0; seat is >= 0 and < BJ_MAX_SEAT && hand < BJ_MAX_SPLIT_COUNT; hand++)
                {
                    for (var i = 0; i < BJ_MAX_CARD_LIST; i++)
                    {
                        slot.AddCard(hand, snapshot.bPlayerCard[seat, hand, i]);
                    }
                }

                break;
            // FollowHand has just started this clock for every seated player, so this must run
            // after it.
            case MPSC_TimeInfo { cSeat: -1 } when slot is { IsBlackjack: true, IsAway: true }:
                // The clock of all boxes is not that of a player who is away.
                slot.SetTurn(0);
                break;
            case MPSC_TableState when slot.IsBlackjack:
                // It ends as the rings do, also for one who was not asked.
                slot.SetTurn(0);
                EndTurn(table, slot);
                break;
            case MPSC_MBJ_BetReq when seat >= 0:
                // The win, loss or push of the previous hand may still be set here.
                slot.SetEffect(eEffectState.EFFECT_NONE);
                // No seconds are passed, so the table joins the quick list untimed; the clock
                // comes with MPSC_TimeInfo.
                Ask(table, slot);
                break;
            case MPSC_MBJ_InsuranceReq when seat >= 0:
                Ask(table, slot);
                break;
            case MPSC_MBJ_BetInfo bet when IsMine(bet.cSeatIdx, seat):
                TakeAnswer(table, slot);
                break;
            case MPSC_MBJ_InsuranceSelectEnd chosen when IsMine(chosen.cSeatIdx, seat):
                TakeAnswer(table, slot);
                break;
            case MPSC_MBJ_FirstCardInfo deal when seat is >= 0 and < BJ_MAX_SEAT:
                DealFirst(table, deal);
                break;
            case MPSC_MBJ_CommandReq { cSplitIdx: 0 or 1 } prompt when IsMine(prompt.cSeatIdx, seat):
                slot.MBJCommandReq(prompt.cSplitIdx);
                Ask(table, slot);
                break;
            case MPSC_MBJ_CommnadInfo command when IsMine(command.cSeatIdx, seat):
                TakeAnswer(table, slot);
                // The command is tested as flags. The turn has ended by now, so playing on takes
                // another MPSC_MBJ_CommandReq.
                if ((command.dwCommand & MD_BTN_SPLIT) != 0)
                {
                    slot.SpritCard();
                }

                break;
            case MPSC_MBJ_CardInfo { cSplitIdx: 0 or 1 } card when IsMine(card.cSeatIdx, seat):
                slot.AddCard(card.cSplitIdx, card.bCard);
                break;
            case MPSC_MBJ_PlaceResultInfo result when IsMine(result.cSeatIdx, seat):
                // Whatever is neither a push nor a win shows as a loss, including any value added
                // to ME_BJResult later.
                slot.SetEffect(result.bResult switch
                {
                    ME_BJResult.PUSH or ME_BJResult.BLACKJACK_PUSH => eEffectState.EFFECT_PUSH,
                    ME_BJResult.WIN or ME_BJResult.BLACKJACK_WIN => eEffectState.EFFECT_WIN,
                    _ => eEffectState.EFFECT_LOSE,
                });
                break;
        }
    }

    // The table takes this long to deal them.
    private void DealFirst(BaseGame table, MPSC_MBJ_FirstCardInfo deal) => app.Stage.After(2, () =>
    {
        // Seat and slot are looked up again after the two seconds, since the player may have stood
        // up or the slot may have passed to another table meanwhile.
        var seat = app.GameManager.GetMySeatNo(table.ServerID);
        if (seat is >= 0 and < BJ_MAX_SEAT && strip.SlotOf(table.ServerID) is { } slot && slot.Game == table)
        {
            slot.AddCard(0, deal.bCard[seat, 0]);
            slot.AddCard(0, deal.bCard[seat, 1]);
        }
    });
}
