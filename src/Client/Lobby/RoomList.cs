using Skivo.Client.Core.Lists;
using Skivo.Platform.Lists;
using Skivo.Platform.Motions;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby;

/// <summary>
/// The list of tables. There are only as many rows as can be seen: while the list is scrolled, those that leave it
/// come back at its other end with the next tables.
/// </summary>
public sealed class RoomList : AppComponent
{
    private const float RowHeight = 63, FlightWay = 1280, FlightTime = 0.5f, FirstFlight = 0.3f, NextFlight = 0.1f;

    private readonly List<SetTable> _rows = [];

    // Places of the tables by their numbers.
    private readonly Dictionary<int, int> _places = [];

    private IReadOnlyList<GameTable> _tables = [];
    private GameTable? _recommended;

    [Node]
    private ScrollView _tableListView = null!;

    [Node]
    private Widget _tableListGrid = null!;

    [Node]
    private Label _lblNoTableList = null!;

    [Node]
    private Label _lblTableCount = null!;

    /// <summary>The template of a row.</summary>
    public Template _refTableListObj { get; set; } = null!;

    /// <summary>Called when the player or the list has chosen another table; null for none.</summary>
    public Action<GameTable?>? Selected { get; set; }

    /// <summary>The number of the chosen table; 0 for none.</summary>
    public int SelectedTable { get; private set; }

    public bool IsEmpty => _tables.Count == 0;

    /// <summary>Whether that table is shown, or would be further up or down.</summary>
    public bool Lists(int tableNo) => _places.ContainsKey(tableNo);

    /// <summary>Shows other tables. The chosen table stays chosen while it is among them, else it is the recommended one.</summary>
    public void Show(IReadOnlyList<GameTable> tables, GameTable? recommended, bool isAnimation)
    {
        (_tables, _recommended) = (tables, recommended);
        _places.Clear();
        for (var i = 0; i < tables.Count; i++)
        {
            _places[tables[i].iTableNo] = i;
        }

        _tableListGrid.Height = tables.Count * RowHeight;
        _lblNoTableList.Object.SetActive(tables.Count == 0);
        _lblTableCount.Text = App.StringPack.Format("UI_TABLE_COUNT", tables.Count);
        _rows.ForEach(row => row.Place = -1);
        if (isAnimation)
        {
            _tableListView.ScrollTo(recommended == null ? 0 : _places[recommended.iTableNo] * RowHeight);
        }

        _tableListView.Refresh();
        if (isAnimation)
        {
            FlyIn();
        }

        if (!Lists(SelectedTable))
        {
            Select(recommended);
        }
    }

    /// <summary>Forgets the chosen table, so that the next list chooses anew.</summary>
    public void Unselect() => SelectedTable = 0;

    /// <summary>Chooses a table.</summary>
    public void Select(GameTable? table)
    {
        SelectedTable = table?.iTableNo ?? 0;
        _rows.ForEach(row => row.MarkSelected(SelectedTable));
        Selected?.Invoke(table);
    }

    /// <summary>Shows what has changed at a table, if its row can be seen.</summary>
    public void Refresh(int tableNo)
    {
        if (_places.TryGetValue(tableNo, out var place) && _rows.Find(row => row.Place == place) is { } row)
        {
            Fill(row, place);
        }
    }

    protected override void Created() => _tableListView.Moved += PutRows;

    private void PutRows()
    {
        var first = (int)MathF.Max(0, MathF.Floor(_tableListView.Offset / RowHeight));
        var count = (int)MathF.Ceiling(_tableListView.Height / RowHeight) + 1;
        if (_rows.Count < count)
        {
            _rows.ForEach(row => row.Place = -1);
            while (_rows.Count < count)
            {
                _rows.Add(_refTableListObj.Instantiate(_tableListGrid.Object, $"TableItem_{_rows.Count}").Get<SetTable>()!);
            }
        }

        for (var place = first; place < first + _rows.Count; place++)
        {
            var row = _rows[place % _rows.Count];
            row.Object.SetActive(place < _tables.Count);
            if (place < _tables.Count)
            {
                if (row.Place != place)
                {
                    Fill(row, place);
                }

                // The grid grows from its middle.
                row.Object.Y = (_tableListGrid.Height / 2) - ((place + 0.5f) * RowHeight);
            }
        }
    }

    private void Fill(SetTable row, int place)
    {
        var table = _tables[place];
        row.Place = place;
        row.SetTableList(table, table == _recommended);
        row.MarkSelected(SelectedTable);
    }

    private void FlyIn()
    {
        var delay = FirstFlight;
        foreach (var row in _rows.Where(row => row.Object.ActiveSelf).OrderBy(row => row.Place))
        {
            var content = row.Content;
            content.StopTweens();
            content.X = -FlightWay;
            content.MoveToX(0, FlightTime).By(Curve.ExpoOut).After(delay);
            delay += NextFlight;
        }
    }
}
