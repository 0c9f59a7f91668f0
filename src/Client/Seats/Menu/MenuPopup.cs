using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.Menu;

/// <summary>A table's menu: my money, sitting out, the store, the settings, and the way out.</summary>
public sealed class MenuPopup : BaseGameLeftPopup
{
    [Node] private readonly Button _btnSitOut;
    [Node] private readonly MenuMoney _money;

    private ushort _GameKind;
    private int _iServerId;
    private bool _isNextHandCheck;

    /// <summary>The connection of the table.</summary>
    public int ServerID
    {
        get => _iServerId;
        set
        {
            _iServerId = _money.ServerID = value;
            _GameKind = App.GameManager.FindGameInfo(value)?._SINo ?? 0;
        }
    }

    public override void SetActive(bool isShow)
    {
        base.SetActive(isShow);
        if (isShow)
        {
            _money.Open();
        }
    }

    /// <summary>I have taken a seat (true) or left it.</summary>
    public void EvtNextHand_ShowButton(bool isShow)
    {
        _btnSitOut.IsEnabled = isShow;
        if (isShow)
        {
            _isNextHandCheck = false;
        }
    }

    /// <summary>The server has noted whether I sit out from the next hand on.</summary>
    public void EvtNextHand_Check(bool isCheck)
    {
        _isNextHandCheck = isCheck;
        _btnSitOut.Key = isCheck ? "MENUPOPUP_SITOUTRESVCANCLE" : "MENUPOPUP_SITOUTRESV";
    }

    /// <summary>Takes over my seat's state.</summary>
    public void EvtSitoutCheck_SetSitout(uint dwState) =>
        EvtNextHand_Check(Define.BITCOMPARE(dwState, VLDefine.MD_ST_SITOUT | VLDefine.MD_ST_SITOUTNEXTHAND));

    /// <summary>Asks to sit out, or to go on playing; the caption waits for the server's answer.</summary>
    public void OnNextHand()
    {
        _btnSitOut.Rest(InputRouter.SecondClickTime);
        _isNextHandCheck = !_isNextHandCheck;
        App.SendPacketManager.Send_MPBT_CheckOptionInfo(_GameKind, _iServerId, CheckOptionBody.Type.eCI_SITOUTNEXTHAND, _isNextHandCheck ? (byte)1 : (byte)0);
    }

    public void OnClick_Money() => Object.GetAbove<BaseGame>()?.OnClickUserBox();

    public void OnClick_Option() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.OptionPopup);

    public void OnClick_Store()
    {
        OnClickClose();
        App.PopupManager.ShowStore();
    }

    public void OnClick_Exit()
    {
        OnClickClose();
        Object.GetAbove<BaseGame>()?.LeaveTable();
    }

    protected override void Created()
    {
        base.Created();
        EvtNextHand_ShowButton(false);
    }
}
