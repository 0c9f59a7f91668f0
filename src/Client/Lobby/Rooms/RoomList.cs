using Skivo.Client.Core.Lists;
using Skivo.Platform.Lists;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>The list of tables, of which one is the chosen one.</summary>
public sealed class RoomList : AppComponent
{
    private const float FlightWay = 1280, FlightTime = 0.5f, FirstFlight = 0.3f, NextFlight = 0.1f;

    // Places of the tables by their numbers.
    private readonly Dictionary<int, int> _places = [];

    private IReadOnlyList<GameTable> _tables = [];
    private GameTable? _recommended;

    [Node]
    private ScrollView _tableListView = null!;

    [Node]
    private UIDraggablePanel2 _tableListGrid = null!;

    [Node]
    private Label _lblNoTableList = null!, _lblTableCount = null!;

    /// <summary>Called when the player or the list has chosen another table; null for none.</summary>
    public Action<GameTable?>? Selected { get; set; }

    /// <summary>The number of the chosen table; 0 for none.</summary>
    public int SelectedTable { get; private set; }

    public bool IsEmpty => _tables.Count == 0;

    private IEnumerable<SetTable> Rows => _tableListGrid.Shown.Select(shown => shown.Row.Get<SetTable>()!);

    /// <summary>Whether that table is shown, or would be further up or down.</summary>
    public bool Lists(int tableNo) => _places.ContainsKey(tableNo);

    /// <summary>
    /// Shows other tables. The chosen table stays chosen while it is among them, else it is the recommended one.
    /// With the animation the list begins at that one, and its rows fly in.
    /// </summary>
    public void Show(IReadOnlyList<GameTable> tables, GameTable? recommended, bool isAnimation)
    {
        var first = FirstInView();
        if (isAnimation)
        {
            // Moving still fills rows with the tables shown so far.
            _tableListView.Reset();
        }

        (_tables, _recommended) = (tables, recommended);
        _places.Clear();
        for (var i = 0; i < tables.Count; i++)
        {
            _places[tables[i].iTableNo] = i;
        }

        _lblNoTableList.Object.SetActive(tables.Count == 0);
        _lblTableCount.Text = App.StringPack.Format("UI_TABLE_COUNT", tables.Count);
        if (isAnimation)
        {
            _tableListGrid.Init(tables.Count, Fill, recommended == null ? 0 : _places[recommended.iTableNo] * _tableListGrid.Cell.Y);
            FlyIn();
        }
        else
        {
            // What the player looks at stays there, though tables come and go above it.
            _tableListGrid.Init(tables.Count, Fill, _places.TryGetValue(first.TableNo, out var place) ? (place * _tableListGrid.Cell.Y) + first.Hidden : null);
        }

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
            row.MarkSelected(SelectedTable);
        }

        Selected?.Invoke(table);
    }

    /// <summary>Shows what has changed at a table, if its row can be seen.</summary>
    public void Refresh(int tableNo) => _tableListGrid.Refresh(_places.GetValueOrDefault(tableNo, -1));

    // The uppermost table and how much of it is hidden; none at the start of the list, where new tables are to be seen.
    private (int TableNo, float Hidden) FirstInView()
    {
        var (offset, height) = (_tableListView.Offset, _tableListGrid.Cell.Y);
        var place = (int)(offset / height);
        return offset > 0 && place < _tables.Count ? (_tables[place].iTableNo, offset - (place * height)) : default;
    }

    private void Fill(SceneObject row, int place)
    {
        var content = row.Get<SetTable>()!;
        content.SetTableList(_tables[place], _tables[place] == _recommended);
        content.MarkSelected(SelectedTable);
    }

    private void FlyIn()
    {
        var delay = FirstFlight;
        foreach (var row in Rows)
        {
            row.Content.StopTweens();
            row.Content.X = -FlightWay;
            row.Content.MoveToX(0, FlightTime).By(Curve.ExpoOut).After(delay);
            delay += NextFlight;
        }
    }
}
