/*
 * Covers the in-game log console and the mailed error report. The console tests write to App.Log,
 * open the window with the comma key and read the labels it shows. The mail tests run SendMail
 * against a local MailServer, whose Letter task tells which login and text arrived.
 */
using System.Security.Authentication;
using Skivo.Client.Web.Diagnostics;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Web;

public sealed class DiagnosticsTests : WebClientTest
{
    private readonly MailServer _mail = new();

    protected override bool HasContent => true;

    /// <summary>
    /// Field initialisers run before the base constructor, so _mail has its port even if the base
    /// class reads Settings early.
    /// </summary>
    protected override Settings Settings => new() { Mail = new MailSettings { Host = "127.0.0.1", Port = _mail.Port, User = "reports@skivo.test" } };

    /// <summary>
    /// Searches the tree anew on each access, so it gives the lines as they stand after the latest
    /// Screen.Run.
    /// </summary>
    private IEnumerable<Label> ShownLines => Screen.Find("_lines").AllBelow<Label>();

    [Fact]
    public void The_console_shows_the_last_200_lines_by_colour_and_folds_equal_ones()
    {
        for (var i = 0; i < 205; i++)
        {
            App.Log.Info($"line {i}");
        }

        Screen.Press(Key.Comma);
        Screen.Run();
        Assert.Equal((200, "line 5"), (ShownLines.Count(), ShownLines.First().Text));

        App.Log.Error("bad");
        App.Log.Error("bad");
        App.Log.Info("Password=geheim&x=[b]1");
        App.Log.Error("bad");
        Screen.Run();
        Assert.Equal(["bad", "bad", "Password=***&x=[b]1", "bad"], ShownLines.TakeLast(4).Select(line => line.Text));
        Assert.NotEqual(ShownLines.Last().Color, ShownLines.First().Color);
        Assert.Equal(1, Screen.Find("_scroll").Get<ScrollView>()!.Position);

        // Folding joins equal neighbours. The two adjacent "bad" lines become one, while the third
        // stays because another line parts it from them.
        App.ConsoleLog.collapse = true;
        App.Log.Warning("end");
        Screen.Run();
        Assert.Equal(["bad", "Password=***&x=[b]1", "bad", "end"], ShownLines.TakeLast(4).Select(line => line.Text));

        App.ConsoleLog.Hide();
        App.GlobalDefine._isConsoleLog = false;
        Screen.Press(Key.Comma);
        Assert.Empty(App.Stage.Root.AllBelow<ConsoleWindow>());
    }

    [Fact]
    public void A_comma_in_a_field_is_a_letter()
    {
        // The focused input takes the key, so the comma must not work as the console's shortcut.
        var field = App.Stage.Root.AddChild("field");
        field.Add<TextInput>();
        App.Stage.Input.FocusOn(field);
        Screen.Press(Key.Comma);
        Assert.Empty(App.Stage.Root.AllBelow<ConsoleWindow>());
    }

    [Fact]
    public async Task A_report_with_a_picture_of_the_screen_reaches_the_mail_server()
    {
        // The password is looked up under PasswordKey plus the user name, so it has to be stored
        // before the report is sent.
        await App.ProtectedStorage.ChangeAsync(kept => kept[ErrorReportEmail.PasswordKey + "reports@skivo.test"] = "geheim");
        var report = App.Stage.Instantiate<ErrorReportEmail>("ErrorReportEmail");
        report._isAddCapture = true;
        // The server's certificate is self-signed and would fail the normal check, so this report
        // is told to accept it.
        report.Certificate = (_, _, _, _) => true;
        await report.SendMail("It broke", "At the table");

        var (login, text) = await _mail.Letter.WaitAsync(TimeSpan.FromMinutes(1), Stop);
        Assert.Equal("reports@skivo.test geheim", login);
        // (?s) lets the dots run across line ends, so the parts must appear in this order anywhere
        // in the letter.
        Assert.Matches("(?s)Subject: It broke.*To: reports@skivo.test.*At the table.*filename=\"2026-01-15 20-00-00.png\".*iVBORw0KGgo", text);
        Assert.Contains(Lines, line => line.Text == "Send Mail With Subject [It broke]");
        Assert.Empty(Directory.GetFiles(Path.Combine(Folder, "Reports")));
    }

    [Fact]
    public async Task A_mail_server_with_a_strange_certificate_gets_no_password()
    {
        // No Certificate callback is set here, so the self-signed certificate is refused and the
        // sending fails before any login.
        await App.Stage.Instantiate<ErrorReportEmail>("ErrorReportEmail").SendMail("It broke", "At the table");
        Assert.Contains(Lines, line => line.Text.StartsWith("Send Mail Fail - Error ", StringComparison.Ordinal));

        // The server sees the refusal while or after it shakes hands.
        var login = "";
        // Letter may end with an empty login or fail in the handshake, depending on when the
        // client hangs up. Both mean that no password arrived.
        try
        {
            (login, _) = await _mail.Letter.WaitAsync(TimeSpan.FromMinutes(1), Stop);
        }
        catch (Exception exception) when (exception is IOException or AuthenticationException)
        {
        }

        Assert.Empty(login);
    }
}
