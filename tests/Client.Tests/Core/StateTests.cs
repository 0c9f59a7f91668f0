/*
 * Covers the state the client keeps in memory or on disk: server addresses, money, stored records,
 * tables, seats, options, texts, timers, blocks, phrases and rewards. Most tests go through the
 * managers of one App, while the last ones use a bare object such as BlockList or CommunityItems.
 * Money and table tests are sequences in which each call depends on what the earlier ones left
 * behind, so their order matters. Each case gets a new client from xUnit's new instance.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.stOPTION_DATA.eGameOption;

namespace Skivo.Client.Tests.Core;

public sealed class StateTests : IDisposable
{
    private readonly KnownClient _client = new();

    private App App => _client.App;

    [Theory]
    [InlineData(E_SERVER.REAL, "R", "http://texts/Mobile/11/Skivo")]
    [InlineData(E_SERVER.QA, "Q", "http://texts/Mobile/11/Skivo_qa")]
    [InlineData(E_SERVER.OLMO_DEV, "Tz", "http://texts/Mobile/11/Skivo_test")]
    public void Developers_choose_their_servers(E_SERVER kind, string mark, string downloads)
    {
        App.GlobalDefine.Initialize();
        // The kind must be set before InitApiDeveloper, which derives the download address from
        // it. The web addresses are the same for the three kinds.
        App.NetworkManager.eServerKind = kind;
        App.GlobalDefine.InitApiDeveloper();

        Assert.Equal((mark, downloads), (App.GameManager.SimpleServerKindName(), App.GlobalDefine.szFtpUrl));
        Assert.Equal(("http://web", "http://web/api/Mobile/"), (App.GlobalDefine.szApiUrl, App.GlobalDefine.szApiUrlTOLA));
    }

    [Fact]
    public void Money_updates_that_come_late_are_dropped()
    {
        var player = new MS_DBLoginInfo4 { n64TotalAccount = 100 };
        App.DataHelper.Overwrite(player);
        App.GlobalData.InitSeqNo(5);

        // Number 5 is not newer than the starting number, so it is dropped like the late 6 below.
        Assert.False(App.GlobalData.SetTotalAccount(5, 900));
        Assert.True(App.GlobalData.SetTotalAccount(7, 200, 20));
        Assert.False(App.GlobalData.SetTotalAccount(6, 300, 30));
        // The result tells whether the total changed, not whether the message was used: 200 stays
        // 200, hence False, yet the 40 at the tables is taken over.
        Assert.False(App.GlobalData.SetTotalAccount(8, 200, 40));
        Assert.Equal((200, 40), (player.n64TotalAccount, player.n64TotalPlayMoney));
    }

    [Fact]
    public void An_exact_amount_replaces_the_rounded_one_and_a_transfer_leaves_the_chips_at_tables_to_others()
    {
        var (player, data) = (new MS_DBLoginInfo4(), App.GlobalData);
        App.DataHelper.Overwrite(player);
        data.InitSeqNo(5);
        // With equal numbers an exact amount replaces a rounded one, but not the other way round,
        // so the third call changes nothing.
        data.SetTotalAccount(6, 100, 10, isRounded: true);
        data.SetTotalAccount(6, 123, 14);
        data.SetTotalAccount(6, 100, 10, isRounded: true);
        Assert.Equal((123, 14), (player.n64TotalAccount, player.n64TotalPlayMoney));

        // Number 8 brings a total without chips at tables. The two amounts are therefore dated
        // separately: the later call with 7 is too old for the total of 300, but its 20 is still
        // the newest word on the chips.
        data.SetTotalAccount(8, 300);
        data.SetTotalAccount(7, 200, 20);
        Assert.Equal((300, 20), (player.n64TotalAccount, player.n64TotalPlayMoney));
    }

    [Fact]
    public void Objects_are_stored_under_the_type_that_was_named()
    {
        // A second object of the same type is refused and the first one stays; replacing is what
        // Overwrite does.
        Assert.True(App.DataHelper.Add(new MS_DBLoginInfo4 { nUserNo = 1 }));
        Assert.False(App.DataHelper.Add(new MS_DBLoginInfo4 { nUserNo = 2 }));

        Assert.Equal(1, App.DataHelper.Find<MS_DBLoginInfo4>()!.nUserNo);
        Assert.Null(App.DataHelper.Find<MS_DBLoginInfo3>());
    }

    [Fact]
    public void A_club_table_knows_what_it_is_until_it_is_another_one()
    {
        var info = App.GameManager.FindBaseGameInfo(3);
        App.GameManager.SetTableOption(3, 64);
        Assert.Equal((Define.eTableOption.CLUB, 0), (info.eTableOption, info.ClubID));

        info.Init();
        Assert.Equal((Define.eTableOption.BASIC, -1, false), (info.eTableOption, info.ClubID, info.IsClub));

        // IsClub follows the number at once, but the option stays BASIC on the first assignment
        // and turns to CLUB when the same number is set again.
        info.ClubID = 5;
        Assert.Equal((Define.eTableOption.BASIC, true), (info.eTableOption, info.IsClub));
        info.ClubID = 5;
        Assert.Equal(Define.eTableOption.CLUB, info.eTableOption);
    }

    [Fact]
    public void The_kind_of_a_table_follows_from_its_game()
    {
        App.GameManager.SetTableOption(2, 0);
        Assert.Equal(Define.eTableOption.BASIC, App.GameManager.FindBaseGameInfo(2).eTableOption);

        // Both calls concern server 2. With game 101 added last, the option 0, which meant BASIC
        // before, now yields TOURNAMENT.
        App.GameManager.AddGameInfo(2, new TargetGameTable { _SINo = 1, _iTableNo = 10 });
        App.GameManager.AddGameInfo(2, new TargetGameTable { _SINo = 101, _iTableNo = 11 });
        App.GameManager.SetTableOption(2, 0);

        Assert.Equal(Define.eTableOption.TOURNAMENT, App.GameManager.FindBaseGameInfo(2).eTableOption);

        // A ring table may have the tournament's number.
        App.GameManager.AddGameInfo(3, new TargetGameTable { _SINo = 1, _iTableNo = 12 });
        // Neither table number used at server 2 is in the list, since that is a tournament now.
        Assert.Equal([12], App.GameManager.GetEnterRoomNoList());
    }

    [Fact]
    public void Seats_count_at_Velora_tables_only()
    {
        Assert.Equal(-1, App.GameManager.GetMySeatNo(1));
        // Seat 0 is a real seat and counts. -1 means no seat, and the seat at server 7 is not at a
        // Velora table.
        App.GameManager.SetMySeatNo(1, 0);
        App.GameManager.SetMySeatNo(2, -1);
        App.GameManager.SetMySeatNo(7, 4);

        Assert.Equal(1, App.GameManager.GetMyRealSeatCnt());
    }

    [Fact]
    public void Options_outlive_the_run()
    {
        // Several flags in one question must all be set; sound and music are on from the start.
        Assert.True(App.GameManager.GetOption(GAME_OPTION_SOUND | GAME_OPTION_BGM));
        Assert.False(App.GameManager.GetOption(GAME_OPTION_SOUND | GAME_OPTION_4COLORDECK));

        // SetOption replaces the flags rather than adding to them, which is why the sound is off
        // after loading.
        App.GameManager.SetOption(GAME_OPTION_4COLORDECK);
        App.GameManager.SetOptionAutoRebuy(0.5f);
        App.GameManager.SaveOption();
        App.Dispose();
        var hears = new List<bool>();
        // The new client shares the data folder, and its voice handler is in place before
        // LoadOption, which reports the loaded choice to it once.
        using var next = new App(App.Stage, App.Settings, App.DataFolder) { GameManager = { voiceChatOption = hears.Add } };
        next.GameManager.LoadOption();

        Assert.True(next.GameManager.GetOption(GAME_OPTION_4COLORDECK));
        Assert.False(next.GameManager.GetOption(GAME_OPTION_SOUND));
        Assert.Equal(1, next.GameManager.GetOptionAutoRebuy());
        Assert.Equal([false], hears);
    }

    [Fact]
    public void Levels_take_ever_more_experience()
    {
        var levels = App.AssignManager.uVl_Level;

        Assert.Equal(100, levels.Length);
        // Neighbours are compared in pairs, so two equal levels would fail as well.
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.True(pair.First < pair.Second));
        Assert.Equal((3_000, 450_000, 789_614_057_000), (levels[1], levels[9], levels[99]));
    }

    [Fact]
    public void Texts_are_found_by_keys_with_stray_characters_and_take_the_values_that_fit()
    {
        // An unknown key gives ":)" instead of an error.
        Assert.Equal(":)", App.StringPack.GetString("STRING_A"));
        App.StringPack.Load(new Dictionary<string, string> { ["STRING_A"] = "Ay", ["STRING_B"] = "{0} of {1}" });

        Assert.Equal("Ay", App.StringPack.GetString("STRING _A\u0003"));
        // With too few values the pattern comes back unfilled rather than throwing.
        Assert.Equal(("1 of 2", "{0} of {1}"), (App.StringPack.Format("STRING_B", 1, 2), App.StringPack.Format("STRING_B", 1)));
    }

    [Fact]
    public void Deadlines_are_asked_by_number()
    {
        var timers = App.TimerManager;
        // A number that is asked for by name, here 5, does not disturb the count: the next free
        // one is still 2.
        Assert.Equal([1, 5, 2], new[] { timers.GetNowTimeID(300), timers.GetNowTimeID(10, 5), timers.GetNowTimeID(10) });

        _client.Clock.Advance(TimeSpan.FromSeconds(301));
        // An expired timer stays and counts on below zero until it is deleted; an unknown number
        // gives 0.
        Assert.Equal(-1, timers.GetRemainTotalSeconds(1), tolerance: 0.001);
        Assert.True(timers.DeleteID(1));
        Assert.False(timers.DeleteID(1));
        Assert.Equal(0, timers.GetRemainTotalSeconds(1));
    }

    /// <summary>
    /// Entries are compared whole, so 23 is not found inside 1234. Brackets and quotes around the
    /// numbers are ignored, and an empty list does not block user 0.
    /// </summary>
    [Theory]
    [InlineData("123,456", 456, true)]
    [InlineData("[\"123\", \"456\"]", 456, true)]
    [InlineData("1234", 23, false)]
    [InlineData("", 0, false)]
    public void Blocked_players_are_whole_numbers(string list, int user, bool isBlocked)
    {
        var blocks = new BlockList();
        blocks.Replace(list);

        Assert.Equal(isBlocked, blocks.Contains(user));
    }

    /// <summary>
    /// After leading blanks the text must begin with a complete code, digits between "&lt;" and
    /// "~&gt;"; what follows it is ignored.
    /// </summary>
    [Theory]
    [InlineData("<12~>", "Nice!")]
    [InlineData("  <12~>  ", "Nice!")]
    [InlineData("<12~> and more", "Nice!")]
    [InlineData("x<12~>", "")]
    [InlineData("<12>", "")]
    [InlineData("<12~", "")]
    [InlineData("<a~>", "")]
    [InlineData(">", "")]
    [InlineData("<21~>", "Taken")]
    [InlineData("<31~>", "")]
    public void Phrases_travel_as_codes(string chat, string phrase)
    {
        var items = new CommunityItems();
        // The first entry of a number wins, whether the number is written as a number or a text,
        // so 12 stays "Nice!". For 31 the first entry has no ActionType, and the later ones don't
        // fill the gap.
        items.Load(Json.Parse("""
            { "BasicItem": [ { "ActionType": "A", "ContentsSeq": 12, "Contents": "Nice!" }, { "ActionType": "A", "ContentsSeq": "12", "Contents": "again" },
                             { "ActionType": "", "ContentsSeq": 31, "Contents": "nobody's" }, { "ActionType": "B", "ContentsSeq": 21, "Contents": "Taken" },
                             { "ActionType": "A", "ContentsSeq": 31, "Contents": "late" }, { "ActionType": "C", "ContentsSeq": 31, "Contents": "later" } ] }
            """)!);

        Assert.Equal(phrase, items.GetCommunityItemName(chat));
    }

    /// <summary>
    /// With the steps 10, 20, 30, a rate of 2 lifts 10 by one step and a rate of 5 by two. From 20
    /// two steps would pass the end, which gives 0, as does 99, which is no step. A rate of 3
    /// leaves 20 where it is.
    /// </summary>
    [Theory]
    [InlineData(10, 2, 20)]
    [InlineData(10, 5, 30)]
    [InlineData(20, 5, 0)]
    [InlineData(20, 3, 20)]
    [InlineData(99, 2, 0)]
    public void Tickets_rise_by_steps(int ticket, int rate, int expected)
    {
        var rewards = new HourlyBonusTableData();
        rewards.init(new int[6, 4], new int[6, 4], new int[6, 4], [10, 20, 30]);

        Assert.Equal(expected, rewards.UpgradeValue(ticket, rate));
    }

    public void Dispose() => _client.Dispose();
}
