using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core;

/// <summary>
/// What the player is doing: the stage, the joined tables and seats, options, block lists and tournament descriptions.
/// Each subject is a small class of its own; this is where screens find them all.
/// </summary>
public sealed partial class GameManager(App app) : AppService(app)
{
    private readonly Dictionary<int, LMSC_TLBasicInfo4> mDicTournaInfo = [];
    private readonly Dictionary<int, MS_T_BlindInfo> mDicTournaBlind = [];

    public eStage Stage { get; set; }

    /// <summary>The server id of the table on the screen; 0 in the lobby.</summary>
    public int ActiveServerID { get; set; }

    /// <summary>The tournament whose popup opens with its next description, also over a table.</summary>
    public int? nTournaInfoReq { get; set; }

    /// <summary>Nothing has been heard from the init service yet in this run.</summary>
    public bool _isAppOnceLogin { get; set; } = true;

    /// <summary>Chips may be sent to other players.</summary>
    public bool isTransfer { get; set; }

    /// <summary>A voice message is being recorded; tables aren't switched meanwhile.</summary>
    public bool enableVoiceChat { get; set; }

    public ClubState ClubState { get; } = new();

    /// <summary>The client of the signed web service.</summary>
    public TOLAClient _TOLA => App.TOLAClient;

    /// <summary>The marks beside the nicknames of Velora players, by user number.</summary>
    public Dictionary<int, Define.eGMAEUSER> _listGameMarkVL { get; } = [];

    /// <summary>The same for Quarmel players.</summary>
    public Dictionary<int, Define.eGMAEUSER> _listGameMarkQMC { get; } = [];

    /// <summary>The store's chips, once they have been loaded.</summary>
    public List<Payment_ItemInfo> _listChipPayment { get; } = [];

    /// <summary>The store's gems, once they have been loaded.</summary>
    public List<Payment_ItemInfo> _listDiaPayment { get; } = [];

    /// <summary>What one Velora chip is worth, as a 32-bit number that servers and clients have in common.</summary>
    public double VL_GameMoneyBalance { get; private set; } = 0.001f;

    public double QM_GameMoneyBalance { get; private set; } = 10;

    /// <summary>What Quarmel money is worth in Velora chips.</summary>
    public double QM_Money_Gap { get; private set; } = 1000;

    /// <summary>Takes the worth of both kinds of money; what can't be right leaves it as it is.</summary>
    public void SetGameMoneyBalanceInfo(double velora, double quarmel)
    {
        if (velora > 0 && quarmel > 0)
        {
            (VL_GameMoneyBalance, QM_GameMoneyBalance, QM_Money_Gap) = (velora, quarmel, quarmel / velora);
        }

        App.Log.Info($"SetGameMoneyBalanceInfo VL:{velora} QM:{quarmel} Gap:{QM_Money_Gap}");
    }

    public void AddTournaInfo(LMSC_TLBasicInfo4 description)
    {
        var number = description.t_tour_info.nTournamentNo;
        mDicTournaInfo[number] = description;
        App.Log.Info($"--------------- AddTournaInfo Cnt:{mDicTournaInfo.Count} TournaNo:{number}");
    }

    public LMSC_TLBasicInfo4? FindTournaInfo(int number)
    {
        if (mDicTournaInfo.TryGetValue(number, out var description))
        {
            return description;
        }

        App.Log.Warning("Not found TournaInfo No" + number);
        return null;
    }

    public void DelTournaInfo(int number)
    {
        mDicTournaInfo.Remove(number);
        App.Log.Info("--------------- DelTournaInfo Cnt:" + mDicTournaInfo.Count);
    }

    public void AddTournaBlind(int number, MS_T_BlindInfo blinds) => mDicTournaBlind[number] = blinds;

    public MS_T_BlindInfo? FindTournaBlind(int number) => mDicTournaBlind.GetValueOrDefault(number);

    public void DelTournaBlind(int number) => mDicTournaBlind.Remove(number);

    public enum eStage
    {
        STAGE_LOGIN = 0,
        STAGE_LOBBY = 1,
        STAGE_GAME = 2,
    }

    /// <summary>What of a player is not shown.</summary>
    public enum eBlockType
    {
        Emoticon = 1,
        Chat = 2,
    }
}
