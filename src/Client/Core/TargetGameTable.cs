using Skivo.Client.Core.Lists;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Core;

/// <summary>A table that the player is about to join, or has joined.</summary>
public sealed record TargetGameTable
{
    public TargetGameTable()
    {
    }

    public TargetGameTable(int tableNo, byte gsNo, byte siNo, byte seatType, eJoinType joinType, int tournamentNo)
    {
        _iTableNo = tableNo;
        _GSNo = gsNo;
        _SINo = siNo;
        _bSeatType = seatType;
        _bJoinType = joinType;
        nTournamentNo = tournamentNo;
    }

    /// <summary>The player's own place in a tournament, at whichever of its tables.</summary>
    public static TargetGameTable OfTournament(int number, byte kind = VLDefine_T.MD_CLIENTTYPE_THO) => new(0, 0, kind, 0, eJoinType.ROOM_CONNECT_JOIN, number);

    /// <summary>The table's number; those of Quarmel tables are above 4000.</summary>
    public int _iTableNo { get; set; }

    /// <summary>The game server.</summary>
    public byte _GSNo { get; set; }

    /// <summary>The game kind.</summary>
    public byte _SINo { get; set; }

    public eJoinType _bJoinType { get; set; } = eJoinType.ROOM_CONNECT_JOIN;

    /// <summary>How the server seats the player: 0, 1 or 3.</summary>
    public byte _bSeatType { get; set; }

    /// <summary>The seat that was clicked in the lobby, which the table asks for once it is open; -1 for none.</summary>
    public sbyte cSeat { get; init; } = -1;

    public int nTournamentNo { get; set; }

    /// <summary>The password of a club table.</summary>
    public string szTablePW { get; init; } = "";

    /// <summary>Asks the player for that password once more, after the table has refused it.</summary>
    public Action? AskPasswordAgain { get; init; }

    /// <summary>The settings of a room that the player creates.</summary>
    public CreateRoom? CreateRoom { get; init; }

    /// <summary>The blind option that a Quarmel table is joined with.</summary>
    public ushort wBlindOptionNo { get; set; }

    /// <summary>Where it is played.</summary>
    public TableServer Server { get; init; } = new(Family.Velora, "", 0);

    /// <summary>The service brings the player there: he has not asked for it himself just now.</summary>
    public bool IsCalled { get; init; }

    /// <summary>The service has taken the player from another table to this one: only a new connection leads to his seat, also where he looks on already.</summary>
    public bool IsMove { get; init; }

    /// <summary>The player goes back to a seat that he has there.</summary>
    public bool IsReturn { get; init; }

    public bool IsTournament => Define.BITGAMETOURNA(_SINo);

    /// <summary>Whether both lead to the same place. A tournament has one for the player, at whichever of its tables.</summary>
    public bool IsSameAs(TargetGameTable other) =>
        IsTournament == other.IsTournament && (IsTournament ? nTournamentNo == other.nTournamentNo : _iTableNo == other._iTableNo);

    public enum eJoinType : byte
    {
        ROOM_CONNECT_CREATE = 0,
        ROOM_CONNECT_JOIN = 1,
        ROOM_CONNECT_JOIN_WATCH = 2,
    }
}
