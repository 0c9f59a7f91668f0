/*
 * Drives the account popup and the login screen as a player would, filling fields and clicking
 * keys by name, and compares what the client shows and remembers with what the house holds. A
 * player enters the lobby through JoinAsync, or through SignInByNetworkAsync followed by
 * InLobbyAsync, and OpenAccountAsync leads on to the popup. Faults of the web service are scripted
 * before the click that is to run into them. AssertNoLogHolds comes after the secrets have been in
 * use, since it searches what has been logged so far.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Social;

/// <summary>Password, address, logging out, and signing in by the social network.</summary>
public sealed class AccountTests : PlayerTest
{
    /// <summary>
    /// These are keys of the string table, which Text turns into the words on the screen. Short
    /// also serves for a password that is too long: seventeen letters bring it too.
    /// </summary>
    private const string Short = "STRING_SIGNIN_PW_ERROR_1", Differs = "STRING_CHANGE_PW_NOT_MATCH";

    /// <summary>
    /// The order matters, because typed texts and expected warnings are matched with these fields
    /// by position.
    /// </summary>
    private static readonly string[] PasswordFields = ["_inputOldPW", "_inputNewPW", "_inputConfirmPW"];

    private MS_DBLoginInfo4? Record => App.DataHelper.Find<MS_DBLoginInfo4>();

    /// <summary>
    /// A player met is kept as the number and a bar, such as "1002|".
    /// </summary>
    private string PlayersMet => App.Preferences.GetString("RecentlyUserData");

    [Fact]
    public async Task A_password_that_can_not_be_right_is_not_sent()
    {
        await JoinAsync();
        await OpenAccountAsync("_btnPasswordChange");
        (string[] Typed, string[] Warnings)[] cases =
        [
            (["", "", ""], [Short, Short, Short]),
            (["abc", "abcd", "abcd"], [Short, "", ""]),
            (["secret", "abc", "abc"], ["", Short, Short]),
            (["secret", "12345678901234567", "12345678901234567"], ["", Short, Short]),
            (["secret", "abcd", "abcD"], ["", "", Differs]),
            (["secret", "größer", "größer"], ["", "UI_PASSWORD_ASCII", "UI_PASSWORD_ASCII"]),
        ];
        // Three letters and seventeen are refused, four are enough. The pair abcd and abcD differs
        // in case, which puts the warning on the confirming field alone, and größer has a good
        // length but letters outside ASCII. An empty string means that the field shows no warning,
        // so those of the case before must have gone.
        foreach (var (typed, warnings) in cases)
        {
            await ChangePasswordAsync(typed);
            Assert.Equal(warnings.Select(key => key.Length == 0 ? "" : Text(key)), PasswordFields.Select(ErrorOf));
        }

        // Typing takes a warning away, leaving the field brings it, and Enter leads on.
        await FillAsync("_inputNewPW", "abc");
        Assert.Equal("", ErrorOf("_inputNewPW"));
        await PressAsync(Key.Enter);
        Assert.Equal((Text(Short), "_inputConfirmPW"), (ErrorOf("_inputNewPW"), App.Stage.Input.Focus?.Name));

        // Confirmed, and edited afterwards.
        await FillAsync("_inputNewPW", "abcd");
        await FillAsync("_inputConfirmPW", "abcd");
        await FillAsync("_inputNewPW", "abcde");
        await ClickAsync("_btnChange");
        Assert.Equal(Text(Differs), ErrorOf("_inputConfirmPW"));
        // None of the attempts above may have led to a request, so the log is searched for the
        // name of its message.
        Assert.DoesNotContain(Log, line => line.Text.Contains(nameof(LMCS_PasswordChangeReq)));
    }

    [Fact]
    public async Task Only_a_password_that_the_house_has_taken_is_remembered_for_the_next_start()
    {
        const string longest = "sixteen-letters!";
        await JoinAsync();
        (string Old, string New, string Answer, string Kept)[] changes =
        [
            ("secret", "f0ur", "STRING_CHANGE_PW_SUCCESS", "f0ur"), ("f0ur", longest, "STRING_CHANGE_PW_SUCCESS", longest), ("wr0ng", "n3ver", "STRING_CHANGE_PW_FAIL", longest),
        ];
        // The changes build on one another: secret becomes f0ur, and f0ur becomes the sixteen
        // letters. The third gives a wrong old password, so both the remembered login and the one
        // in use must keep the sixteen letters.
        foreach (var (old, next, answer, kept) in changes)
        {
            await OpenAccountAsync("_btnPasswordChange");
            await ChangePasswordAsync([old, next, next]);
            await SeeAsync(Text(answer));
            await ClickAsync("OK");
            Assert.Equal((kept, kept), (App.RememberedLogin.Password, App.DataHelper.Find<UserID>()!.pw));
        }

        AssertNoLogHolds("f0ur", longest, "wr0ng", Record!.szLoginToken);
        App.RecentPlayers.Add([1002]);
        Restart();
        await ClickAsync("Log in");
        // The name comes from the remembered login and no password is typed, so reaching the lobby
        // proves that the changed one was kept.
        await SeeAsync("player");
        await PressAsync(Key.Enter);
        await InLobbyAsync();
        // The list of players met survives the restart because the same player has come back.
        Assert.Equal("1002|", PlayersMet);
    }

    [Fact]
    public async Task An_address_is_changed_with_the_code_from_the_letter()
    {
        var code = "";
        // The handler overwrites the variable with the code of every letter, so it holds the
        // latest one.
        Accounts.MailSent += mail => code = mail.Code;
        Accounts.Create(new SignUp("other", "secret", "Rival", "taken@example.com"), out _);
        await JoinAsync("old@example.com");
        await OpenAccountAsync("_btnEmailChange");
        await SeeAsync("old@example.com");

        await FillAsync("inpChangeEmail", "a+b@example.com");
        Assert.False(IsEnabled("btnRequest"));
        await RequestAsync("taken@example.com", "EXISTEMAIL");
        // Seven characters are enough for a code, yet the key stays off because no request has
        // succeeded so far.
        await FillAsync("verifyCode", "1234567");
        Assert.False(IsEnabled("btnOK"));

        await RequestAsync("new@example.com", "SUCCESSREQ");
        await RequestAsync("taken@example.com", "EXISTEMAIL");
        await FillAsync("verifyCode", code[..6]);
        Assert.False(IsEnabled("btnOK"));
        await FillAsync("verifyCode", "0000000");
        await ClickAsync("btnOK");
        await UntilAsync(() => ErrorOf("verifyCode") == Text("STRING_POPUP_EMAILCHANGE_ALERT_NOTMATCHCODE"));
        await FillAsync("verifyCode", code);
        // One request uses this fault up, so the second click goes through with the same code.
        Web.Script.On("CertMailModify", Fault.Refusing, 1);
        await ClickAsync("btnOK");
        await SeeAsync(Text("STRING_POP_NETWORK_ERROR").TrimEnd());
        await ClickAsync("OK");
        await ClickAsync("btnOK");
        await SeeAsync(Text("STRING_POPUP_EMAILCHANGE_ALERT_SUCCESSCHANGE"));

        await OpenAccountAsync();
        await SeeAsync("new@example.com");
        Assert.Equal("new@example.com", Accounts.FindId("player")!.Email);
        AssertNoLogHolds(code);

        async Task RequestAsync(string address, string alert)
        {
            await FillAsync("inpChangeEmail", address);
            await ClickAsync("btnRequest");
            await SeeAsync(Text("STRING_POPUP_EMAILCHANGE_ALERT_" + alert));
        }
    }

    [Fact]
    public async Task After_a_logout_nothing_of_the_player_is_left_and_the_network_leads_to_one_account()
    {
        await SignInByNetworkAsync("Mara Lind");
        await InLobbyAsync();
        // Both are taken before the logout, which sets Record to null; the token is needed at the
        // end to search the logs.
        var (mara, token) = (Accounts.Find(Record!.nUserNo)!, App.SocialNetwork.Token);
        // The nickname is the name at the network without its space, and the id is built from the
        // user id there.
        Assert.Equal(("MaraLind", $"fb@{App.SocialNetwork.UserId}"), (mara.Nickname, mara.Id));
        // Leaves traces that the next player must not see: a balance that would show as $7,000,
        // since amounts appear divided by a thousand, then a buddy and a player met.
        mara.Change(chips: 7_000_000);
        App.LobbyManager.listBuddy.Add(new stAPI_BUDDY_INFO { iUsn = 77 });
        App.RecentPlayers.Add([1002]);
        await OpenAccountAsync();
        // This holds if both keys are missing: an account that came from the network offers no
        // change of password or address.
        Assert.Null(Find("_btnPasswordChange") ?? Find("_btnEmailChange"));
        await ClickAsync("_btnLogout");
        await AssertLoggedOutAsync(mara);

        await JoinAsync();
        Assert.DoesNotContain(App.LobbyManager.listBuddy, buddy => buddy.iUsn == 77);
        Assert.Equal("", PlayersMet);
        Assert.Equal(("Tester", "$200,000"), (Find("_lblName")!.Get<Label>()!.Text, Find("lblChip")!.Get<Label>()!.Text));
        await OpenAccountAsync();
        // JoinAsync made this account without an address, so there is none to change.
        Assert.False(IsEnabled("_btnEmailChange"));
        await ClickAsync("_btnLogout");
        await AssertLoggedOutAsync(Accounts.FindId("player")!);

        // The same name in small letters must lead back to the same account number.
        await SignInByNetworkAsync("mara lind");
        await InLobbyAsync();
        Assert.Equal(mara.Number, Record!.nUserNo);
        AssertNoLogHolds(token, App.SocialNetwork.Token, App.DataHelper.Find<UserID>()!.pw);
        Assert.Empty(Faults);

        async Task AssertLoggedOutAsync(Account account)
        {
            await UntilAsync(() => !account.IsOnline && Find("Log in") != null, "the login screen");
            // A client that wrongly connects again would do so in this time, before the state is
            // compared.
            await RunAsync(3);
            Assert.DoesNotContain(Enumerable.Range(0, NetworkManager.MAX_NETWORKER), id => App.NetworkManager.getNetworker(id)!.CONNECTED);
            Assert.Equal((null, "", false), (Record, App.RememberedLogin.Id, App.SocialNetwork.IsLoggedIn));
            Assert.Empty(await App.ProtectedStorage.ReadAsync());
        }
    }

    /// <summary>
    /// The player is logged in at the network too when the connection drops. Coming back as
    /// "player" keeps that login, while coming back as "another" ends it.
    /// </summary>
    [Theory]
    [InlineData("player", true)]
    [InlineData("another", false)]
    public async Task After_a_lost_connection_only_the_same_player_is_still_known_to_the_network(string next, bool isKnown)
    {
        House.Accounts.Create(new SignUp("another", TestPlayer.Password, "Another"), out _);
        await JoinAsync();
        App.SocialNetwork.LogIn("Mara", () => { }, _ => { });
        await ClickAsync("Allow");
        await UntilAsync(() => App.SocialNetwork.IsLoggedIn, "the network");
        House.VeloraLobby.DropAll();
        await SeeAsync(Text("STRING_POP_NETWORK_ERROR"));
        await ClickAsync("OK");
        await Me.LogInAsync(next);
        await InLobbyAsync();
        Assert.Equal(isKnown, App.SocialNetwork.IsLoggedIn);
    }

    [Fact]
    public async Task A_sign_in_by_the_network_that_fails_says_so_and_can_be_tried_again()
    {
        (string Address, Fault Fault)[] faults =
        [
            ("/social/login", Fault.Refusing), ("FacebookLogin", Fault.Broken), ("FacebookLogin", Fault.Saying("""{"userid":"","pwd":""}""")),
        ];
        // A refused login at the network, a broken answer and an answer with an empty user id end
        // in the same message with 102. The loading count must be back at 0 each time, and the
        // next round starts from the same login screen.
        foreach (var (address, fault) in faults)
        {
            Web.Script.On(address, fault, 1);
            await SignInByNetworkAsync("Mara");
            await SeeAsync(Text("STRING_POP_NETWORK_ERROR") + "(102)");
            await ClickAsync("OK");
            Assert.Equal(0, App.PopupManager.LoadingCount);
        }

        // Leaving the dialog by Escape must not stand in the way of the attempt that follows.
        await ClickAsync("Social network");
        await PressAsync(Key.Escape);
        await SignInByNetworkAsync("Mara");
        await InLobbyAsync();
    }

    [Fact]
    public async Task Without_the_setting_the_login_screen_has_no_key_for_the_network()
    {
        App.Settings.SocialNetworkHost = "";
        // The login screen must be there first, or the missing key would prove nothing.
        await SeeAsync("Sign up");
        await RunAsync(1);
        Assert.Null(Find("Social network"));
    }

    private string ErrorOf(string field) => Find(field)!.Get<TextInput>()!.Error;

    private bool IsEnabled(string key) => Find(key)!.Get<Button>()!.IsEnabled;

    /// <summary>
    /// Looks for the secrets as parts of the client's log lines and of the queries in the requests
    /// that reached the web service.
    /// </summary>
    private void AssertNoLogHolds(params string[] secrets) =>
        Assert.DoesNotContain(Log.Select(line => line.Text).Concat(Web.Log.Requests.Select(request => request.Query)), line => secrets.Any(line.Contains));

    /// <summary>
    /// The list of rooms must exist and hold something; while there is no list, the pattern meets
    /// null and does not match.
    /// </summary>
    private Task InLobbyAsync() => UntilAsync(() => App.Stage.Root.GetBelow<RoomList>() is { IsEmpty: false }, "the lobby");

    private async Task JoinAsync(string email = "")
    {
        Accounts.Create(new SignUp("player", "secret", "Tester", email), out _);
        await Me.LogInAsync("player");
        await InLobbyAsync();
    }

    private async Task SignInByNetworkAsync(string name)
    {
        await ClickAsync("Social network");
        await FillAsync("_inputName", name);
        await ClickAsync("Allow");
    }

    /// <summary>
    /// The last Prepend comes first: given "_btnLogout", the clicks go to btn_Option, tapAccount
    /// and _btnLogout. Without keys the walk ends at the account page.
    /// </summary>
    private async Task OpenAccountAsync(params string[] keys)
    {
        foreach (var key in keys.Prepend("tapAccount").Prepend("btn_Option"))
        {
            await ClickAsync(key);
        }
    }

    private async Task ChangePasswordAsync(string[] typed)
    {
        foreach (var (field, text) in PasswordFields.Zip(typed))
        {
            await FillAsync(field, text);
        }

        await ClickAsync("_btnChange");
    }
}
