using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

public sealed partial class LobbyManager
{
    /// <summary>The highest small blind of low stakes. Hold'em at these is played on Quarmel tables.</summary>
    public const long MinorMaxFee = 250_000;

    /// <summary>What play-now tries in turn: how many times the entry fee the player should have, and whether somebody must be there.</summary>
    private static readonly (float Multiple, bool SkipsEmpty)[] Passes = [(1.7f, true), (1, true), (1.5f, true), (1.7f, false), (1, false), (1.5f, false)];

    /// <summary>The tab on show, one of Define.LOBBY_TAB_HOLDEM and its siblings; 0 before the first lobby.</summary>
    public byte GameKind { get; set; }

    /// <summary>What the player wants to see in the table list.</summary>
    public TableFilter _GameStageFlag { get; set; } = TableFilter.All;

    /// <summary>The game of the Quarmel table that has been asked for; 0 when there is none.</summary>
    public byte _bQMJoinSINo { get; set; }

    /// <summary>The blinds of that table.</summary>
    public ushort _wQMJoinOptionNo { get; set; }

    /// <summary>Finds a table that fits the player's money: the first one of the list that the easiest pass lets through.</summary>
    public static GameTable? RecommendSearchRoom(long money, IReadOnlyList<GameTable> tables)
    {
        foreach (var (multiple, skipsEmpty) in Passes)
        {
            if (ConditionRoom(tables, money, multiple, skipsEmpty) is { } table)
            {
                return table;
            }
        }

        return null;
    }

    /// <summary>One pass of that search. Blackjack is played alone too: from its first table on, empty tables count.</summary>
    public static GameTable? ConditionRoom(IReadOnlyList<GameTable> tables, long money, float multiple, bool skipsEmpty)
    {
        foreach (var table in tables)
        {
            skipsEmpty &= table.bSINo != VLDefine.MD_CLIENTTYPE_MBJ;
            if (money >= table.EnterFee * multiple && table.bSeatCount < table.bMaxSeat && (!skipsEmpty || table.bSeatCount > 0))
            {
                return table;
            }
        }

        return null;
    }

    /// <summary>Finds the largest Quarmel blinds that the player can buy in with, or else the smallest; none in an empty list.</summary>
    public static MS_MC_BLIND_INFO? RecommendSearchRoomPractice(long money, IReadOnlyList<MS_MC_BLIND_INFO> options) =>
        options.FirstOrDefault(option => option.n64BigBlind * option.wSuiteBuyinMulti < money) ?? options.LastOrDefault();

    /// <summary>Asks for the Velora tables, unless they are known, and connects to a Quarmel lobby that was lost.</summary>
    public void AskForMissingTables()
    {
        if (App.DataHelper.Find<GameTableList>() == null)
        {
            App.SendPacketManager.Send_LMCS_TableListReq(0);
        }

        App.NetworkManager.ReturnToQMLobby();
    }

    /// <summary>The tables of a game that the player can enter besides those where he already is.</summary>
    public List<GameTable> GetExceptEnterTableList(byte bSINo, long money, IReadOnlyCollection<int> entered, Comparison<GameTable>? order = null)
    {
        bool Fits(GameTable table) => table.bSINo == bSINo && table.EnterFee <= money && !entered.Any(number => (ushort)number == table.iTableNo);

        var data = App.DataHelper;
        List<GameTable> tables = [.. (data.Find<GameTableList>()?.GetTableList() ?? []).Where(table => !(isQMTableListRes && IsMinorHoldem(table)) && Fits(table))];
        if (isQMTableListRes)
        {
            tables.AddRange((data.Find<QMGameTableList>()?.GetTableList() ?? []).Where(Fits));
        }

        if (order != null)
        {
            tables.Sort(order);
        }

        return tables;
    }

    /// <summary>Velora tables that the Quarmel ones stand in for.</summary>
    internal static bool IsMinorHoldem(GameTable table) => table.bSINo == VLDefine.MD_CLIENTTYPE_HO && table.lSeedMoney <= MinorMaxFee;
}
