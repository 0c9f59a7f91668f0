/*
 * Accepts a request if its headers name this service, its timestamp is recent and its HMAC matches
 * one computed here. IsGood does the plain header checks first, then rebuilds the signed text and
 * hashes it under a key that SigningKey derives for the device. IsFirst comes last and records the
 * nonce in a dictionary that concurrent requests share, so a repeat is refused while it is
 * remembered.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Skivo.House.Web;

/// <summary>Checks the signature of a request: who has the service key, for which device, lately, and only once.</summary>
internal sealed class Signature(WebKeys keys, TimeProvider clock)
{
    private static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(5);

    private readonly ConcurrentDictionary<string, DateTimeOffset> _seen = new();

    public bool IsGood(HttpRequest request, ReadOnlySpan<byte> body)
    {
        string Header(string name) => request.Headers[name].ToString();

        var publicKey = Convert.ToBase64String(Encoding.UTF8.GetBytes(keys.ServiceKey));
        var (nonce, device) = (Header("nonce"), Header("uuid"));
        // NumberStyles.None takes bare digits, so a missing or negative timestamp fails, and the
        // subtraction below cannot overflow.
        if (keys.ServiceKey.Length == 0 || Header("service_id") != keys.ServiceId || Header("service_key") != publicKey
            || !long.TryParse(Header("timestamp"), NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)
            || Math.Abs(clock.GetUtcNow().ToUnixTimeSeconds() - seconds) > Tolerance.TotalSeconds)
        {
            return false;
        }

        // The address is signed as it was written, escapes included.
        var address = $"{request.Scheme}://{request.Host}{request.HttpContext.Features.Get<IHttpRequestFeature>()!.RawTarget}";
        var text = Convert.ToBase64String(MD5.HashData(body)) + request.Method + nonce + device + address
            + keys.ServiceId + publicKey + Header("timestamp");
        var expected = Convert.ToBase64String(HMACSHA256.HashData(SigningKey(device, publicKey), Encoding.UTF8.GetBytes(text)));
        // The nonce is recorded after the HMAC matches, so a badly signed request does not use one
        // up.
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(Header("hmac")))
            && IsFirst(nonce);
    }

    /// <summary>The digits of a digest, as text, over the device's data under the public key.</summary>
    private byte[] SigningKey(string device, string publicKey)
    {
        var key = new byte[16];
        var given = Encoding.UTF8.GetBytes(publicKey);
        // A shorter text leaves zeros at the end: a six-letter ASCII key gives 8 Base64
        // characters, then 8 zero bytes.
        given.AsSpan(0, Math.Min(key.Length, given.Length)).CopyTo(key);
        using var aes = Aes.Create();
        aes.Key = key;
        var sealedText = aes.EncryptCbc(Encoding.UTF8.GetBytes($"{keys.ServiceId}|{device}|{publicKey}"), key);
        var digest = SHA256.HashData(Encoding.UTF8.GetBytes(Convert.ToBase64String(sealedText)));
        // The HMAC key is the 64 uppercase hex characters, not the 32 raw bytes.
        return Encoding.UTF8.GetBytes(Convert.ToHexString(digest));
    }

    private bool IsFirst(string nonce)
    {
        var now = clock.GetUtcNow();
        // A timestamp may run five minutes ahead and stay acceptable until five minutes after it,
        // hence twice the tolerance.
        foreach (var (old, _) in _seen.Where(entry => now - entry.Value > 2 * Tolerance))
        {
            _seen.TryRemove(old, out _);
        }

        return _seen.TryAdd(nonce, now);
    }
}
