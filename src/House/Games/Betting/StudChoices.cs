/*
 * Puts stud's two simultaneous questions to the seats and passes their answers to the hand. Take
 * tells a question, starts its clock and lets AwaitAll schedule the bots; Hear takes what real
 * players send. Both ways end in LiveHand.Play, whose events come back to Take, first as single
 * choices that hide their content from others and then as the common reveal.
 */
using Skivo.House.Games.Betting.Wire;
using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;

namespace Skivo.House.Games.Betting;

/// <summary>What only stud asks, and of all seats at once: the card to turn up, and high or low.</summary>
internal sealed class StudChoices(BettingTable table, LiveHand live)
{
    private const byte FaceDown = DealtTable.FaceDown;

    private static readonly TimeSpan ChoiceTime = TimeSpan.FromSeconds(StudWire.ChoiceSeconds);

    private readonly Hand _hand = live.Hand;
    private readonly Pace _pace = table.Pace;

    public void Take(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.OpenCardsWanted:
                // Question.Ask gives the id that answers must carry, and it is asked before the
                // waiting begins.
                table.Visitors.Tell(new MPSC_SC_Choice3GuStart
                {
                    dwTableActionID = table.Question.Ask(ChoiceTime), wTime = StudWire.ChoiceSeconds, dwSeatFlags = _hand.Seating.SeatedMark,
                });
                AwaitAll((seat, bot) => _hand.ChooseOpenCard(seat, bot.ChooseOpenCard(_hand.Seats[seat]!.Cards)));
                break;
            case HandEvent.OpenCardChosen chosen:
                // The chooser gets his cards back, while everybody else gets three face-down ones
                // and learns just that the seat has chosen.
                table.Places.TellEach(own => new MPSC_SC_Choice3GuRes
                {
                    cSeat = (sbyte)chosen.Seat, bCard = own == chosen.Seat ? chosen.Cards : [FaceDown, FaceDown, FaceDown],
                });
                break;
            case HandEvent.OpenCardsShown shown:
                var open = new MPSC_SC_Choice3GuInfo();
                shown.Positions.Select(position => (byte)position).ToArray().CopyTo(open.bCardPos, 0);
                shown.Cards.CopyTo(open.bCard, 0);
                table.Visitors.Tell(open, 0.5);
                break;
            case HandEvent.DeclarationsWanted wanted:
                table.Stages.TellState(VLDefineSCTableState.SC_STATE_CHOICE_7GU);
                // The seats that have to declare are packed as bits: seats 0, 2 and 5 give 1 + 4 +
                // 32 = 37.
                table.Visitors.Tell(new MPSC_SC_Choice7GuStart
                {
                    dwTableActionID = table.Question.Ask(ChoiceTime), wTime = StudWire.ChoiceSeconds,
                    bBtnFlags = (byte)(Declaration.High | Declaration.Low | Declaration.Swing),
                    dwSeatFlags = wanted.Seats.Aggregate(0u, (all, seat) => all | 1u << seat),
                });
                AwaitAll((seat, bot) => _hand.Declare(seat, bot.Declare(_hand.Seats[seat]!.Cards)));
                break;
            case HandEvent.Declared declared:
                // Others learn only that the seat has declared.
                table.Places.TellEach(own => new MPSC_SC_Choice7GuRes
                {
                    cSeat = (sbyte)declared.Seat, bBtnFlag = own == declared.Seat ? (byte)declared.Declaration : (byte)0,
                });
                break;
            case HandEvent.DeclarationsShown shown:
                var all = new MPSC_SC_Choice7GuInfo();
                shown.Declarations.Select(declaration => (byte)declaration).ToArray().CopyTo(all.bBtnFlag, 0);
                table.Visitors.Tell(all, 2.5);
                break;
        }
    }

    public void Hear(Place place, ZN_PK_HEADER message)
    {
        switch (message)
        {
            // An answer with an old id, from a question that has since been replaced, is ignored.
            // Whether the choice itself is allowed is left to the hand, which returns no events
            // when it isn't.
            case MPCS_SC_Choice3GuReq choice when choice.dwTableActionID == table.Question.Id:
                live.Play(_hand.ChooseOpenCard(place.Seat, choice.bChoiceCardPos));
                break;
            case MPCS_SC_Choice7GuReq choice when choice.dwTableActionID == table.Question.Id:
                live.Play(_hand.Declare(place.Seat, (Declaration)choice.bBtnFlag));
                break;
        }
    }

    /// <summary>Who doesn't answer in time takes what the rules give him.</summary>
    private void AwaitAll(Func<int, Bot, IReadOnlyList<HandEvent>> answer)
    {
        // Remembered so that a bot's delayed answer can be checked against the question it was
        // meant for.
        var waiting = _hand.Waiting;
        // One deadline serves all seats. Lag and grace come on top of the choice time, so that an
        // answer sent at the last moment can still arrive.
        _pace.Next(_pace.Lag + ChoiceTime + Pace.Grace, () => live.Play(_hand.TimeOut(), SelectBody.Type.eSELECT_BY_TIMEOUT));
        foreach (var place in table.Places.Where(place => place is { IsBot: true, IsPlaying: true, HasFolded: false }))
        {
            var bot = table.BettorOf(place).Bot!;
            // Every bot thinks for its own time, and the delay runs beside the common deadline.
            _pace.After(_pace.Thought(bot.Hesitate()), () =>
            {
                // The hand may have moved on while the bot was thinking, for example because the
                // time ran out; its answer would then meet a different question.
                if (_hand.Waiting == waiting)
                {
                    live.Play(answer(place.Seat, bot));
                }
            });
        }
    }
}
