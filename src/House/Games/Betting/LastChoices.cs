/*
 * Handles the two choices that can remain after the betting. Take receives the hand's events and
 * puts the question to a player or decides for a bot; Hear receives the answers of players.
 * Insurance answers go back through the hand and LiveHand.Play, so their results are told like any
 * other move, while showing cards changes the player's Shown mark and is told directly.
 */
using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games.Betting;

/// <summary>What is left to decide when the betting is over: to insure an all-in, and to show what nobody had to see.</summary>
internal sealed class LastChoices(BettingTable table, LiveHand live, Telling telling)
{
    private const byte InsuranceSeconds = 10;

    private readonly Hand _hand = live.Hand;

    public void Take(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.InsuranceOffered offer:
                OfferInsurance(offer);
                break;
            case HandEvent.InsuranceAnswered answered:
                table.Visitors.Tell(new MPSC_AllinInsuranceToolTip { cSeat = (sbyte)answered.Seat });
                break;
            case HandEvent.InsurancePaid paid:
                table.Visitors.Tell(new MPSC_AllinInsuranceResult { cSeat = (sbyte)paid.Seat, n64Guarantee = paid.Guarantee });
                break;
            // The seat may be empty by now, and then the offer is dropped.
            case HandEvent.ShowOffered offer when table.Places[offer.Seat] is { } place:
                OfferShow(place, offer.Winner);
                break;
        }
    }

    public void Hear(Place place, ZN_PK_HEADER message)
    {
        switch (message)
        {
            // Counts just while the hand waits for insurance, and from the insured seat alone. A
            // value other than 1 declines.
            case MPCS_AllinInsuranceRes answer when _hand.Waiting == HandWait.Insurance && _hand.Insured == place.Seat:
                live.Play(_hand.AnswerInsurance(answer.bBuyInsuranceOrSkip == 1));
                break;
            // The stage number ties the answer to this hand, so one that belongs to an earlier
            // stage does nothing.
            case ShowAnswer answer when _hand.Waiting == HandWait.Over && answer.dwStageNo == table.Stages.Number:
                AnswerShow(place.Seat, answer.dwBtnFlags);
                break;
        }
    }

    private void OfferInsurance(HandEvent.InsuranceOffered offer)
    {
        var place = table.Places[offer.Seat]!;
        table.Visitors.Tell(new MPSC_AllinInsuranceToolTip { cSeat = (sbyte)offer.Seat, bShow = 1 });
        place.Tell(new MPSC_AllinInsuranceReq { n64Pay = offer.Premium, n64Guarantee = offer.Guarantee, bSelectionSeconds = InsuranceSeconds });
        var bot = table.BettorOf(place).Bot;
        // A real player has his ten seconds plus lag and grace, after which the callback declines
        // for him, since a null bot never equals true. A bot answers after its own hesitation.
        table.Pace.Next(bot == null ? table.Pace.Lag + TimeSpan.FromSeconds(InsuranceSeconds) + Pace.Grace : table.Pace.Thought(bot.Hesitate()),
            () => live.Play(_hand.AnswerInsurance(bot?.BuysInsurance() == true)));
    }

    /// <summary>Bots are sometimes proud of a bluff.</summary>
    private void OfferShow(Place place, bool isWinner)
    {
        if (!place.IsBot)
        {
            place.Tell(table.Wire.Show(place.Seat, MD_BTN_SHOWCARDS | (isWinner ? MD_BTN_YOUWONDONTSHOW : MD_BTN_YOULOSTMUCK), true));
        }
        else if (isWinner && table.Random.Next(12) == 0)
        {
            Uncover(place.Seat);
        }
    }

    private void AnswerShow(int seat, uint buttons)
    {
        // Refuses an empty seat, a folded hand and cards that are already shown, so a repeated
        // answer isn't told twice.
        if (_hand.Seats[seat] is not { Folded: false, Shown: false })
        {
            return;
        }

        table.Visitors.Tell(table.Wire.Show(seat, buttons, false));
        if ((buttons & MD_BTN_SHOWCARDS) != 0)
        {
            Uncover(seat);
        }
    }

    private void Uncover(int seat)
    {
        var player = _hand.Seats[seat]!;
        // LiveHand.Visible reads this mark, so whoever gets a snapshot from now on sees the cards
        // too.
        player.Shown = true;
        telling.TellCards(seat, player.Cards);
    }
}
