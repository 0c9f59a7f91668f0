/*
 * Builds the first message for a connection from its slot number. The two lobby slots get a login
 * made from stored credentials or a stored token. A table slot gets a join request, made from a
 * stored login record and from the table that TableQueue.Serve put into AssignManager under the
 * same slot before it opened the connection. If the table or the record is gone, the join builders
 * return null.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>What the client says first on each connection, as soon as the handshake is complete.</summary>
internal sealed class OpeningRequests(App app)
{
    private const ushort VeloraLobbyVersion = 25, QuarmelLobbyVersion = 12;

    /// <summary>The login, or the way to a table; null when the player has turned away meanwhile.</summary>
    public ZN_PK_HEADER? For(int id) => id switch
    {
        NetworkManager.SERVER_TYPE_LOBBY => VeloraLogin(),
        NetworkManager.SERVER_TYPE_QMLOBBY => QuarmelLogin(),
        > NetworkManager.SERVER_TYPE_QMLOBBY => QuarmelJoin(id),
        _ => VeloraJoin(id),
    };

    private LMCS_LoginReq4 VeloraLogin()
    {
        // Without stored credentials a new record is used, so a login is built all the same.
        var user = app.DataHelper.Find<UserID>() ?? new UserID();
        return new LMCS_LoginReq4
        {
            szID = user.id,
            szPW = user.pw,
            bPlatform = (byte)app.GlobalDefine.iPlatform,
            bLanguage = (byte)app.GlobalDefine.eLanguage,
            bSiteKey = (byte)app.GlobalDefine.iSiteKey,
            wMCVersion = VeloraLobbyVersion,
            bForceLoginYN = 1,
            bIP = Define.StringIPToByte(app.NetworkManager.getNetworker(NetworkManager.SERVER_TYPE_LOBBY)!.OwnAddress),
        };
    }

    /// <summary>
    /// The token comes from the same record that VeloraJoin reads. When the record is missing an
    /// empty text goes out, so unlike the joins this doesn't end in null.
    /// </summary>
    private LMCS_VLLoginReq QuarmelLogin() => new()
    {
        nVLUserNo = app.GlobalData.g_iMyUserNo,
        szLoginToken = app.DataHelper.Find<MS_DBLoginInfo4>()?.szLoginToken ?? "",
        bPlatform = (byte)app.GlobalDefine.iPlatform,
        bLanguage = (byte)app.GlobalDefine.eLanguage,
        bSiteKey = (byte)app.GlobalDefine.iQMSiteKey,
        wMCVersion = QuarmelLobbyVersion,
        bForceLoginYN = 1,
    };

    private ZN_PK_HEADER? VeloraJoin(int id)
    {
        if (app.AssignManager.GetJoinGameInfo(id) is not { } table || app.DataHelper.Find<MS_DBLoginInfo4>() is not { } login)
        {
            return null;
        }

        var userId = app.DataHelper.Find<UserID>()?.id ?? "";
        if (Define.BITGAMETOURNA(table._SINo))
        {
            // A tournament is joined by its own number, and no table number is filled in. A kind
            // that fails the HO test is sent as MD_CLIENTTYPE_TOH.
            return new MPCS_T_ConnectReq
            {
                wClientType = Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_HO, table._SINo) ? (ushort)VLDefine_T.MD_CLIENTTYPE_THO : (ushort)VLDefine_T.MD_CLIENTTYPE_TOH,
                wVersionHigh = 1,
                wVersionLow = 3,
                bPlatform = (byte)app.GlobalDefine.iPlatform,
                bLanguage = (byte)app.GlobalDefine.eLanguage,
                nTournamentNo = table.nTournamentNo,
                szUserID = userId,
                szLoginToken = login.szLoginToken,
                nMCUserNo = login.nUserNo,
                bTakeMySeat = 1,
            };
        }

        // Creating with room data gives MPCS_CreateRoomReq; joining, or creating without that
        // data, gives MPCS_R_ConnectReq. Both are held as one type, so the fields below are filled
        // in once for either.
        var isNew = table._bJoinType == TargetGameTable.eJoinType.ROOM_CONNECT_CREATE;
        var request = isNew && table.CreateRoom is { } room
            ? new MPCS_CreateRoomReq
            {
                nMCUserNo = login.nUserNo,
                wTableOptionNo = room.wTableOptionNo,
                bOptionType = room.bOptionType,
                bMaxSeat = room.bMaxSeat,
            }
            : new MPCS_R_ConnectReq();
        request.wClientType = table._SINo;
        (request.wVersionHigh, request.wVersionLow) = VersionOf(table._SINo, isNew);
        request.bPlatform = (byte)app.GlobalDefine.iPlatform;
        request.bLanguage = (byte)app.GlobalDefine.eLanguage;
        request.wTableNo = (ushort)table._iTableNo;
        request.szTablePW = isNew ? table.CreateRoom?.szTablePW ?? "" : table.szTablePW;
        request.szUserID = userId;
        request.szLoginToken = login.szLoginToken;
        request.bAutoSitdownType = table._bSeatType;
        request.cSeat = -1;
        return request;
    }

    private ZN_PK_HEADER? QuarmelJoin(int id)
    {
        if (app.AssignManager.GetJoinGameInfo(id) is not { } table || app.DataHelper.Find<MS_DBLOGININFO2>() is not { } login)
        {
            return null;
        }

        // A call doesn't name the option, and may come before the list that does.
        if (table.wBlindOptionNo == 0 && app.DataHelper.Find<QMGameTableList>()?.Find(table._iTableNo) is { } listed)
        {
            // Written into the table object itself and not just into the message, so a later look
            // at that object finds the option. If the list doesn't know the table either, the
            // message carries 0.
            table.wBlindOptionNo = listed.wTableOptionNo;
        }

        // Quarmel table numbers are kept with an offset, CHAGE_QM_ROOM_NUM, which has to come off
        // before sending; VeloraJoin sends its number without such a step. The version is 1.90 for
        // the HO kind and 1.11 for others, judged by the table's own kind and not by the result of
        // GETPRACTICE_SINO.
        return new MPCS_R_CONNECTREQ
        {
            wClientType = Define.GETPRACTICE_SINO(table._SINo),
            wVersionHigh = 1,
            wVersionLow = Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_HO, table._SINo) ? (ushort)90 : (ushort)11,
            bPlatform = (byte)app.GlobalDefine.iPlatform,
            bLanguage = (byte)app.GlobalDefine.eLanguage,
            wTableNo = (ushort)(table._iTableNo - Define.CHAGE_QM_ROOM_NUM),
            nUserNo = login.nUserNo,
            szLoginToken = login.szLoginToken,
            bAutoSitdownType = table._bSeatType,
            cSeat = -1,
            wBlindOptionNo = table.wBlindOptionNo,
            bSiteKey = (byte)app.GlobalDefine.iQMSiteKey,
        };
    }

    /// <summary>
    /// The remainder drops the hundreds, so kinds 5 and 105 would get the same version. For MBJ the
    /// case matters: joining a table gives 1.0, but creating a room falls through to 1.5.
    /// </summary>
    private static (ushort High, ushort Low) VersionOf(byte gameKind, bool isNewRoom) => (gameKind % 100) switch
    {
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => (2, 0),
        VLDefine.MD_CLIENTTYPE_MBJ when !isNewRoom => (1, 0),
        VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_AN_OH => (1, 6),
        _ => (1, 5),
    };
}
