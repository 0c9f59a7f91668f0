using Skivo.Client.Core;
using Skivo.Client.Web;
using Skivo.Platform.Services;

namespace Skivo.Client.Shell.Login;

/// <summary>What the login screen asks the web service.</summary>
public sealed partial class LoginScene
{
    private const string SerInfo = "SerInfo";
    private const int UpdateNeeded = 12;

    /// <summary>Came: levels, products, what money is worth, or that this version is too old.</summary>
    public void CBApiInitialize(CDownManagerItem item)
    {
        Log.Info($"CBApiInitialize => {item.Text}");
        var answer = item.Json;
        if (answer?.Has("proc_stat") != true)
        {
            ShowInitError();
            return;
        }

        if (answer["proc_stat"].Int is not 0 and var state)
        {
            App.PopupManager.DeleteLoading();
            var message = answer["proc_msg"].Text;
            App.PopupManager.CreatePopup_Ok(string.IsNullOrWhiteSpace(message) ? App.StringPack.Format("STRING_COMMON_ERRORCODE", state) : message, () => Leave(state));
            return;
        }

        App.GameManager._isAppOnceLogin = false;
        Take(answer);
        AskServerInfo();
    }

    public void CBApiFailInitialize(CDownManagerItem item)
    {
        Log.Error("CBApiFailInitialize");
        ShowInitError();
    }

    /// <summary>Came: where the servers are.</summary>
    public void CBApiGameInfo(CDownManagerItem item)
    {
        Log.Info($"CBApiGameInfo => {item.Text}");
        UseServerInfo(ServerInfo.Parse(item.Text));
    }

    public void CBApiFailGameInfo(CDownManagerItem item)
    {
        Log.Error("CBApiFailGameInfo " + item.Text);
        UseServerInfo(null);
    }

    private void AskInitInfo()
    {
        var define = App.GlobalDefine;
        Ask(
            $"/api/notice/veloraInitializeInfo_v3.asp?clientVersion={define.iBundleVersion}&langType={define.LangCode()}&siteKey={define.iSiteKey}&platform={define.iPlatform}",
            nameof(CBApiInitialize), nameof(CBApiFailInitialize));
    }

    private void AskServerInfo() => Ask($"/api/notice/ServerInfoGet_v1.asp?siteKey={App.GlobalDefine.iSiteKey}", nameof(CBApiGameInfo), nameof(CBApiFailGameInfo));

    private void Ask(string address, string success, string fail) =>
        App.DownManager.Add(EDownManagerType.API, App.GlobalDefine.szApiUrl + address, false, this, success, fail);

    private void Take(Json answer)
    {
        App.GlobalDefine.szCountry = answer["Country"].Text;
        var levels = App.AssignManager.uVl_Level;
        Log.Info("VLPoint Cnt:" + answer["VL_POINT"].Count);
        for (var level = 0; level < levels.Length; level++)
        {
            levels[level] = answer["VL_POINT"][level].Long;
        }

        if (answer.Has("GameMoneyBalance") && answer.Has("QMC_GameMoneyBalance"))
        {
            App.GameManager.SetGameMoneyBalanceInfo(answer["GameMoneyBalance"].Double, answer["QMC_GameMoneyBalance"].Double);
        }

        App.GameManager.isTransfer = answer["TransferYN"].Text.Contains('Y');
    }

    // An answer that is no use gives way to the last good one.
    private void UseServerInfo(ServerInfo? info)
    {
        if (info is { IsComplete: true })
        {
            App.Preferences.SetString(SerInfo, info.Text);
        }
        else
        {
            info = ServerInfo.Parse(App.Preferences.GetString(SerInfo)) ?? info;
        }

        if (info == null)
        {
            ShowError(AskServerInfo);
            return;
        }

        info.Apply(App.NetworkManager);
        CompleteInit();
    }

    private void Leave(int state)
    {
        if (state == UpdateNeeded)
        {
            App.PopupManager.OpenWebView(App.GlobalDefine.szUpdateUrl);
        }

        App.AssignManager.OnExitProgram();
    }

    private void ShowInitError() => ShowError(AskInitInfo);

    // Built in, since the string table may be missing.
    private void ShowError(Action again)
    {
        App.PopupManager.ClearLoading();
        App.PopupManager.CreatePopup_Retry(
            App.GlobalDefine.eLanguage switch
            {
                E_LANGUAGE.eLanguage_Chn_SC => "网络连接失败，\n请重试。",
                E_LANGUAGE.eLanguage_Chn_TC => "網絡連接失敗，\n請重試。",
                E_LANGUAGE.eLanguage_Kor => "네트워크에 에러가 발생했습니다.\n다시 시도해주세요.",
                E_LANGUAGE.eLanguage_JP => "ネットワークにエラーが生じました。\nやり直してください。",
                _ => "Network connection error.\nConnecting again.",
            },
            () =>
            {
                App.PopupManager.AddLoading();
                again();
            });
    }
}
