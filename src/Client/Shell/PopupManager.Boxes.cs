using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Net;
using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Message boxes: each lies over the one before it.</summary>
public sealed partial class PopupManager
{
    private const int _iPanelStartNum = Define.PANEL_NUM_MESSAGE_POPUP;

    private int _iPanelCurrentNum;

    private int NextDepth => _iPanelStartNum + _iPanelCurrentNum;

    /// <summary>Tells something, with an OK button. A box with a mark opens only while no other has the mark.</summary>
    public void CreatePopup_Ok(string text, OnCBEvent? eConfirm = null, OnCBEvent? eCancel = null, string mark = "")
    {
        App.Log.Info($"PopupManager CreatePopup_Ok msg:{text}");
        if (eConfirm == null && eCancel == null && IsFullOfNotices(Layer.Object))
        {
            return;
        }

        var suffix = string.IsNullOrEmpty(mark) ? "" : $"_{mark}";
        if (suffix.Length == 0 || !Layer.Object.Children.Any(popup => popup.Name.Contains(suffix, StringComparison.Ordinal)))
        {
            Open("MessageBox", text, PopupType.ePopupButton.POPUP_BUTTON_OK, eConfirm, eCancel, suffix: suffix);
        }
    }

    /// <summary>Whether so many notices lie there that one more, if nothing hangs on its answer, is left out: a server may send them without end.</summary>
    internal static bool IsFullOfNotices(SceneObject place) => place.Children.Count(child => child.Get<SetPopUp>() is { IsNotice: true, IsOpen: true }) >= Limits.Notices;

    /// <summary>Tells something in a box that belongs to a table: it comes and goes with it, and is in the way of no other.</summary>
    internal SetPopUp CreateBoxAt(SceneObject table, PopupType request)
    {
        var box = App.Stage.Instantiate<SetPopUp>("MessageBox", table, $"Popup_{request.panelDepth}");
        box.Object.Widget!.Depth = request.panelDepth;
        SetPopupCurtain(box.Object);
        box.SetPopup(request);
        return box;
    }

    /// <summary>Asks a question. If the same one stands already, this one takes its place.</summary>
    public PopupBase? CreatePopup_OkCancel(string text, OnCBEvent? eConfirm = null, OnCBEvent? eCancel = null)
    {
        if (_listPop.Find(popup => popup.Get<SetPopUp>()?.Request is { flagButton: PopupType.ePopupButton.POPUP_BUTTON_OKCANCEL } asked && asked.txtMsg == text) is { } same)
        {
            DeletePopup(same);
        }

        return Open("MessageBox", text, PopupType.ePopupButton.POPUP_BUTTON_OKCANCEL, eConfirm, eCancel);
    }

    /// <summary>Tells of a failure that nobody can go on without: the player tries again or leaves the program.</summary>
    public void CreatePopup_Retry(string text, OnCBEvent retry) =>
        Open("MessageBoxRetry", text, PopupType.ePopupButton.POPUP_BUTTON_OKCANCEL, retry, App.AssignManager.OnExitProgram);

    /// <summary>Writes a message to a player.</summary>
    public void CreatePopup_SendMessage(string strTo, int iToUserNo) =>
        Open("SendPopUp", strTo, PopupType.ePopupButton.POPUP_BUTTON_OK, null, null, iToUserNo);

    /// <summary>Tells that the connection to a table was lost where the player has a seat, and offers to go back to it if that is not a tournament's.</summary>
    public void ReconnectPopup(TargetGameTable table)
    {
        if (table.IsTournament)
        {
            TellOfWay(table, App.StringPack.GetString("UI_TOURNAMENT_LOST"));
        }
        else
        {
            WithdrawWay(table);
            Open("Reconnect", "", table);
        }
    }

    /// <summary>Tells how things stand between the player and a table, until he is there.</summary>
    public void TellOfWay(TargetGameTable table, string text)
    {
        App.Log.Info($"PopupManager TellOfWay msg:{text}");
        WithdrawWay(table);
        if (IsFullOfNotices(Layer.Object))
        {
            return;
        }

        Open("MessageBox", "", new PopupType { txtMsg = text, panelDepth = NextDepth, Way = table });
    }

    /// <summary>The player is on his way to a table, or there: what was told before is no longer true.</summary>
    public void WithdrawWay(TargetGameTable table) => OpenPopups<PopupBase>().FindAll(popup => popup.Way?.IsSameAs(table) == true).ForEach(popup => DeletePopup(popup.Object));

    /// <summary>Lets the player pick one of some texts; the target hears of it.</summary>
    /// <param name="goTarget">Who hears of the pick.</param>
    /// <param name="listString">The texts.</param>
    /// <param name="chosen">The place of the text that is ticked.</param>
    /// <param name="key">The key at which the list opens; without one it stands in the middle.</param>
    public void CreatePopup_ScrollList(SceneObject goTarget, IReadOnlyList<string> listString, int chosen = -1, Button? key = null)
    {
        var list = Layer._goPopupScrollList;
        list.Object.SetActive(true);
        list.SetItem(goTarget, listString, chosen, key);
    }

    /// <summary>Dims the screen behind a popup.</summary>
    public void SetPopupCurtain(SceneObject target)
    {
        App.Log.Info($"SetPopupCurtain : {target.Name} listPopu.Count : {_listPop.Count}");
        target.Get<PopupBase>()!._subCourtain = App.Stage.Instantiate<Curtain>("Curtain", target);
    }

    /// <summary>Removes the popups and questions of a screen that goes. What only tells something stays until it has been read.</summary>
    /// <param name="keepsReconnect">Whether the ways back to lost tables stay open as well.</param>
    public void CloseAllButNotices(bool keepsReconnect = false)
    {
        foreach (var popup in _listPop.Select(popup => popup.Get<PopupBase>())
            .Where(popup => popup is not SetPopUp { IsNotice: true } && !(keepsReconnect && popup is Reconnect)).ToList())
        {
            ImmediateClosePopup(popup);
        }
    }

    /// <summary>Removes a box: what its own buttons do.</summary>
    public void DeletePopup(SceneObject obj)
    {
        if (obj.Get<PopupBase>() is { } popup)
        {
            Unlist(popup);
        }

        obj.Destroy();
        if (_listPop.Count == 0)
        {
            _iPanelCurrentNum = 0;
        }
    }

    private PopupBase? Open(string template, string text, PopupType.ePopupButton buttons, OnCBEvent? ok, OnCBEvent? cancel, int userNo = 0, string suffix = "") =>
        Open(template, suffix, new PopupType
        {
            txtMsg = text,
            userNo = userNo,
            panelDepth = NextDepth,
            flagButton = buttons,
            eventMethodOk = ok,
            eventMethodCancel = cancel,
        });

    private PopupBase? Open(string template, string suffix, object request)
    {
        if (!App.Stage.Resources.Templates.Has(template))
        {
            App.Log.Warning($"There is no popup {template}");
            return null;
        }

        var box = App.Stage.Instantiate<PopupBase>(template, Layer.Object, $"Popup_{NextDepth}{suffix}");
        ((Panel)box.Object.Widget!).LayerDepth = NextDepth;
        List(box);
        _iPanelCurrentNum++;
        box.Object.Send("SetPopup", request, required: true);
        return box;
    }
}
