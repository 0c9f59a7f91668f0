/*
 * Plays a small SMTP server for a single letter. The constructor starts listening and begins
 * TakeAsync, which answers in plain text until STARTTLS, switches to TLS, and then collects the
 * login and the letter until QUIT. Tests read Port to reach it and await Letter for the result.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Skivo.Client.Tests.Web;

/// <summary>Takes one letter over an encrypted connection, as a mail server does.</summary>
internal sealed class MailServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which Port then reports.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public MailServer()
    {
        // Must come before TakeAsync, since a listener that has not started cannot accept.
        _listener.Start();
        Letter = TakeAsync();
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>The name and password that the sender gave, and the letter as it came.</summary>
    public Task<(string Login, string Text)> Letter { get; }

    public void Dispose() => _listener.Dispose();

    private async Task<(string Login, string Text)> TakeAsync()
    {
        using var client = await _listener.AcceptTcpClientAsync();
        var plain = client.GetStream();
        var (reader, writer) = Open(plain);
        await writer.WriteLineAsync("220 ready");
        // Until STARTTLS, any line gets the same reply offering encryption. The loop also ends on
        // null, when the client hangs up.
        while (await reader.ReadLineAsync() is { } line && line != "STARTTLS")
        {
            await writer.WriteLineAsync("250-here\r\n250 STARTTLS");
        }

        // The client waits for this line before its handshake, so the plain reader has no TLS
        // bytes in its buffer when SslStream takes over the connection.
        await writer.WriteLineAsync("220 go on");
        using var safe = new SslStream(plain);
        await safe.AuthenticateAsServerAsync(MakeCertificate());
        (reader, writer) = Open(safe);
        // The login stays empty if the client leaves without AUTH.
        var (login, text) = ("", new StringBuilder());
        while (await reader.ReadLineAsync() is { } line && line != "QUIT")
        {
            switch (line.Split(' ')[0])
            {
                case "EHLO":
                    await writer.WriteLineAsync("250-here\r\n250 AUTH PLAIN");
                    break;
                case "AUTH":
                    login = Encoding.UTF8.GetString(Convert.FromBase64String(line.Split(' ')[2])).Trim('\0').Replace('\0', ' ');
                    await writer.WriteLineAsync("235 welcome");
                    break;
                case "DATA":
                    await writer.WriteLineAsync("354 send it");
                    // A line with a single dot ends the letter.
                    while (await reader.ReadLineAsync() is { } part && part != ".")
                    {
                        text.AppendLine(part);
                    }

                    await writer.WriteLineAsync("250 taken");
                    break;
                default:
                    await writer.WriteLineAsync("250 yes");
                    break;
            }
        }

        await writer.WriteLineAsync("221 bye");
        return (login, text.ToString());
    }

    /// <summary>
    /// Latin1 maps each byte to one character, so no input is undecodable. AutoFlush sends each
    /// reply at once; otherwise both sides would wait for each other.
    /// </summary>
    private static (StreamReader Reader, StreamWriter Writer) Open(Stream stream) =>
        (new StreamReader(stream, Encoding.Latin1), new StreamWriter(stream, Encoding.Latin1) { AutoFlush = true, NewLine = "\r\n" });

    private static X509Certificate2 MakeCertificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        using var certificate = request.CreateSelfSigned(new DateTimeOffset(2020, 1, 1, 0, 0, 0, TimeSpan.Zero), new DateTimeOffset(2100, 1, 1, 0, 0, 0, TimeSpan.Zero));
        // The copy loaded from the export has its own private key, so it outlives the two objects
        // disposed here.
        return X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pfx), null);
    }
}
