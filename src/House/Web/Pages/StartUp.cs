/*
 * Tells a starting client where things are: the country, the base addresses, the servers, and
 * lists such as level thresholds and product codes. Most answers come from the site's options and
 * don't depend on the caller; only the first page looks at what was sent. The handlers change
 * nothing, so this code needs no order of calls.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>What a client asks between its first frame and the login screen.</summary>
internal static class StartUp
{
    public static void Map(Site site)
    {
        site.On("/CheckData/UserCheck_Get_CN.asp", call => new { CountryId = MayAskCountry(call) ? site.Options.Country : "" });
        site.On("/api/env/getClientIP.asp", _ => new { country = site.Options.Country });
        // The three variants of the name, the plain one included, get the same answer, and so do
        // Default and CN within it.
        foreach (var kind in (string[])["", "QA", "Dev"])
        {
            site.On($"/Mobile-ini/UrlList_Skivo{kind}.php", _ => new { Default = Addresses(site), CN = Addresses(site) });
        }

        foreach (var folder in (string[])["", Downloads.Folder])
        {
            site.On(folder + "/url.txt", _ => "The practice house is open.");
        }

        site.On("/CheckData/UserAccessLog_Set.asp", _ => "");
        site.On("/api/etc/mobileDebugSet.asp", _ => "");
        site.On("/api/notice/veloraInitializeInfo_v3.asp", _ => new
        {
            proc_stat = 0,
            proc_msg = "",
            VL_POINT = Levels.Thresholds,
            CashShop = Product.All.Select(product => product.Code),
            site.Options.Country,
            GameMoneyBalance = 0.001,
            QMC_GameMoneyBalance = 10,
            TransferYN = site.Options.HasTransfers ? "Y" : "N",
        });
        site.On("/api/notice/ClubUseYN.asp", _ => new { UseYN = "Y" });
        site.On("/api/notice/ServerInfoGet_v1.asp", _ => new
        {
            proc_stat = 0,
            VL_LS_INFO = Lobby(site.Options.VeloraLobbyPort),
            VL_GS_INFO = GameServers,
            QMC_LS_INFO = Lobby(site.Options.QuarmelLobbyPort),
            QMC_GS_INFO = GameServers,
        });
    }

    /// <summary>
    /// Loopback is what clients are given here and in Lobby, so they look for the servers on their
    /// own machine. Only the lobbies come with a port.
    /// </summary>
    private static readonly object[] GameServers = [new { ServerIP = "127.0.0.1", ServerDomain = "127.0.0.1" }];

    private static object[] Lobby(int port) => [new { ServerIP = "127.0.0.1", ServerDomain = "127.0.0.1", ServerPort = port }];

    /// <summary>
    /// With no value configured everybody gets the country. Otherwise Val must equal the value
    /// exactly, or CountryId is empty.
    /// </summary>
    private static bool MayAskCountry(Call call) =>
        call.Site.Options.Keys.CountryCheckValue is var value && (value.Length == 0 || value == call["Val"]);

    /// <summary>
    /// Built anew for each use. Address is joined directly to paths that bring their own slashes,
    /// so Tola.Folder must keep its slash at the front.
    /// </summary>
    private static object Addresses(Site site) => new
    {
        STRING_URL = site.Address + Downloads.Texts,
        FTP_URL = site.Address + Downloads.Folder,
        DOMAIN_URL = site.Address,
        DOMAIN_TOLA_URL = site.Address + Tola.Folder,
        DOMAIN_AUTH_URL = site.Address,
    };
}
