using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Client.Web.Device.AndroidPermissionManager;

namespace Skivo.Client.Social.Voice;

/// <summary>
/// The player speaks to his table: he holds the key, waits for the ring to fill, talks, and lets go on the key to send or
/// anywhere else to cancel. A tap only shows or hides the panel that says so.
/// </summary>
public sealed class VoiceChatController : AppComponent, IVoiceChat, IBackTarget
{
    private const double TIME_SHORT_CLICK_DELAY = 0.1, TIME_TOUCH_LOADING = 1, TIME_MIN_RECORDING = 1.5, TIME_MAX_RECORDING = 9, SentTime = 2;

    [Node] private readonly SceneObject colBG;
    [Node] private readonly SceneObject btnVoiceRecord;
    [Node] private readonly SceneObject _sentMark;
    [Node] private readonly VoiceChatPanel _voiceChatPanel;

    private Press _press;
    private double _pressedAt;

    public bool IsOpen => colBG.ActiveSelf;

    private VoiceRecorder Recorder => field ??= new VoiceRecorder(App);

    private BaseGame Game => Object.GetAbove<BaseGame>()!;

    private double stime => Stage.Now - _pressedAt;

    private bool IsOnKey => Stage.Input.Hovered == btnVoiceRecord;

    private bool IsHeld => _press is Press.Asking or Press.Running or Press.Sent;

    public void SetActive(bool isOffered) => Object.SetActive(isOffered);

    public void OnPress()
    {
        if (IsHeld)
        {
            return;
        }

        Enter(Press.Asking);

        // Each has room for one listener, and every open table has a key: they belong to the one that was pressed last.
        App.PopupManager.onPopupOpen = OnPopupOpen;
        App.AndroidPermissionManager.onPermissionEnable = OnPermission;
        App.AndroidPermissionManager.PermissionCheck(Permission.PERMISSION_RECORD_AUDIO);
    }

    public void OnRelease()
    {
        var press = _press;
        Enter(press == Press.Asking ? Press.Tapped : Press.None);
        if (press != Press.Running)
        {
            return;
        }

        if (stime <= TIME_SHORT_CLICK_DELAY)
        {
            ShowPanel(!IsOpen);
        }
        else if (stime > TIME_TOUCH_LOADING + TIME_MIN_RECORDING && IsOnKey)
        {
            Event_RecordEnd();
        }
        else
        {
            Event_RecordFail();
        }
    }

    /// <summary>The pointer has come onto the key or has left it.</summary>
    public void OnDragOver(bool isOver)
    {
        if (_press != Press.Running)
        {
            return;
        }

        if (isOver)
        {
            _voiceChatPanel.Recording_SystemMsg();
        }
        else
        {
            _voiceChatPanel.Alert_SystemMsg();
        }
    }

    public void OnClose()
    {
        if (_press == Press.Running)
        {
            Event_RecordFail();
        }

        Enter(Press.None);
        ShowPanel(false);
        if (App.PopupManager.onPopupOpen == OnPopupOpen)
        {
            App.PopupManager.onPopupOpen = null;
        }
    }

    void IBackTarget.OnBack() => OnClose();

    protected override void BecameInactive() => OnClose();

    private void OnPopupOpen(bool isOpen) => OnClose();

    // Who has only just allowed it has let go of the key to do so.
    private void OnPermission(PermissionEnable answer)
    {
        var isAllowed = answer == PermissionEnable.TRUE;
        if (_press == Press.Asking && isAllowed)
        {
            _pressedAt = Stage.Now;
            Enter(Press.Running);
            StartRoutine(Scheduler_CheckTouchTime());
        }
        else if (_press is Press.Asking or Press.Tapped)
        {
            Enter(Press.None);
            ShowPanel(isAllowed && !IsOpen);
        }
    }

    // The tables hold still while this key is held; another table's key has no say in that.
    private void Enter(Press press)
    {
        var wasHeld = IsHeld;
        _press = press;
        if (wasHeld != IsHeld)
        {
            App.GameManager.enableVoiceChat = IsHeld;
        }

        if (!IsHeld)
        {
            StopRoutine(nameof(Scheduler_CheckTouchTime));
        }
    }

    private IEnumerator<Wait> Scheduler_CheckTouchTime()
    {
        const double loaded = TIME_SHORT_CLICK_DELAY + TIME_TOUCH_LOADING;
        yield return Wait.Until(() => stime > TIME_SHORT_CLICK_DELAY);
        ShowPanel(true);
        while (stime <= loaded)
        {
            _voiceChatPanel.Update_LoadFill((float)(stime / loaded));
            yield return Wait.Frame;
        }

        Recorder.RecordStart();
        _voiceChatPanel.ShowRecording();
        OnDragOver(IsOnKey);
        while (stime <= TIME_TOUCH_LOADING + TIME_MAX_RECORDING)
        {
            _voiceChatPanel.Update_Recording(stime - TIME_TOUCH_LOADING, Recorder.Level);
            yield return Wait.Frame;
        }

        Enter(Press.Sent);
        Event_RecordEnd();
    }

    private void Event_RecordEnd()
    {
        _voiceChatPanel.Reset();
        if (Recorder.RecordEnd() is not { } clip)
        {
            Log.Info("Event_RecordEnd null");
        }
        else if (new VoiceUpload(App, Game, ShowSent).Start(clip))
        {
            ShowPanel(false);
        }
    }

    private void Event_RecordFail()
    {
        Recorder.RecordEnd();
        _voiceChatPanel.Reset();
    }

    private void ShowPanel(bool isShown)
    {
        colBG.SetActive(isShown);
        _voiceChatPanel.Object.SetActive(isShown);
        _sentMark.SetActive(false);
        if (isShown)
        {
            // Chat and menu would lie over the only sign that the microphone is open.
            Game.OnCloseLeftPop();
            _voiceChatPanel.Reset();
        }
    }

    // At the key, since a toast would hide the player's cards.
    private void ShowSent()
    {
        if (Object.IsActive && !IsOpen)
        {
            StopRoutine(nameof(KeepSentMark));
            StartRoutine(KeepSentMark());
        }
    }

    private IEnumerator<Wait> KeepSentMark()
    {
        _sentMark.SetActive(true);
        yield return Wait.Seconds(SentTime);
        _sentMark.SetActive(false);
    }

    private enum Press
    {
        None,

        /// <summary>The key is held, and the permission has not answered yet.</summary>
        Asking,

        /// <summary>It was let go before the answer.</summary>
        Tapped,

        /// <summary>It is held: the ring fills, then the microphone listens.</summary>
        Running,

        /// <summary>It is still held, but the time is up and the message has ended.</summary>
        Sent,
    }
}
