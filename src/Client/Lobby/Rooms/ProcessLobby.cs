using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Net;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>What the lobby's main keys do: play now, practice, and a room of one's own.</summary>
public sealed partial class ProcessLobby : AppComponent
{
    // So many small blinds a player should have before he opens a table.
    private const int SeedsForRoom = 200;

    // So many big blinds a practice table asks for.
    internal const int BlindsForPractice = 20;

    // So long a lost Quarmel lobby may take to send its lists again.
    private const double LongestReturn = 5;

    private long Money => App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount ?? 0;

    /// <summary>The table that play-now goes to and the list recommends; null when none fits the filter and the player's money.</summary>
    public GameTable? FindPlayNow()
    {
        var tables = FilteredList(App.LobbyManager._GameStageFlag, App.LobbyManager.GameKind);
        tables.Sort(Sort_GameTable_EnterFee);
        return LobbyManager.RecommendSearchRoom(Money, tables);
    }

    /// <summary>Goes to a table that fits.</summary>
    public void Process_PlayNow()
    {
        if (FindPlayNow() is { } table)
        {
            if (TableEvents.OfPlayNow(table.bSINo) is { } token)
            {
                App.TrackingManager.Track_Event(token);
            }

            App.LobbyManager.JoinTable(table.iTableNo);
        }
        else if (FilteredList(App.LobbyManager._GameStageFlag, App.LobbyManager.GameKind) is [_, ..] tables && tables.TrueForAll(listed => listed.EnterFee > Money))
        {
            ShowMoneyError();
        }
        else
        {
            App.LobbyManager.ShowEnterError();
        }
    }

    /// <summary>The practice blinds that fit the player's money; null while there are none.</summary>
    public MS_MC_BLIND_INFO? FindPractice() =>
        LobbyManager.RecommendSearchRoomPractice(Money, App.DataHelper.Find<QMTableOptions>()?.GetOptionList() ?? []);

    /// <summary>Offers a practice table with blinds that fit.</summary>
    public void Process_PlayNowPractice()
    {
        if (FindPractice() is { } option)
        {
            var details = App.PopupManager.CreatePopup<DetailPractice>();
            var (blind, buyin) = (option.n64BigBlind, option.n64BigBlind * option.wSuiteBuyinMulti);
            details.SetTableInfo(new PracticeTableInfo(option.wBlindPotionNo, option.bGameType, blind / 2, blind, buyin, option.bMaxSeat));
        }
        else
        {
            AfterReturn(Process_PlayNowPractice);
        }
    }

    /// <summary>Asks the Quarmel lobby for a table with those blinds; its answer names the table.</summary>
    public void JoinQMTable(ushort wOptionNo)
    {
        var lobby = App.LobbyManager;
        if (App.DataHelper.Find<QMTableOptions>()?.Find(wOptionNo) is not { } option)
        {
            (lobby._bQMJoinSINo, lobby._wQMJoinOptionNo) = (0, 0);
            Log.Warning($"Blind option {wOptionNo} is not listed");
            AfterReturn(() => JoinQMTable(wOptionNo));
        }
        else if (Money < BlindsForPractice * option.n64BigBlind)
        {
            ShowMoneyError();
        }
        else
        {
            (lobby._bQMJoinSINo, lobby._wQMJoinOptionNo) = (option.bGameType, wOptionNo);
            App.PopupManager.ClearLoading();
            App.PopupManager.AddLoading();
            App.SendPacketManager.Send_QM_LMCS_MTableInfoReq(option.bGameType, wOptionNo);
        }
    }

    /// <summary>Opens a room of the tab's game at the highest stake that the money is enough for.</summary>
    public void CreateRoom(long money)
    {
        var kind = KindOfTab(App.LobbyManager.GameKind);
        var option = (App.DataHelper.Find<TableOptions>()?.table.Values ?? [])
            .Where(option => option.bSINo == kind && SeedsForRoom * option.n64SeedMoney <= money)
            .MaxBy(option => option.n64SeedMoney);
        if (option == null)
        {
            ShowMoneyError();
            return;
        }

        var (seats, seatType) = kind switch
        {
            VLDefine.MD_CLIENTTYPE_OFC => (3, VLDefine.MD_APST_BUYIN),
            _ => (6, VLDefine.MD_APST_SITDOWN),
        };
        App.NetworkManager.SendPacketToLobby(new LMCS_CreateRoomReq
        {
            create_room = new MS_CreateRoom { bSINo = option.bSINo, wTableOptionNo = option.wTableOptionNo, bMaxSeat = (byte)seats, szTablePW = "" },
            bAutoSitdownType = (byte)seatType,
        });
    }

    /// <summary>The key for a new room: Hold'em has a panel for it, the other games have one kind of room each.</summary>
    public void OnClickCreate()
    {
        if (KindOfTab(App.LobbyManager.GameKind) == VLDefine.MD_CLIENTTYPE_HO)
        {
            App.PopupManager.CreatePopup<SetCreate>();
        }
        else
        {
            App.PopupManager.CreatePopup_OkCancel(App.StringPack.GetString("UI_CREATE_QUESTION"), () => CreateRoom(Money));
        }
    }

    private static int KindOfTab(byte tab) => tab switch
    {
        Define.LOBBY_TAB_OMAHA => VLDefine.MD_CLIENTTYPE_OH,
        Define.LOBBY_TAB_OFC => VLDefine.MD_CLIENTTYPE_OFC,
        Define.LOBBY_TAB_BLACKJACK => VLDefine.MD_CLIENTTYPE_MBJ,
        _ => VLDefine.MD_CLIENTTYPE_HO,
    };

    private void ShowMoneyError() => App.PopupManager.TellMissingChips();

    // The Quarmel lobby may have been lost, also while the player was reading about its table. Then he goes on as soon as it is back.
    private void AfterReturn(Action goOn)
    {
        if (App.NetworkManager.ReturnToQMLobby())
        {
            StartRoutine(AwaitReturn(goOn));
        }
        else
        {
            App.LobbyManager.ShowEnterError();
        }
    }

    private IEnumerator<Wait> AwaitReturn(Action goOn)
    {
        var lobby = App.NetworkManager.getNetworker(NetworkManager.SERVER_TYPE_QMLOBBY)!;
        var limit = Stage.Now + LongestReturn;
        using (App.PopupManager.HoldLoading())
        {
            yield return Wait.Until(() => App.LobbyManager.isQMTableListRes || lobby.READY || Stage.Now >= limit);
        }

        // Once only: a lobby that is gone again by now is not waited for a second time.
        if (App.LobbyManager.isQMTableListRes)
        {
            goOn();
        }
        else
        {
            App.LobbyManager.ShowEnterError();
        }
    }
}
