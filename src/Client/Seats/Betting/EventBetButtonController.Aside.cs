using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.Define;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Betting;

/// <summary>What there is to decide beside the betting: show or muck, wait for the big blind, sit out, add on.</summary>
public sealed partial class EventBetButtonController
{
    [Node] private readonly Button _objShow;
    [Node] private readonly Button _objMuck;
    [Node] private readonly Toggle _objWaitBB;
    [Node] private readonly Toggle _objSitOut;
    [Node] private readonly Button _btnAddOn;
    [Node] private readonly SeatKeys _seatKeys;

    // All that stands where the keys of a turn do.
    [Node] private readonly SceneObject _aside;

    private uint _uiStageNo;
    private uint _uiShowMuckFlag;
    private bool _isShowWaitBB;

    private bool IsAway => _seatKeys.IsAway || _objWaitBB.Object.ActiveSelf;

    /// <summary>A hand begins; its number goes with the answer to show or muck.</summary>
    public void EvtShowMuck_SetStageNo(uint stageNo) => _uiStageNo = stageNo;

    /// <summary>The server asks whether I show my cards; 0 takes the question back.</summary>
    public void EvtShowMuck_SetFlag(uint flags)
    {
        _uiShowMuckFlag = flags;
        if (!IsAway)
        {
            _objShow.Object.SetActive(BITCOMPARE(flags, MD_BTN_SHOWCARDS));
            _objMuck.Object.SetActive(BITCOMPARE(flags, MD_BTN_YOULOSTMUCK | MD_BTN_YOUWONDONTSHOW));
        }
    }

    public void OnShowButton() => AnswerShow(MD_BTN_SHOWCARDS);

    public void OnMuckButton() => AnswerShow(_uiShowMuckFlag & (MD_BTN_YOULOSTMUCK | MD_BTN_YOUWONDONTSHOW));

    /// <summary>Offers to wait for the big blind instead of paying it at once.</summary>
    public void EvtWaitBB_ShowButton(bool isShown)
    {
        _isShowWaitBB = isShown;
        _objWaitBB.Object.SetActive(isShown);
    }

    /// <summary>What the server has noted; telling it again would never end.</summary>
    public void EvtWaitBB_Check(bool isChecked) => _objWaitBB.SetSilently(isChecked);

    public void OnWaitForBB() => SendOption(CheckOptionBody.Type.eCI_WAITFORBB, _objWaitBB.IsChecked);

    /// <summary>I have taken a seat (true) or left it.</summary>
    public void EvtNextHand_ShowButton(bool isShown)
    {
        _objWaitBB.Object.SetActive(!isShown && _isShowWaitBB);
        _objSitOut.Object.SetActive(isShown);
    }

    /// <summary>The server has noted whether I sit out from the next hand on.</summary>
    public void EvtNextHand_Check(bool isChecked)
    {
        _objSitOut.SetSilently(isChecked);
        if (isChecked)
        {
            HideShowMuck();
        }
    }

    /// <summary>The switch for sitting out; the server's answer decides where it stands.</summary>
    public void OnSitOut() => SendOption(CheckOptionBody.Type.eCI_SITOUTNEXTHAND, _objSitOut.IsChecked);

    /// <summary>My seat's state: whoever is away has nothing to show.</summary>
    public void EvtSitoutCheck_SetSitout(uint state)
    {
        _objSitOut.SetSilently(BITCOMPARE(state, MD_ST_SITOUT | MD_ST_SITOUTNEXTHAND));
        if (_seatKeys.IsAway)
        {
            HideShowMuck();
        }
    }

    /// <summary>The popup that the add-on key opens.</summary>
    public SceneObject? AddOn { get; set; }

    /// <summary>Offers the tournament's add-on, or no longer.</summary>
    public void ShowAddOn(bool isShown) => _btnAddOn.Object.SetActive(isShown);

    public void OnAddonButton()
    {
        ShowAddOn(false);
        AddOn?.SetActive(true);
    }

    private void AnswerShow(uint flag)
    {
        App.SendPacketManager.Send_MPCS_ShowRes(_GameKind, _iServerId, _uiStageNo, flag);
        HideShowMuck();
    }

    private void HideShowMuck()
    {
        _objShow.Object.SetActive(false);
        _objMuck.Object.SetActive(false);
    }

    // Whoever counts as away, or has something else to answer, may be asked all the same: the turn comes first.
    private void MakeRoom() => _aside.SetActive(!_isAsked && !_go7GuChoice.ActiveSelf);

    private void SendOption(CheckOptionBody.Type option, bool isOn) =>
        App.SendPacketManager.Send_MPBT_CheckOptionInfo(_GameKind, _iServerId, option, isOn ? (byte)1 : (byte)0);
}
