/*
 * Tells the clients what happens in a stud hand and takes their choices. TellStud turns each event
 * of the Hand into messages and hides from each viewer the cards and declarations he may not know.
 * When all seats have to choose, it raises _actionId and calls AskAll, which sets the time limit
 * and lets the bots answer. People answer through ChooseOpenCard and Declare, which accept only
 * the current _actionId, and every answer goes back through Play.
 */
using Skivo.House.Games.Wire;
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.Stud.VLDefineSCTableState;

namespace Skivo.House.Games;

/// <summary>What only stud knows: cards to choose, streets without a board, and declarations.</summary>
internal sealed partial class BettingTable
{
    private static readonly TimeSpan ChoiceTime = TimeSpan.FromSeconds(StudWire.ChoiceSeconds);

    private void TellStud(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.OpenCardsWanted wanted:
                TellState(SC_STATE_CHOICE_3GU);
                // Others get as many face-down cards as the seat holds. The pause grows with the
                // cards dealt: 16 cards take 0.3 + 0.8 = 1.1 seconds.
                TellEach(own => _wire.Dealt([.. wanted.Cards.Select((cards, seat) => seat == own ? cards : [.. cards.Select(_ => FaceDown)])]),
                    0.3 + 0.05 * wanted.Cards.Sum(cards => cards.Length));
                // The new number makes answers to earlier questions invalid.
                Tell(new MPSC_SC_Choice3GuStart { dwTableActionID = ++_actionId, wTime = StudWire.ChoiceSeconds, dwSeatFlags = _hand!.Seating.SeatedMark });
                AskAll((hand, seat, bot) => hand.ChooseOpenCard(seat, bot.ChooseOpenCard(hand.Seats[seat]!.Cards)));
                break;
            case HandEvent.OpenCardChosen chosen:
                TellEach(own => new MPSC_SC_Choice3GuRes { cSeat = (sbyte)chosen.Seat, bCard = own == chosen.Seat ? chosen.Cards : [FaceDown, FaceDown, FaceDown] });
                break;
            case HandEvent.OpenCardsShown shown:
                var open = new MPSC_SC_Choice3GuInfo();
                shown.Positions.Select(position => (byte)position).ToArray().CopyTo(open.bCardPos, 0);
                shown.Cards.CopyTo(open.bCard, 0);
                Tell(open, 0.5);
                break;
            case HandEvent.CardsDealt dealt:
                TellEach(own =>
                {
                    var street = new MPSC_SC_PCard1Info { bCardPos = (byte)dealt.Position };
                    for (var seat = 0; seat < dealt.Cards.Length; seat++)
                    {
                        // A seat that got no card keeps its 0, or a face-down card would appear
                        // there for others.
                        street.bCard[seat] = dealt.FaceDown && seat != own && dealt.Cards[seat] != 0 ? FaceDown : dealt.Cards[seat];
                    }

                    return street;
                }, 0.7);
                TellOwnHands();
                break;
            case HandEvent.DeclarationsWanted wanted:
                TellState(SC_STATE_CHOICE_7GU);
                // Each seat that has to declare sets one bit: seats 1 and 3 give 2 + 8 = 10.
                Tell(new MPSC_SC_Choice7GuStart
                {
                    dwTableActionID = ++_actionId, wTime = StudWire.ChoiceSeconds, bBtnFlags = (byte)(Declaration.High | Declaration.Low | Declaration.Swing),
                    dwSeatFlags = wanted.Seats.Aggregate(0u, (all, seat) => all | 1u << seat),
                });
                AskAll((hand, seat, bot) => hand.Declare(seat, bot.Declare(hand.Seats[seat]!.Cards)));
                break;
            case HandEvent.Declared declared:
                // Others learn only that the seat has declared.
                TellEach(own => new MPSC_SC_Choice7GuRes { cSeat = (sbyte)declared.Seat, bBtnFlag = own == declared.Seat ? (byte)declared.Declaration : (byte)0 });
                break;
            case HandEvent.DeclarationsShown shown:
                var all = new MPSC_SC_Choice7GuInfo();
                shown.Declarations.Select(declaration => (byte)declaration).ToArray().CopyTo(all.bBtnFlag, 0);
                Tell(all, 2.5);
                break;
        }
    }

    /// <summary>All seats answer at the same time; who doesn't in time takes what the rules give him.</summary>
    private void AskAll(Func<Hand, int, Bot, IReadOnlyList<HandEvent>> answer)
    {
        // Kept for the bots' timers, which may run out after the question has been settled or the
        // hand is gone.
        var (hand, waiting) = (_hand!, _hand!.Waiting);
        _turnEnds = _clock.GetUtcNow() + Lag + ChoiceTime;
        // The limit is later than the end kept in _turnEnds by the time of Grace, so an answer
        // sent at the last moment still counts.
        Next(Lag + ChoiceTime + Grace, () => Play(SelectBody.Type.eSELECT_BY_TIMEOUT, late => late.TimeOut()));
        // Only bots dealt into this hand have a seat in it, so the stage is tested before the seat
        // is read.
        foreach (var place in Players.Where(place => place is { Bot: not null } && place.Stage == _stage && !hand.Seats[place.Seat]!.Folded))
        {
            After(Lag + place.Bot!.Hesitate(), () =>
            {
                // If everybody has answered or the time is up, the hand waits for something else,
                // and this answer must not be taken for the new question.
                if (_hand == hand && hand.Waiting == waiting)
                {
                    Play(SelectBody.Type.eSELECT_BY_USER, now => answer(now, place.Seat, place.Bot));
                }
            });
        }
    }

    private void ChooseOpenCard(Place place, MPCS_SC_Choice3GuReq choice)
    {
        // Drops an answer to an earlier question. Whether the card may be chosen is left to the
        // Hand; Play tells nothing if no events come back.
        if (choice.dwTableActionID == _actionId)
        {
            Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.ChooseOpenCard(place.Seat, choice.bChoiceCardPos));
        }
    }

    private void Declare(Place place, MPCS_SC_Choice7GuReq choice)
    {
        // The same rule as for the open card: only an answer to the present question reaches the
        // Hand.
        if (choice.dwTableActionID == _actionId)
        {
            Play(SelectBody.Type.eSELECT_BY_USER, hand => hand.Declare(place.Seat, (Declaration)choice.bBtnFlag));
        }
    }
}
