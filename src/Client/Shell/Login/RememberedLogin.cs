using Skivo.Client.Core.Records;

namespace Skivo.Client.Shell.Login;

/// <summary>The account that the player used last. Its password stands in protected storage.</summary>
public sealed class RememberedLogin(App app) : AppService(app)
{
    private const string IdKey = "id", PasswordKey = "pw";

    public string Id => App.Preferences.GetString(IdKey);

    public string Password => Id.Length == 0 ? "" : App.ProtectedStorage.Get(PasswordKey);

    /// <summary>The account that the server has refused last, so that only its password has to be typed again.</summary>
    public string RefusedId { get; private set; } = "";

    /// <summary>Logs in to the lobby: the connection takes the account from the store of data when its server asks.</summary>
    public void LogIn(string id, string pw, long facebookNo = 0)
    {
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
