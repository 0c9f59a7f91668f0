/*
 * Runs two rounds of choices in which the server asks several seats at once through a bit mask. A
 * start message opens the chooser only if the player's own bit is set, and the info message that
 * ends the round shows the choices of all seats and closes it. The declarations are kept beyond
 * that, because the result later reads them to say which half was won.
 */
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Stud;

namespace Skivo.Client.Games.OmahaStud;

/// <summary>What all players decide at the same time: the card to turn up, and at hi-lo the half of the pot to play for.</summary>
public sealed partial class SevenGame
{
    private const double DeclarationsShown = 2.5;

    [Node] private readonly SelectOpenCardPop _SelectOpenCard;

    /// <summary>What each seat plays for, once all have declared.</summary>
    private byte[]? _declarations;

    /// <summary>
    /// Bit n stands for seat n: with a mask of 5, seats 0 and 2 are asked and seat 1 is not.
    /// IsSeated comes first, since without a seat there is no bit to look up.
    /// </summary>
    private bool IsAsked(uint seats) => IsSeated && (seats >> bMySeat & 1) != 0;

    private void CloseChooser() => _SelectOpenCard.Object.SetActive(false);

    private void OnResChoice3GuStart(MPSC_SC_Choice3GuStart message)
    {
        if (IsAsked(message.dwSeatFlags))
        {
            _SelectOpenCard.Object.SetActive(true);
            _SelectOpenCard.SetCard([.. _goUserSlot.lUser[bMySeat].Cards.Hand.Select(card => card.bCardNum)]);
            _SelectOpenCard.SetActionID(message.dwTableActionID);
            _SelectOpenCard.SetTime(TimeLeft(message.wTime));
        }
    }

    private void OnResChoice3GuRes(MPSC_SC_Choice3GuRes message) => _goUserSlot.EvtUserCard_Setting(message.cSeat, message.bCard);

    private void OnResChoice3GuInfo(MPSC_SC_Choice3GuInfo message)
    {
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUserCard_Setting(seat, SeatCards.FirstOpen, message.bCard[seat]);
        }

        // Closes even if the player has not chosen, as the round is over for all.
        CloseChooser();
    }

    private void OnResChoice7GuStart(MPSC_SC_Choice7GuStart message)
    {
        if (IsAsked(message.dwSeatFlags))
        {
            _goBetEventController.Evt7Gu_Choice(message.dwTableActionID, TimeLeft(message.wTime));
        }
    }

    private IEnumerator<Wait> OnResChoice7GuInfo(MPSC_SC_Choice7GuInfo message)
    {
        _declarations = message.bBtnFlag;
        _goBetEventController.Close7Gu();
        _goUserSlot.EvtUser_Choice7GuInfo(message.bBtnFlag, DeclarationsShown);
        // Holds this routine for as long as the declarations are on show.
        yield return Wait.Seconds(DeclarationsShown);
    }
}
