/*
 * Fills a panel with the player's account, win rate, tournament wins and income at one table. Open
 * activates the object and then writes all lines, so the figures stay as they were at that moment
 * until it is called again. The account lines go through Show, which parts a formatted text into
 * caption and value; the income line sets its parts itself, to add a sign and a colour.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Table;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>Beside a table's menu: what the player has, how often he wins, and what this table has brought him.</summary>
public sealed class MyInfoPop : AppComponent, IMyInfoPanel
{
    [Node] private readonly Label lblNickName;
    [Node] private readonly Label lblLevel;
    [Node] private readonly Fact lblAccount;
    [Node] private readonly Fact lblWinRate;
    [Node] private readonly Fact lblTournaWin;
    [Node] private readonly Fact lblWinMoney;

    public bool IsOpen => Object.ActiveSelf;

    public void Open(long lIncomeMoney, int serverID)
    {
        Object.SetActive(true);
        SetMyInfo();
        SetIncomeAccount(lIncomeMoney, serverID);
    }

    public void Close() => Object.SetActive(false);

    private static string Bare(string caption) => caption.TrimEnd(' ', ':', '：');

    private void SetMyInfo()
    {
        var me = App.DataHelper.Find<MS_DBLoginInfo4>() ?? new();
        lblNickName.Text = me.osNickName;
        lblLevel.Text = App.StringPack.Format("MYINFO_LEVEL", me.bUserLevel);
        Show(lblAccount, "MYINFO_ACCOUNT_STATE", App.GameManager.ToLabelMoney(me.n64TotalAccount + me.n64TotalPlayMoney));
        Show(lblWinRate, "MYINFO_WIN_RATE", App.GlobalData.WinRate);
        Show(lblTournaWin, "MYINFO_TOURN_WIN", App.GlobalData.TournaWinCnt);
    }

    private void SetIncomeAccount(long lIncomeMoney, int serverID)
    {
        // The distance from 0 leaves out the sign, which is put in front below; an income of 0
        // gets a plus and the mint colour.
        var amount = App.GameManager.ToLabelMoney(Amounts.Distance(lIncomeMoney, 0), Define.IS_REAL_MONEY(serverID));
        lblWinMoney.Object.SetActive(!Define.IS_PRACTICE_GAME(serverID));
        lblWinMoney.Caption = Bare(App.StringPack.GetString("MYINFO_CURRENT_WIN_MONEY"));
        lblWinMoney.Value = (lIncomeMoney < 0 ? "- " : "+ ") + amount;
        lblWinMoney.ValueColor = Stage.Resources.Styles.Color(lIncomeMoney < 0 ? "error" : "mint");
    }

    // The texts are whole lines, such as "Win rate: {0}%": what comes before the value is its caption.
    private void Show(Fact line, string key, object value)
    {
        // The tab marks where the value begins: "Win rate: {0}%" with 25 is split into "Win rate:
        // " and "25%", and Bare cuts the first to "Win rate". A text without a placeholder leaves
        // the value empty.
        var parts = App.StringPack.Format(key, FormattableString.Invariant($"\t{value}")).Split('\t', 2);
        (line.Caption, line.Value) = (Bare(parts[0]), parts.ElementAtOrDefault(1) ?? "");
    }
}
