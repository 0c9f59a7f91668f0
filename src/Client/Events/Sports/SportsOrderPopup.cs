/*
 * Fetches the player's recent bets over the web API and lists them by date. Started sends the
 * query, and CBApiOrderList turns the text of the answer into bets with Read and passes them to
 * SetOrderList. A failed request and an unusable answer both end in CBApiFailOrderList, which
 * shows the failure object.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Events.Sports;

/// <summary>The player's bets of the last month, the newest first.</summary>
public sealed class SportsOrderPopup : PopupBase
{
    /// <summary>How far back the list reaches.</summary>
    public const int Days = 30;

    [Node] private readonly WellList _list;
    [Node] private readonly SceneObject _failure;

    public void SetOrderList(IEnumerable<SportsOrderInfo> bets) =>
        _list.Show<itemSportsOrder, SportsOrderInfo>([.. bets.OrderByDescending(bet => bet.dwDate)], (row, bet) => row.SetItemInfo(bet));

    protected override void Started() => GetApiOrderList();

    /// <summary>Null when a number of the bet is missing or is none.</summary>
    private static SportsOrderInfo? Read(Json bet)
    {
        return Number("reg_date", out uint date) && Number("bet_kind", out sbyte side) && Number("dividend", out ushort odds)
            && Number("expection", out long possible) && Number("match_result", out sbyte result)
            ? new SportsOrderInfo
            {
                dwDate = date, strHome = bet["home_team"].Text, strAway = bet["away_team"].Text, cPickTeam = side, wOdds = odds, lPossible = possible, cResult = result,
            }
            : null;

        // The target type also sets the range: a "match_result" of 200 does not fit an sbyte, so
        // the whole bet is read as null.
        bool Number<T>(string key, out T number)
            where T : struct, IBinaryInteger<T> => T.TryParse(bet[key].Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    private void GetApiOrderList()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } player)
        {
            return;
        }

        _failure.SetActive(false);
        var since = Stage.Clock.GetUtcNow().AddDays(-Days);
        // The slashes stand outside the date formats, because inside one a slash is replaced by
        // the culture's date separator.
        App.WebApiManager.Ask(this, eWebReqAddressType_SportsEventOrderListReq, $"usn={player.nUserNo}&loginToken={player.szLoginToken}&stdDate={since:yyyy}/{since:MM}/{since:dd}")
            .WithIndicator().Replacing(_list).ThenText(CBApiOrderList, _ => CBApiFailOrderList());
    }

    // In this answer "proc_stat" only has to be there: its value is no status.
    private void CBApiOrderList(string text)
    {
        // One unreadable bet rejects the whole answer, so the player is not shown a list with
        // silent gaps. An empty "APPLICANT_INFO" is no failure and gives an empty list.
        if (Json.Parse(text) is { } answer && answer.Has("proc_stat") && answer.Has("APPLICANT_INFO")
            && answer["APPLICANT_INFO"].Select(Read).ToList() is var bets && !bets.Contains(null))
        {
            SetOrderList(bets!);
        }
        else
        {
            CBApiFailOrderList();
        }
    }

    private void CBApiFailOrderList() => _failure.SetActive(true);
}
