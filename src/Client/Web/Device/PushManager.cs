namespace Skivo.Client.Web.Device;

/// <summary>Notifications while the program is closed. A desktop has none, so the first two calls do nothing.</summary>
public sealed class PushManager(App app) : AppService(app)
{
    /// <summary>Names this player's device to the notification service.</summary>
    public string PushPlayerID { get; private set; } = "";

    public void StartPushService()
    {
    }

    public void SetSendTags()
    {
    }

    /// <summary>The service has named the device.</summary>
    public void IdsAvailable(string userID, string pushToken)
    {
        App.Log.Info("PushManager::IdsAvailable userID:" + userID);
        PushPlayerID = userID;
    }

    /// <summary>The player has opened a notification.</summary>
    public void HandleNotificationOpened(string body, string actionID) => App.Log.Info($"[HandleNotificationOpened] message:{body}, actionID:{actionID}");
}
