/*
 * Gives the blackjack messages and records to the fact inherited from LayoutTable, which writes a
 * new object for each row and gathers the faults of all rows into one failure. Message rows check
 * length and readers, Record rows check length, and At rows check where a field stands.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class BlackjackLayouts : LayoutTable
{
    /// <summary>
    /// The At rows catch what a total of 482 can't: two fields of equal size that changed places.
    /// Each compares an empty and a filled body and takes the first differing byte, so the value
    /// set must not be 0. For example, n64BetAmount first shows at 110 and n64DoubleBetAmount at
    /// 158, which leaves 48 bytes from one to the other.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<MPSC_MBJ_TableInfo>(0x100c, 0x0001, 482, Family.Velora),
        Received<MPBT_MBJ_CheckOption_Info>(0x100c, 0x0002, 3, Family.Velora),
        Received<MPSC_MBJ_BetReq>(0x100c, 0x000b, 12, Family.Velora),
        Sent<MPCS_MBJ_BetRes>(0x100c, 0x000c, 8, Family.Velora),
        Received<MPSC_MBJ_BetInfo>(0x100c, 0x000d, 17, Family.Velora),
        Received<MPSC_MBJ_FirstCardInfo>(0x100c, 0x0015, 13, Family.Velora),
        Received<MPSC_MBJ_CardInfo>(0x100c, 0x0016, 5, Family.Velora),
        Received<MPSC_MBJ_DearlerCardInfo>(0x100c, 0x0017, 12, Family.Velora),
        Received<MPSC_MBJ_PlaceResultInfo>(0x100c, 0x0018, 21, Family.Velora),
        Received<MPSC_MBJ_InsuranceReq>(0x100c, 0x001e, 8, Family.Velora),
        Sent<MPCS_MBJ_InsuranceRes>(0x100c, 0x001f, 5, Family.Velora),
        Received<MPSC_MBJ_InsuranceInfo>(0x100c, 0x0020, 61, Family.Velora),
        Received<MPSC_MBJ_InsuranceSelectEnd>(0x100c, 0x0021, 1, Family.Velora),
        Received<MPSC_MBJ_CommandReq>(0x100c, 0x0028, 6, Family.Velora),
        Sent<MPCS_MBJ_CommandRes>(0x100c, 0x0029, 6, Family.Velora),
        Received<MPSC_MBJ_CommnadInfo>(0x100c, 0x002a, 22, Family.Velora),
        Record<MS_BJ_Cards>(12),
        Record<MS_BJ_Game>(52),
        Record<BJ_StageData>(92),
        Record<BJ_WholeData>(25),
        Record<MBJ_Gamer>(149),

        At<MPSC_MBJ_TableInfo>(27, message => message.bDealerCard[0] = 1),
        At<MPSC_MBJ_TableInfo>(44, message => message.bPlayerCard[0, 0, 0] = 1),
        At<MPSC_MBJ_TableInfo>(110, message => message.n64BetAmount[0, 0] = 1),
        At<MPSC_MBJ_TableInfo>(158, message => message.n64DoubleBetAmount[0, 0] = 1),
        At<MPSC_MBJ_TableInfo>(206, message => message.n64InsurnaceBetAmount[0] = 1),
        At<MPSC_MBJ_TableInfo>(230, message => message.dwLastCommand[0, 0] = 1),
        At<MPSC_MBJ_TableInfo>(254, message => message.bResult[0, 0] = ME_BJResult.PUSH),
        At<MPSC_MBJ_TableInfo>(260, message => message.rSeatData[0].dwSeatState = 1),
    ];
}
