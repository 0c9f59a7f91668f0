/*
 * Drives the lobby scene with hand-made protocol messages in place of a house, and checks the
 * table list, the pop-ups and the join that follow. The constructor starts a silent local server,
 * enters the lobby and announces table option 1 and game server 7, to which the tables made by the
 * helpers refer. Take gives the scene a single message, and Open gives it a table list and lets
 * 3.5 seconds pass. The outcome is then read from the scene through List, Marked, Joined and
 * Message.
 */
using System.Net;
using System.Net.Sockets;
using Skivo.Client.Core;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.WaitListAnswer;

namespace Skivo.Client.Tests.Lobby;

/// <summary>The lobby with servers that a house would not play: late, wrong or unknown.</summary>
public sealed class LobbySceneTests : IDisposable
{
    /// <summary>
    /// The constructor announces Server in its game server list. Unknown is announced nowhere, so a
    /// message that names it leads to a table without a known address.
    /// </summary>
    private const byte Server = 7, Unknown = 8;

    // It takes connections and says nothing, so that they last.
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);
    private readonly SampleStage _stage = new(Content.FromFolder(SampleStage.FindContent()));
    private readonly SceneObject _scene;

    public LobbySceneTests()
    {
        _server.Start();
        App.Stage.ThrowsFaults = true;
        // A billion chips against seed money of 300,000, so that a lack of chips keeps the player
        // from no table here.
        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 1_000_000_000 });
        _scene = App.SceneManager.SetScene(SceneManager.eScene.Lobby)!;
        _stage.Screen.Run();
        Take(new LMSC_TableOptionList { table_option = [new() { wTableOptionNo = 1, bSINo = 1, n64SeedMoney = 300_000 }] });
        // The listener was made with port 0, for which the system picks a free port. It must
        // therefore have started before its endpoint is read here.
        Take(new LMSC_GSList { bSendAll = Piece.First | Piece.Last, gslist = [new() { bSINo = 1, bGSNo = Server, dwServerIp = [127, 0, 0, 1], wGSPort = (ushort)((IPEndPoint)_server.LocalEndpoint).Port }] });
    }

    private App App => _stage.App;

    private RoomList List => _scene.GetBelow<RoomList>()!;

    /// <summary>
    /// Null as long as no pop-up is open, which lets the tests tell a silent outcome from one that
    /// the player is told about.
    /// </summary>
    private string? Message => App.Stage.Root.GetBelow<SetPopUp>()?.Object.GetBelow<Platform.Widgets.Label>()!.Text;

    [Fact]
    public void A_lobby_that_says_nothing_holds_the_player_up_for_three_seconds()
    {
        // After 2.5 seconds the wait still stands, and after 3.5 it is over, so the limit of three
        // seconds lies between the two checks. The lobby then has to work with an empty list.
        _stage.Screen.Run(2.5);
        Assert.Equal(1, App.PopupManager.LoadingCount);
        _stage.Screen.Run(1);
        Assert.Equal(0, App.PopupManager.LoadingCount);
        Assert.True(List.IsEmpty);

        Take(Tables(1, 2));
        Assert.True(List.Lists(1));
        Take(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 2 }] });
        // Only the first piece of the list, so table 5 must stay hidden until the last piece has
        // come. These tables are listed under 4000 plus their number, here 4005 and 4006, and
        // table 1 of the other list stays beside them.
        Take(new LMSC_TABLELIST_INFO { bSendAll = Piece.First, arrTableInfo = [new() { wTableNo = 5, wTableOptionNo = 1 }] });
        Assert.False(List.Lists(4005));
        Take(new LMSC_TABLELIST_INFO { bSendAll = Piece.Last, arrTableInfo = [new() { wTableNo = 6, wTableOptionNo = 1 }] });
        Assert.True(List.Lists(4005) && List.Lists(4006) && List.Lists(1));
    }

    [Fact]
    public void A_filter_can_leave_fewer_tables_than_the_player_has_scrolled_past()
    {
        Open(Tables([.. Enumerable.Range(1, 40).Select(number => (ushort)number)]));
        List.Object.GetBelow<ScrollView>()!.Position = 1;
        // None of the forty tables has a player, so without this flag the whole list goes while
        // the view stands at its end. The flag is set directly, which is why the tab's handler has
        // to be called by hand.
        App.LobbyManager._GameStageFlag &= ~TableFilter.Empty;
        _scene.GetBelow<TableTab>()!.OnChangeGameStage();
        Assert.True(List.IsEmpty);
    }

    [Fact]
    public void A_window_that_gets_another_shape_looks_like_one_that_was_opened_with_it()
    {
        // Positions and sizes are rounded to whole units, so that tiny differences in the
        // arithmetic don't count.
        static string[] Places(SceneObject scene) => [.. scene.AllBelow<Platform.Widgets.Widget>().Select(widget =>
            FormattableString.Invariant($"{widget.Object.Name} at {widget.Object.WorldPosition:0}, {widget.Size:0}"))];

        // One scene is made in a window of 960 by 720 from the start, the other in the usual
        // window that takes this shape afterwards. Both must place each widget alike.
        using var other = new SampleStage(Content.FromFolder(SampleStage.FindContent()), pixelWidth: 960, pixelHeight: 720);
        var (opened, changed) = (other.App.Stage.Instantiate("LobbyScene"), App.Stage.Instantiate("LobbyScene"));
        App.Stage.Resize(960, 720);
        Assert.Equal(Places(opened), Places(changed));
    }

    [Fact]
    public void Play_now_goes_to_the_marked_table_which_is_the_fullest_with_a_free_seat()
    {
        Open(Tables(1, 2, 3));
        // Of nine seats, table 1 has one taken and table 3 has seven, so 3 is marked. Table 2
        // takes the mark with eight, and loses it to 3 again with nine, because a full table has
        // no seat to offer.
        Take(Seats(1, 1));
        Take(Seats(3, 7));
        Assert.Equal("3", Marked);
        Take(Seats(2, 8));
        Assert.Equal("2", Marked);
        Take(Seats(2, 9));
        Assert.Equal("3", Marked);

        _stage.Screen.Click("_mainKey");
        _stage.Screen.Until(() => Joined != null);
        Assert.Equal(3, Joined!._iTableNo);
    }

    [Fact]
    public void The_row_of_a_full_table_counts_those_who_wait()
    {
        // The steps build on each other: one waits, another is added, then a room list with a
        // single name replaces the count of two. The first removal brings it to zero and the text
        // back to the seats, and the second must not take it below zero.
        Open(Tables(1));
        (ZN_PK_HEADER Message, string Seats)[] steps =
        [
            (Seats(1, 9, waiting: 1), "Full, 1 waiting"),
            (new LMSC_AddWaitInfo { wTableNo = 1, wait_user_info = new() }, "Full, 2 waiting"),
            (new LMSC_RoomListRes { wTableNo = 1, seatInfo = [], waitInfo = [new() { osNickName = "Juno" }] }, "Full, 1 waiting"),
            (new LMSC_DelWaitInfo { wTableNo = 1 }, "9 of 9 seats"),
            (new LMSC_DelWaitInfo { wTableNo = 1 }, "9 of 9 seats"),
        ];
        foreach (var (message, seats) in steps)
        {
            Take(message);
            Assert.Equal(seats, TextOf(List.Object.GetBelow<SetTable>()!, "uiSeat"));
        }
    }

    [Fact]
    public void Who_waits_for_three_tables_is_taken_to_the_third()
    {
        Open(Tables(1, 2, 3));
        // Two waits start nothing within 1.5 seconds. The third wait alone sets off the join, and
        // it goes to the table named last.
        Take(new LMSC_WaitListRes { bAdd = 1, waitInfo = [Wait(1), Wait(2)] });
        _stage.Screen.Run(1.5);
        Assert.Null(Joined);
        Take(new LMSC_WaitListRes { bAdd = 1, waitInfo = [Wait(3)] });
        _stage.Screen.Until(() => Joined?._iTableNo == 3);
    }

    [Fact]
    public void A_free_seat_is_taken_and_ends_the_waiting()
    {
        Open(Tables(1));
        Take(new LMSC_WaitListRes { bAdd = 1, waitInfo = [Wait(1)] });
        Take(new LMSC_WaitListNoticeReq { wait_info = Wait(1) });
        // The notice names only server and table. The expected _SINo of 1 is that of table option
        // 1, which the constructor delivered.
        _stage.Screen.Until(() => Joined is { _iTableNo: 1, _SINo: 1 });
        Assert.Empty(App.LobbyManager.listWaitInfo);
    }

    /// <summary>
    /// The first code removes the wait without a word, leaving 0 entries. The other one keeps the
    /// entry and opens a pop-up.
    /// </summary>
    [Theory]
    [InlineData(Code.ER_PARTICIPATED_SEAT, 0, false)]
    [InlineData(Code.ER_NO_TABLE, 1, true)]
    public void A_seat_taken_meanwhile_ends_the_waiting_and_other_refusals_are_told(Code code, int left, bool isTold)
    {
        Open(Tables(1));
        Take(new LMSC_WaitListRes { bAdd = 1, waitInfo = [Wait(1)] });
        Take(new LMSC_WaitListRes { bAdd = 0, bErrorCode = code, waitInfo = [Wait(1)] });
        Assert.Equal((left, isTold), (App.LobbyManager.listWaitInfo.Count, Message != null));
    }

    /// <summary>
    /// A creation that is refused, a table created at a server nobody has announced, and a free
    /// seat at such a server.
    /// </summary>
    public static TheoryData<ZN_PK_HEADER> Failures =>
    [
        new LMSC_CreateRoomRes { bErrorCode = LMSC_CreateRoomRes.Code.ER_NOMORE_TABLE },
        new LMSC_CreateRoomRes { bGSNo = Unknown, wTableNo = 9, create_room = new MS_CreateRoom { szTablePW = "" } },
        new LMSC_WaitListNoticeReq { wait_info = new MS_WaitInfo { bGSNo = Unknown, wTableNo = 1 } },
    ];

    [Theory]
    [MemberData(nameof(Failures))]
    public void A_way_to_a_table_that_ends_is_told(ZN_PK_HEADER message)
    {
        Open(Tables(1));
        Take(message);
        Assert.NotNull(Message);
        _stage.Screen.Run(1.5);
        Assert.Null(Joined);
    }

    [Fact]
    public void A_practice_table_that_is_gone_when_the_player_has_read_about_it_is_told()
    {
        Open(Tables(1));
        // With a big blind of 200 and a multiple of 50 the buy-in is 10,000, which the player can
        // easily pay, so there is a practice table to offer.
        Take(new LMSC_BLINDOPTION_INFO { bSendAll = Piece.First, arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 200, wSuiteBuyinMulti = 50 }] });
        _stage.Screen.Click("btn_Practice");
        _stage.Screen.Run(1);
        // The option goes between the two clicks, so the second one acts on a choice that no
        // longer exists.
        Take(new LMSC_BLINDOPTION_DEL { arrOptionNo = [1] });
        _stage.Screen.Click("btn_Play");
        _stage.Screen.Run(1);
        Assert.NotNull(Message);
    }

    [Fact]
    public void The_account_shows_at_once_and_an_older_one_changes_no_money()
    {
        // The sequence numbers decide about the money: 5 came first, so the single chip of number
        // 4 is ignored and 2,000,000 stays, shown as $2,000. The level is taken from the older
        // message all the same, hence 13 and not 12. No time passes before the texts are read.
        Take(new LMSC_AccountInfo2 { account_info = new MS_AccountInfo2 { nAccountSeqNo = 5, n64TotalAccount = 2_000_000, bUserLevel = 12, n64Diamond = 77 } });
        Take(new LMSC_AccountInfo { account_info = new MS_AccountInfo { nAccountSeqNo = 4, n64TotalAccount = 1, bUserLevel = 13 } });
        var bar = _scene.GetBelow<TopUserInfo>()!.Object;
        string[] texts = [.. bar.AllBelow<Platform.Widgets.Label>().Select(label => label.Text)];
        Assert.Contains("$2,000", texts);
        Assert.Contains("77", texts);
        Assert.Contains("Bronze, level 13", texts);
    }

    public void Dispose()
    {
        _stage.Dispose();
        _server.Dispose();
    }

    private TargetGameTable? Joined => App.AssignManager.GetJoinGameInfo(1);

    /// <summary>
    /// Single throws unless exactly one row is marked, so each use also checks that the mark is not
    /// given twice.
    /// </summary>
    private string Marked => TextOf(List.Object.AllBelow<SetTable>().Single(row => row.Object.FindAnywhere("_recommended")!.IsActive), "uiNo");

    private static string TextOf(SetTable row, string label) => ((Platform.Widgets.Label)row.Object.FindAnywhere(label)!.Widget!).Text;

    private static LMSC_MiddleTableInfo Seats(ushort table, byte taken, byte waiting = 0) =>
        new() { wTableNo = table, table_info_m = new MS_TableInfo_M { bSeatCount = taken, bWaitCount = waiting } };

    /// <summary>
    /// The tables come without info_m, so they count as empty until a message made by Seats tells
    /// otherwise.
    /// </summary>
    private static LMSC_TableList Tables(params ushort[] numbers) => new()
    {
        bSendAll = Piece.First | Piece.Last,
        tables = [.. numbers.Select(number => new MS_TableInfo { bGSNo = Server, info_h = new MS_TableInfo_H { wTableNo = number, wTableOptionNo = 1, bMaxSeat = 9 } })],
    };

    private static MS_WaitInfo Wait(ushort table) => new() { bGSNo = Server, wTableNo = table };

    private void Open(LMSC_TableList tables)
    {
        Take(tables);
        // Longer than the three seconds for which the lobby may hold the player up, so that the
        // keys can be clicked afterwards.
        _stage.Screen.Run(3.5);
    }

    /// <summary>
    /// Goes to the scene's handler without the network. The message has been dealt with on return,
    /// and the tests check its effect in the next line.
    /// </summary>
    private void Take(ZN_PK_HEADER message) => _scene.Send(nameof(LobbyScene.OnPacket), new PacketPackage(0, message), required: true);
}
