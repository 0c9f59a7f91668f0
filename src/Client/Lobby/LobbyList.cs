using System.Numerics;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Lobby;

/// <summary>
/// The long list of a tab: a handful of rows serve any number of items, fly in when the list begins, and stay where they are while
/// items come and go. Derive from it, and give the class to the template "LobbyList" with the attributes row, step, empty and
/// emptyIcon, as "TableTab" does. All that a row shows stands below its first child.
/// </summary>
public abstract class LobbyList<T> : AppComponent
    where T : class
{
    private const float FlightWay = 1280, FirstFlight = 0.3f;

    // The places of the items by their numbers.
    private readonly Dictionary<int, int> _places = [];

    [Node]
    private ScrollView _view = null!;

    [Node]
    private UIDraggablePanel2 _grid = null!;

    [Node]
    private EmptyList _empty = null!;

    private IReadOnlyList<T> _items = [];

    /// <summary>The template of a row.</summary>
    public Template Row
    {
        get => _grid.TemplatePrefab;
        set => _grid.TemplatePrefab = value;
    }

    /// <summary>The height of a row, with the gap to the next.</summary>
    public float Step
    {
        get => _grid.Cell.Y;
        set => _grid.Cell = new Vector2(_grid.Object.Widget!.Width, value);
    }

    /// <summary>The key of the text for a list without items.</summary>
    [TextKey]
    public string Empty
    {
        set => _empty.Key = value;
    }

    /// <summary>The picture over that text.</summary>
    [PictureName]
    public string EmptyIcon
    {
        set => _empty.Icon = value;
    }

    /// <summary>Whether the rows of a new list fly in, or are simply there.</summary>
    public bool Flies { get; set; } = true;

    public int Count => _items.Count;

    public bool IsEmpty => Count == 0;

    /// <summary>The rows in view, from the top.</summary>
    public IEnumerable<SceneObject> Rows => _grid.Shown.Select(shown => shown.Row);

    /// <summary>Whether the item of that number is shown, or would be further up or down.</summary>
    public bool Lists(int number) => _places.ContainsKey(number);

    /// <summary>Whether it is this very item, and not an older one of the same number.</summary>
    public bool Shows(T item) => _places.TryGetValue(NumberOf(item), out var place) && _items[place] == item;

    /// <summary>Shows other items. With the animation the list begins anew, at the top or at one of them, and its rows fly in.</summary>
    public void ShowItems(IReadOnlyList<T> items, bool isAnimation, T? start = null)
    {
        var first = FirstInView();
        if (isAnimation)
        {
            // Moving still fills rows with the items shown so far.
            _view.Reset();
        }

        _items = items;
        _places.Clear();
        for (var i = 0; i < items.Count; i++)
        {
            _places[NumberOf(items[i])] = i;
        }

        _empty.Object.SetActive(IsEmpty);
        if (isAnimation)
        {
            _grid.Init(items.Count, FillRow, start == null ? 0 : _places[NumberOf(start)] * Step);
            if (Flies)
            {
                FlyingRow.FlyIn(Rows, FlightWay, FirstFlight);
            }
        }
        else
        {
            // What the player looks at stays there, though items come and go above it.
            _grid.Init(items.Count, FillRow, first is var (number, hidden) && _places.TryGetValue(number, out var place) ? (place * Step) + hidden : null);
        }
    }

    /// <summary>Shows what has changed at an item, if its row can be seen.</summary>
    public void Refresh(int number) => _grid.Refresh(_places.GetValueOrDefault(number, -1));

    /// <summary>What tells an item from the others, also after the list has changed.</summary>
    protected abstract int NumberOf(T item);

    /// <summary>Shows an item in a row, which may have shown another one before.</summary>
    protected abstract void Fill(SceneObject row, T item);

    // The uppermost item and how much of it is hidden; none at the start of the list, where new items are to be seen.
    private (int Number, float Hidden)? FirstInView()
    {
        var place = (int)(_view.Offset / Step);
        return _view.Offset > 0 && place < _items.Count ? (NumberOf(_items[place]), _view.Offset - (place * Step)) : null;
    }

    private void FillRow(SceneObject row, int place)
    {
        row.StandFor(NumberOf(_items[place]));
        Fill(row, _items[place]);
    }
}
