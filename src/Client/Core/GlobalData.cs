using Skivo.Client.Core.Lists;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core;

/// <summary>The logged-in player: user numbers, nickname, money by sequence number.</summary>
public sealed class GlobalData(App app) : AppService(app)
{
    // A transfer tells the account alone, so the chips at tables may be known from an earlier update.
    private MoneyUpdate _account, _atTables;

    /// <summary>Sets of web addresses from the app configuration, by name: "Default" and "CN".</summary>
    public Dictionary<string, APIINFO> _dicAPIInfo { get; } = [];

    /// <summary>The screen's height in units, for widgets that stretch with it.</summary>
    public int Height => (int)App.Stage.Size.Y;

    public int _iWidthPixel => (int)App.Stage.PixelSize.X;

    /// <summary>The player's number on Velora servers.</summary>
    public int g_iMyUserNo { get; set; }

    /// <summary>The player's number on Quarmel servers.</summary>
    public int g_iMyQMUserNo { get; set; }

    /// <summary>The number that the player has on the servers of that connection's family.</summary>
    public int MyUserNoAt(int serverId) => Define.IS_REAL_MONEY(serverId) == Define.eMoneyType.MONEY_NONE ? g_iMyUserNo : g_iMyQMUserNo;

    /// <summary>The number of the last money update that counted.</summary>
    public int _iAccountSeqNo => _account.Number;

    public int WinRate { get; set; }

    /// <summary>Tournaments won.</summary>
    public int TournaWinCnt { get; set; }

    public string g_strNickName { get; set; } = "";

    /// <summary>The daily reward can still be taken today.</summary>
    public bool _isRewardToday { get; set; }

    public eLOGIN_TYPE g_eLoginType { get; set; }

    /// <summary>Takes the sequence number of the login's amounts.</summary>
    public void InitSeqNo(int iSeqNo) => _account = _atTables = new(iSeqNo);

    /// <summary>
    /// Takes the player's money unless a newer update came first; tells whether the amount shown changed. All that is told of his
    /// money comes here, and nothing is ever added to it. A rounded amount stands until the same update comes exactly.
    /// </summary>
    public bool SetTotalAccount(int iSeqNo, long lAccountMoney, bool isRounded = false)
    {
        App.Log.Info($"SetTotalAccount1 _iAccountSeqNo:{_iAccountSeqNo} iSeqNo:{iSeqNo} lAccountMoney:{lAccountMoney}");
        if (!new MoneyUpdate(iSeqNo, isRounded).Replaces(ref _account))
        {
            return false;
        }

        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } player || player.n64TotalAccount == lAccountMoney)
        {
            return false;
        }

        player.n64TotalAccount = lAccountMoney;
        return true;
    }

    /// <summary>The same, with the chips that the player has at tables.</summary>
    public bool SetTotalAccount(int iSeqNo, long lAccountMoney, long lGameMoney, bool isRounded = false)
    {
        App.Log.Info($"SetTotalAccount0 _iAccountSeqNo:{_iAccountSeqNo} iSeqNo:{iSeqNo} lAccountMoney:{lAccountMoney} lGameMoney:{lGameMoney}");
        if (new MoneyUpdate(iSeqNo, isRounded).Replaces(ref _atTables))
        {
            App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalPlayMoney = lGameMoney;
        }

        return SetTotalAccount(iSeqNo, lAccountMoney, isRounded);
    }

    /// <summary>Takes what a lobby server tells about the player's account: his money unless a newer update came first, and all else.</summary>
    public void TakeAccount(MS_AccountInfo account)
    {
        SetTotalAccount(account.nAccountSeqNo, account.n64TotalAccount, account.n64TotalPlayMoney);
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } player)
        {
            (player.bUserLevel, player.n64RakeBack, player.wTicketCount, player.n64VL) =
                (account.bUserLevel, account.n64RakeBack, account.wTicketCount, account.n64VL);
            player.n64Diamond = account is MS_AccountInfo2 more ? more.n64Diamond : player.n64Diamond;
        }
    }

    /// <summary>The money to show at a table: the player's own, or his in the table's club; -1 while that is unknown.</summary>
    public long GetTotalAccount(int ServerID) =>
        Money(ServerID, nameof(GetTotalAccount), static player => player.n64TotalAccount, static club => club.n64ClubTotalAccount);

    /// <summary>The chips at tables, of the player or of his in the table's club; -1 while that is unknown.</summary>
    public long GetPlayMoney(int ServerID) =>
        Money(ServerID, nameof(GetPlayMoney), static player => player.n64TotalPlayMoney, static club => club.n64ClubInplayMoney);

    private long Money(int serverId, string caller, Func<MS_DBLoginInfo4, long> ofPlayer, Func<ClubMoneyDefine, long> ofClub)
    {
        var table = serverId < 0 ? null : App.GameManager.FindBaseGameInfo(serverId);
        if (table is not { IsClub: true })
        {
            var own = App.DataHelper.Find<MS_DBLoginInfo4>() is { } player ? ofPlayer(player) : 0;
            App.Log.Info($"{caller} [RingGame] {own}");
            return own;
        }

        App.Log.Info($"{caller}, ClubID:{table.ClubID}");
        if (App.DataHelper.FindOrNewInstance<DmClubMoney>().Find(table.ClubID) is not { } club)
        {
            return -1;
        }

        App.Log.Info($"{caller} [CLUB ID:{table.ClubID}] {ofClub(club)}");
        return ofClub(club);
    }

    // Says how new an amount is.
    private readonly record struct MoneyUpdate(int Number, bool IsRounded = false)
    {
        public bool Replaces(ref MoneyUpdate known)
        {
            var isBetter = Number > known.Number || (Number == known.Number && known.IsRounded && !IsRounded);
            known = isBetter ? this : known;
            return isBetter;
        }
    }

    /// <summary>How the player signed in.</summary>
    public enum eLOGIN_TYPE
    {
        eLoginType_Velora = 0,
        eLoginType_Facebook = 1,
        eLoginType_Google = 2,
    }
}
