using System.Numerics;
using Skivo.Platform.Input;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Table;

/// <summary>Which table is shown: by a tap on the strip, a swipe, or by itself when one waits for the player.</summary>
public sealed partial class GameSceneManager : IDragTarget
{
    private const int ShortestSwipe = 401, SwitchSound = 20;

    // A table whose server asks twice stands here once: one answer ends the wait.
    private readonly List<int> _listAutoQuick = [];

    // Of those, the ones that can wait longer than a turn.
    private readonly HashSet<int> _patient = [];
    private int iMoveDragX;
    private int? _heldRoom;
    private bool _isAutoSwitchHeld;

    /// <summary>Tables that wait for the player, the one that has waited longest first. What can wait comes behind the turns.</summary>
    public IReadOnlyList<int> WaitingTables => _listAutoQuick;

    private bool IsRecording => App.GameManager.enableVoiceChat;

    /// <summary>
    /// Brings a table to the screen. While a voice message is recorded, which goes to the table shown, that waits until the
    /// button is released.
    /// </summary>
    public void SetActiveGameRoom(int serverId) => Show(serverId, comesByItself: false);

    private void Show(int serverId, bool comesByItself)
    {
        var (old, manager) = (ShownTable, App.GameManager);
        if (serverId == manager.ActiveServerID || !listEnterRoom.TryGetValue(serverId, out var table))
        {
            return;
        }

        if (IsRecording && old != null)
        {
            _heldRoom = serverId;
            return;
        }

        _heldRoom = null;
        App.AudioManager.SetSound(SwitchSound);

        // Whoever looks for one more table would never find it while the others call him all the time: that panel stays.
        var adds = comesByItself && old?.LeftPop == BaseGame.eLeftPop.eLeftPop_AddTable;
        if (adds)
        {
            old!.LeftPop = BaseGame.eLeftPop.eLeftPop_None;
        }

        // With nothing on the screen the table is simply there.
        var way = old == null ? 0 : _MultiShortcut.GetSwitchType(old.ServerID, serverId) * Stage.Size.X;
        old?.MoveGameScreen(0, way);
        table.MoveGameScreen(-way, 0);
        if (adds)
        {
            table.LeftPop = BaseGame.eLeftPop.eLeftPop_AddTable;
        }

        manager.ActiveServerID = serverId;
        _MultiShortcut.UpdateActiveGameRoom(serverId);
        foreach (var part in _parts)
        {
            part.OnTableShown(table);
        }

        table.SayNews();
    }

    /// <summary>A table's slot on the strip was clicked.</summary>
    public void OnClickShortItem(int serverId) => SetActiveGameRoom(serverId);

    /// <summary>A table has asked the player something that runs out: its slot counts the seconds, and it waits for him.</summary>
    public void AwaitAnswer(int serverId, float seconds, float whole = 0, bool canWait = false)
    {
        _MultiShortcut.SlotOf(serverId)?.SetTurn(seconds, whole);
        AddAutoQuickList(serverId, canWait);
    }

    /// <summary>What a table has asked is answered, or has run out.</summary>
    public void TakeAnswer(int serverId)
    {
        _MultiShortcut.SlotOf(serverId)?.SetTurn(0);
        DelAutoQuickList(serverId);
    }

    /// <summary>A table begins to wait for the player. It comes to the screen if no other waits already, but for one that can wait.</summary>
    public void AddAutoQuickList(int serverId, bool canWait = false)
    {
        if (_listAutoQuick.Contains(serverId) && (canWait || !_patient.Contains(serverId)))
        {
            return;
        }

        ForgetWaiting(serverId);
        _listAutoQuick.Insert(canWait ? _listAutoQuick.Count : _listAutoQuick.Count - _patient.Count, serverId);
        if (canWait)
        {
            _patient.Add(serverId);
        }

        ShowAutoQuickList();
        if (_listAutoQuick[0] == serverId)
        {
            ShowWaitingTable();
        }
    }

    /// <summary>A table no longer waits. The next one comes to the screen.</summary>
    public void DelAutoQuickList(int serverId)
    {
        if (!_listAutoQuick.Contains(serverId))
        {
            return;
        }

        ForgetWaiting(serverId);
        if (listEnterRoom.GetValueOrDefault(serverId) is { HasNews: true })
        {
            _listAutoQuick.Add(serverId);
            _patient.Add(serverId);
        }

        ShowAutoQuickList();
        ShowWaitingTable();
    }

    /// <summary>What a table could wait with is said, or no longer true. A turn there waits on.</summary>
    internal void EndPatience(int serverId)
    {
        if (_patient.Contains(serverId))
        {
            ForgetWaiting(serverId);
            ShowAutoQuickList();
        }
    }

    void IDragTarget.OnDragStart() => iMoveDragX = 0;

    void IDragTarget.OnDrag(Vector2 distance) => iMoveDragX += (int)distance.X;

    void IDragTarget.OnDragEnd()
    {
        if (Math.Abs(iMoveDragX) >= ShortestSwipe)
        {
            SetActiveGameRoom(iMoveDragX > 0 ? _MultiShortcut.GetPrevServerID() : _MultiShortcut.GetNextServerID());
        }
    }

    // A table to which the player is called must not take the screen in the middle of a decision.
    private void ShowOpenedTable(int serverId, bool isCalled)
    {
        if (isCalled && _listAutoQuick.Contains(App.GameManager.ActiveServerID))
        {
            return;
        }

        Show(serverId, comesByItself: isCalled);
        if (isCalled)
        {
            ShowWaitingTable();
        }
    }

    private void ForgetWaiting(int serverId)
    {
        _listAutoQuick.Remove(serverId);
        _patient.Remove(serverId);
    }

    private void ShowAutoQuickList()
    {
        _MultiShortcut.ShowWaitingTables(_listAutoQuick);
        _lblTurnActive.Text = App.GlobalDefine._isDevoper ? "Act:" + string.Concat(_listAutoQuick.Select(id => $" {id}")) : "";
    }

    private void ShowWaitingTable()
    {
        if (_listAutoQuick.Count == 0 || !App.GameManager.GetOption(eGameOption.GAME_OPTION_AUTOSWITCH))
        {
            return;
        }

        if (IsRecording)
        {
            _isAutoSwitchHeld = true;
        }
        else
        {
            Show(NextWaiting(), comesByItself: true);
        }
    }

    // Who has a turn at the shown table stays there. Else the one whose time ends first, for the games' clocks differ; of equals
    // the one that has waited longest.
    private int NextWaiting()
    {
        var shown = App.GameManager.ActiveServerID;
        return _listAutoQuick.Contains(shown) && !_patient.Contains(shown)
            ? shown
            : _listAutoQuick.MinBy(id => _patient.Contains(id) ? float.PositiveInfinity : _MultiShortcut.SlotOf(id)?.TimeLeft ?? float.MaxValue);
    }

    // What the player chose goes before what would have come by itself.
    private void SwitchAfterVoice()
    {
        if (IsRecording || (_heldRoom == null && !_isAutoSwitchHeld))
        {
            return;
        }

        _isAutoSwitchHeld = false;
        if (_heldRoom is { } chosen)
        {
            _heldRoom = null;
            SetActiveGameRoom(chosen);
        }
        else
        {
            ShowWaitingTable();
        }
    }
}
