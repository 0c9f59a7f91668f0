/*
 * Keeps track of the connections that look at the table, ties them to places, and passes on what
 * their clients send. Enter, Ended and Received hold Gate, the lock under which After also runs
 * its timers, so game steps and messages do not mix. A player with a place is heard by Handle,
 * which picks the method for each kind of message; a watcher can do little more than ask for a
 * seat. View puts together the whole table for one viewer, and Visible decides which cards he
 * sees.
 */
using Skivo.House.Accounts;
using Skivo.House.Games.Wire;
using Skivo.House.Net;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games;

/// <summary>Who looks at the table, and what they say.</summary>
internal sealed partial class BettingTable
{
    /// <summary>
    /// Sent in place of a card that the viewer may not see.
    /// </summary>
    private const byte FaceDown = 128;

    /// <summary>What clients say by themselves when their player sits down.</summary>
    private const string Greeting = "(hi!)";

    /// <summary>So long a seat is kept for a player whose connection is lost.</summary>
    private static readonly TimeSpan KeepsSeat = TimeSpan.FromSeconds(60);

    internal override void Enter(Entry entry)
    {
        lock (Gate)
        {
            if (ConnectionOf(entry.Player) is { } before)
            {
                // Removed before it is closed, so that Ended does not find the old connection and
                // does not treat the player as lost.
                _visitors.Remove(before);
                before.Close();
            }

            // Checked before the newcomer is added, so zero means that nobody was watching until
            // now.
            if (_visitors.Count == 0)
            {
                WarmUp();
            }

            // Added before the messages below, so the player gets them too.
            _visitors[entry.Connection] = entry.Player;
            entry.Player.GameKind = Stakes.Kind;
            var place = PlaceOf(entry.Player);
            if (place is not null)
            {
                (place.Connection, place.Missed) = (entry.Connection, 0);
                // With no time given this is the counterpart of the message in Ended, which starts
                // the countdown for a lost player.
                Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_LOCK, cSeat = (sbyte)place.Seat });
            }

            // Chips brought along may already give the player a place; only if he still has none
            // can the request to sit down below apply.
            if (place is null && entry.Chips > 0)
            {
                place = BringChips(entry);
            }

            Welcome(entry, place);
            if (place is null && entry.SitsDown)
            {
                SitDown(entry.Connection, entry.Player, FreeSeat(entry.Seat), entry.BuysIn);
            }

            Wake();
        }
    }

    internal override void Ended(Connection connection)
    {
        lock (Gate)
        {
            // False for a connection that Enter has replaced or SayGoodbye has let go; there is
            // nothing left to do for those.
            if (!_visitors.Remove(connection, out var player))
            {
                return;
            }

            player.GameKind = 0;
            // A place that already has another connection must not be touched.
            if (PlaceOf(player) is not { } place || place.Connection != connection)
            {
                return;
            }

            place.Connection = null;
            // A seat that is only reserved is freed at once, without the 60 seconds.
            if (place.IsReserved)
            {
                StandUp(place);
                return;
            }

            Tell(new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_LOCK, bTime = (byte)KeepsSeat.TotalSeconds, cSeat = (sbyte)place.Seat });
            // After and not Next: this wait must neither replace the planned step of the game nor
            // be replaced by it.
            After(KeepsSeat, () =>
            {
                // By now the player may be back, or the seat may be empty or belong to another
                // place; in these cases nothing happens.
                if (place.Connection is null && _places[place.Seat] == place)
                {
                    StandUp(place);
                }
            });
        }
    }

    internal override void Received(Connection connection, ZN_PK_HEADER message)
    {
        lock (Gate)
        {
            if (!_visitors.TryGetValue(connection, out var player))
            {
                return;
            }

            // Anyone with a place goes to Handle, so the branches below serve only watchers:
            // taking a seat, confirming the end of a stage and leaving.
            if (PlaceOf(player) is { } place)
            {
                Handle(place, message);
            }
            else if (message is MPCS_SitDownReq { bType: MPCS_SitDownReq.Type.eSR_ADD } request)
            {
                SitDown(connection, player, request.cSeat, false);
            }
            else if (message is MPCS_StageEndRes)
            {
                ConfirmEnd(connection);
            }
            else if (message is MPBT_ConnectClose)
            {
                SayGoodbye(connection, player, -1);
            }
        }
    }

    private void Handle(Place place, ZN_PK_HEADER message)
    {
        // There is no default, so messages not named here are ignored. Answers carry the action
        // id, which the called methods compare with the open question.
        switch (message)
        {
            case SelectAnswer answer: Answer(place, answer.dwTableActionID, (Buttons)answer.dwBtnFlags, answer.n64Bet); break;
            case MPCS_SC_SelectRes answer: Answer(place, answer.dwTableActionID, (Buttons)answer.dwBtnFlags, answer.n64Bet); break;
            // The client may report that time is up before the table's own timer does; both ways
            // end in MissTurn, and the id keeps one question from being missed twice.
            case MPCS_TimeOutInfo late: MissTurn(place, late.dwTableActionID); break;
            case MPCS_TimeBankStart start: StartTimeBank(place, start.dwActionId); break;
            // The client can lower the bank but not raise it: with 20 seconds left, a report of 12
            // gives 12 and a report of 25 leaves 20.
            case MPCS_TimeBankEnd end: place.TimeBank = Math.Min(place.TimeBank, end.bRemainTime); break;
            case MPCS_AllinInsuranceRes insurance: AnswerInsurance(place, insurance.bBuyInsuranceOrSkip == 1); break;
            case MPCS_SC_Choice3GuReq choice: ChooseOpenCard(place, choice); break;
            case MPCS_SC_Choice7GuReq choice: Declare(place, choice); break;
            case ShowAnswer show: ShowCards(place, show); break;
            case MPCS_StageEndRes: ConfirmEnd(place.Connection!); break;
            case AccountRequest money: BuyIn(place, money.n64Cash); break;
            case MPCS_SitDownReq { bType: MPCS_SitDownReq.Type.eSR_DEL }: StandUp(place); break;
            case CheckOptionBody option: Tick(place, option); break;
            case ClientOptionBody option: (place.RebuysByItself, place.RebuyPercent) = (option.bUseAutoRebuy == 1, option.bRebuyPercent); break;
            // This form carries no percentage, so the one set before is put back to 0.
            case MPCS_AUTO_REBUY option: (place.RebuysByItself, place.RebuyPercent) = (option.bAutoRebuy == 1, 0); break;
            case MPCS_GameStartRes or MPCS_GAMESTART_RES: StartByHand(place); break;
            case MPBT_SysMsg { bType: SysMsgBody.Type.eB_CHAT } chat: Say(place, chat); break;
            case MPCS_VoiceNoticeReq voice: TellVoice(place, voice.nVoiceRecordSeconds); break;
            // Seat and icon share one number: icon 5 at seat 3 is sent as 5 + 256 * 3 = 773.
            case MPCS_R_StatusReq icon: Tell(Status(RingStatusBody.Type.eSI_ICON_INDEX, icon.bData + 256 * place.Seat)); break;
            case MPBT_ConnectClose:
                // Taken from the place before StandUp, so the goodbye does not depend on what that
                // leaves in it.
                var connection = place.Connection!;
                StandUp(place, SelectBody.Type.eSELECT_BY_CLOSE_REQUEST);
                SayGoodbye(connection, place.Player, place.Seat);
                break;
        }
    }

    /// <summary>The client closes the connection by itself.</summary>
    private void SayGoodbye(Connection connection, Account player, int seat)
    {
        // Once removed, the connection means nothing to Ended when it closes later.
        _visitors.Remove(connection);
        player.GameKind = 0;
        if (Family == Family.Quarmel)
        {
            // The balance is told in the table's unit, rounded down: with a unit of 100, 5,050
            // chips are sent as 50. A watcher has seat -1.
            connection.Send(new MPSC_CONNECT_CLOSE_RES { cSeat = (sbyte)seat, n64TotalAccount = player.Balance.Chips / _unit });
        }
    }

    private void Say(Place place, MPBT_SysMsg chat)
    {
        // Tables of these games stand in no list, so players ask for them.
        if (chat.pMsg switch { "/stud" => MD_CLIENTTYPE_SC, "/hilo" => MD_CLIENTTYPE_SC_HL, "/omaha" => MD_CLIENTTYPE_AN_OH, _ => 0 } is > 0 and var kind)
        {
            // The command ends here and is not shown as chat.
            _setup.Call(place.Player, kind);
            return;
        }

        TellChat(place, chat.pMsg);
        // Bots are tried in seat order, each with a chance of 1 in 4, and the first hit ends the
        // search, so at most one answers. With two bots nobody answers in 9 of 16 cases.
        if (chat.pMsg == Greeting && Players.FirstOrDefault(other => other.Bot is not null && _random.Next(4) == 0) is { } polite)
        {
            After(polite.Bot!.Hesitate(), () => TellChat(polite, Greeting));
        }
    }

    private void TellChat(Place place, string text) => Tell(new MPBT_SysMsg
    {
        bType = SysMsgBody.Type.eB_CHAT_PLAYER, cSeat = (sbyte)place.Seat, bSiteKey = WireRecords.Site, pMsg = text,
    });

    private void TellVoice(Place place, int seconds)
    {
        // The speaker's own connection is left out.
        foreach (var connection in _visitors.Keys.Where(connection => connection != place.Connection))
        {
            connection.Send(new MPSC_VoiceNoticeInfo { cSeat = (sbyte)place.Seat, nUserNo = place.Player.Number, nVoiceRecordSeconds = seconds });
        }
    }

    private static MPSC_R_StatusInfo Status(RingStatusBody.Type type, long data) => new() { bType = type, n64Data = data };

    private TableView View(int own)
    {
        var hand = _hand;
        // Built for one viewer, with own as -1 for a watcher. SecondsLeft is held between 0 and
        // SelectSeconds, so 20 seconds that include Lag or a time bank are told as 15. Without a
        // hand, boards and pots are empty and each bet is 0.
        return new TableView
        {
            Number = Number, Options = Options, BettingLimit = (byte)_rules.Limit, SmallBlind = Stakes.SmallBlind / _unit, BigBlind = Stakes.BigBlind / _unit,
            SelectTime = SelectSeconds, Stage = _stage, State = _state, OwnSeat = own, Dealer = Math.Max(0, _dealer),
            Turn = hand?.Turn?.Seat ?? -1, SecondsLeft = (byte)Math.Clamp((_turnEnds - _clock.GetUtcNow()).TotalSeconds, 0, SelectSeconds),
            RunsTwice = hand?.RunsTwice == true,
            Seats = [.. _places.Select(place => place is null ? null : View(place))],
            Cards = [.. Enumerable.Range(0, Seats).Select(seat => Visible(seat, own))],
            Boards = hand is null ? [[], []] : [[.. hand.Boards[0]], hand.RunsTwice ? [.. hand.Boards[1]] : []],
            Pots = hand?.Pots ?? [], Bets = [.. Enumerable.Range(0, Seats).Select(seat => hand?.Seats[seat]?.InFront ?? 0)],
        };
    }

    private SeatView View(Place place)
    {
        // What a player has put in is not his any more, though it counts as his until the hand is over.
        var view = place.View(StateOf(place), WinningRate(place.Player));
        // The hand's stack counts only if the place belongs to this stage; otherwise the place's
        // own chips are shown.
        return place.Stage == _stage && _hand?.Seats[place.Seat] is { } seat ? view with { Chips = seat.Stack } : view;
    }

    private uint StateOf(Place place)
    {
        // Places outside the current hand keep their own state; for those in it, the flags are put
        // together from the hand and the missed turns.
        if (_hand?.Seats[place.Seat] is not { } seat || place.Stage != _stage)
        {
            return place.State;
        }

        return MD_ST_SITDOWN | MD_ST_SITPLAY | (seat.Folded ? MD_ST_FOLDED_SEAT : 0) | (place.Missed >= 2 ? MD_ST_SELECT_TIMEOVER : 0);
    }

    /// <summary>A seat's cards as another seat, or a watcher, sees them.</summary>
    private byte[] Visible(int seat, int viewer)
    {
        // A folded hand is empty for others but stays visible to its owner.
        if (_hand?.Seats[seat] is not { Cards.Length: > 0 } player || (player.Folded && seat != viewer))
        {
            return [];
        }

        if (player.Shown || seat == viewer)
        {
            return [.. player.Cards];
        }

        var open = _hand.OpenCards(seat);
        // In stud, once OpenCards has something, the third to sixth cards are open: of seven
        // cards, places 0, 1 and 6 are sent as FaceDown. If it is empty, all are.
        return [.. player.Cards.Select((card, i) => open.Length > 0 && i is >= 2 and <= 5 ? card : FaceDown)];
    }

    private byte WinningRate(Account player) => _setup.Records.Of(player, _rules.Game, _rules.Ranking == Skivo.Cards.Ranking.SixPlus).WinningRate;
}
