/*
 * Drives the lobby scene on a headless stage by clicks, keys and a clock that the tests move
 * themselves. The constructor loads the templates of Screens and fills the records before it sets
 * the scene, because the lobby is built from them. Redirected rewrites the lobby's template on its
 * way in, so that the page keys open a TestPage and the tournaments' tab is a TestTab. TestPage
 * notes what it is told, and the tests compare these notes and the visible objects with what a
 * player should meet. Server messages go straight into the scene through Take, without a
 * connection.
 */
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Keys;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Lobby;

/// <summary>Pages, tabs and keys. The pages and the tournaments' tab are the test's own.</summary>
public sealed partial class LobbyPagesTests : IDisposable
{
    /// <summary>
    /// The component names are those of the classes at the end of LobbyPagesTests, and the name
    /// "_list" is that of the field in RowsTab; they have to change together.
    /// </summary>
    private const string Screens = """
        <Templates>
          <Template name="TestPage" template="WholePage" component="TestPage" size="* *"/>
          <Template name="TestTab" component="RowsTab" at="top 0 132" size="1248 *-228">
            <Use template="LobbyList" name="_list" component="RowsList" row="TestRow" step="63" at="top 0 8" size="* *-8"/>
            <Use template="MainKey" name="_mainKey" title="UI_TICKETS" at="bottom 0 -76"/>
          </Template>
          <Template name="TestRow" size="1232 63">
            <Button at="top" size="* 58" style="row"/>
          </Template>
        </Templates>
        """;

    private readonly SampleStage _stage = new(new Redirected(Content.FromFolder(SampleStage.FindContent())));
    private readonly SceneObject _scene;

    public LobbyPagesTests()
    {
        App.Stage.ThrowsFaults = true;
        // Lets the templates find the components that are declared in this assembly.
        App.Stage.Resources.Templates.Types.Add(typeof(TestPage).Assembly);
        App.Stage.Resources.Templates.Add("test", Screens);
        (App.LobbyManager.IsClubUse, App.GameManager.isTransfer) = (true, true);
        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 1_000_000_000 });
        (App.LobbyManager.isFirstLobby, App.LobbyManager.isQMTableListRes) = (false, true);
        // The options go first, since each table below refers to option 1 by its number.
        ListMessages.Apply(App, new LMSC_TableOptionList { table_option = [new() { wTableOptionNo = 1, bSINo = 1, n64SeedMoney = 300_000 }] });
        // First and Last together make this one message the complete list of 30 tables.
        ListMessages.Apply(App, new LMSC_TableList
        {
            bSendAll = Piece.First | Piece.Last,
            tables = [.. Enumerable.Range(1, 30).Select(number => new MS_TableInfo { info_h = new() { wTableNo = (ushort)number, wTableOptionNo = 1, bMaxSeat = 9 } })],
        });
        _scene = App.SceneManager.SetScene(SceneManager.eScene.Lobby)!;
        Screen.Run(2);
    }

    private App App => _stage.App;

    private HeadlessScreen Screen => _stage.Screen;

    private LobbyPages Pages => _scene.GetBelow<LobbyPages>()!;

    /// <summary>
    /// An open page hides the list, so a search among visible objects alone would not find it then.
    /// </summary>
    private RoomList List => _scene.GetBelow<RoomList>(includeHidden: true)!;

    private bool IsAsked => App.PopupManager.OpenPopups<SetPopUp>().Count > 0;

    [Theory]
    [InlineData("btnFriendList", 1, 0, false)]
    [InlineData("btnClubPage", -1, 0, false)]
    [InlineData("btn_LuckyBonus", 0, -1, true)]
    public void A_page_slides_in_from_its_side_and_leaves_the_lobby_as_it_was(string key, int x, int y, bool keepsTopBar)
    {
        // The page is taken from its key because it is still hidden, and the places are noted
        // before anything moves.
        var (page, before) = (PageOf(key), Places());
        Screen.Click(key);
        Screen.Run(0.1);
        // Shortly after the click only the sign of the shift matters: (1, 0) is a page that is
        // still displaced along x and not at all along y. The list stays visible until the slide
        // has ended.
        Assert.Equal((x, y), (Math.Sign(page.Object.Shift.X), Math.Sign(page.Object.Shift.Y)));
        Assert.True(List.Object.IsActive);

        Screen.Until(() => !Pages.IsPageChanging);
        Assert.Equal(Vector2.Zero, page.Object.WorldPosition);
        Assert.Equal((false, false, keepsTopBar), (List.Object.IsActive, Node("btn_Practice").IsActive, Node("_TopProfile").IsActive));

        page.GoRoomPage();
        Screen.Run(2);
        Assert.Equal(before, Places());
        // The whole history is compared, so a second "open" or "closed" would fail as well.
        Assert.Equal(["lobby", "open", "closed"], page.Heard);
    }

    [Fact]
    public void Nothing_counts_that_is_pressed_during_a_slide()
    {
        Screen.Click("btn_LuckyBonus");
        PageOf("btnClubPage").Open();
        Pages.GoRoomPage();
        Screen.Press(Key.Escape);
        Screen.Point(Node("btn_Option"));
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        // Proves that all the attempts above fell into the slide; had it ended earlier, they would
        // have tested nothing.
        Assert.True(Pages.IsPageChanging);

        Screen.Run(1);
        Assert.Equal([PageOf("btn_LuckyBonus")], _scene.AllBelow<LobbyPage>());
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    [Fact]
    public void The_back_key_closes_the_popup_then_the_page_and_only_then_asks()
    {
        PageOf("btnFriendList").Open(slides: false);
        App.PopupManager.CreatePopup<SetCreate>();
        Screen.Press(Key.Escape);
        Screen.Run(1);
        Assert.Equal((0, false), (App.PopupManager.OpenPopups<PopupBase>().Count, Pages.IsRoomPage));

        // The first press sends the page away, the second falls into its slide and must not bring
        // up the question about leaving.
        Screen.Press(Key.Escape);
        Screen.Press(Key.Escape);
        Screen.Run(1);
        Assert.Equal((true, false), (Pages.IsRoomPage, IsAsked));

        Screen.Press(Key.Escape);
        Assert.True(IsAsked);
    }

    [Fact]
    public void A_page_that_is_not_ready_stays_away()
    {
        PageOf("btn_LuckyBonus").IsReady = false;
        Screen.Click("btn_LuckyBonus");
        Assert.Equal((true, false), (Pages.IsRoomPage, Pages.IsPageChanging));
    }

    /// <summary>
    /// The view starts at 10 * 63 = 630. Table 2 lies above it, so its removal takes one row of 63
    /// away and 567 keeps the same rows in sight. After the friends' page the list begins at its
    /// top again.
    /// </summary>
    [Theory]
    [InlineData("btn_LuckyBonus", 9 * 63)]
    [InlineData("btnFriendList", 0)]
    public void The_list_is_current_after_a_page_and_keeps_its_place_behind_the_wheel(string key, float offset)
    {
        var view = List.Object.GetBelow<ScrollView>()!;
        view.ScrollTo(10 * 63);
        PageOf(key).Open(slides: false);
        // Arrives while the page covers the list, which therefore has to catch up when it returns.
        Take(new LMSC_DelTable { wTableNo = 2 });
        Pages.GoRoomPage();
        Assert.Equal((false, offset), (List.Lists(2), view.Offset));
    }

    [Fact]
    public void A_tab_brings_its_list_and_swaps_the_large_key_and_tabs_of_tables_share_theirs()
    {
        var (tables, other) = (TabOf("btn_Holdem"), TabOf("btn_Tournament"));
        Screen.Click("btn_Omaha");
        Screen.Run(0.5);
        // Hold'em and Omaha both list tables, so their large key must not have moved half a second
        // after the change.
        Assert.Equal(0, tables.MainKey.Object.Shift.Y);

        Screen.Click("btn_Tournament");
        Assert.Equal(Define.LOBBY_TAB_TOURNEY, App.LobbyManager.GameKind);
        Assert.Equal([other], _scene.AllBelow<LobbyTab>());
        // The old key is still on its way out here, although the new tab is already the only
        // visible one.
        Screen.Click(tables.MainKey.Object);
        Assert.False(IsAsked, "The key that sinks has looked for a table");
        Screen.Run(1.5);
        AssertAloneInPlace(other.MainKey);

        // A swap that is turned around, and then cut short by a page.
        Screen.Click("btn_Holdem");
        Screen.Click("btn_Tournament");
        Screen.Click("btn_Holdem");
        PageOf("btn_LuckyBonus").Open(slides: false);
        Pages.GoRoomPage();
        Screen.Run(2);
        AssertAloneInPlace(tables.MainKey);
        Assert.True(List.Lists(1));

        // Looks at the visible keys alone: there has to be exactly one, the expected one, with no
        // shift left over.
        void AssertAloneInPlace(MainKey key) => Assert.Equal([(key, 0f)], _scene.AllBelow<MainKey>().Select(shown => (shown, shown.Object.Shift.Y)));
    }

    [Fact]
    public void The_lobby_comes_back_with_the_tab_that_the_player_has_left()
    {
        Screen.Click("btn_Tournament");
        // The new scene is searched through its own variable, since the helpers look below the
        // first one. What survives between the two is the choice kept outside the scene.
        var again = App.SceneManager.SetScene(SceneManager.eScene.Lobby)!;
        Screen.Run(2);
        Assert.Equal("TestTab", again.AllBelow<LobbyTab>().Single().Object.Name);
        Assert.NotEmpty(again.GetBelow<LobbyList<string>>()!.Rows);
    }

    [Fact]
    public void Keys_that_are_not_on_offer_are_hidden_and_the_others_close_up()
    {
        (float, float) Span(string key) => (Node(key).Widget!.WorldCorners()[0].X + 640, Node(key).Widget!.WorldCorners()[2].X + 640);

        Assert.Equal((986, 1168), Span("btn_Right"));

        (App.GameManager.isTransfer, App.LobbyManager.IsClubUse) = (false, false);
        App.LobbyManager.SetSaleFlag(Define.eGameSale_StartPack);
        App.LobbyManager.AddUserSaleFlag(Define.eGameSale_StartPack);
        Assert.Equal((false, false, true), (Node("btn_Transfer").IsActive, Node("btnClubPage").IsActive, Node("btn_StarterPack").IsActive));
        // btn_Right keeps its width of 182 and moves 48 to the right, from 986 to 1034, into the
        // room of the hidden keys.
        Assert.Equal(((1034f, 1216f), (904f, 1264f)), (Span("btn_Right"), Span("btnFriendList")));
    }

    [Fact]
    public void A_hidden_page_hears_the_lobby_once_the_account_is_up_to_date()
    {
        Take(new LMSC_AccountInfo { account_info = new MS_AccountInfo { nAccountSeqNo = 1, n64TotalAccount = 77 } });
        // The page reads the account while it handles the message. Hearing 77 and not the
        // 1,000,000,000 of the constructor shows that the record was updated first.
        Assert.Equal(["lobby", "LMSC_AccountInfo with 77"], PageOf("btnClubPage").Heard);
    }

    [Fact]
    public void The_lobby_at_rest_costs_nothing_also_after_a_slide()
    {
        Screen.Click("btnFriendList");
        Screen.Until(() => !Pages.IsPageChanging);
        Screen.Click("btn_Back");
        Screen.Run(2);
        Assert.True(Pages.IsRoomPage);

        // Without a service the lobby's requests fail, each in some frame.
        Assert.Contains((0, false), Enumerable.Range(0, 20).Select(_ => CostOfASecond(_stage)));
    }

    /// <summary>The bytes that the frames of a second take, and whether they have changed the picture.</summary>
    internal static (long, bool) CostOfASecond(SampleStage stage)
    {
        // Drawing first settles what is still pending, so that NeedsDraw tells only about the
        // frames that follow.
        stage.Screen.Draw().Dispose();
        var bytes = 0L;
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Screen.Clock.Advance(TimeSpan.FromSeconds(1.0 / 60));
            // Only Frame lies between the two readings, which keeps the clock's own allocations
            // out of the sum. The counter belongs to this thread; work on others is not measured.
            var before = GC.GetAllocatedBytesForCurrentThread();
            stage.App.Stage.Frame();
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }

        return (bytes, stage.App.Stage.NeedsDraw);
    }

    public void Dispose() => _stage.Dispose();

    private SceneObject Node(string name) => _scene.FindAnywhere(name)!;

    /// <summary>
    /// The cast holds because Redirected has put TestPage in place of the pages that the keys name.
    /// </summary>
    private TestPage PageOf(string key) => (TestPage)Node(key).Get<PageKey>()!.Page!;

    private LobbyTab TabOf(string key) => Node(key).Get<TabKey>()!.Content;

    /// <summary>
    /// Lists the visible widgets with positions rounded to whole units, so that tiny remainders of
    /// a movement do not count as a difference.
    /// </summary>
    private string[] Places() => [.. _scene.AllBelow<Widget>().Select(widget => FormattableString.Invariant($"{widget.Object.Name} at {widget.Object.WorldPosition:0}"))];

    private void Take(ZN_PK_HEADER message) => _scene.Send(nameof(LobbyScene.OnPacket), new PacketPackage(0, message), required: true);

    private sealed class TestPage : LobbyPage, ILobbyPart
    {
        public List<string> Heard { get; } = [];

        public bool IsReady { get; set; } = true;

        public void OnLobbyOpened(bool isFirst) => Heard.Add("lobby");

        public void OnLobbyPacket(int serverId, ZN_PK_HEADER message) => Heard.Add($"{message.GetType().Name} with {App.GlobalData.GetTotalAccount(-1)}");

        protected internal override bool CanOpen() => IsReady;

        protected internal override void OnOpen() => Heard.Add("open");

        protected internal override void OnClosed() => Heard.Add("closed");
    }

    private sealed class RowsTab : LobbyTab
    {
        private static readonly string[] Items = [.. Enumerable.Range(1, 30).Select(number => $"Row {number}")];

        [Node] private RowsList _list = null!;

        /// <summary>
        /// Choosing the tab animates the rows, while a mere redraw shows the same rows without
        /// movement.
        /// </summary>
        protected internal override void OnChosen(byte kind) => _list.ShowItems(Items, isAnimation: true);

        protected internal override void Redraw() => _list.ShowItems(Items, isAnimation: false);
    }

    private sealed class RowsList : LobbyList<string>
    {
        /// <summary>
        /// String hashes change from one process to the next, so these numbers serve within a run
        /// and must not be written into an expectation.
        /// </summary>
        protected override int NumberOf(string item) => item.GetHashCode(StringComparison.Ordinal);

        protected override void Fill(SceneObject row, string item) => row.GetBelow<Button>()!.Text = item;
    }

    private sealed partial class Redirected(Content content) : Content
    {
        /// <summary>
        /// Only the lobby's own template is altered; other paths get the content as it is,
        /// including null for what cannot be read.
        /// </summary>
        public override byte[]? Read(string path) => path != "templates/lobby.xml" ? content.Read(path) : Encoding.UTF8.GetBytes(
            PageName().Replace(Encoding.UTF8.GetString(content.Read(path)!), "TestPage").Replace("TournamentTab", "TestTab"));

        public override IReadOnlyList<string> List(string folder) => content.List(folder);

        /// <summary>
        /// Matches just the name between the two attributes: opens="Some" from= becomes
        /// opens="TestPage" from=, and an opens that is not directly followed by from stays as it
        /// is.
        /// </summary>
        [GeneratedRegex("""(?<=opens=")\w+(?=" from=)""")]
        private static partial Regex PageName();
    }
}
