using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.Define;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats;

/// <summary>The keys of a player who is not playing, at a table of any game: onto the waiting list, and back from being away.</summary>
public sealed class SeatKeys : AppComponent
{
    /// <summary>How long a key to the waiting list rests after a click: the lobby answers a request sooner than this.</summary>
    public const double WaitListPause = 3;

    [Node] private readonly Button _objImBack;
    [Node] private readonly Toggle _objAwayType;
    [Node] private readonly Button _objJoinWaitList;

    /// <summary>The connection of the table.</summary>
    public int ServerID { get; set; }

    /// <summary>Whether the game's tables have waiting lists.</summary>
    public bool HasWaitList { get; set; } = true;

    /// <summary>Whether the game's players can ask for the sign for "away".</summary>
    public bool HasAwayType { get; set; } = true;

    /// <summary>The sign that the service has given the player's seat for being away, 0 for the plain one. Only another one can be changed.</summary>
    public byte AwaySign
    {
        get;
        set
        {
            field = value;
            ShowAwayType();
        }
    }

    /// <summary>The player is away and has not yet said that he is back.</summary>
    public bool IsAway => _objImBack.Object.ActiveSelf;

    private byte GameKind => App.GameManager.FindGameInfo(ServerID)?._SINo ?? 0;

    // Only Velora's ring tables have a waiting list and a sign for being away.
    private bool IsVeloraRing => !BITGAMETOURNA(GameKind) && !IS_PRACTICE_GAME(ServerID);

    /// <summary>Offers the table's waiting list, if it has one.</summary>
    public void EvtWaitList_Show(bool isShown)
    {
        _objJoinWaitList.Rest(0);
        _objJoinWaitList.Object.SetActive(isShown && HasWaitList && IsVeloraRing);
    }

    /// <summary>How many players are on the table's waiting list.</summary>
    public void EvtWaitList_Count(int count) =>
        _objJoinWaitList.SecondLine = App.StringPack.Format("WAITING_PLAYERS", count);

    public void OnClickJoinWaitList()
    {
        if (App.GameManager.FindGameInfo(ServerID) is not { } table)
        {
            return;
        }

        if (table._iTableNo > CHAGE_QM_ROOM_NUM)
        {
            Log.Error($"No WaitList TableNo:{table._iTableNo}");
            return;
        }

        App.SendPacketManager.Send_LMCS_WaitListReq(1, [new MS_WaitInfo { bGSNo = table._GSNo, wTableNo = (ushort)table._iTableNo }]);
        _objJoinWaitList.Rest(WaitListPause);
    }

    /// <summary>My seat's state: whoever is away can come back.</summary>
    public void EvtSitoutCheck_SetSitout(uint state) => ShowImBack(BITCOMPARE(state, MD_ST_SITOUT | MD_ST_SELECT_TIMEOVER));

    public void OnImBackButton()
    {
        App.SendPacketManager.Send_MPBT_CheckOptionInfo(GameKind, ServerID, CheckOptionBody.Type.eCI_SITOUTNEXTHAND, 0);
        ShowImBack(false);
    }

    /// <summary>Asks the table to mark my seat with the plain sign for "away".</summary>
    public void OnClickAwayType()
    {
        if (_objAwayType.IsChecked)
        {
            App.SendPacketManager.Send_MPCS_R_StatusReq(ServerID, MPCS_R_StatusReq.Type.eSR_ICON_INDEX, 0, 0);
        }
    }

    private void ShowImBack(bool isShown)
    {
        _objImBack.Object.SetActive(isShown);
        ShowAwayType();
    }

    private void ShowAwayType()
    {
        var isShown = IsAway && AwaySign != 0 && HasAwayType && IsVeloraRing;
        _objAwayType.Object.SetActive(isShown);
        _objAwayType.SetSilently(isShown && _objAwayType.IsChecked);
    }
}
