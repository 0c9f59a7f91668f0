using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

/// <summary>What stands behind the ports of the tables. One connection is one table.</summary>
sealed class GameService(AccountBook accounts, Floor floor) : IService
{
    public void Received(Connection connection, ZN_PK_HEADER message)
    {
        var code = message switch
        {
            MPCS_R_ConnectReq request => Check(accounts.FindId(request.szUserID)?.HasToken(request.szLoginToken) == true, Family.Velora, request.wTableNo),
            MPCS_R_CONNECTREQ request => Check(accounts.WithToken(request.nUserNo, request.szLoginToken) is not null, Family.Quarmel, request.wTableNo),
            _ => VLDefineString.IDS_TABLE_ENTER_ERROR,
        };
        connection.Send(new MPBT_SysError { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code, wHWord = message.HWord, wLWord = message.LWord });
        connection.Close();
    }

    public void Ended(Connection connection)
    {
    }

    uint Check(bool isKnown, Family family, int table) => !isKnown ? VLDefineString.IDS_LOGIN_INVALID
        : floor.Find(family, table) is null ? VLDefineString.IDS_TABLE_EXIST_ERROR
        : VLDefineString.IDS_TABLE_ENTER_ERROR;
}
