/*
 * Checks what the client does for the device it runs on: sending a push id to the house, keeping a
 * device id, and answering permission checks. A test acts on the App of the base class or builds a
 * second one over the same Folder, then reads House.Log or the results that a callback collected.
 */
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.Device.AndroidPermissionManager;

namespace Skivo.Client.Tests.Web;

public sealed class DeviceTests : WebClientTest
{
    /// <summary>
    /// Settings reads this on each access, so a test sets it first and then builds a second App
    /// that gets the new value.
    /// </summary>
    private PermissionSetting _permissions;

    protected override bool HasContent => true;

    protected override Settings Settings => new() { Permissions = _permissions };

    [Fact]
    public async Task A_notification_id_that_comes_before_the_login_is_registered_once_after_it()
    {
        // No login is known yet, so the id has to be held back. Its space shows later that the
        // query is escaped, as push%201.
        App.AndroidManager.didNotificationID("push 1");
        await RunAsync(0.2);
        Assert.Empty(House.Log.Requests);

        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { nUserNo = 7, szLoginToken = new string('a', 40) });
        App.AndroidManager.RegisterNotificationID();
        await RunAsync(0.2);
        App.AndroidManager.RegisterNotificationID();
        await RunAsync(0.2);
        Assert.Equal("?usn=7&loginToken=***&phoneType=ANDROID&registrationId=push%201", Assert.Single(House.Log.Requests).Query);

        // A new login makes the same id go out again, which brings the count from 1 to 2.
        App.AndroidManager.OnLogin();
        App.AndroidManager.RegisterNotificationID();
        await RunAsync(0.2);
        Assert.Equal(2, House.Log.Requests.Count);
    }

    [Fact]
    public void A_device_keeps_its_id()
    {
        var id = App.AndroidManager.devId;
        App.Preferences.Dispose();
        using var next = new App(new Stage(Clock), Settings, Folder);
        // The length is compared too, since two empty ids would also be equal.
        Assert.Equal((36, id), (id.Length, next.AndroidManager.devId));
    }

    [Theory]
    [InlineData(PermissionSetting.Granted, PermissionEnable.TRUE, PermissionEnable.TRUE)]
    [InlineData(PermissionSetting.Refused, PermissionEnable.FALSE, PermissionEnable.FALSE)]
    [InlineData(PermissionSetting.Ask, PermissionEnable.INIT, PermissionEnable.TRUE)]
    public async Task Permissions_are_given_as_the_settings_say(PermissionSetting setting, PermissionEnable first, PermissionEnable second)
    {
        _permissions = setting;
        using var app = new App(App.Stage, Settings, Folder);
        var heard = new List<PermissionEnable>();
        app.AndroidPermissionManager.onPermissionEnable = heard.Add;
        app.AndroidPermissionManager.PermissionCheck(Permission.PERMISSION_NULL);
        app.AndroidPermissionManager.PermissionCheck(Permission.PERMISSION_RECORD_AUDIO);
        await RunAsync(0.6);
        if (setting == PermissionSetting.Ask)
        {
            // With Ask, nothing is reported before the button is clicked. The click leads to INIT,
            // and the next check then gives TRUE.
            Assert.Empty(heard);
            Screen.Click("_btnOk");
        }

        app.AndroidPermissionManager.PermissionCheck(Permission.PERMISSION_RECORD_AUDIO);
        await RunAsync(0.1);
        Assert.Equal([first, second], heard);
    }
}
