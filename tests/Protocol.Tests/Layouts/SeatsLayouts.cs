/*
 * Pins the seat messages under the first id word 0x0003 and the seat records, then walks through
 * MS_SeatData field by field. The id 0x0003, 0x0032 stands for two classes of different size, 75
 * bytes for Velora and 79 for Quarmel, so the family is needed to tell them apart.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class SeatsLayouts : LayoutTable
{
    /// <summary>
    /// The offsets show that fields are packed without padding: n64IncomeAccount starts at 18,
    /// right after two single bytes at 16 and 17. The last one, nWinTournament at 65, leaves four
    /// bytes up to the record's 69.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_SeatDown2>(0x0003, 0x0032, 75, Family.Velora),
        Received<MPSC_SEAT_DOWN>(0x0003, 0x0032, 79, Family.Quarmel),
        Received<MPSC_SeatInfo>(0x0003, 0x0033, 5, Family.Both),
        Unread<MPSC_SEAT_INFO>(0x0003, 0x0033, 5),
        Received<MPSC_CHANGE_INPLAYMONEY>(0x0003, 0x0035, 9, Family.Quarmel),
        Received<MPSC_AchieveInfo>(0x0003, 0x0049, 78, Family.Quarmel),
        Received<MPSC_PLAYER_LEVEL_INFO>(0x0003, 0x004a, 3, Family.Quarmel),
        Record<MPSC_SeatDown>(70),
        Record<MS_SeatData>(69),
        Record<MS_SeatData2>(74),
        Record<MS_SeatDataQM>(78),
        Record<MS_Seat_UserInfo>(50),
        Record<MS_Chips_UserInfo>(12),

        At<MS_SeatData>(4, seat => seat.nUserNo = 1),
        At<MS_SeatData>(8, seat => seat.n64Account = 1),
        At<MS_SeatData>(16, seat => seat.bMale = 1),
        At<MS_SeatData>(17, seat => seat.bUserLevel = 1),
        At<MS_SeatData>(18, seat => seat.n64IncomeAccount = 1),
        At<MS_SeatData>(26, seat => seat.osNickName = "a"),
        At<MS_SeatData>(59, seat => seat.bUserType = 1),
        At<MS_SeatData>(60, seat => seat.bSiteKey = 1),
        At<MS_SeatData>(61, seat => seat.szCountry = "a"),
        At<MS_SeatData>(64, seat => seat.bRingWinningRate = 1),
        At<MS_SeatData>(65, seat => seat.nWinTournament = 1),
        At<MS_SeatDataQM>(74, seat => seat.nVLUserNo = 1),
    ];
}
