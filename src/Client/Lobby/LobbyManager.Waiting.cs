using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The waiting lists, and where tournaments are played.</summary>
public sealed partial class LobbyManager
{
    /// <summary>The waiting lists that the player is on.</summary>
    public List<MS_WaitInfo> listWaitInfo { get; } = [];

    /// <summary>The game server of each tournament, by its number.</summary>
    public Dictionary<int, MS_T_GSInfo> dicTournaGSInfo { get; } = [];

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
