/*
 * Tests the client's connections to its two lobbies and to a game server: logging in, being
 * refused, silence, loss and return. The inherited fixture has a player in the lobby and a house
 * whose lines can be told to drop, fall silent or answer differently. A test changes the house,
 * acts through the screen or the managers, and waits for a scene, a message or a count. Losing the
 * first lobby sends the player to the login screen with a message, whereas the second may go
 * quietly and is asked again when it is needed. Several tests therefore check that no OK button
 * and no loading sign is left over.
 */
using System.Diagnostics;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Tests.Lobby;
using Skivo.House.Accounts;
using Skivo.Platform.Input;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Net;

public sealed class ConnectionTests : LobbyTest
{
    [Fact]
    public async Task Both_lobbies_know_the_player_and_no_secret_reaches_the_log()
    {
        Assert.Equal((Player.Number, "Tester"), (App.GlobalData.g_iMyUserNo, App.GlobalData.g_strNickName));
        await UntilAsync(() => House.QuarmelMembers.Has(Player), "the second lobby");
        var token = App.DataHelper.Find<MS_DBLoginInfo4>()!.szLoginToken;
        Assert.NotEmpty(token);
        Assert.DoesNotContain(Log, line => line.Text.Contains("secret", StringComparison.Ordinal) || line.Text.Contains(token, StringComparison.Ordinal));
        // The frame keys are searched for without regard to case, the token exactly as it is.
        Assert.DoesNotContain(Log, line => Array.Exists(App.Settings.FrameKeyA, key => line.Text.Contains(key, StringComparison.OrdinalIgnoreCase)));
    }

    [Fact]
    public async Task A_lobby_that_goes_sends_the_player_to_the_login_screen_with_a_word()
    {
        House.VeloraLobby.DropAll();
        await SeeAsync(App.StringPack.GetString("STRING_POP_NETWORK_ERROR"));
        Assert.Equal(SceneManager.eScene.Login, App.SceneManager._eOpenScene);
        await ClickAsync("OK");
        // The same player must be able to log in again, so the loss may not leave him counted as
        // present.
        await Me.LogInAsync("player");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
    }

    [Fact]
    public async Task The_second_lobby_can_go_without_a_word_and_comes_back_with_the_next_tab()
    {
        await UntilAsync(() => App.LobbyManager.isQMTableListRes, "the tables of the second lobby");
        var table = App.DataHelper.Find<QMGameTableList>()!.GetTableList()[0].iTableNo;
        // The tables have to be in the list first, or their absence after the loss would prove
        // nothing.
        await UntilAsync(() => List.Lists(table), "its tables in the list");
        House.QuarmelLobby.DropAll();
        await UntilAsync(() => !App.LobbyManager.isQMTableListRes, "the loss");
        // The loss stays quiet: still in the lobby, the table gone from the list, and no message
        // to confirm.
        Assert.Equal((SceneManager.eScene.Lobby, false, null), (App.SceneManager._eOpenScene, List.Lists(table), Find("OK")));
        Assert.Null(App.DataHelper.Find<QMGameTableList>());

        // Leaving the tab and returning to it is what makes the client ask the second lobby again.
        await ClickAsync("Omaha");
        await ClickAsync("Hold'em");
        await UntilAsync(() => List.Lists(table), "the tables again");
        Assert.Equal((null, 0), (Find("OK"), App.PopupManager.LoadingCount));
    }

    [Fact]
    public async Task Each_refused_login_says_why_and_the_next_one_gets_in()
    {
        App.NetworkManager.OnGotoLoginPage();
        // The number in the account's name is the code with which its login is refused, so each
        // round signs up its own account. All rounds use the same client, so a refusal that left
        // something behind would spoil the next one.
        foreach (var (code, key) in new[]
        {
            (1, "STRING_LOGIN_ERROR_ALREADY"), (4, "STRING_LOGIN_CALL_COUNT"), (5, "STRING_LOGIN_LEAVE"), (7, "STRING_LOGIN_LOGINED"),
            (8, "STRING_LOGIN_DB_ERROR"), (9, "STRING_LOGIN_VERSION"), (12, "STRING_POP_NETWORK_ERROR"), (16, "STRING_LOGIN_MIGRATION_USER"),
        })
        {
            Accounts.Create(new SignUp($"code{code}", "secret", $"Code{code}"), out _);
            await Me.LogInAsync($"code{code}");
            await SeeAsync(App.StringPack.GetString(key));
            await ClickAsync("OK");
            Assert.Equal(SceneManager.eScene.Login, App.SceneManager._eOpenScene);
        }

        await Me.LogInAsync("player");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
    }

    [Fact]
    public async Task A_login_that_nobody_answers_does_not_keep_the_next_one_out()
    {
        App.NetworkManager.OnGotoLoginPage();
        // Answer takes over the reply to a message: an empty array sends nothing back, and null
        // leaves the reply to the house. Here only the login request goes unanswered.
        House.VeloraLobby.Line.Answer = message => message is LMCS_LoginReq4 ? [] : null;
        await Me.LogInAsync("player");
        // The second attempt starts while the first is still waiting, well before the 15 seconds
        // after which the client gives up such a login.
        await RunAsync(3);
        House.VeloraLobby.Line.Answer = null;
        await Me.LogInAsync("player");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby", 10);
        Assert.Null(Find("OK"));
    }

    [Fact]
    public async Task A_login_that_goes_silent_ends_with_a_word_wherever_it_does()
    {
        // The time that is measured is the client's own.
        (House.Manners.Lag, House.Manners.Pause) = (default, default);
        var line = House.VeloraLobby.Line;
        var refusal = new LMSC_SysError { bType = LobbyErrorBody.Code.eSE_DISPLAY, dwCode = 6 };
        App.NetworkManager.OnGotoLoginPage();
        // Each case gives the fault, the seconds until the client speaks and the message. A line
        // that is silent from the start is given up after 2 seconds, a login without an answer
        // after 15 and one refused with the unlisted code 77 after 5. A known refusal is told at
        // once.
        foreach (var (goSilent, seconds, key) in new (Action, int, string)[]
        {
            (() => line.IsSilent = true, 2, "STRING_POP_NETWORK_ERROR"),
            (() => line.Answer = message => message is LMCS_LoginReq4 ? [] : null, 15, "STRING_POP_NETWORK_ERROR"),
            (() => line.Answer = message => message is LMCS_LoginReq4 ? [new LMSC_SysError { bType = refusal.bType, dwCode = 77 }] : null, 5, "STRING_POP_NETWORK_ERROR"),
            (() => line.Answer = message => message is LMCS_LoginReq4 ? [refusal] : null, 0, "STRING_SYS_ACCEPT_FULL"),
        })
        {
            goSilent();
            await Me.LogInAsync("player");
            var asked = App.Stage.Now;
            await SeeAsync(App.StringPack.GetString(key));
            // The span is taken on the stage's clock and has some play: for 15 seconds it runs
            // from 14.8 to 16.2.
            Assert.InRange(App.Stage.Now - asked, seconds - 0.2, seconds + 1.2);
            await ClickAsync("OK");
            // Twenty seconds outlast the longest of the limits, so a timer left running would show
            // itself by a second message.
            await RunAsync(20);

            // A connection that runs out of time is cut without a farewell, so the clock has not waited for the house to notice.
            for (var waiting = Stopwatch.StartNew(); House.VeloraLobby.Count > 0 && waiting.Elapsed.TotalSeconds < 60;)
            {
                // This wait goes by real time and runs no frames, so the client's clock stands
                // still meanwhile.
                await Task.Delay(1, Stop);
            }

            Assert.Equal((null, 0, 0), (Find("OK"), App.PopupManager.LoadingCount, House.VeloraLobby.Count));
            (line.IsSilent, line.Answer) = (false, null);
        }

        await Me.LogInAsync("player");
        await RunAsync(20);
        Assert.Equal((null, SceneManager.eScene.Lobby), (Find("OK"), App.SceneManager._eOpenScene));
        // One connection to each lobby: the four failed attempts have left none behind.
        Assert.Equal((1, 1), (House.VeloraLobby.Count, House.QuarmelLobby.Count));
    }

    [Fact]
    public async Task A_second_lobby_that_never_answers_is_asked_anew_when_the_lobby_opens_again()
    {
        App.NetworkManager.OnGotoLoginPage();
        House.QuarmelLobby.Line.Answer = message => message is LMCS_VLLoginReq ? [] : null;
        await Me.LogInAsync("player");
        // Fifteen seconds let the client's patience with the second lobby run out. Unlike with the
        // first lobby, the player is told nothing.
        await RunAsync(15);
        await UntilAsync(() => House.QuarmelLobby.Count == 0, "the end of the connection", 2);
        Assert.Equal((null, 0), (Find("OK"), App.PopupManager.LoadingCount));
        House.QuarmelLobby.Line.Answer = null;
        // Opening the lobby scene again starts the new attempt, even though the player is in the
        // lobby already.
        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await UntilAsync(() => App.LobbyManager.isQMTableListRes && App.PopupManager.LoadingCount == 0, "the tables of the second lobby", 3);
    }

    [Fact]
    public async Task Practice_waits_for_a_second_lobby_that_was_lost_and_says_so_if_it_does_not_come_back()
    {
        House.Manners.Pause = default;
        await LoseAsync();
        await ClickAsync("btn_Practice");
        await SeeAsync("Practice table");

        // It can also go while the player reads about its table.
        await RunAsync(1);
        await LoseAsync();
        // The table is confirmed after the second loss, so the client has to bring the lobby back
        // before it can go there.
        await PressAsync(Key.Enter);
        await UntilAsync(() => App.GameManager.Stage == GameManager.eStage.STAGE_GAME, "the table");
        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await UntilAsync(() => App.LobbyManager.isQMTableListRes && App.PopupManager.LoadingCount == 0, "the lobby");

        // The answer is taken away before the connection is dropped, so that no quick return can
        // slip through in between.
        House.QuarmelLobby.Line.Answer = message => message is LMCS_VLLoginReq ? [] : null;
        await LoseAsync();
        await ClickAsync("btn_Practice");
        await SeeAsync(App.StringPack.GetString("STRING_SYS_TABLE_ENTER_ERROR"));
        Assert.Equal(0, App.PopupManager.LoadingCount);

        async Task LoseAsync()
        {
            // Waiting for the tables first makes sure that the flag's fall is a new loss and not a
            // list that had yet to arrive.
            await UntilAsync(() => App.LobbyManager.isQMTableListRes, "the tables of the second lobby");
            House.QuarmelLobby.DropAll();
            await UntilAsync(() => !App.LobbyManager.isQMTableListRes, "the loss");
        }
    }

    [Fact]
    public async Task A_hundred_connections_come_and_go_without_a_trace()
    {
        var networker = App.NetworkManager.getNetworker(5)!;
        var before = 0;
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal(0, App.NetworkManager.ConnectToServer(5, "127.0.0.1", House.VeloraGames.Port));
            await UntilAsync(() => networker.CONNECTED, "the handshake");
            App.NetworkManager.DisconnectFromGame(5);
            // The networker must be READY again before the next round can use the same number.
            await UntilAsync(() => networker.READY, "the end of the connection");
            if (i == 10)
            {
                // The first eleven rounds have opened whatever is opened once. The house's ends
                // must be closed as well, since the count covers the whole process.
                await UntilAsync(() => House.VeloraGames.Count == 0, "the other end");
                before = OpenFiles();
            }
        }

        await UntilAsync(() => House.VeloraGames.Count == 0, "the other end");

        // Other tests open files too, but not one for each of the last ninety connections.
        Assert.InRange(OpenFiles(), 0, before + 60);
    }

    [Fact]
    public async Task Cut_and_joined_frames_make_no_difference()
    {
        // The answers arrive in pieces of seven, so the client has to put frames together from
        // several reads.
        House.VeloraLobby.Line.PieceSize = 7;
        App.SendPacketManager.Send_LMCS_AccountCheckReq();
        App.SendPacketManager.Send_LMCS_FreeRefillGetReq();
        await RunAsync(10);
        // Cutting ends before joining begins, so each is tested alone.
        House.VeloraLobby.Line.PieceSize = 0;
        House.VeloraLobby.Line.JoinsFrames = true;
        App.SendPacketManager.Send_LMCS_AccountCheckReq();
        App.SendPacketManager.Send_LMCS_FreeRefillGetReq();
        await RunAsync(10);
        // A frame read wrongly would cost the connection; still being connected and in the lobby
        // is the proof here.
        Assert.True(App.NetworkManager.getNetworker(0)!.CONNECTED);
        Assert.Equal(SceneManager.eScene.Lobby, App.SceneManager._eOpenScene);
    }

    /// <summary>
    /// Elsewhere than on Linux the count is 0, and the test then rests on the connections coming
    /// and going.
    /// </summary>
    private static int OpenFiles() => OperatingSystem.IsLinux() ? Directory.GetFiles("/proc/self/fd").Length : 0;
}
