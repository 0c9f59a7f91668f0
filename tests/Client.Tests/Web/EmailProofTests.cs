/*
 * Follows a change of email address from the mailed code to the player's record, with one wrong
 * and one right code. It also checks that the result is stored when the asking screen is gone, and
 * that the code stays out of the log.
 */
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Web;

public sealed class EmailProofTests : WebClientTest
{
    [Fact]
    public async Task A_right_code_makes_the_address_the_players_also_when_his_screen_has_gone_and_reaches_no_log()
    {
        var (heard, record, code) = (new List<string?>(), new MS_DBLoginInfo4(), "");
        // The code is picked up from the mail itself, as the player would do.
        Accounts.MailSent += mail => code = mail.Code;
        App.GlobalData.g_iMyUserNo = Accounts.Invented.First().Number;
        App.DataHelper.Overwrite(record);
        var screen = App.Stage.Root.AddChild("screen").Add<Asking>();
        var proof = new EmailProof(App, screen);
        void Failed(WebFailure failure) => heard.Add(EmailProof.AlertFor(failure));

        proof.SendCode("ann@example.com", () => heard.Add("sent"), Failed);
        await UntilAsync(() => heard.Count == 1);
        // The wrong code contains the right one behind "&Code=". If it were sent unescaped, the
        // service could read that as a second field and accept it.
        proof.Confirm($"x&Code={code}", () => heard.Add("confirmed"), Failed);
        await UntilAsync(() => heard.Count == 2);
        Assert.Equal("", record.szEmail);

        proof.Confirm(code, () => heard.Add("confirmed"), Failed);
        // The screen goes before the answer comes: the address is still stored, but "confirmed" is
        // not heard.
        screen.Object.DestroyNow();
        await UntilAsync(() => record.szEmail == "ann@example.com");
        Assert.Equal(["sent", "STRING_POPUP_EMAILCHANGE_ALERT_NOTMATCHCODE"], heard);
        Assert.DoesNotContain(Lines, line => line.Text.Contains(code));
    }

    private sealed class Asking : Component;
}
