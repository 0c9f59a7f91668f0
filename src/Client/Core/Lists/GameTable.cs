using Skivo.Client.Core.Formats;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>A table as the lobby lists it. Tables of both families look alike here, with amounts in Velora money.</summary>
public sealed class GameTable
{
    /// <summary>Makes the row of a table that was opened while the lobby is open; its game server is set afterwards.</summary>
    public GameTable(MS_TableInfo_H header, MS_TableOption option)
    {
        iTableNo = header.wTableNo;
        wTableOptionNo = header.wTableOptionNo;
        bReal = header.bReal;
        bMaxSeat = header.bMaxSeat;
        bOptionType = header.bOptionType;
        bSINo = option.bSINo;
        lSeedMoney = option.n64SeedMoney;
        lTableMoney = option.n64TableMoney;
        (lDefaltBuyin, lEnterFee) = BuyInOf(option);
    }

    /// <summary>Makes the row of a listed table.</summary>
    public GameTable(MS_TableInfo table, MS_TableOption option)
        : this(table.info_h, option)
    {
        bSeatCount = table.info_m.bSeatCount;
        bWaitCount = table.info_m.bWaitCount;
        n64AvgPot = table.info_t.n64AvgPot;
        bPlrsFlop = table.info_t.bPlrsFlop;
        bHandsHour = table.info_t.bHandsHour;
        bGSNo = table.bGSNo;
    }

    /// <summary>Makes the row of a Quarmel table; the option's blind has been converted to Velora money.</summary>
    public GameTable(MS_MC_TABLE_INFO table, MS_MC_BLIND_INFO option)
    {
        iTableNo = table.wTableNo + Define.CHAGE_QM_ROOM_NUM;
        wTableOptionNo = table.wTableOptionNo;
        bSeatCount = table.bEnteredCount;
        bGSNo = table.bGSNo;
        bSINo = option.bGameType;
        bMaxSeat = option.bMaxSeat;
        lSeedMoney = option.n64BigBlind / 2;
        lDefaltBuyin = 2 * lSeedMoney * option.wSuiteBuyinMulti;
        lEnterFee = option.n64BigBlind * 40;
    }

    /// <summary>The table's number; those of Quarmel tables are above 4000.</summary>
    public int iTableNo { get; }

    public ushort wTableOptionNo { get; }

    public byte bReal { get; }

    public byte bMaxSeat { get; }

    /// <summary>Bits, see VLDefine.MD_GAME_TYPE2_NONE and the following.</summary>
    public byte bOptionType { get; }

    /// <summary>Players at the table.</summary>
    public byte bSeatCount { get; set; }

    /// <summary>Players on the waiting list.</summary>
    public byte bWaitCount { get; set; }

    public long n64AvgPot { get; }

    public byte bPlrsFlop { get; }

    public byte bHandsHour { get; }

    /// <summary>The game server that runs the table.</summary>
    public byte bGSNo { get; set; }

    /// <summary>The game kind.</summary>
    public byte bSINo { get; }

    public long lTableMoney { get; }

    public long lDefaltBuyin { get; }

    /// <summary>The money needed to enter.</summary>
    public long lEnterFee { get; }

    /// <summary>The small blind.</summary>
    public long lSeedMoney { get; }

    public string szTablePW { get; set; } = "";

    /// <summary>Whether it is a table of the Quarmel lobby.</summary>
    public bool IsQuarmel => iTableNo > Define.CHAGE_QM_ROOM_NUM;

    public long SBlindMoney => lSeedMoney;

    public long BBlindMoney => 2 * lSeedMoney;

    public long EnterFee => lEnterFee;

    /// <summary>Rooms with a password are joined by invitation and not listed.</summary>
    internal bool IsSecret => (bOptionType & VLDefine.MD_GAME_TYPE2_SECREITROOM) != 0;

    private static (long Default, long Enter) BuyInOf(MS_TableOption option)
    {
        var seed = option.n64SeedMoney;
        if (option.bSINo is VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC || Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_AN_HO, option.bSINo))
        {
            return (option.n64TableMoney, option.n64TableMoney);
        }

        if (Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_MBJ, option.bSINo))
        {
            return (option.wBuyInLimitMin * seed, option.wBuyInLimitMin * seed);
        }

        var isFixedLimit = Define.BITGAMEKIND(VLDefine.MD_CLIENTTYPE_FL_HO, option.bSINo);
        return (BetAmounts.GetDefaultBuyin(seed, option.bSINo), seed * (isFixedLimit ? 40 : 80));
    }
}
