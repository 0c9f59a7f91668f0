using System.Diagnostics.Contracts;
using Skivo.Client.Core.Records;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Web.Device;

/// <summary>The social network that the settings name: its login, and what can be asked of it then. The token is kept in memory alone.</summary>
public sealed class SocialNetwork(App app) : AppService(app)
{
    private const string Permissions = "email,public_profile,user_friends";

    // Who was the last to log in to the game.
    private int _player;

    /// <summary>False without the setting: whatever leads to the network is hidden then.</summary>
    public bool IsOffered => App.Settings.SocialNetworkHost.Length > 0;

    public bool IsLoggedIn => Token.Length > 0;

    /// <summary>Proves the login to the network and to the game's service; empty without one.</summary>
    public string Token { get; private set; } = "";

    /// <summary>The player's number at the network.</summary>
    public long UserId { get; private set; }

    private string Host => App.Settings.SocialNetworkHost.TrimEnd('/');

    /// <summary>Asks the player whether he allows it, and logs him in under his nickname; without one he is asked for a name.</summary>
    /// <param name="nickname">His name in the game, if he is logged in there.</param>
    /// <param name="done">He is logged in.</param>
    /// <param name="failed">The network can't be reached, or refuses.</param>
    /// <param name="cancelled">He doesn't allow it.</param>
    public void LogIn(string? nickname, Action done, Action<WebFailure> failed, Action? cancelled = null) =>
        App.Stage.Instantiate<SocialLoginDialog>(nameof(SocialLoginDialog)).Ask(nickname, name =>
        {
            if (name == null)
            {
                cancelled?.Invoke();
                return;
            }

            App.WebApiManager.AskAt(this, Host + "/login", "access_token").Posting(new WebForm().Add("name", name).Add("scope", Permissions))
                .WithIndicator().Replacing(this).Then(Keep, failed);

            void Keep(Json answer)
            {
                (Token, UserId) = (answer["access_token"].Text, answer["user_id"].Long);
                if (IsLoggedIn)
                {
                    done();
                }
                else
                {
                    failed(WebFailure.Missing("no token"));
                }
            }
        });

    /// <summary>Somebody has logged in to the game: the friends of another player are none of his business.</summary>
    public void OnLogin()
    {
        var player = App.GlobalData.g_iMyUserNo;
        if (player != _player && App.DataHelper.Find<UserID>()?.facebookNo != UserId)
        {
            LogOut();
        }

        _player = player;
    }

    public void LogOut()
    {
        App.WebApiManager.Drop(this, this);
        (Token, UserId) = ("", 0);
    }

    /// <summary>
    /// Begins a question to the network's graph, such as "/me?fields=id". The key is the member that a good answer has;
    /// without one, a refusal may also come as an answer with an "error".
    /// </summary>
    [Pure]
    public WebQuestion Graph(object asker, string path, string? key = null) =>
        App.WebApiManager.AskAt(asker, $"{Host}{path}{(path.Contains('?') ? '&' : '?')}{WebQuery.Of($"access_token={Token}")}", key);

    /// <summary>Shows the picture of somebody at the network.</summary>
    public void ShowPicture(string id, TextureView view) => App.TextureManager.WebDownLoadTexture($"{Host}/{Uri.EscapeDataString(id)}/picture", view);

    /// <summary>Begins an invitation to somebody at the network. It has gone out unless the answer says "cancelled" or "error".</summary>
    [Pure]
    public WebQuestion AppRequest(object asker, string message, string recipient) =>
        App.WebApiManager.AskAt(asker, Host + "/apprequests").Posting(new WebForm().Add("access_token", Token).Add("message", message).Add("to", recipient));
}
