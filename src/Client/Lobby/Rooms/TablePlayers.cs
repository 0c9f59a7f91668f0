using Skivo.Client.Core;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>Who is at a table, whichever lobby told it.</summary>
/// <param name="TableNo">The number that the list shows.</param>
/// <param name="Seated">The players in their seats.</param>
/// <param name="Waiting">Who waits for a seat, the first one first.</param>
public sealed record TablePlayers(int TableNo, IReadOnlyList<TablePlayer> Seated, IReadOnlyList<MS_Wait_UserInfo> Waiting)
{
    public static TablePlayers Of(LMSC_RoomListRes answer) => new(
        answer.wTableNo,
        [.. answer.seatInfo.Select(user => new TablePlayer(user.cSeat, user.nUserNo, user.osNickName, user.n64Chips, Define.eMoneyType.MONEY_NONE))],
        answer.waitInfo);

    // Quarmel seats count from 1.
    public static TablePlayers Of(LMSC_TABLEDETAIL_RES answer) => new(
        answer.wTableNo + Define.CHAGE_QM_ROOM_NUM,
        [.. answer.arrUserInfo.Select(user => new TablePlayer(user.cSeat - 1, user.nUserNo, user.strNickName, user.n64InPlayMoney, Define.eMoneyType.MONEY_QM))],
        []);
}
