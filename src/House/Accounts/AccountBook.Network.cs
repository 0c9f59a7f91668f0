using System.Security.Cryptography;

namespace Skivo.House.Accounts;

/// <summary>The people of the social network, and the pictures that players wear.</summary>
public sealed partial class AccountBook
{
    /// <summary>What its people have asked each other by the game.</summary>
    public SharedSet<AppRequest> AppRequests { get; } = new();

    /// <summary>Id and password of the account that belongs to somebody at the network, which is opened at his first visit. Each visit has a new password.</summary>
    public (string Id, string Password) SignInFromNetwork(long networkId, string name)
    {
        var (id, text) = ($"fb@{networkId}", RandomNumberGenerator.GetHexString(16));
        var password = new Password(text);
        lock (_gate)
        {
            if (FindId(id) is not { } account)
            {
                account = Open(id, FreeNickname(name), new Balance(1, StartChips, 0, StartDiamonds, 0, 0));
                Welcome(account);
            }

            (account.Password, account.NetworkId) = (password, networkId);
        }

        LoginChanged?.Invoke();
        return (id, text);
    }

    /// <summary>False for an avatar that is not the player's.</summary>
    public bool Wear(Account account, Avatar avatar)
    {
        if (!account.Avatars.Contains(avatar.Number))
        {
            return false;
        }

        account.Avatar = avatar;
        LoginChanged?.Invoke();
        return true;
    }

    /// <summary>As much of a name as a nickname may have, with a number if that is too short or taken.</summary>
    private string FreeNickname(string name)
    {
        var letters = string.Concat(name.Where(char.IsAsciiLetterOrDigit).Take(10));
        var stem = letters.Length == 0 ? "Player" : letters[..Math.Min(6, letters.Length)];
        return Enumerable.Range(100, 9_900).Select(number => $"{stem}{number}").Prepend(letters)
            .First(nickname => SignUp.IsNickname(nickname) && FindNickname(nickname) is null);
    }
}
