using System.Net.Security;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;

namespace Skivo.Platform.Services;

/// <summary>Sends letters over an encrypted connection to a mail server.</summary>
/// <param name="Host">The server.</param>
/// <param name="Port">Its port.</param>
/// <param name="User">The account that sends.</param>
/// <param name="Password">The account's password.</param>
public sealed record MailSender(string Host, int Port, string User, string Password)
{
    /// <summary>Judges the server's certificate; without one the system does.</summary>
    public RemoteCertificateValidationCallback? Certificate { get; init; }

    /// <summary>Sends one letter, on request with a file.</summary>
    public async Task SendAsync(string from, string to, string subject, string body, bool isHtml = false, string? attachment = null, CancellationToken stop = default)
    {
        var text = new BodyBuilder { HtmlBody = isHtml ? body : null, TextBody = isHtml ? null : body };
        if (attachment != null)
        {
            await text.Attachments.AddAsync(attachment, stop).ConfigureAwait(false);
        }

        using var letter = new MimeMessage([MailboxAddress.Parse(from)], [MailboxAddress.Parse(to)], subject, text.ToMessageBody());
        using var server = new SmtpClient { ServerCertificateValidationCallback = Certificate };
        await server.ConnectAsync(Host, Port, SecureSocketOptions.StartTls, stop).ConfigureAwait(false);
        await server.AuthenticateAsync(User, Password, stop).ConfigureAwait(false);
        await server.SendAsync(letter, stop).ConfigureAwait(false);
        await server.DisconnectAsync(true, stop).ConfigureAwait(false);
    }

    /// <summary>Says nothing, so that no log can show the password.</summary>
    public override string ToString() => nameof(MailSender);
}
