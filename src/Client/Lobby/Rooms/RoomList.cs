using Skivo.Client.Core.Lists;
using Skivo.Platform.Scene;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The list of tables, of which one is the chosen one.</summary>
public sealed class RoomList : LobbyList<GameTable>
{
    private GameTable? _recommended;

    /// <summary>Called when the player or the list has chosen another table; null for none.</summary>
    public Action<GameTable?>? Selected { get; set; }

    /// <summary>The number of the chosen table; 0 for none.</summary>
    public int SelectedTable { get; private set; }

    /// <summary>
    /// Shows other tables. The chosen table stays chosen while it is among them, else it is the recommended one.
    /// With the animation the list begins at that one, and its rows fly in.
    /// </summary>
    public void Show(IReadOnlyList<GameTable> tables, GameTable? recommended, bool isAnimation)
    {
        _recommended = recommended;
        ShowItems(tables, isAnimation, recommended);
        if (!Lists(SelectedTable))
        {
            Select(recommended);
        }
    }

    /// <summary>Marks another table as the recommended one; the list stays where it is.</summary>
    public void Recommend(GameTable? table)
    {
        if (table != _recommended)
        {
            (var before, _recommended) = (_recommended, table);
            Refresh(before?.iTableNo ?? 0);
            Refresh(table?.iTableNo ?? 0);
        }
    }

    /// <summary>Forgets the chosen table, so that the next list chooses anew.</summary>
    public void Unselect() => SelectedTable = 0;

    /// <summary>Chooses a table.</summary>
    public void Select(GameTable? table)
    {
        SelectedTable = table?.iTableNo ?? 0;
        foreach (var row in Rows)
        {
            row.Get<ITableRow>()!.MarkSelected(SelectedTable);
        }

        Selected?.Invoke(table);
    }

    protected override int NumberOf(GameTable item) => item.iTableNo;

    protected override void Fill(SceneObject row, GameTable item)
    {
        var content = row.Get<ITableRow>()!;
        content.SetTableList(item, item == _recommended);
        content.MarkSelected(SelectedTable);
    }
}
