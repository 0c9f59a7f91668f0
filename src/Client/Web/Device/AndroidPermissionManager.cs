namespace Skivo.Client.Web.Device;

/// <summary>
/// Asks whether the microphone and the player's pictures may be used. On a desktop they may; the settings can make it
/// refuse, or ask the player. Set <see cref="onPermissionEnable"/> before each check: the answer comes in a later frame.
/// </summary>
public sealed class AndroidPermissionManager(App app) : AppService(app)
{
    private readonly HashSet<Permission> _granted = [];

    public enum Permission
    {
        PERMISSION_NULL = 0,
        PERMISSION_RECORD_AUDIO = 1,
        PERMISSION_WRITE_EXTERNAL_STORAGE = 2,
        PERMISSION_READ_EXTERNAL_STORAGE = 3,
    }

    public enum PermissionEnable
    {
        /// <summary>It had been granted before.</summary>
        TRUE = 0,

        /// <summary>Refused.</summary>
        FALSE = 1,

        /// <summary>Granted just now.</summary>
        INIT = 2,
    }

    /// <summary>Hears the answer to the latest check.</summary>
    public Action<PermissionEnable>? onPermissionEnable { get; set; }

    /// <summary>Asks for a permission.</summary>
    public void PermissionCheck(Permission permission)
    {
        if (permission != Permission.PERMISSION_NULL)
        {
            App.Stage.Post(() => Check(permission));
        }
    }

    private void Check(Permission permission)
    {
        if (App.Settings.Permissions == PermissionSetting.Granted || _granted.Contains(permission))
        {
            App.Log.Info("OnCheckAlready");
            onPermissionEnable?.Invoke(PermissionEnable.TRUE);
        }
        else if (App.Settings.Permissions == PermissionSetting.Refused)
        {
            App.Log.Info("Permission OnCheckFailed");
            App.ToastPopup.simpleToastMessage("No Permission");
            onPermissionEnable?.Invoke(PermissionEnable.FALSE);
        }
        else
        {
            App.Log.Info("OnCheckExplain : " + permission);
            var message = App.StringPack.GetString(
                permission == Permission.PERMISSION_RECORD_AUDIO ? "STRING_SYSTEM_NEEDALLOW_PERMISSION" : "STRING_SYSTEM_NEEDALLOW_PERMISSION_EXTERNAL");
            App.PopupManager.CreatePopup_OkCancel(message, () => Grant(permission), Refuse);
        }
    }

    private void Grant(Permission permission)
    {
        _granted.Add(permission);
        onPermissionEnable?.Invoke(PermissionEnable.INIT);
    }

    private void Refuse()
    {
        App.Log.Info("Permission Denined");
        onPermissionEnable?.Invoke(PermissionEnable.FALSE);
    }
}
