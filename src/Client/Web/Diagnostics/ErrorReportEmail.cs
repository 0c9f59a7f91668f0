using System.Globalization;
using System.Net.Security;
using System.Runtime.InteropServices;
using Skivo.Platform.Services;

namespace Skivo.Client.Web.Diagnostics;

/// <summary>Sends reports to the developers by mail. In a screen it stands as a button that sends a test mail.</summary>
public sealed class ErrorReportEmail : AppComponent
{
    /// <summary>Under this key and the account's name lies its password, in protected storage.</summary>
    public const string PasswordKey = "mail:";

    /// <summary>Whether a picture of the screen goes with each report.</summary>
    public bool _isAddCapture { get; set; }

    /// <summary>Whether the text is HTML.</summary>
    public bool _isBodyHtml { get; set; }

    /// <summary>Judges the mail server's certificate in place of the system.</summary>
    internal RemoteCertificateValidationCallback? Certificate { get; set; }

    /// <summary>Sends a report. How it went stands in the log.</summary>
    public Task SendMail(string strSubject, string strBody)
    {
        var picture = _isAddCapture ? App.DataFolder.PathOf("Reports/" + FileName()) : null;
        return SendAsync(App.Settings.Mail, strSubject, strBody, picture, picture == null ? Task.CompletedTask : ScreenPicture.SaveAsync(Stage, picture));
    }

    /// <summary>Sends a mail that says nothing, from the account for tests.</summary>
    public Task SendTestMail() => SendAsync(App.Settings.TestMail, "Test Mail", "This is a test of mail over SMTP, as plain text.", null, Task.CompletedTask);

    /// <summary>Describes the machine.</summary>
    public string GetSystemInfo()
    {
        var info = string.Create(
            CultureInfo.InvariantCulture,
            $"DeviceMode : {RuntimeInformation.ProcessArchitecture}\nDeviceName : {Environment.MachineName}\nDeviceType : Desktop\nOperationSystem : {RuntimeInformation.OSDescription}\nTime : {App.Stage.Clock.GetLocalNow():yyyy-MM-dd HH:mm:ss}");
        Log.Info("GetSystemInfo : " + info);
        return info;
    }

    // The time in its usual form has signs that no file name may have.
    private string FileName() => App.Stage.Clock.GetLocalNow().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture) + ".png";

    private async Task SendAsync(MailSettings account, string subject, string body, string? picture, Task written)
    {
        var log = Log;
        var to = account.To.Length > 0 ? account.To : account.User;
        log.Info("OnSendMail");
        try
        {
            await written.ConfigureAwait(false);
            var kept = await App.ProtectedStorage.ReadAsync().ConfigureAwait(false);
            var server = new MailSender(account.Host, account.Port, account.User, kept.GetValueOrDefault(PasswordKey + account.User, "")) { Certificate = Certificate };
            await server.SendAsync(account.User, to, subject, body, _isBodyHtml, picture).ConfigureAwait(false);
            log.Info($"Send Mail With Subject [{subject}]");
        }
        catch (OperationCanceledException)
        {
            log.Warning($"Send canceld for mail with subject [{subject}]");
        }
        catch (Exception exception)
        {
            log.Error($"Send Mail Fail - Error {exception}]");
        }
        finally
        {
            if (picture != null)
            {
                App.DataFolder.Delete(picture);
            }
        }
    }
}
