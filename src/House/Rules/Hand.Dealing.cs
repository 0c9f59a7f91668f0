/*
 * Opens a hand and deals its cards. Start acts only while Waiting is Start: it takes antes, then
 * either leaves stud to the open-card choice or takes blinds, deals hole cards and asks for the
 * first action. Later rounds go through StartRound and DealRound. All steps queue events with Add,
 * and Take returns and empties the queue, so the order of calls here is the order in which players
 * are told.
 */
namespace Skivo.House.Rules;

public sealed partial class Hand
{
    /// <summary>Takes antes and blinds, deals, and asks the first player.</summary>
    public IReadOnlyList<HandEvent> Start()
    {
        if (Waiting != HandWait.Start)
        {
            return [];
        }

        _betting.Begin(0);
        PayAntes();
        if (Rules.Game == Game.Stud)
        {
            DealOpenCardChoice();
            return Take();
        }

        PayBlinds();
        foreach (var seat in Players)
        {
            seat.Cards = _deck.Draw(Rules.HoleCards);
        }

        Add(new HandEvent.HandsDealt(BySeat(seat => seat.Cards, [])));
        Add(new HandEvent.RoundStarted(0));
        AskAfter(Seating.BigBlind >= 0 ? Seating.BigBlind : Seating.Dealer);
        return Take();
    }

    private void PayAntes()
    {
        if (Rules.Ante == 0)
        {
            return;
        }

        // PayAnte leaves Bet alone, so an ante never counts towards what others must match.
        var antes = BySeat(seat => seat.PayAnte(Rules.Ante), 0);
        Add(new HandEvent.AntesPaid(antes, BySeat(seat => seat.Stack, 0)));
        if (Rules.GathersAntes)
        {
            Gather();
        }
    }

    private void PayBlinds()
    {
        Pay(Seating.SmallBlind, Buttons.SmallBlind, Rules.SmallBlind);
        if (Seating.BigBlind < 0)
        {
            return;
        }

        _betting.Force(Rules.BigBlind);
        Pay(Seating.BigBlind, Buttons.BigBlind, Rules.BigBlind);
        foreach (var seat in Seating.Posts)
        {
            Pay(seat, Buttons.Post, Rules.BigBlind);
        }
    }

    private void Pay(int seat, Buttons kind, long amount)
    {
        if (seat >= 0 && _seats[seat] is { Stack: > 0 } player)
        {
            // PayBet takes at most the stack: with 30 chips left, a blind of 50 pays 30 and leaves
            // the player all in.
            var paid = player.PayBet(amount);
            Add(new HandEvent.BlindPaid(seat, kind, paid, player.Stack, Math.Max(_betting.Top, paid)));
        }
    }

    private void StartRound(int round)
    {
        Round = round;
        Add(new HandEvent.RoundStarted(round));
        DealRound(round, 0);
    }

    private void DealRound(int round, int run)
    {
        if (Rules.Game == Game.Stud)
        {
            DealStreet(round);
            return;
        }

        var board = _boards[run];
        var cards = _deck.Draw(round == 1 ? 3 : 1);
        // The event is made before the cards join the board, so board.Count is the place of the
        // first new card: 0, then 3, then 4.
        Add(new HandEvent.BoardDealt(run, board.Count, cards));
        board.AddRange(cards);
    }
}
