using Skivo.Client.Core;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The waiting lists, and where tournaments are played.</summary>
public sealed partial class LobbyManager
{
    /// <summary>The waiting lists that the player is on.</summary>
    public List<MS_WaitInfo> listWaitInfo { get; } = [];

    /// <summary>The game server of each tournament, by its number.</summary>
    public Dictionary<int, MS_T_GSInfo> dicTournaGSInfo { get; } = [];

    /// <summary>Takes the seat at a table where the player's waiting has ended.</summary>
    public void JoinOffered(MS_WaitInfo entry) => JoinVelora(
        entry.bGSNo, new TargetGameTable(entry.wTableNo, entry.bGSNo, 0, VLDefine.MD_APST_NONE, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0)
        {
            cSeat = entry.cSeat,
            IsCalled = true,
        });

    /// <summary>Notes that the player is no longer on a table's waiting list.</summary>
    public void DelWaitList(int tableNo)
    {
        var index = listWaitInfo.FindIndex(entry => entry.wTableNo == tableNo);
        if (index >= 0)
        {
            listWaitInfo.RemoveAt(index);
        }
    }
}
