/*
 * Pins the account messages under the first id word 0x5005, such as profile, password, free refill
 * and chip transfer, with the records they contain. Requests and answers mostly stand in pairs,
 * the request being Sent or Unread and the answer Received.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class UserServicesLayouts : LayoutTable
{
    /// <summary>
    /// Ids cannot be worked out by counting on: the answer to 0x6019 is 0x6020, not 0x601a, and
    /// LMSC_UserProfileRes5 has 0x611d. Both profile answers are four bytes longer than their
    /// record, 96 against 92 and 218 against 214.
    /// </summary>
    protected override Row[] Rows =>
    [
        Unread<LMCS_TableInfoReq>(0x5005, 0x6001, 4),
        Received<LMSC_TableInfoRes>(0x5005, 0x6002, 39, Family.Velora),
        Sent<LMCS_RakeBackReq>(0x5005, 0x6003, 0, Family.Velora),
        Received<LMSC_RakeBackRes>(0x5005, 0x6004, 9, Family.Velora),
        Sent<LMCS_PasswordChangeReq>(0x5005, 0x6005, 32, Family.Velora),
        Received<LMSC_PasswordChangeRes>(0x5005, 0x6006, 17, Family.Velora),
        Unread<LMCS_MailAddressChangeReq>(0x5005, 0x6007, 64),
        Received<LMSC_MailAddressChangeRes>(0x5005, 0x6008, 65, Family.Velora),
        Sent<LMCS_UserProfileReq>(0x5005, 0x6009, 4, Family.Velora),
        Received<LMSC_UserProfileRes>(0x5005, 0x600a, 96, Family.Velora),
        Received<LMSC_USER_PROFILE_RES>(0x5005, 0x600a, 96, Family.Quarmel),
        Sent<LMCS_FreeRefillSetReq>(0x5005, 0x600b, 0, Family.Velora),
        Received<LMSC_FreeRefillSetRes>(0x5005, 0x600c, 17, Family.Velora),
        Unread<LMCS_NickNameChangeReq>(0x5005, 0x600d, 33),
        Received<LMSC_NickNameChangeRes>(0x5005, 0x600e, 1, Family.Velora),
        Sent<LMCS_FreeRefillGetReq>(0x5005, 0x600f, 0, Family.Velora),
        Received<LMSC_FreeRefillGetRes>(0x5005, 0x6010, 10, Family.Velora),
        Sent<LMCS_ChipsTransferReq>(0x5005, 0x6017, 12, Family.Velora),
        Received<LMSC_ChipsTransferRes>(0x5005, 0x6018, 67, Family.Velora),
        Sent<LMCS_CheckChipsTransferReq>(0x5005, 0x6019, 12, Family.Velora),
        Received<LMSC_CheckChipsTransferRes>(0x5005, 0x6020, 46, Family.Velora),
        Received<LMSC_UserProfileRes5>(0x5005, 0x611d, 218, Family.Velora),
        Record<MS_UserProfile>(92),
        Record<MS_UserProfile5>(214),
        Record<MS_ReceiverInfo>(27),
    ];
}
