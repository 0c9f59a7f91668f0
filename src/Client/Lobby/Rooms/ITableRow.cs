using Skivo.Client.Core.Lists;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The row of a <see cref="RoomList"/>.</summary>
public interface ITableRow
{
    /// <summary>Shows a table.</summary>
    void SetTableList(GameTable table, bool isRecom);

    /// <summary>Shows whether the row's table is the chosen one.</summary>
    void MarkSelected(int tableNo);
}
