using Skivo.Platform.Templates;

namespace Skivo.Client.Table.Strip;

/// <summary>
/// The strip of open tables: four slots, each a small live picture of one table, or a key that adds one. A table keeps its
/// slot until it closes; the slots' order decides from which side a table slides in.
/// </summary>
public sealed class MultiShortcut : AppComponent
{
    private const int None = -1;

    [Node] private ShortcutItem[] _listShortcutItem = [];

    private int _iActiveNum;
    private int _iCurrentJoinShortCut = None;
    private ShortcutItem? _awaited;

    /// <summary>The slots, from left to right.</summary>
    public IReadOnlyList<ShortcutItem> Slots => _listShortcutItem;

    /// <summary>The slot of a table.</summary>
    public ShortcutItem? SlotOf(int serverId) => Array.Find(_listShortcutItem, slot => slot.Game?.ServerID == serverId);

    /// <summary>Gives a table that opens the slot that was asked for, else the first free one.</summary>
    public void AddTable(BaseGame table)
    {
        var slot = NextSlot();
        _iCurrentJoinShortCut = None;
        slot?.InitItem(table);
    }

    /// <summary>Frees a table's slot.</summary>
    public void DelTable(int serverId) => SlotOf(serverId)?.DeleteItem();

    /// <summary>Notes which slot the next table that opens shall take.</summary>
    public void SetCurrentJoinShortCut(ShortcutItem slot) => _iCurrentJoinShortCut = Array.IndexOf(_listShortcutItem, slot);

    /// <summary>Marks the table that is shown.</summary>
    public void UpdateActiveGameRoom(int serverId)
    {
        for (var i = 0; i < _listShortcutItem.Length; i++)
        {
            var isShown = _listShortcutItem[i].Game?.ServerID == serverId;
            _listShortcutItem[i].SetViewPoint(isShown);
            _iActiveNum = isShown ? i : _iActiveNum;
        }
    }

    /// <summary>Lets the tables call that wait for the player.</summary>
    public void ShowWaitingTables(IReadOnlyList<int> serverIds) =>
        Array.ForEach(_listShortcutItem, slot => slot.SetAwaited(slot.Game is { } table && serverIds.Contains(table.ServerID)));

    /// <summary>The table to the right of the one shown, going round; -1 when there is no other.</summary>
    public int GetNextServerID() => Neighbour(1);

    /// <summary>The table to the left of the one shown, going round; -1 when there is no other.</summary>
    public int GetPrevServerID() => Neighbour(-1);

    /// <summary>Where the old table goes when the new one comes: -1 to the left, 1 to the right.</summary>
    public int GetSwitchType(int oldServerId, int newServerId) =>
        Array.IndexOf(_listShortcutItem, SlotOf(oldServerId)).CompareTo(Array.IndexOf(_listShortcutItem, SlotOf(newServerId)));

    // The free slot of a table that is on its way says so.
    protected override void Update(float seconds)
    {
        var awaited = App.NetworkManager.Tables.IsJoining ? NextSlot() : null;
        if (awaited != _awaited)
        {
            _awaited?.SetJoining(false);
            awaited?.SetJoining(true);
            _awaited = awaited;
        }
    }

    private ShortcutItem? NextSlot() => _iCurrentJoinShortCut != None && _listShortcutItem[_iCurrentJoinShortCut].Game == null
        ? _listShortcutItem[_iCurrentJoinShortCut]
        : Array.Find(_listShortcutItem, slot => slot.Game == null);

    private int Neighbour(int step)
    {
        var count = _listShortcutItem.Length;
        for (var i = 1; i < count; i++)
        {
            if (_listShortcutItem[(_iActiveNum + (step * i) + count) % count].Game is { } table)
            {
                return table.ServerID;
            }
        }

        return None;
    }
}
