using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Lobby.Rooms;

public sealed partial class ProcessLobby
{
    // Games with equal blinds stand in this order, by their kind.
    private static readonly int[] KindPriority = [255, 10, 254, 100, 130, 140, 150, 20, 30, 50, 250, 251, 260, 270, 280];

    /// <summary>The tables of a tab that the filter lets through: those of the Velora lobby, then those of the Quarmel lobby.</summary>
    public List<GameTable> FilteredList(TableFilter filter, int iGameKind)
    {
        var data = App.DataHelper;
        List<GameTable> tables = [.. (data.Find<GameTableList>()?.GetTableList() ?? []).Where(table =>
            IsOfTab(table, filter, iGameKind) && HasWantedStake(table, filter) && HasWantedSeats(table, filter))];

        // Quarmel tables are low stakes, whatever their blinds.
        if (App.LobbyManager.isQMTableListRes && (filter & TableFilter.Stakes) != TableFilter.Major)
        {
            tables.AddRange((data.Find<QMGameTableList>()?.GetTableList() ?? []).Where(table =>
                (iGameKind == Define.LOBBY_TAB_ALL || (iGameKind == Define.LOBBY_TAB_HOLDEM && table.bSINo == VLDefine.MD_CLIENTTYPE_HO))
                && IsWantedHoldem(table, filter) && HasWantedSeats(table, filter)));
        }

        return tables;
    }

    /// <summary>The order of the list: the largest blinds first, then by game, then the fullest tables.</summary>
    public static int Quick_Sort(GameTable one, GameTable other)
    {
        var order = other.BBlindMoney.CompareTo(one.BBlindMoney);
        order = order != 0 ? order : PriorityOf(one).CompareTo(PriorityOf(other));
        order = order != 0 ? order : other.bSeatCount.CompareTo(one.bSeatCount);
        return order != 0 ? order : one.iTableNo.CompareTo(other.iTableNo);
    }

    /// <summary>The order in which play-now looks: the largest entry fees first, then the fullest tables, then as they are listed.</summary>
    private static int Sort_GameTable_EnterFee(GameTable one, GameTable other)
    {
        var order = (other.EnterFee, other.bSeatCount).CompareTo((one.EnterFee, one.bSeatCount));
        return order != 0 ? order : Quick_Sort(one, other);
    }

    private static int PriorityOf(GameTable table) => table.bSINo < KindPriority.Length ? KindPriority[table.bSINo] : int.MaxValue;

    private static bool IsOfTab(GameTable table, TableFilter filter, int tab) => tab switch
    {
        Define.LOBBY_TAB_ALL => table.bSINo is not (VLDefine.MD_CLIENTTYPE_SC or VLDefine.MD_CLIENTTYPE_SC_HL or VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_FL_HO),
        Define.LOBBY_TAB_HOLDEM => !LobbyManager.IsMinorHoldem(table) && IsWantedHoldem(table, filter),
        Define.LOBBY_TAB_OMAHA => table.bSINo == VLDefine.MD_CLIENTTYPE_OH,
        Define.LOBBY_TAB_OFC => table.bSINo switch
        {
            VLDefine.MD_CLIENTTYPE_OFC => filter.HasFlag(TableFilter.Normal),
            VLDefine.MD_CLIENTTYPE_PRO_OFC => filter.HasFlag(TableFilter.Special),
            _ => false,
        },
        Define.LOBBY_TAB_BLACKJACK => table.bSINo == VLDefine.MD_CLIENTTYPE_MBJ,
        _ => true,
    };

    private static bool IsWantedHoldem(GameTable table, TableFilter filter) => table.bSINo switch
    {
        VLDefine.MD_CLIENTTYPE_HO => filter.HasFlag(TableFilter.Normal),
        VLDefine.MD_CLIENTTYPE_AN_HO => filter.HasFlag(TableFilter.Special),
        VLDefine.MD_CLIENTTYPE_SHORTDECK => filter.HasFlag(TableFilter.SixPlus),
        _ => false,
    };

    private static bool HasWantedStake(GameTable table, TableFilter filter) => (filter & TableFilter.Stakes) switch
    {
        TableFilter.Major => table.lSeedMoney > LobbyManager.MinorMaxFee,
        TableFilter.Minor => table.lSeedMoney <= LobbyManager.MinorMaxFee,
        _ => true,
    };

    private static bool HasWantedSeats(GameTable table, TableFilter filter) =>
        (table.bSeatCount > 0 || filter.HasFlag(TableFilter.Empty)) && (table.bSeatCount < table.bMaxSeat || filter.HasFlag(TableFilter.Full));
}
