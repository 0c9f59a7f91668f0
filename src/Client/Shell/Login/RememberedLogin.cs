using Skivo.Client.Core.Records;

namespace Skivo.Client.Shell.Login;

/// <summary>The account that the player used last. Its password stands in protected storage.</summary>
public sealed class RememberedLogin(App app) : AppService(app)
{
    private const string IdKey = "id", PasswordKey = "pw";

    // The lobby answers in the order in which it was asked, and doesn't say to which password.
    private readonly Queue<string> _newPasswords = [];

    public string Id => App.Preferences.GetString(IdKey);

    public string Password => Id.Length == 0 ? "" : App.ProtectedStorage.Get(PasswordKey);

    /// <summary>The account that the server has refused last, so that only its password has to be typed again.</summary>
    public string RefusedId { get; private set; } = "";

    /// <summary>False for an account of the games service or the social network, whose password and address are not the game's to change.</summary>
    public bool IsOwnAccount => !App.GPGSManager.bLogin && App.DataHelper.Find<UserID>()?.id is var id && id?.Contains("go@") != true && id?.Contains("fb@") != true;

    /// <summary>Logs in to the lobby: the connection takes the account from the store of data when its server asks.</summary>
    public void LogIn(string id, string pw, long facebookNo = 0)
    {
        _newPasswords.Clear();
        App.DataHelper.Overwrite(new UserID(id, pw, facebookNo));
        if (App.NetworkManager.ConnectToLobby() is not 0 and var code)
        {
            App.Log.Warning("Connect Fail ConnectToLobby ErrorCode:" + code);
        }
    }

    /// <summary>Keeps an account for the next start.</summary>
    public void Keep(string id, string pw)
    {
        App.Preferences.SetString(IdKey, id);
        App.ProtectedStorage.Set(PasswordKey, pw);
        RefusedId = "";
    }

    /// <summary>Asks the lobby for a new password.</summary>
    public void ChangePassword(string old, string next)
    {
        _newPasswords.Enqueue(next);
        App.SendPacketManager.Send_LMCS_PasswordChangeReq(old, next);
    }

    /// <summary>The lobby has answered: a password that it has taken is the one for every later login.</summary>
    public void OnPasswordAnswer(bool isChanged)
    {
        if (!_newPasswords.TryDequeue(out var pw) || !isChanged || App.DataHelper.Find<UserID>() is not { } user)
        {
            return;
        }

        App.DataHelper.Overwrite(new UserID(user.id, pw, user.facebookNo));
        if (Id == user.id)
        {
            Keep(user.id, pw);
        }
    }

    /// <summary>The server has refused it.</summary>
    public void Refuse()
    {
        RefusedId = Id;
        Forget();
    }

    /// <summary>Forgets it, after the server has refused it or the player has logged out.</summary>
    public void Forget()
    {
        App.Preferences.DeleteKey(IdKey);
        App.ProtectedStorage.Delete(PasswordKey);
    }
}
