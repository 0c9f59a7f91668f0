using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;

namespace Skivo.House.Accounts;

/// <summary>Codes that prove an e-mail address. Who asks is an address during sign-up, a user number later.</summary>
internal sealed class MailCodes(TimeProvider clock, Action<Mail> send)
{
    private static readonly TimeSpan Life = TimeSpan.FromMinutes(30);

    private readonly ConcurrentDictionary<string, (Mail Mail, DateTimeOffset Until)> _sent = new();

    public void Send(string who, string email)
    {
        var mail = new Mail(email, RandomNumberGenerator.GetInt32(1_000_000, 10_000_000).ToString(CultureInfo.InvariantCulture));
        _sent[who] = (mail, clock.GetUtcNow() + Life);
        send(mail);
    }

    /// <summary>The address that the code proves, or null.</summary>
    public string? Prove(string who, string code) =>
        _sent.TryGetValue(who, out var sent) && sent.Mail.Code == code && clock.GetUtcNow() < sent.Until ? sent.Mail.To : null;

    public void Forget(string who) => _sent.TryRemove(who, out _);
}
