/*
 * Starts the client while a part of the web service fails, and checks what the player gets to see.
 * Most tests follow one order: script a fault on Web.Script for a fragment of an address, call
 * Restart so that the client meets it, then wait for a text or a state. Blocking and Harmless list
 * the faults that stop a start and those that don't, and _hasLobbies decides through Change
 * whether the settings can stand in for the lobby service. The update tests share OfferUpdateAsync
 * and TakeUpdateAsync, which bring the client to the offer of a newer version and accept it.
 */
using System.Diagnostics;
using Skivo.Client.Shell;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Startup;

/// <summary>A start while something is down: the player is told and can try again, or doesn't notice at all.</summary>
public sealed class FaultyStartTests : PlayerTest
{
    private const string Downloaded = "The new version is downloaded. Please install it and start the game again.";

    /// <summary>
    /// Pairs a fragment of a web address with the fault it meets. An answer that arrives but is
    /// empty, incomplete or larger than its limit has to stop the start just as a refused one does.
    /// The ServerInfoGet rows block only because the test that uses them takes the lobbies out of
    /// the settings.
    /// </summary>
    public static TheoryData<string, Fault> Blocking => new()
    {
        { "UrlList", Fault.Refusing },
        { "UrlList", Fault.Broken },
        { "UrlList", Fault.Silent },
        { "UrlList", Fault.Saying("{}") },
        { "UrlList", Fault.Saying("""{"Default":{}}""") },
        { "UrlList", Fault.Saying("""{"Default":{"FTP_URL":"http://127.0.0.1:1","DOMAIN_URL":"http://127.0.0.1:1"}}""") },
        { "appVersionCheck", Fault.Refusing },
        { "appVersionCheck", Fault.Broken },
        { "appVersionCheck", Fault.Silent },
        { "appVersionCheck", Fault.Swollen(Limits.ShortAnswer, """{"APP_VERSION":"1.0.0"}""") },
        { "veloraInitializeInfo", Fault.Swollen(Limits.Answer, """{"proc_stat":0}""") },
        { "assetbundle", Fault.Swollen(Limits.Bundle) },
        { "assetbundle", Fault.Refusing },
        { "assetbundle", Fault.Broken },
        { "assetbundle", Fault.Halting(Timeout.InfiniteTimeSpan) },
        { "veloraInitializeInfo", Fault.Refusing },
        { "veloraInitializeInfo", Fault.Broken },
        { "veloraInitializeInfo", Fault.Silent },
        { "ServerInfoGet", Fault.Refusing },
        { "ServerInfoGet", Fault.Saying("""{"proc_stat":1}""") },
        { "ServerInfoGet", Fault.Saying("""{"proc_stat":0}""") },
    };

    /// <summary>
    /// ServerInfoGet with a refusal or without a list is in Blocking too. Here the settings still
    /// name lobbies, so the login screen comes up all the same.
    /// </summary>
    public static TheoryData<string, Fault> Harmless => new()
    {
        { "UserCheck_Get_CN", Fault.Refusing },
        { "UserCheck_Get_CN", Fault.Silent },
        { "UserCheck_Get_CN", Fault.Broken },
        { "UserCheck_Get_CN", Fault.Saying("""{"CountryId":"\ud83d"}""") },
        { "stringxml", Fault.Refusing },
        { "stringxml", Fault.Broken },
        { "stringxml", Fault.Silent },
        { "ClubUseYN", Fault.Refusing },
        { "ClubUseYN", Fault.Silent },
        { "ServerInfoGet", Fault.Refusing },
        { "ServerInfoGet", Fault.Saying("""{"proc_stat":0}""") },
        { "RelayServerList", Fault.Silent },
    };

    /// <summary>
    /// Read by Change, so it must be set before the Restart it is meant for.
    /// </summary>
    private bool _hasLobbies = true;

    protected override bool BearsPauses => false;

    protected override Settings Change(Settings settings) => _hasLobbies ? settings : settings with { LobbyHosts = [] };

    [Theory]
    [MemberData(nameof(Blocking), DisableDiscoveryEnumeration = true)]
    public async Task What_nobody_can_start_without_can_be_tried_again(string address, Fault fault)
    {
        _hasLobbies = false;
        Web.Script.On(address, fault);
        Restart();
        // Some rows never answer or stall for good, so the client has to give up on them by itself
        // before it can offer another try; hence the long limit.
        await SeeAsync("Try again", limit: 100);
        await SeeAsync("Quit");
        // The fault has to be gone before the click, or the second try would meet it again.
        Web.Script.Clear();
        await ClickAsync("Try again");
        await SeeAsync("Log in");
    }

    [Theory]
    [MemberData(nameof(Harmless), DisableDiscoveryEnumeration = true)]
    public async Task Other_faults_hold_nobody_up(string address, Fault fault)
    {
        Web.Script.On(address, fault);
        Restart();
        await SeeAsync("Log in", limit: 10);
    }

    /// <summary>
    /// A null in the second column means that the client keeps its own text. "Desk" is usable
    /// without a placeholder, but {1} asks for a second argument where only the 7 is given, Q is no
    /// number format for an integer, and "{0" is never closed; formatting would throw for these
    /// three.
    /// </summary>
    [Theory]
    [InlineData("Desk {0}", "Desk 7")]
    [InlineData("Desk", "Desk")]
    [InlineData("Desk {1}", null)]
    [InlineData("Desk {0:Q}", null)]
    [InlineData("Desk {0", null)]
    public async Task The_texts_of_the_screens_stay_where_the_service_has_none_that_can_be_used(string text, string? shown)
    {
        await SeeAsync("Log in");
        // Taken before the service's text is scripted, as the value to expect in the rows with
        // null.
        var own = App.StringPack.Format("UI_TABLE_NO", 7);
        Web.Script.On("stringxml", Fault.Saying($"""<StringList><StringItem ID="UI_TABLE_NO"><En>{text}</En></StringItem></StringList>"""));
        Restart();
        await RunAsync(2);
        await SeeAsync("Log in");
        Assert.Equal(shown ?? own, App.StringPack.Format("UI_TABLE_NO", 7));
    }

    [Fact]
    public async Task Server_addresses_of_the_last_start_serve_until_there_are_new_ones()
    {
        const string kept = "SerInfo";
        await SeeAsync("Log in");
        // Port 1 is written into the kept answer in place of the real one. Finding 1 after the
        // restart proves that the address came from the preferences and not from the settings.
        App.Preferences.SetString(kept, App.Preferences.GetString(kept).Replace($"{House.VeloraLobby.Port}", "1", StringComparison.Ordinal));
        Web.Script.On("ServerInfoGet", Fault.Refusing);
        Restart();
        await SeeAsync("Log in");
        Assert.Equal(1, App.NetworkManager.VeloraLobby.Port);

        // No restart here: the running client has to ask again by itself and replace the kept
        // address.
        Web.Script.Clear();
        await UntilAsync(() => App.NetworkManager.VeloraLobby.Port == House.VeloraLobby.Port, "the new address", limit: 10);
    }

    [Fact]
    public async Task Lobbies_of_the_settings_serve_where_the_service_has_never_named_any()
    {
        // _hasLobbies stays true, so the settings keep their LobbyHosts, and both table lists have
        // to come in although the service names no lobby.
        Web.Script.On("ServerInfoGet", Fault.Refusing);
        Restart();
        await Me.JoinAsync("player", "Tester");
        await UntilAsync(() => App.LobbyManager is { isVLTableListRes: true, isQMTableListRes: true }, "the tables of both lobbies");
    }

    [Fact]
    public async Task A_question_for_clubs_that_fails_leaves_what_was_known_and_is_asked_again_at_the_next_login_screen()
    {
        Web.Script.On("ClubUseYN", Fault.Broken);
        Restart();
        await SeeAsync("Log in");
        Assert.False(App.LobbyManager.IsClubUse);
        // The order matters. The round with null lets the real answer through and turns IsClubUse
        // from false to true; the two faults after it must then leave it true.
        foreach (var fault in new[] { null, Fault.Refusing, Fault.Broken })
        {
            Web.Script.Clear();
            if (fault != null)
            {
                Web.Script.On("ClubUseYN", fault);
            }

            App.NetworkManager.OnGotoLoginPage();
            await SettleAsync();
            Assert.True(App.LobbyManager.IsClubUse);
        }
    }

    [Fact]
    public async Task A_lobby_that_has_moved_is_found_by_the_next_login()
    {
        Accounts.Create(new SignUp("player", "secret", "Tester"), out _);
        await SeeAsync("Log in");
        // Nothing is expected to listen at port 1, so the first login fails. That failure has to
        // make the client fetch the address again, which is awaited while the notice is still
        // open, so that the second login finds the lobby.
        App.NetworkManager.SetConnectServerInfo("127.0.0.1", 1, "127.0.0.1", 1);
        await Me.LogInAsync("player");
        await SeeAsync(App.StringPack.GetString("STRING_POP_NETWORK_ERROR"));
        await UntilAsync(() => App.NetworkManager.VeloraLobby.Port == House.VeloraLobby.Port, "the new address", limit: 1);
        await ClickAsync("OK");
        await Me.LogInAsync("player");
        await UntilAsync(() => App.SceneManager._eOpenScene == SceneManager.eScene.Lobby, "the lobby");
    }

    [Fact]
    public async Task A_newer_version_is_downloaded_with_its_progress_and_left_for_the_player_to_install()
    {
        // The download stops halfway for ten seconds, which gives the loop below a state of 50 %
        // to find.
        Web.Script.On("skivo-update.bin", Fault.Halting(TimeSpan.FromSeconds(10)));
        await TakeUpdateAsync();

        // Time stands still: the first half arrives while the clock takes the house for waiting.
        for (var waiting = Stopwatch.StartNew(); Find("50 %") == null && waiting.Elapsed.TotalSeconds < 60;)
        {
            // Real milliseconds pass for the transfer, and Frame lets the client show what has
            // arrived. The stopwatch ends the loop after 60 real seconds if the half never comes.
            await Task.Delay(1, Stop);
            App.Stage.Frame();
        }

        Assert.Equal(0.5f, Find("_pgbDownload")!.Get<ProgressBar>()!.Value);
        await SeeAsync(Downloaded);
        // Exactly one file under its final name: no partial download may lie beside it.
        Assert.Equal(["skivo-update.bin"], Directory.GetFiles(App.DataFolder.PathOf("Updates")).Select(Path.GetFileName));
        await ClickAsync("OK");
        Assert.True(App.Stage.IsQuitting);
    }

    [Fact]
    public async Task A_newer_version_that_fails_says_whether_line_or_disk_is_at_fault_and_leaves_no_half_file()
    {
        var folder = App.DataFolder.PathOf("Updates");
        // A file called Updates where the folder should be makes saving fail, which must be told
        // as a fault of the disk and not of the line.
        File.WriteAllText(folder, "");
        await TakeUpdateAsync();
        await SeeAsync("The new version can't be saved: the disk is full or locked.");

        File.Delete(folder);
        // With times: 1 the stall meets the second try only, so the third one can download the
        // whole file without the script being cleared.
        Web.Script.On("skivo-update.bin", Fault.Halting(Timeout.InfiniteTimeSpan), times: 1);
        await ClickAsync("Try again");
        await SeeAsync("Failed to Download");
        // The folder may be missing altogether; what counts is that the broken download left
        // nothing in it.
        Assert.Empty(Directory.Exists(folder) ? Directory.GetFiles(folder) : []);

        await ClickAsync("Try again");
        await SeeAsync(Downloaded);
    }

    [Fact]
    public async Task A_newer_version_that_anybody_could_have_changed_on_its_way_is_left_to_its_page()
    {
        await OfferUpdateAsync();
        // Set between the offer and its acceptance: a download address with plain http makes Enter
        // open the update page in place of downloading.
        App.GlobalDefine.szFtpUrl = "http://skivo.test";
        await PressAsync(Key.Enter);
        // Passing the setting through Uri gives it the same normal form as the page that was
        // opened.
        Assert.Equal([new Uri(App.Settings.UpdatePage).AbsoluteUri], ((HeadlessDevice)App.Device).Pages);
        Assert.True(App.Stage.IsQuitting);
    }

    /// <summary>
    /// With a proc_msg the player reads that message, its JSON escapes resolved. Without one the
    /// code goes into a general sentence, as 7 does in the second row.
    /// </summary>
    [Theory]
    [InlineData("""{"proc_stat":12,"proc_msg":"Please take \"1.1\".\nThis one is too old."}""", "Please take \"1.1\".\nThis one is too old.")]
    [InlineData("""{"proc_stat":7}""", "That didn't work (code 7). Please try again in a moment.")]
    public async Task A_refusal_is_told_in_the_words_of_the_service_or_by_its_code(string answer, string told)
    {
        Web.Script.On("veloraInitializeInfo", Fault.Saying(answer));
        Restart();
        await SeeAsync(told);
        await ClickAsync("OK");
        Assert.True(App.Stage.IsQuitting);
    }

    private async Task TakeUpdateAsync()
    {
        await OfferUpdateAsync();
        await PressAsync(Key.Enter);
    }

    /// <summary>
    /// Stops with the update chosen but not yet confirmed; the caller still has to press Enter.
    /// This lets a test change the download address in between.
    /// </summary>
    private async Task OfferUpdateAsync()
    {
        Web.Script.On("appVersionCheck", Fault.Saying("""{"APP_VERSION":"1.1.0","APK_NAME":"skivo-update.bin","BUNDLE_VERSION_ANDROID":1001001}"""));
        Restart();
        await SeeAsync("New version is available. \nDownload it now ?");
        await ClickAsync("_goUpdate");
    }
}
