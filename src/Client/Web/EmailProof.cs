using System.Text.RegularExpressions;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Web;

/// <summary>
/// Proves that an e-mail address is the player's: the service sends a code there, and the player types it in.
/// Each screen that asks for such a proof has one; its calls come only while that screen stands.
/// </summary>
public sealed partial class EmailProof(App app, Component screen)
{
    /// <summary>Where the last code has gone; empty before the first.</summary>
    public string Address { get; private set; } = "";

    public static bool IsValidEmail(string address) => EmailPattern().IsMatch(address);

    /// <summary>The key of the text for a refusal that has words of its own; null for every other failure.</summary>
    public static string? AlertFor(WebFailure failure) => failure.Code switch
    {
        11 => "STRING_POPUP_EMAILCHANGE_ALERT_NOUSERID",
        12 => "STRING_POPUP_EMAILCHANGE_ALERT_NOTMATCHCODE",
        13 => "STRING_POPUP_EMAILCHANGE_ALERT_EXISTEMAIL",
        _ => null,
    };

    /// <summary>Has a code sent to the address. Does nothing while the service has not answered the last time.</summary>
    public void SendCode(string address, Action sent, Action<WebFailure> failed) => app.WebApiManager
        .Ask(screen, eWebReqAddressType_CertMailCodeSend_Req, $"USN={app.GlobalData.g_iMyUserNo}&Email={address}&{app.WebApiManager.ClientKeys(languageByName: true)}")
        .OneAtATime(this)
        .Then(
            _ =>
            {
                Address = address;
                sent();
            },
            failed);

    /// <summary>Hands in the code. If it is right, <see cref="Address"/> is the player's from then on, also when the screen has gone meanwhile.</summary>
    public void Confirm(string code, Action confirmed, Action<WebFailure> failed)
    {
        var (address, player) = (Address, app.DataHelper.Find<MS_DBLoginInfo4>());
        app.WebApiManager.Ask(this, eWebReqAddressType_CertMailModify_Set, $"USN={app.GlobalData.g_iMyUserNo}&Code={code}").OneAtATime(this).Then(
            _ =>
            {
                player?.szEmail = address;
                player?.bEmailAuthorized = 1;
                Tell(confirmed);
            },
            failure => Tell(() => failed(failure)));
    }

    [GeneratedRegex(@"^([a-zA-Z0-9_\-\.]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([a-zA-Z0-9\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)\z")]
    private static partial Regex EmailPattern();

    private void Tell(Action call)
    {
        if (screen.Alive() is { Object.IsActive: true })
        {
            call();
        }
    }
}
