using Skivo.Protocol.Lobby;

namespace Skivo.Client.Web;

/// <summary>The proof of a login, as many addresses want it.</summary>
internal static class LoginToken
{
    private const int ShortLength = 32;

    /// <summary>The part of the token that addresses take which don't take all of it.</summary>
    public static string ShortToken(this MS_DBLoginInfo4 me) => me.szLoginToken[..Math.Min(ShortLength, me.szLoginToken.Length)];
}
