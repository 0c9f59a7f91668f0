using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Dealing;

/// <summary>
/// The base of all dealers: it takes visitors, seats them, sells chips, passes on the chat and starts one hand after
/// another; without visitors it rests. A game writes the abstract members, which are all called under the table's lock.
/// </summary>
internal abstract class DealtTable : Table
{
    /// <summary>A card that the receiver may not see.</summary>
    public const byte FaceDown = 128;

    private readonly ISeating _seating;
    private readonly Manners _manners;
    private readonly Chat _chat;
    private int _heard;

    protected DealtTable(TableSetup setup) : base(setup)
    {
        Pace = new Pace(setup, Gate);
        Visitors = new Visitors(setup, Pace);
        Places = new Places(setup, Visitors, WinningRate);
        Stages = new Stages(setup, Pace, Visitors, Places);
        Experience = new Experience(setup, Places);
        _chat = new Chat(setup, Pace, Visitors, Places);
        _manners = setup.Manners;
        _seating = setup.Seating ?? new RingGame(this, setup);
        Stages.Cleared += BetweenHands;
    }

    public Pace Pace { get; }

    public Visitors Visitors { get; }

    public Places Places { get; }

    public Stages Stages { get; }

    public Experience Experience { get; }

    public override bool IsUnwatched
    {
        get
        {
            lock (Gate)
            {
                return Visitors.IsEmpty;
            }
        }
    }

    /// <summary>Everybody hears whose chips are gone, in place of an error for the one who can't buy more.</summary>
    protected internal virtual bool TellsBankrupt => false;

    /// <summary>How many players a hand needs.</summary>
    protected abstract int FewestPlayers { get; }

    private bool CanDeal => Stages.IsResting && _seating.AllowsHand && Places.Count(place => place.CanPlay) >= FewestPlayers;

    public override TableSight SightOf(Account player)
    {
        lock (Gate)
        {
            return Sight(Places.Of(player)?.Seat ?? -1);
        }
    }

    public override bool Come(Account player, int seat, long chips)
    {
        lock (Gate)
        {
            return _seating.Come(player, seat, chips);
        }
    }

    public override void Go()
    {
        lock (Gate)
        {
            _seating.Go();
        }
    }

    public override void Tell(Account player, ZN_PK_HEADER message)
    {
        lock (Gate)
        {
            Visitors.ConnectionOf(player)?.Send(message);
        }
    }

    public override void SendTo(Account player, Table other)
    {
        lock (Gate)
        {
            if (Visitors.ConnectionOf(player) is not { } connection)
            {
                return;
            }

            if (Family == Family.Quarmel)
            {
                connection.Send(new MPSC_HO_TABLEMOVE_REQ { wTableNo = other.Number });
                return;
            }

            // Velora clients connect anew and bring nothing along.
            connection.Send(new MPSC_TransferInfo { trans_data = new MS_TransSVData { dwIp = WireRecords.Address, bGSNo = other.Server, wTableNo = other.Number } });
            if (Places.Of(player) is { } place)
            {
                _seating.StandUp(place);
            }

            SendAway(connection);
        }
    }

    internal override void Enter(Entry entry)
    {
        lock (Gate)
        {
            var (connection, player) = (entry.Connection, entry.Player);
            if (Visitors.ConnectionOf(player) is { } before)
            {
                Visitors.Remove(before);
                before.Close();
            }

            if (Visitors.IsEmpty && Script.IsEmpty && CanDeal)
            {
                WarmUp();
            }

            Visitors.Add(connection, player);
            if (Places.Of(player) is { } place)
            {
                (place.Connection, place.Missed) = (connection, 0);
                TellReturn(place);
            }
            else
            {
                _seating.Admit(entry);
            }

            Greet(entry);
            Show(connection, Places.Of(player));
            _seating.Welcome(entry);
            Wake();
        }
    }

    /// <summary>The others don't wait any longer for a player's connection.</summary>
    protected virtual void TellReturn(Place place) =>
        Visitors.TellOthers(place, new MPSC_TimeInfo { bTimerType = TimeInfoBody.TimerType.eTI_LOCK, cSeat = (sbyte)place.Seat });

    internal override void Received(Connection connection, ZN_PK_HEADER message)
    {
        lock (Gate)
        {
            if (Visitors.PlayerOf(connection) is not { } player)
            {
                return;
            }

            var place = Places.Of(player);
            if (place is not null)
            {
                Echo(place, message);
                _chat.Hear(place, message);
                Hear(place, message);
            }

            _seating.Hear(connection, player, message);
            if (message is MPCS_StageEndRes)
            {
                Stages.Confirm(connection);
            }
            else if (message is MPBT_ConnectClose)
            {
                SayGoodbye(connection, player, place?.Seat ?? -1);
            }
            else
            {
                SayAgain(connection, Places.Of(player));
            }
        }
    }

    internal override void Ended(Connection connection)
    {
        lock (Gate)
        {
            if (Visitors.Remove(connection) is { } player && Places.Of(player) is { } place && place.Connection == connection)
            {
                place.Connection = null;
                _seating.Lose(place);
            }
        }
    }

    internal override long Release(Connection connection)
    {
        lock (Gate)
        {
            if (Visitors.Remove(connection) is not { } player || Places.Of(player) is not { } place)
            {
                return 0;
            }

            _seating.StandUp(place);
            // Who is all in has nothing to take along yet.
            return Places.Holds(place) ? 0 : place.Chips;
        }
    }

    /// <summary>Starts the next hand if there is somebody to play and somebody to see it.</summary>
    internal void Wake()
    {
        if ((Visitors.IsEmpty && !_seating.PlaysUnwatched) || !CanDeal)
        {
            return;
        }

        Stages.GetReady(() =>
        {
            if (CanDeal)
            {
                Deal();
            }
        });
    }

    internal void Seat(Place place)
    {
        Places.Add(place);
        Seated(place);
        Publish();
    }

    /// <summary>A player who was moved here goes on with the connection that he has.</summary>
    internal void TakeOver(Connection connection, Place place)
    {
        place.Connection = connection;
        Visitors.Add(connection, place.Player);
        Show(connection, place);
    }

    /// <summary>The player goes on at another table with a new connection. Where his client ends the old one, he hears that his seat here is free.</summary>
    internal void SendAway(Connection connection, int seat = -1)
    {
        if (seat >= 0 && _manners.Parting == Parting.ByClient)
        {
            connection.Send(new MPSC_SeatInfo { cSeat = (sbyte)seat });
        }

        Part(connection, seat);
    }

    /// <summary>The player needs this connection no more.</summary>
    internal void Part(Connection connection, int seat = -1)
    {
        if (_manners.Parting == Parting.Announced)
        {
            connection.Send(new MPSC_CloseInfo { cSeat = (sbyte)seat });
        }

        if (_manners.Parting != Parting.ByClient)
        {
            connection.Close();
        }
    }

    /// <summary>Lets the lobby know who sits here.</summary>
    internal void Publish() => Publish(Places.Select(place => new Sitter(place.Seat, place.Player, place.Chips * Stakes.Unit)));

    /// <summary>A player wants to leave the hand. If the rules let him, settle him; else his seat stays until the table is cleared.</summary>
    protected internal abstract void Withdraw(Place place);

    /// <summary>A player has brought chips, and everybody has been told.</summary>
    protected internal virtual void BoughtIn(Place place)
    {
    }

    /// <summary>Somebody new has this seat: the time for the game's own notes on him, and for his bot. Nobody has been told yet.</summary>
    protected abstract void Seated(Place place);

    /// <summary>Sends the table as it stands to one who has just come, and the question that he has to answer.</summary>
    /// <param name="own">Null for a watcher.</param>
    protected abstract void Show(Connection connection, Place? own);

    /// <summary>What can be seen from a seat; -1 is a watcher's.</summary>
    protected abstract TableSight Sight(int own);

    /// <summary>Plays a hand with those who <see cref="Place.CanPlay"/>, from <see cref="Stages.Begin"/> to <see cref="Stages.End"/>.</summary>
    protected abstract void Deal();

    /// <summary>In place of <see cref="Deal"/>, just before a visitor comes to a resting table: he may find a hand under way.</summary>
    protected virtual void WarmUp()
    {
    }

    /// <summary>Gets all that a seated player sends, and takes what belongs to the game.</summary>
    protected abstract void Hear(Place place, ZN_PK_HEADER message);

    /// <summary>An empty message of the class in which this game tells what a player has ticked.</summary>
    protected abstract CheckOptionBody NewTick();

    /// <summary>How a player has done at this game, in percent.</summary>
    protected abstract byte WinningRate(Account player);

    private void Greet(Entry entry)
    {
        var (connection, player) = (entry.Connection, entry.Player);
        connection.Send(entry.Chips is { } chips ? new MPSC_HO_TABLEMOVE_NOTICE { n64InplayMoney = chips }
            : Family == Family.Velora ? new MPSC_ConnectRes { nUserNo = player.Number }
            : new MPSC_CONNECT_RES { nUserNo = player.QuarmelNumber, bLevel = (byte)player.Balance.Level, n64LevelPoint = player.Balance.Points });
        if (Club != 0)
        {
            connection.Send(new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_CLUB_ID, n64Data = Club });
            connection.Send(new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_CLUB_ANTE, n64Data = Stakes.Ante });
            connection.Send(new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_CLUB_TABLE_NO, n64Data = Number });
        }
    }

    /// <summary>Clients believe a tick when it comes back.</summary>
    private void Echo(Place place, ZN_PK_HEADER message)
    {
        if (message is CheckOptionBody option)
        {
            var echo = NewTick();
            (echo.bType, echo.bCheck, echo.cSeat) = (option.bType, option.bCheck == 0 ? (byte)0 : (byte)1, (sbyte)place.Seat);
            Visitors.Tell(echo);
        }
    }

    /// <summary>What is so already may be said at any time: how a seat is, or the whole table.</summary>
    private void SayAgain(Connection connection, Place? own)
    {
        _heard++;
        if (own is not null && _manners.Chance(_manners.Repeats, Number, _heard, 1))
        {
            Places.TellState(own);
        }

        if (_manners.Chance(_manners.TellsAnew, Number, _heard, 2))
        {
            Show(connection, own);
        }
    }

    private void SayGoodbye(Connection connection, Account player, int seat)
    {
        Visitors.Remove(connection);
        if (Family == Family.Quarmel)
        {
            connection.Send(new MPSC_CONNECT_CLOSE_RES { cSeat = (sbyte)seat, n64TotalAccount = player.Balance.Chips / Stakes.Unit });
        }

        Part(connection, seat);
    }

    private void BetweenHands()
    {
        _seating.BetweenHands();
        Publish();
        Wake();
    }
}
