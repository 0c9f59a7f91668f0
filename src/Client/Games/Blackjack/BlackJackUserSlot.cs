using Skivo.Client.Seats;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Blackjack;

namespace Skivo.Client.Games.Blackjack;

/// <summary>The three boxes with their players. They stay where the server's numbers put them, wherever the player sits.</summary>
public sealed class BlackJackUserSlot : TableSeats
{
    [Node] private readonly BlackJackUser[] _User;
    [Node] private readonly BlackJackBox[] _boxes;
    [Node] private readonly SceneObject _posDealer;

    public IReadOnlyList<BlackJackUser> Users => _User;

    /// <summary>Both hands of all boxes.</summary>
    public IEnumerable<BlackJackHand> Hands => _boxes.SelectMany(box => box.Hands);

    /// <summary>The player and the hand that a message names; null, with a log line, when there are none.</summary>
    public (BlackJackUser User, BlackJackHand Hand)? Find(int box, int hand)
    {
        if (hand is < 0 or >= VLDefineMBJ.BJ_MAX_SPLIT_COUNT)
        {
            Log.Warning($"UserSlot: there is no hand {hand}");
            return null;
        }

        return BoxOf(box) == null ? null : (_User[box], _boxes[box].Hands[hand]);
    }

    /// <summary>
    /// Starts the clock of a box, for a negative one those of all who can be asked: once cards lie, who has some, and before, who
    /// has chips. Who is away has none.
    /// </summary>
    public void StartClock(int box, float seconds, float whole)
    {
        var isDealt = _boxes.Any(HasCards);
        Each(
            Taken.Where(seat => !seat.IsAway && (box < 0 ? isDealt ? HasCards(_boxes[seat.bServerSeatNum]) : seat.lUserMoney > 0 : seat.bServerSeatNum == box)),
            seat => seat.Clock.SetTurn(seconds, whole));

        static bool HasCards(BlackJackBox box) => box.Main.Row.Cards.Count > 0;
    }

    /// <summary>The server waits so long for a player who has lost his connection; 0 when he is back.</summary>
    public void AwaitConnection(int box, byte seconds)
    {
        if (BoxOf(box) is not { IsTaken: true } seat)
        {
            return;
        }

        var endsWait = seconds == 0 && seat.Clock.IsLocked;
        EvtUser_Lock(box, seconds);
        if (endsWait || seat.IsAway)
        {
            seat.Clock.TurnClear();
        }
    }

    // Not every server tells that the wait is over: any later word about the seat ends it.
    public override void EvtUser_SetUserState(int seat, uint state)
    {
        AwaitConnection(seat, 0);
        base.EvtUser_SetUserState(seat, state);
    }

    public override void EvtUser_SetPlayUser(long lFlag)
    {
        Each(Taken, seat => AwaitConnection(seat.bServerSeatNum, 0));
        base.EvtUser_SetPlayUser(lFlag);
    }

    /// <summary>Marks the hand that has to act, or none.</summary>
    public void ShowTurn(BlackJackHand? acting) => Each(Hands, hand => hand.ShowTurn(hand == acting));

    /// <summary>All clocks end.</summary>
    public void EvtUser_TableState() => Each(Boxes, seat => seat.Clock.TurnClear());

    public void EvtUser_StageClear()
    {
        EvtUser_TableState();
        Each(_boxes, box => box.Clear());
    }

    protected override void Created()
    {
        foreach (var (user, box) in _User.Zip(_boxes))
        {
            (user.Box, box.Player, box.Dealer) = (box, user.Object, _posDealer);
        }
    }
}
