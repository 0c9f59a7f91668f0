using Skivo.Client.Core.Lists;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>Table lists of both server families for the lobby: filters, recommendation and play-now.</summary>
public sealed partial class LobbyManager(App app) : AppService(app)
{
    /// <summary>The Velora table list is complete.</summary>
    public bool isVLTableListRes { get; set; }

    /// <summary>The Quarmel table list is complete.</summary>
    public bool isQMTableListRes { get; set; }

    /// <summary>The lobby opens for the first time after a login.</summary>
    public bool isFirstLobby { get; set; } = true;

    /// <summary>The offers that hold for this player.</summary>
    public uint _dwUserSaleFlag { get; set; }

    /// <summary>The service has announced a sports event. The tab is there either way.</summary>
    public bool isSportsEvent { get; set; }

    /// <summary>The service has clubs.</summary>
    public bool IsClubUse { get; internal set; }

    /// <summary>Forgets what the lobby knew, for another login.</summary>
    public void Reset()
    {
        (isVLTableListRes, isQMTableListRes, isFirstLobby) = (false, false, true);
        ClearUserSaleFlag();
        listWaitInfo.Clear();
        Friends.Clear();
        RecentPlayers.Clear();
        (App.GlobalData.WinRate, App.GlobalData.TournaWinCnt) = (0, 0);
        var data = App.DataHelper;
        data.Remove<GameServerList>();
        data.Remove<TableOptions>();
        data.Remove<GameTableList>();
        data.Remove<TournamentList>();
        data.Remove<SportsStakeList>();
        data.Remove<SportsMatchList>();
        data.Remove<QMTableOptions>();
        data.Remove<QMGSInfoList>();
        data.Remove<QMGameTableList>();
        data.Remove<ClubInfoList>();
        data.Remove<ClubTableInfoList>();
        data.Remove<DmClubMoney>();
        data.Remove<TListTable<MS_ClubImageInfo>>();
        App.GameManager.ClubState.Reset();
    }

    /// <summary>Asks whether the service has clubs. Without an answer that says so, what was known stays.</summary>
    public void ApiClubUseYN() =>
        App.WebApiManager.AskAt(this, $"{App.GlobalDefine.szApiUrl}/api/notice/ClubUseYN.asp?siteKey={App.GlobalDefine.iSiteKey}", "UseYN")
            .Then(answer => IsClubUse = answer.Text == """{"UseYN":"Y"}""", failure => App.Log.Warning($"CBApiFailClubUseYN {failure}"));
}
