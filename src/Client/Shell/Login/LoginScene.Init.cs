/*
 * Asks the web service for the init information and the server addresses, and brings the login
 * screen from there to its ready state. AskInitInfo leads on to AskServerInfo when it succeeds; a
 * later entry starts with AskServerInfo. Success and failure of that both end in UseServerInfo,
 * which applies the new answer or the stored one and then calls CompleteInit, or offers a retry
 * when no lobby is known. Keep sets _hasOldAddresses, and LookForServers goes on asking while it
 * is true.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell.Login;

/// <summary>What the login screen asks the web service.</summary>
public sealed partial class LoginScene
{
    private const string SerInfo = "SerInfo";
    private const int UpdateNeeded = 12;
    private const float NextLook = 5;

    private bool _hasOldAddresses;

    /// <summary>The lobby can't be reached: it may have moved since this screen asked where it is. The next login goes to the new place.</summary>
    public void OnLobbyUnreachable()
    {
        // The lobby has given no verdict on a typed account, so it is remembered now instead of
        // being lost with the failed connection.
        App.RememberedLogin.KeepAsked();
        LookForLobby();
    }

    /// <summary>
    /// Works without an indicator or a failure handler. If it fails, _hasOldAddresses stays as it
    /// was, and a running LookForServers simply tries again.
    /// </summary>
    private void LookForLobby() => AskForServers().ThenText(text => Keep(ServerInfo.Parse(text))?.Apply(App.NetworkManager));

    private void AskInitInfo()
    {
        var define = App.GlobalDefine;
        Ask($"/api/notice/veloraInitializeInfo_v3.asp?clientVersion={define.iBundleVersion}&langType={define.LangCode()}&siteKey={define.iSiteKey}&platform={define.iPlatform}")
            .WithIndicator().Then(CBApiInitialize, CBApiFailInitialize);
    }

    private void AskServerInfo() => AskForServers().WithIndicator().ThenText(CBApiGameInfo, CBApiFailGameInfo);

    private WebQuestion AskForServers() => Ask($"/api/notice/ServerInfoGet_v1.asp?siteKey={App.GlobalDefine.iSiteKey}");

    private WebQuestion Ask(string path) => App.WebApiManager.AskAt(this, App.GlobalDefine.szApiUrl + path, "proc_stat").Replacing(this);

    // Came: levels, products, what money is worth.
    private void CBApiInitialize(Json answer)
    {
        Log.Info($"CBApiInitialize => {answer}");
        // Cleared only once the init information is there. After a failure it stays true, so the
        // next entry or a developer's switch begins with AskInitInfo again.
        App.GameManager._isAppOnceLogin = false;
        Take(answer);
        AskServerInfo();
    }

    // A refusal says that this version is too old, or that the service is closed.
    private void CBApiFailInitialize(WebFailure failure)
    {
        // A refusal is final: the message is shown and Leave ends the program. Any other failure
        // offers the same question again.
        if (failure.IsRefusal)
        {
            App.PopupManager.TellInOwnWords(failure, () => Leave(failure.Code));
            return;
        }

        Log.Error($"CBApiFailInitialize {failure}");
        ShowError(AskInitInfo);
    }

    // Came: where the servers are.
    private void CBApiGameInfo(string text)
    {
        Log.Info($"CBApiGameInfo => {text}");
        UseServerInfo(ServerInfo.Parse(text));
    }

    private void CBApiFailGameInfo(WebFailure failure)
    {
        Log.Error($"CBApiFailGameInfo {failure}");
        // Null takes the same way as a useless answer, so the stored addresses get their chance
        // before an error is shown.
        UseServerInfo(null);
    }

    private void Take(Json answer)
    {
        if (!App.GlobalDefine._isDevoper)
        {
            App.GlobalDefine.szCountry = answer["Country"].Text;
        }

        var levels = App.AssignManager.uVl_Level;
        Log.Info("VLPoint Cnt:" + answer["VL_POINT"].Count);
        // The length of the game's own array sets the count, not the answer: with 10 places and 12
        // values, the last two are ignored.
        for (var level = 0; level < levels.Length; level++)
        {
            levels[level] = answer["VL_POINT"][level].Long;
        }

        // Both values are set together; if one is missing, the earlier pair stays in force.
        if (answer.Has("GameMoneyBalance") && answer.Has("QMC_GameMoneyBalance"))
        {
            App.GameManager.SetGameMoneyBalanceInfo(answer["GameMoneyBalance"].Double, answer["QMC_GameMoneyBalance"].Double);
        }

        App.GameManager.isTransfer = answer["TransferYN"].Text.Contains('Y');
    }

    // An answer that is no use gives way to the last good one.
    private ServerInfo? Keep(ServerInfo? info)
    {
        // Judges the fresh answer, not the stored one that may be returned in its place. An answer
        // with a Quarmel game server lacking its ServerIP counts as old: the stored answer is
        // preferred, and the incomplete one serves only if none can be read. Only complete answers
        // are stored.
        _hasOldAddresses = info is not { IsComplete: true };
        if (info is not { IsComplete: true })
        {
            return ServerInfo.Parse(App.Preferences.GetString(SerInfo)) ?? info;
        }

        App.Preferences.SetString(SerInfo, info.Text);
        return info;
    }

    private void UseServerInfo(ServerInfo? answer)
    {
        var network = App.NetworkManager;
        Keep(answer)?.Apply(network);
        // Asks the network manager, not the answer: a lobby set earlier in this run is enough to
        // go on, even if Keep has returned null.
        if (network.VeloraLobby.Host.Length == 0)
        {
            ShowError(AskServerInfo);
            return;
        }

        objIpChange?.ShowLobbies(network.VeloraLobby, network.QuarmelLobby);
        CompleteInit();
        // With the developer panel open nothing looks on in the background, since each Apply sets
        // the lobbies and would replace those entered by hand.
        if (objIpChange == null)
        {
            StartRoutine(LookForServers());
        }
    }

    // A service that was down may come back elsewhere.
    private IEnumerator<Wait> LookForServers()
    {
        // Ends at once when the first answer was complete. Otherwise it asks every 5 seconds until
        // Keep has cleared the flag.
        while (_hasOldAddresses)
        {
            yield return Wait.Seconds(NextLook);
            LookForLobby();
        }
    }

    private void Leave(int state)
    {
        // Code 12 opens the update page before the program ends; other codes just end it.
        if (state == UpdateNeeded)
        {
            App.PopupManager.OpenWebView(App.GlobalDefine.szUpdateUrl);
        }

        App.AssignManager.OnExitProgram();
    }

    // Built in, since the string table may be missing.
    private void ShowError(OnCBEvent again) => App.PopupManager.CreatePopup_Retry(
        App.GlobalDefine.eLanguage switch
        {
            E_LANGUAGE.eLanguage_Chn_SC => "网络连接失败，\n请重试。",
            E_LANGUAGE.eLanguage_Chn_TC => "網絡連接失敗，\n請重試。",
            E_LANGUAGE.eLanguage_Kor => "네트워크에 에러가 발생했습니다.\n다시 시도해주세요.",
            E_LANGUAGE.eLanguage_JP => "ネットワークにエラーが生じました。\nやり直してください。",
            _ => "Network connection error.\nConnecting again.",
        },
        again);
}
