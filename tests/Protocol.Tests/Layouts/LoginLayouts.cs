/*
 * Lists the login, logout, account and lobby chat messages with their records for the fact
 * inherited from LayoutTable. Several versions of a login message exist side by side, and the rows
 * settle which one each family decodes.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class LoginLayouts : LayoutTable
{
    /// <summary>
    /// Under 0x5001/0x0003 the server must decode LMCS_LoginReq4 with 85 bytes and not
    /// LMCS_LoginReq2 with 73. Under 0x0004 the families differ altogether: 201 bytes for Velora,
    /// 65 for Quarmel. Each login answer is one byte longer than the login record of its version,
    /// as with 193 and 192, so the two figures should be reviewed together.
    /// </summary>
    protected override Row[] Rows =>
    [
        Sent<LMCS_LoginReq4>(0x5001, 0x0003, 85, Family.Velora),
        Unread<LMCS_LoginReq2>(0x5001, 0x0003, 73),
        Received<LMSC_LoginRes3>(0x5001, 0x0002, 193, Family.Velora),
        Received<LMSC_LOGIN_RES2>(0x5001, 0x0002, 188, Family.Quarmel),
        Received<LMSC_LoginRes4>(0x5001, 0x0004, 201, Family.Velora),
        Received<LMSC_APIKEY_INFO>(0x5001, 0x0004, 65, Family.Quarmel),
        Sent<LMCS_VLLoginReq>(0x6000, 0x0001, 43, Family.Quarmel),
        Received<LMSC_LoginByTokenRes3>(0x5002, 0x1002, 193, Family.Velora),
        Received<LMSC_LOGIN_BY_TOKEN_RES2>(0x5002, 0x1002, 188, Family.Quarmel),
        Received<LMSC_LoginByTokenRes4>(0x5002, 0x1112, 201, Family.Velora),
        Unread<LMCS_LoginByTokenReq3>(0x5002, 0x1009, 89),
        Record<LMCS_LoginByTokenReq>(86),
        Unread<LMCS_LogoutReq>(0x5002, 0x1003, 0),
        Received<LMSC_LogoutRes>(0x5002, 0x1004, 0, Family.Velora),
        Received<LMSC_LOGOUT_RES>(0x5002, 0x1004, 0, Family.Quarmel),
        Sent<LMCS_AccountCheckReq>(0x5002, 0x1005, 0, Family.Both),
        Received<LMSC_AccountInfo>(0x5002, 0x1006, 39, Family.Velora),
        Received<LMSC_ACCOUNT_INFO>(0x5002, 0x1006, 39, Family.Quarmel),
        Received<LMSC_AccountInfo2>(0x5002, 0x1116, 47, Family.Velora),

        // An empty chat line still has its final zero character.
        Unread<LMCS_LobbyChatReq>(0x5002, 0x1007, 35 + 2),
        Received<LMSC_LobbyChatRes>(0x5002, 0x1008, 69 + 2, Family.Velora),
        Received<LMSC_LOBBY_CHAT_RES>(0x5002, 0x1008, 69 + 2, Family.Quarmel),

        Record<MS_AccountInfo>(39),
        Record<MS_AccountInfo2>(47),
        Record<MS_DBLoginInfo>(182),
        Record<MS_DBLoginInfo2>(187),
        Record<MS_DBLOGININFO2>(187),
        Record<MS_DBLoginInfo3>(192),
        Record<MS_DBLoginInfo4>(200),
    ];
}
