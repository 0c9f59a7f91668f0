using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Table;

/// <summary>The table's own message boxes.</summary>
public abstract partial class BaseGame
{
    private readonly List<Action> _unsaid = [];
    private bool _isReading;
    private int _iPopupPanelNum;

    /// <summary>The table has something to say that waits until the player looks at it, or he has not read it to its end.</summary>
    internal bool HasNews => _unsaid.Count > 0 || _isReading;

    /// <summary>Tells something over this table alone: while it is hidden, the others can be played.</summary>
    public void CreatePopup_Ok(string text, OnCBEvent? eConfirm = null) => OpenBox(text, eConfirm, eCancel: null);

    private void OpenBox(string text, OnCBEvent? eConfirm, OnCBEvent? eCancel)
    {
        if (eConfirm == null && PopupManager.IsFullOfNotices(Object))
        {
            return;
        }

        if (Stage.Input.Focus.Alive()?.GetAbove<BaseGame>() == this)
        {
            Stage.Input.FocusOn(null);
        }

        App.PopupManager.CreateBoxAt(Object, new PopupType
        {
            txtMsg = text,
            panelDepth = Define.PANEL_NUM_MESSAGE_POPUP + _iPopupPanelNum++,
            eventMethodOk = eConfirm,
            eventMethodCancel = eCancel,
        });
        CloseVoicePanel();
    }

    /// <summary>I have reached a level. What the service offers for it shows on the store's key, and opens by a click only.</summary>
    public void OnLevelUpPopup(int level)
    {
        if (App.LobbyManager.RunsSale(Define.eGameSale_Levelup))
        {
            App.WebApiManager.ApiScenarioItem_Levelup(level);
        }
    }

    /// <summary>
    /// Says what the player has to know, and what would be in the way of his turn at another table: a hidden table comes to the
    /// screen for it as soon as no other waits for him.
    /// </summary>
    protected internal void SayWhenShown(Action say)
    {
        if (Scene is not { ShownTable: { } shown } scene || shown == this)
        {
            say();
            return;
        }

        _unsaid.Add(say);
        scene.AddAutoQuickList(_iServerId, canWait: true);
    }

    /// <summary>
    /// Tells the last that a table has to say. A turn elsewhere may take the player away from it: then the table waits, and comes
    /// back for it.
    /// </summary>
    protected internal void TellAtLast(string text) => SayWhenShown(() =>
    {
        _isReading = true;
        OpenBox(text, OnRead, OnRead);
        if (Scene is { } scene && scene.ShownTable == this)
        {
            scene.AddAutoQuickList(_iServerId, canWait: true);
        }
    });

    /// <summary>The player looks at the table.</summary>
    internal void SayNews()
    {
        Action[] news = [.. _unsaid];
        ForgetNews();
        Array.ForEach(news, say => say());
    }

    /// <summary>What waited to be said is no longer true.</summary>
    protected void ForgetNews()
    {
        if (_unsaid.Count > 0)
        {
            _unsaid.Clear();
            Scene?.EndPatience(_iServerId);
        }
    }

    /// <summary>The table is about to close: what has not been read yet is told over the screen that follows.</summary>
    internal void PassOnBoxes()
    {
        SayNews();
        var unread = Object.Children.Select(child => child.Get<SetPopUp>()).Where(box => box is { IsOpen: true }).Select(box => box!.Request.txtMsg);
        foreach (var text in unread.Distinct())
        {
            App.PopupManager.CreatePopup_Ok(text);
        }
    }

    /// <summary>Tells, in the table's own box, an error that has cost the player his seat; others are left alone.</summary>
    protected void TellLostSeat(MPBT_SysError error)
    {
        if (WhySeatIsLost(error) is { } text)
        {
            CreatePopup_Ok(text);
        }
    }

    private void OnRead()
    {
        _isReading = false;
        Scene?.DelAutoQuickList(_iServerId);
    }

    private string? WhySeatIsLost(MPBT_SysError error) => error.dwCode switch
    {
        VLDefineString.IDS_TABLE_CLOSE => App.StringPack.GetString("STRING_SYS_TABLE_CLOSE"),
        VLDefineString.IDS_STAND_UP => App.StringPack.GetString("STRING_SYS_STAND_UP"),
        _ => null,
    };
}
