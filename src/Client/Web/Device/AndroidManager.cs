using Skivo.Protocol.Lobby;

namespace Skivo.Client.Web.Device;

/// <summary>What the device does for the game: its identity, newer versions, purchases, web pages.</summary>
public sealed partial class AndroidManager(App app) : AppService(app)
{
    private const string DeviceKey = "DeviceID";

    private string szAndroidNotiID = "";

    /// <summary>Names this device to the services: random, and the same in every run.</summary>
    public string devId
    {
        get
        {
            if (!App.Preferences.HasKey(DeviceKey))
            {
                App.Preferences.SetString(DeviceKey, $"{Guid.NewGuid()}");
            }

            return App.Preferences.GetString(DeviceKey);
        }
    }

    /// <summary>This login has told the service where notifications go.</summary>
    public bool bTokenSent { get; private set; }

    /// <summary>The version of the program.</summary>
    public string GetBundleVersion() => App.GlobalDefine.strVersion;

    /// <summary>Shows a page in the browser.</summary>
    public void OnWebView(string address) => App.PopupManager.OpenWebView(address);

    /// <summary>Offers a text to other programs: on a desktop that is the clipboard.</summary>
    public void onShare(string text) => App.Stage.Input.Clipboard.Text = text;

    /// <summary>A player has logged in: the signed web service gets to know the device.</summary>
    public void OnLogin()
    {
        bTokenSent = false;
        App.TOLAClient.SetDeviceID(devId);
        App.TOLAClient.SetServiceKey(App.Settings.ServiceKey);
    }

    /// <summary>Tells the service where notifications go, once for each login.</summary>
    public void RegisterNotificationID()
    {
        if (!bTokenSent)
        {
            didNotificationID(szAndroidNotiID);
        }
    }

    /// <summary>Takes the id for notifications. One that comes before the login waits for <see cref="RegisterNotificationID"/>.</summary>
    public void didNotificationID(string id)
    {
        szAndroidNotiID = id;
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        var query = WebQuery.Of($"usn={me.nUserNo}&loginToken={me.szLoginToken}&phoneType=ANDROID&registrationId={id}");
        App.DownManager.Add(
            EDownManagerType.API, $"{App.GlobalDefine.szApiUrl}/api/gcm/setUserPhoneInfo.asp?{query}", true, this, nameof(RES_API_GCM_ADD_ID), null);
    }

    private void RES_API_GCM_ADD_ID() => bTokenSent = true;
}
