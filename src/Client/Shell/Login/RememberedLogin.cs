using Skivo.Client.Core.Records;
using Skivo.Client.Net;

namespace Skivo.Client.Shell.Login;

/// <summary>The account that the player used last. Its password stands in protected storage, beside the id that it belongs to.</summary>
public sealed class RememberedLogin(App app) : AppService(app)
{
    private const string IdKey = "id", PasswordKey = "pw";

    // The lobby answers in the order in which it was asked, and doesn't say to which password.
    private readonly Queue<string> _newPasswords = [];

    // An account that is to be remembered once the lobby has answered.
    private UserID? _asked;

    // What this run knows already: the key store may be slow, or locked.
    private (string Id, string Password) _known = ("", "");

    public string Id => App.Preferences.GetString(IdKey);

    /// <summary>Its password, as far as this run knows it; <see cref="FindPassword"/> looks further.</summary>
    public string Password => _known.Id == Id ? _known.Password : "";

    /// <summary>The account that the server has refused last, so that only its password has to be typed again.</summary>
    public string RefusedId { get; private set; } = "";

    /// <summary>False for an account of the games service or the social network, whose password and address are not the game's to change.</summary>
    public bool IsOwnAccount => !App.GPGSManager.bLogin && App.DataHelper.Find<UserID>()?.id is var id && id?.Contains("go@") != true && id?.Contains("fb@") != true;

    /// <summary>Looks for the password of the remembered account. It comes on the main thread: at once, when the player has opened the key store, or never.</summary>
    public void FindPassword(Action<string> found)
    {
        if (Password.Length > 0)
        {
            found(Password);
        }
        else if (Id.Length > 0)
        {
            App.Watch(FindPasswordAsync(Id, found));
        }
    }

    /// <summary>Logs in to the lobby: the connection takes the account from the store of data when its server asks. One that the player has typed is remembered after that.</summary>
    public void LogIn(string id, string pw, long facebookNo = 0, bool isTyped = false)
    {
        _newPasswords.Clear();
        var user = new UserID(id, pw, facebookNo);
        _asked = isTyped ? user : null;
        App.DataHelper.Overwrite(user);
        if (App.NetworkManager.ConnectToLobby() is not 0 and var code)
        {
            App.Log.Warning("Connect Fail ConnectToLobby ErrorCode:" + code);
        }
    }

    /// <summary>The lobby has answered a login.</summary>
    public void OnAnswer(int code)
    {
        if (code is 0 or NetworkManager.UnknownPlace)
        {
            KeepAsked();
            return;
        }

        RefusedId = _asked?.id ?? RefusedId;
        _asked = null;

        // Another account, or another password than the one that is kept, is as good as before; also while the key store is silent about it.
        if (App.DataHelper.Find<UserID>() is { } refused && refused.id == Id && Password == refused.pw)
        {
            Forget();
        }
    }

    /// <summary>The lobby has let the player in, or can't be reached: the account is there for the next try.</summary>
    public void KeepAsked()
    {
        if (_asked is { } user)
        {
            _asked = null;
            Keep(user.id, user.pw);
        }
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

    /// <summary>Forgets it, after the server has refused it or the player has logged out. Another client may have remembered another one meanwhile.</summary>
    public void Forget()
    {
        var id = Id;
        _known = ("", "");
        App.Preferences.DeleteText(IdKey, id);
        App.Watch(App.ProtectedStorage.ChangeAsync(kept =>
        {
            if (kept.GetValueOrDefault(IdKey, id) == id)
            {
                kept.Remove(IdKey);
                kept.Remove(PasswordKey);
            }
        }));
    }

    private void Keep(string id, string pw)
    {
        (_known, RefusedId) = ((id, pw), "");
        App.Preferences.SetString(IdKey, id);
        App.Watch(App.ProtectedStorage.ChangeAsync(kept => (kept[IdKey], kept[PasswordKey]) = (id, pw)));
    }

    // A password that stands alone is from a time when the id stood only among the preferences.
    private async Task FindPasswordAsync(string id, Action<string> found)
    {
        var kept = await App.ProtectedStorage.ReadAsync().ConfigureAwait(false);
        if (kept.GetValueOrDefault(IdKey, id) == id && kept.TryGetValue(PasswordKey, out var pw))
        {
            App.Stage.Post(() =>
            {
                _known = _known.Id == id ? _known : (id, pw);
                found(Password);
            });
        }
    }
}
