/*
 * Builds the messages to the two lobbies and sends them through NetworkManager. The public methods
 * fill in a message and end in ToLobby or ToQMLobby, and that choice decides which lobby hears it;
 * ToGame does the same for a table, picked by its server id. The logins are not built here but in
 * OpeningRequests, and they go out first on a connection.
 */
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>One builder for each kind of message that the screens send to the lobbies after the login.</summary>
public sealed partial class SendPacketManager(App app) : AppService(app)
{
    public void Send_LMCS_TLViewChangeReq(int nTournaNo, byte bView) =>
        ToLobby(new LMCS_TLViewChangeReq { nTournamentNo = nTournaNo, bView = bView });

    /// <summary>Enters a tournament or leaves it, and stops looking at it.</summary>
    public void Send_LMCS_TLRegistrationReq(int nTournaNo, byte bRegistrationType)
    {
        // The password is sent as an empty text for entering and leaving alike.
        ToLobby(new LMCS_TLRegistrationReq { nTournamentNo = nTournaNo, bRegistrationType = bRegistrationType, szBuyinPassword = "" });
        // Follows either request; the 0 in bView is what ends the viewing.
        Send_LMCS_TLViewChangeReq(nTournaNo, 0);
    }

    /// <summary>
    /// One message can carry several entries, which are copied into a new collection. A bAdd of 0
    /// takes them off the list, as QuitGamePopup does with its single table.
    /// </summary>
    public void Send_LMCS_WaitListReq(byte bAdd, IReadOnlyList<MS_WaitInfo> entries) =>
        ToLobby(new LMCS_WaitListReq { bAdd = bAdd, arrInfo = [.. entries] });

    public void Send_LMCS_UserTicketListReq()
    {
        App.Log.Info("Send_LMCS_UserTicketListReq ");
        ToLobby(new LMCS_UserTicketListReq { bCountryCode = 1 });
    }

    public void Send_LMCS_SportsEventListReq() => ToLobby(new LMCS_SportsEventListReq());

    public void Send_LMCS_SportsEventInfoReq(int iEventNo) => ToLobby(new LMCS_SportsEventInfoReq { nEventNo = iEventNo });

    /// <summary>
    /// Odds and possible money are sent as the caller worked them out; nothing is computed or
    /// compared here. Stake and possible money are both long, the stake first.
    /// </summary>
    public void Send_LMCS_SportsPurchaseReq(int nEventNo, LMCS_SportsPurchaseReq.ePick cPickType, ushort wOdds, long lStake, long lPossibleMoney) =>
        ToLobby(new LMCS_SportsPurchaseReq { nEventNo = nEventNo, bPickType = cPickType, wOdds = wOdds, n64Stake = lStake, n64PossibleMoney = lPossibleMoney });

    public void Send_LMCS_PasswordChangeReq(string strOldPW, string strNewPW) =>
        ToLobby(new LMCS_PasswordChangeReq { szOldPassword = strOldPW, szNewPassword = strNewPW });

    /// <summary>Takes a free refill.</summary>
    public void Send_LMCS_FreeRefillSetReq() => ToLobby(new LMCS_FreeRefillSetReq());

    /// <summary>Asks how many free refills are left.</summary>
    public void Send_LMCS_FreeRefillGetReq() => ToLobby(new LMCS_FreeRefillGetReq());

    public void Send_LMCS_AccountCheckReq() => ToLobby(new LMCS_AccountCheckReq());

    /// <summary>
    /// The same message type as above; only the lobby differs.
    /// </summary>
    public void Send_QM_LMCS_AccountCheckReq() => ToQMLobby(new LMCS_AccountCheckReq());

    public void Send_LMCS_T_ListReq(byte bSINo) => ToLobby(new LMCS_T_ListReq { bSINo = bSINo });

    public void Send_LMCS_TableListReq(byte bSINo) => ToLobby(new LMCS_TableListReq { bSINo = bSINo });

    /// <summary>Asks for a table of that blind option to join.</summary>
    public void Send_QM_LMCS_MTableInfoReq(byte bSINo, ushort wOptionNo) =>
        ToQMLobby(new LMCS_MTableInfoReq { bSINo = bSINo, wTalbeOptionNo = wOptionNo });

    public void Send_LMCS_RoomListReq(byte bGSNo, ushort wTableNo) => ToLobby(new LMCS_RoomListReq { bGSNo = bGSNo, wTableNo = wTableNo });

    /// <summary>
    /// Goes to the Quarmel lobby, although its name has no QM in it.
    /// </summary>
    public void Send_LMCS_TABLEDETAIL_REQ(uint dwReqIndex, ushort wTableNo) =>
        ToQMLobby(new LMCS_TABLEDETAIL_REQ { dwReqIndex = dwReqIndex, wTableNo = wTableNo });

    /// <summary>Answers the offer of a seat from the waiting list.</summary>
    public void Send_Send_LMCS_WaitListNoticeRes(byte bGSNo, ushort wTableNo, byte bNoThanks) =>
        ToLobby(new LMCS_WaitListNoticeRes { bGSNo = bGSNo, wTableNo = wTableNo, bNoThanks = bNoThanks });

    private void ToLobby(ZN_PK_HEADER message) => App.NetworkManager.SendPacketToLobby(message);

    private void ToQMLobby(ZN_PK_HEADER message) => App.NetworkManager.SendPacketToQMLobby(message);

    /// <summary>
    /// Several tables can be open at once, so unlike a lobby a table needs an id to be told apart.
    /// </summary>
    private void ToGame(int iServerId, ZN_PK_HEADER message) => App.NetworkManager.SendPacketToGame(iServerId, message);
}
