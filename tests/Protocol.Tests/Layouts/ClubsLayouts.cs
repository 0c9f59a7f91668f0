/*
 * Lists the club requests, answers and records for the fact inherited from LayoutTable. The
 * messages belong to Velora, so each row also fails if a Quarmel factory returns its class.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class ClubsLayouts : LayoutTable
{
    /// <summary>
    /// The lengths are those of new objects, whose lists hold no records: LMSC_ClubTableListRes
    /// takes 7 bytes while one MS_ClubTableInfo takes 107. The Record rows therefore check the
    /// entries on their own. The ids go from 0x6029 to 0x6030 and from 0x6039 to 0x6040, with no
    /// 0x602a or 0x603a between.
    /// </summary>
    protected override Row[] Rows =>
    [
        Received<LMCS_CreateClubReq>(0x5005, 0x6024, 681, Family.Velora),
        Received<LMSC_CreateClubRes>(0x5005, 0x6025, 1, Family.Velora),
        Received<LMCS_SearchClubReq>(0x5005, 0x6026, 51, Family.Velora),
        Received<LMSC_SearchClubRes>(0x5005, 0x6027, 734, Family.Velora),
        Received<LMCS_JoinClubReq>(0x5005, 0x6028, 5, Family.Velora),
        Received<LMSC_JoinClubRes>(0x5005, 0x6029, 1, Family.Velora),
        Received<LMCS_JoinedClubListReq>(0x5005, 0x6030, 0, Family.Velora),
        Received<LMSC_JoinedClubListRes>(0x5005, 0x6031, 2, Family.Velora),
        Received<LMCS_ClubTableListReq>(0x5005, 0x6032, 4, Family.Velora),
        Received<LMSC_ClubTableListRes>(0x5005, 0x6033, 7, Family.Velora),
        Received<LMCS_EnterClubTableReq>(0x5005, 0x6034, 8, Family.Velora),
        Received<LMSC_EnterClubTableRes>(0x5005, 0x6035, 5, Family.Velora),
        Received<LMCS_ClubImageListReq>(0x5005, 0x6036, 0, Family.Velora),
        Received<LMSC_ClubImageListRes>(0x5005, 0x6037, 3, Family.Velora),
        Sent<LMCS_ClubRejectConfirm>(0x5005, 0x6038, 4, Family.Velora),
        Received<LMCS_ClubAccountInfoReq>(0x5005, 0x6039, 4, Family.Velora),
        Received<LMSC_ClubAccountInfoRes>(0x5005, 0x6040, 29, Family.Velora),
        Received<LMCS_ClubRakeBackReq>(0x5005, 0x6041, 4, Family.Velora),
        Received<LMSC_ClubRakeBackRes>(0x5005, 0x6042, 9, Family.Velora),
        Record<MS_ClubInfo>(704),
        Record<MS_ClubTableInfo>(107),
        Record<MS_ClubImageInfo>(133),
        Record<MS_ClubTableInfoSV>(8),
    ];
}
