using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Lobby;

/// <summary>What the service is told about the player once after each login.</summary>
public sealed partial class LobbyManager
{
    private const int LongestName = 16;

    /// <summary>Tells which client the player has.</summary>
    public void ApiClientInfo() => App.WebApiManager.Ask(
        this, eWebReqAddressType_ClientInfo, $"USN={App.GlobalData.g_iMyUserNo}&SiteKey={App.GlobalDefine.iSiteKey}&ClientInfo={App.GlobalDefine.strVersion}").Send();

    /// <summary>Who has come through the phone's games service as a guest gets the name that he has there.</summary>
    public void GoogleUser_ChageNickName()
    {
        if (App.DataHelper.Find<UserID>()?.id.Contains("go@") != true || App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me
            || me.osNickName?.Contains("guest") != true || App.GPGSManager.GetNameGPGS() is not { Length: > 0 } name)
        {
            return;
        }

        name = Shorten(name);
        App.WebApiManager.Ask(this, eWebReqAddressType_ChangeNickName, $"USN={me.nUserNo}&SiteKey={App.GlobalDefine.iSiteKey}&ScreenName={name}")
            .Then(_ => me.osNickName = name);
    }

    // Never in the middle of a letter, which may be several characters long.
    private static string Shorten(string name)
    {
        var letters = new StringInfo(name);
        var count = letters.LengthInTextElements;
        while (name.Length > LongestName)
        {
            name = letters.SubstringByTextElements(0, --count);
        }

        return name;
    }
}
