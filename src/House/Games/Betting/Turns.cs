using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;

namespace Skivo.House.Games.Betting;

/// <summary>Asks one seat after another for its bet, and takes the answer of a player, of a bot or of the clock.</summary>
internal sealed class Turns(BettingTable table, LiveHand live)
{
    private readonly Hand _hand = live.Hand;
    private readonly Pace _pace = table.Pace;
    private bool _isTimeBanking;

    /// <summary>What the seats may choose ahead, as clients show it now; empty when one of them has taken it back.</summary>
    private uint[] _preselects = [];

    public void Take(HandEvent happened)
    {
        switch (happened)
        {
            case HandEvent.RoundStarted: _preselects = []; break;
            case HandEvent.TurnOffered turn: Ask(turn.Offer); break;
        }
    }

    /// <summary>Tells who comes back what he may choose ahead of his turn, or how much time he has beyond it.</summary>
    public void Remind(Place place)
    {
        if (_hand.Turn?.Seat != place.Seat)
        {
            if (table.Wire.Preselects(Preselects()) is { } message)
            {
                place.Tell(message);
            }

            return;
        }

        if (_isTimeBanking)
        {
            // His clock starts anew with what is left, and the time bank has the rest.
            _isTimeBanking = false;
            table.BettorOf(place).TimeBank = Math.Max(0, (int)table.Question.Left.TotalSeconds - table.SelectSeconds);
        }

        TellTimeBank(place);
    }

    public void Hear(Place place, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case SelectAnswer answer: Answer(place, answer.dwTableActionID, (Buttons)answer.dwBtnFlags, answer.n64Bet); break;
            case MPCS_SC_SelectRes answer: Answer(place, answer.dwTableActionID, (Buttons)answer.dwBtnFlags, answer.n64Bet); break;
            case MPCS_TimeOutInfo late: Miss(place, late.dwTableActionID); break;
            case MPCS_TimeBankStart start: StartTimeBank(place, start.dwActionId); break;
        }
    }

    private void Ask(Offer offer)
    {
        var place = table.Places[offer.Seat]!;
        var (bettor, time) = (table.BettorOf(place), TimeSpan.FromSeconds(table.SelectSeconds));
        _isTimeBanking = false;
        TellPreselects();
        table.Visitors.Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_NORMAL, bTime = table.SelectSeconds, cSeat = (sbyte)offer.Seat });
        var id = table.Question.Ask(time);
        if (bettor.Bot is { } bot)
        {
            AskBot(offer.Seat, bot);
            return;
        }

        // Who is away doesn't keep the others waiting, and isn't asked: a question would call him from his other tables in every hand.
        if (place.IsAway && !table.Manners.AsksWhoIsAway)
        {
            _pace.Next(_pace.Lag + TimeSpan.FromSeconds(1), () => Miss(place, id));
            return;
        }

        TellTimeBank(place);
        place.Tell(table.Prompt(offer));
        _preselects = [];
        // A player whose connection is lost gets his whole time to come back.
        _pace.Next(_pace.Lag + time + Pace.Grace, () => Miss(place, id));
    }

    private void AskBot(int seat, Bot bot)
    {
        var move = table.Script.NextMove(seat) is { } planned ? new BotMove(planned.Button, planned.Amount, TimeSpan.FromSeconds(1)) : Decide(bot);
        _pace.Next(_pace.Thought(move.Thinking), () =>
        {
            // Taken from the script first: playing asks it for the next bot's move.
            var drops = table.Script.NextDrops();
            live.Play(_hand.Act(seat, move.Button, move.Amount));
            if (drops)
            {
                foreach (var connection in table.Visitors.Connections)
                {
                    connection.Close();
                }
            }
        });
    }

    /// <summary>Bots among themselves don't keep people waiting, least of all one who has had no cards yet.</summary>
    private BotMove Decide(Bot bot)
    {
        var view = BotView.Of(_hand);
        Place[] people = [.. table.Places.Where(place => place is { IsBot: false, SitsOut: false })];
        if (people.Length == 0 || people.Any(place => place is { IsPlaying: true, HasFolded: false }))
        {
            return bot.Decide(view);
        }

        return people.All(place => place.IsPlaying) ? bot.DecideQuickly(view) : bot.Finish(view);
    }

    private uint[] Preselects() => [.. Enumerable.Range(0, table.Seats).Select(seat => (uint)_hand.PreselectOf(seat))];

    private void TellPreselects()
    {
        var masks = Preselects();
        if (!masks.SequenceEqual(_preselects) && table.Wire.Preselects(masks) is { } message)
        {
            table.Visitors.Tell(message);
        }

        _preselects = masks;
    }

    private void TellTimeBank(Place place)
    {
        if (table.BettorOf(place) is var bettor && HasTimeBank(bettor) && place.Connection is not null)
        {
            table.Visitors.Tell(new MPSC_TimeBankUseInfo { bTime = (byte)bettor.TimeBank, cSeat = (sbyte)place.Seat });
            place.Tell(new MPSC_TimeBankUseReq { bTime = (byte)bettor.TimeBank });
        }
    }

    private bool HasTimeBank(Bettor bettor) => _hand.Rules.Game == Game.Holdem && bettor.TimeBank > 0;

    private bool IsTurn(Place place, uint id) => id == table.Question.Id && _hand.Turn?.Seat == place.Seat;

    private void Answer(Place place, uint id, Buttons buttons, long amount)
    {
        var wasAway = place.IsAway;
        if (IsTurn(place, id) && live.Play(_hand.Act(place.Seat, buttons, amount)))
        {
            place.Missed = 0;
            if (wasAway)
            {
                table.Places.TellState(place);
            }
        }
    }

    private void Miss(Place place, uint id)
    {
        if (!IsTurn(place, id))
        {
            return;
        }

        var wasAway = place.IsAway;
        place.Missed++;
        live.Play(_hand.TimeOut(), SelectBody.Type.eSELECT_BY_TIMEOUT);
        if (place.IsAway && !wasAway)
        {
            table.Places.TellState(place);
        }
    }

    private void StartTimeBank(Place place, uint id)
    {
        var bettor = table.BettorOf(place);
        if (!IsTurn(place, id) || !HasTimeBank(bettor) || _isTimeBanking)
        {
            return;
        }

        var time = TimeSpan.FromSeconds(bettor.TimeBank);
        _isTimeBanking = true;
        table.Question.Prolong(time);
        _pace.Next(time + Pace.Grace, () =>
        {
            bettor.TimeBank = 0;
            Miss(place, id);
        });
    }
}
