/*
 * Feeds server messages straight into the game scene and checks how the panel for adding a table
 * reacts, without any network. Open puts the player at a table, OpenPanel clicks a free slot of
 * the strip, and Give delivers a message as if a lobby had sent it. Options have to be given along
 * with the tables that refer to them by number. Most tests turn on order: lists, answers and
 * removals arrive while something is chosen, asked for or already left behind.
 */
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Events.Tournaments;
using Skivo.Client.Lobby.AddTable;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Lobby;

/// <summary>What the lobbies tell while the panel for one more table is open.</summary>
public sealed class AddTablePanelTests : IDisposable
{
    private const byte Holdem = 1, Stud = 4, OpenFace = 6, FixedLimit = 7, Blackjack = 12;
    private const long Seed = 1_000_000, EnterFeeInSeeds = 80;
    /// <summary>
    /// Marks a list that is complete in one message.
    /// </summary>
    private const Piece Whole = Piece.First | Piece.Last;

    private readonly TableStage _stage = new();
    private readonly App _app;

    public AddTablePanelTests()
    {
        _app = _stage.App;
        // Comes to 800,000,000, which covers the entry of 80 seeds at a seed money of ten seeds
        // and no more.
        _app.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 10 * EnterFeeInSeeds * Seed });
    }

    /// <summary>
    /// Works only after Open, since there is no open scene before that.
    /// </summary>
    private GameSceneManager Scene => _app.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    private SceneObject Panel => Scene.Object.GetBelow<AddTablePop>()!.Object;

    private ScrollView View => Panel.GetBelow<RoomList>()!.Object.GetBelow<ScrollView>()!;

    /// <summary>
    /// Ordered by height on the screen, from top to bottom, so the order within the scene tree has
    /// no influence.
    /// </summary>
    private IEnumerable<AddTableItem> Rows => Panel.AllBelow<AddTableItem>().OrderByDescending(row => row.Object.Y);

    private bool CanAdd => Panel.FindAnywhere("_goBtnAddTable")!.Get<Button>()!.IsEnabled;

    private bool ShowsPlayers => Panel.FindAnywhere("_goInfo")!.IsActive;

    [Fact]
    public void It_lists_what_the_money_covers_from_the_highest_stakes_and_stays_in_place_while_tables_change()
    {
        // Tables 1 to 30 for one to fifteen seeds, two of each.
        Open(Holdem);
        Give(new LMSC_TableOptionList { table_option = [.. Enumerable.Range(1, 15).Select(i => new MS_TableOption { wTableOptionNo = (ushort)i, bSINo = Holdem, n64SeedMoney = i * Seed })] });
        // Table 20 has i = 19, which gives option 10 and four players; table 19 has the same
        // option and none. That settles their order within the same stakes.
        Give(new LMSC_TableList { bSendAll = Whole, tables = [.. Enumerable.Range(0, 30).Select(i => Listed(i + 1, (i / 2) + 1, players: i % 2 * 4))] });
        OpenPanel();
        // Tables 21 to 30 are missing because option 11 already takes 880 seeds and the account
        // holds 800.
        Assert.Equal([20, 19, 18, 17, 16, 15, 14], Rows.Select(row => row.TableNo).Take(7));

        // Five rows of 63 scroll away, 20 to 16, which leaves 15 on top and makes table 13 the one
        // at index 2.
        View.ScrollTo(63 * 5);
        _stage.Screen.Click(Rows.ElementAt(2).Object);
        Assert.Equal("row-chosen", ChosenOf(13));
        Give(new LMSC_MiddleTableInfo { wTableNo = 13, table_info_m = new MS_TableInfo_M { bSeatCount = 7 } });
        // Table 13 now has more players than 14 but keeps its row for the moment; only its text
        // changes.
        Assert.Equal((13, "7 / 9"), (Rows.ElementAt(2).TableNo, Read(Rows.ElementAt(2).Object, "_lblPlayers")));
        Give(new LMSC_DelTable { wTableNo = 20 });
        Give(new LMSC_AddTable { table_info_h = new MS_TableInfo_H { wTableNo = 31, wTableOptionNo = 10, bMaxSeat = 9 } });
        Give(new LMSC_DelTable { wTableNo = 18 });
        // By now 13 with seven players stands before 14 with four at the same stakes. Table 15 is
        // still on top, although two rows above it went and one came.
        Assert.Equal([15, 13, 14, 12], Rows.Select(row => row.TableNo).Take(4));
        Assert.True(CanAdd);

        // A lobby that was lost for a moment sends its tables anew.
        Give(new LMSC_TableList { bSendAll = Whole, tables = [.. new[] { 15, 13, 14, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 31, 19, 17, 16 }.Select(i => Listed(i, i == 31 ? 10 : (i + 1) / 2, players: (i - 1) % 2 * 4))] });
        // The new list has table 13 without players, so "5 / 9" can only come from an update that
        // reached the table of that list.
        Give(new LMSC_MiddleTableInfo { wTableNo = 13, table_info_m = new MS_TableInfo_M { bSeatCount = 5 } });
        Assert.Equal("5 / 9", Read(Rows.Single(row => row.TableNo == 13).Object, "_lblPlayers"));
        Assert.True(CanAdd);

        // Removing the chosen table takes the choice with it, so nothing is left to add.
        Give(new LMSC_DelTable { wTableNo = 13 });
        Assert.Equal([15, 14, 12], Rows.Select(row => row.TableNo).Take(3));
        Assert.False(CanAdd);

        // Chips that are won or lost elsewhere count at once.
        _app.DataHelper.Find<MS_DBLoginInfo4>()!.n64TotalAccount = 0;
        // The message carries no amount. The balance was changed in the stored data, and this only
        // makes the panel look at it again.
        Give(new LMSC_AccountInfo());
        Assert.Contains(_app.StringPack.GetString("UI_NO_TABLES_TO_ADD"), _stage.TextsBelow(Panel));

        // Rows show their choice by style alone, so the style is compared with the one from the
        // resources.
        string ChosenOf(int table) => Rows.Single(row => row.TableNo == table).Object.FindAnywhere("_row")!.Get<Button>()!.Style == _app.Stage.Resources.Styles.Get<ButtonStyle>("row-chosen") ? "row-chosen" : "row";
    }

    [Theory]
    [InlineData(Holdem, "Hold'em", "Stakes")]
    [InlineData(Stud, "Hold'em", "Stakes")]
    [InlineData(FixedLimit, "Hold'em", "Stakes")]
    [InlineData(OpenFace, "Open-face", "Stakes")]
    [InlineData(Blackjack, "Blackjack", "Min / max bet")]
    public void It_opens_on_the_game_that_is_played_if_that_has_a_list(byte game, string tab, string title)
    {
        // The panel is first opened at a Blackjack table, so the other cases have to switch away
        // from what it showed before.
        Open(Blackjack);
        OpenPanel();
        Open(game);
        OpenPanel();
        // Stud and fixed limit fall back to the Hold'em tab, as they have no tab of their own
        // here.
        Assert.Equal((tab, title), (Panel.FindAnywhere("_tbRingGame")!.Get<SelectTab>()!.Value, Read(Panel, "_lblSubjectStake")));
    }

    [Fact]
    public void A_table_that_calls_the_player_comes_under_the_panel_and_one_that_he_calls_closes_it()
    {
        Open(Holdem);
        Open(Blackjack);
        Give(new LMSC_TableOptionList { table_option = [new() { wTableOptionNo = 1, bSINo = Blackjack, n64SeedMoney = Seed }] });
        Give(new LMSC_TableList { bSendAll = Whole, tables = [Listed(1, 1), Listed(2, 1)] });
        OpenPanel();
        Click(Rows.Last().Object);
        // Brings up game 1, the Hold'em table, while the panel was opened from game 2. The rows
        // and the chosen table have to survive that.
        Scene.AddAutoQuickList(1);
        _stage.Screen.Run(0.5);
        Assert.Equal((1, 2, true), (Scene.ShownTable!.ServerID, Rows.Count(), CanAdd));

        // This time the player himself goes to the other table, and the panel closes.
        Click(Scene.Object.GetBelow<MultiShortcut>()!.Slots[1].Object);
        Assert.Empty(Rows);
        OpenPanel();
        Assert.Equal(2, Rows.Count());
    }

    [Fact]
    public void Only_the_answer_about_the_table_that_was_asked_about_shows_its_players()
    {
        Open(Holdem);
        Give(new LMSC_TableOptionList { table_option = [new() { wTableOptionNo = 1, bSINo = Holdem, n64SeedMoney = Seed }] });
        Give(new LMSC_TableList { bSendAll = Whole, tables = [Listed(1, 1), Listed(2, 1)] });
        OpenPanel();
        // Nothing has been asked yet, so even a fitting table number must not open anything.
        Give(Players(1));
        Assert.False(ShowsPlayers);

        _stage.Screen.Click(Rows.Single(row => row.TableNo == 2).Object.FindAnywhere("_btnInfo")!);
        // The question was about table 2, so the answer for table 1 is passed over and the one for
        // 2 still counts.
        Give(Players(1));
        Assert.False(ShowsPlayers);
        Give(Players(2));
        _stage.Screen.Run(0.5);
        Assert.True(ShowsPlayers);
        // Amounts arrive in thousandths: 300,000 chips read $300. The brackets of the nickname
        // have to appear as they were typed and not act as markup.
        Assert.Superset(new HashSet<string> { "Hold'em", "$1,000 / $2,000", "[b]Wren", "$300" }, _stage.TextsBelow(Panel).ToHashSet());

        // The same answer follows joining a waiting list.
        Click("_btnBack");
        // The question was used up by the first answer, so the same message now counts as unasked.
        Give(Players(2));
        _stage.Screen.Run(0.5);
        Assert.False(ShowsPlayers);

        // Nor may it stand above the key that joins the table chosen meanwhile.
        Click(Rows.Single(row => row.TableNo == 2).Object.FindAnywhere("_btnInfo")!);
        Click(Rows.Single(row => row.TableNo == 1).Object);
        // Choosing table 1 has withdrawn the question about table 2.
        Give(Players(2));
        _stage.Screen.Run(0.5);
        Assert.False(ShowsPlayers);

        Click(Rows.Single(row => row.TableNo == 2).Object.FindAnywhere("_btnInfo")!);
        Give(Players(2));
        _stage.Screen.Run(0.5);
        Assert.True(ShowsPlayers);
        // The list of players belongs to table 2 and goes away with it, as does the choice.
        Give(new LMSC_DelTable { wTableNo = 2 });
        _stage.Screen.Run(0.5);
        Assert.Equal((false, false), (ShowsPlayers, CanAdd));

        static LMSC_RoomListRes Players(ushort table) => new() { wTableNo = table, seatInfo = [new() { nUserNo = 5, osNickName = "[b]Wren", n64Chips = 300_000 }], waitInfo = [] };
    }

    [Fact]
    public void A_tournaments_details_open_when_they_were_asked_for_and_no_others()
    {
        Open(Holdem);
        Give(Tournaments(11, 12));
        OpenPanel();
        Click("_tbTourna");
        Assert.Equal(2, Panel.AllBelow<AddTableItemTourna>().Count());
        Click("_goBtnTournaInfo");
        // No tournament is chosen yet, and a description numbered 0 must not pass for the answer
        // to that.
        Give(Description(0));
        Assert.Null(_app.PopupManager.GetPopup<SetTournaPop>());

        Click(Panel.AllBelow<AddTableItemTourna>().First().Object);
        // The chosen tournament is no longer in the list, so its details can't be asked for any
        // more.
        Give(Tournaments(12));
        Assert.False(Panel.FindAnywhere("_goBtnTournaInfo")!.Get<Button>()!.IsEnabled);

        Click(Panel.AllBelow<AddTableItemTourna>().First().Object);
        Click("_tbRingGame");
        // A tournament chosen on the other tab must not enable the key for ring games.
        Assert.False(CanAdd);
        Click("_tbTourna");
        // Asks about tournament 12 without choosing it again, so the choice has to outlast the
        // visit to the other tab.
        Click("_goBtnTournaInfo");
        Give(Description(11));
        Assert.Null(_app.PopupManager.GetPopup<SetTournaPop>());
        Give(Description(12));
        Assert.NotNull(_app.PopupManager.GetPopup<SetTournaPop>());

        static LMSC_T_ListRes4 Tournaments(params int[] numbers) => new()
        {
            bSendAll = Whole,
            entries = [.. numbers.Select(number => new TournamentEntry { szTouraName = $"Cup {number}", info = new() { nTournamentNo = number, bCurrentState = VLDefineMC.MD_CTS_REGISTRATION } })],
        };

        static LMSC_TLBasicInfo4 Description(int number) => new() { t_tour_info = new() { nTournamentNo = number }, t_semi_info = new(), t_chip_info = new() };
    }

    [Fact]
    public void The_tables_of_a_club_are_those_that_its_chips_cover()
    {
        // Too close for 32-bit fractions.
        const long chips = 40_000_000_000;
        // Set before the panel opens, which is when the tab for clubs is needed.
        _app.LobbyManager.IsClubUse = true;
        Open(Holdem);
        OpenPanel();
        Click("_tbClub");
        // Two clubs drop out, one for the member's standing and one for its own state. The others
        // are listed by grade, 1 before 4, against the order in which they arrive.
        Give(new LMSC_JoinedClubListRes { bSendAll = Whole, arrMS_ClubInfo = [Club(9, "Pending", standing: 2), Club(8, "Closed", state: 11), Club(7, "[b]Late", grade: 4), Club(6, "First", grade: 1)] });
        var tab = Panel.FindAnywhere("_tbClub")!.Get<SelectTab>()!;
        Assert.Equal(["First", "[b]Late"], tab.Items);

        // The first choice is never answered in time.
        Choose(tab, 0);
        Click("_tbClub");
        Give(new LMSC_JoinedClubListRes { bSendAll = Whole, arrMS_ClubInfo = [Club(7, "[b]Late"), Club(6, "First")] });
        Choose(tab, 1);
        // Club 6 was chosen first but club 7 since then, so this late answer must not fill the
        // list.
        Give(new LMSC_ClubTableListRes { bSendAll = Whole, nClubID = 6, arrMS_CLUB_TABLE_INFO = [Table(6, 1)] });
        Assert.Empty(Stakes());
        // The smallest buy-in is 40 big blinds. A blind of 1,000,000,000 needs exactly the
        // 40,000,000,000 at hand and is listed; 1,000 more per blind needs 40,000 too many and is
        // left out.
        Give(new LMSC_ClubTableListRes { bSendAll = Whole, nClubID = 7, arrMS_CLUB_TABLE_INFO = [Table(7, chips / 40), Table(7, (chips / 40) + 1_000), Table(7, 2_000_000, "secret")] });
        Assert.Equal(["500,000 / 1,000,000", "1,000 / 2,000"], Stakes());

        // The last row is the table with a password, which has to be asked for before anything
        // else happens.
        Click(Panel.AllBelow<AddTableItemClubTable>().Last().Object);
        Assert.NotNull(_app.PopupManager.GetPopup<ClubTablePasswordInput>());
        Assert.True(tab.Object.IsActive);

        IEnumerable<string> Stakes() => Panel.AllBelow<AddTableItemClubTable>().Select(row => Read(row.Object, "_lblStakes"));

        // The defaults describe a club that is listed, so a call names only what differs.
        static MS_ClubInfo Club(int number, string name, byte grade = 4, byte standing = 1, byte state = 1) =>
            new() { nID = number, osClubName = name, bMemberGrade = grade, bMemberStatus = standing, bClubStatus = state, n64Account = chips };

        // The blind serves as the table's number too, so two tables of one club need different
        // blinds.
        static MS_ClubTableInfo Table(int club, long blind, string password = "") =>
            new() { nClubID = club, n64ClubTableNo = blind, bSINo = Holdem, n64SmallBlind = blind / 2, n64BigBlind = blind, wBuyInLimitMin = 40, bMaxSeat = 9, szTablePW = password };
    }

    [Fact]
    public void Whoever_is_in_no_club_is_told_so_unless_he_has_gone_on()
    {
        _app.LobbyManager.IsClubUse = true;
        Open(Holdem);
        OpenPanel();
        Click("_tbClub");
        // Leaves the tab before the clubs have arrived; the late list must not unfold over the
        // ring games.
        Click("_tbRingGame");
        Give(new LMSC_JoinedClubListRes { bSendAll = Whole, arrMS_ClubInfo = [new() { nID = 1, osClubName = "Late", bMemberStatus = 1 }] });
        Assert.False(Panel.FindAnywhere("_tbClub")!.Get<SelectTab>()!.IsUnfolded);
        Click("_tbClub");
        // On an empty list the player is told, because this time he is still waiting on the tab.
        Give(new LMSC_JoinedClubListRes { bSendAll = Whole, arrMS_ClubInfo = [] });
        Assert.Contains(_app.StringPack.GetString("UI_NO_CLUBS"), _stage.TextsBelow(Panel));
    }

    public void Dispose() => _stage.Dispose();

    private static MS_TableInfo Listed(int number, int option, int players = 0) => new()
    {
        info_h = new MS_TableInfo_H { wTableNo = (ushort)number, wTableOptionNo = (ushort)option, bMaxSeat = 9 },
        info_m = new MS_TableInfo_M { bSeatCount = (byte)players },
    };

    private static string Read(SceneObject within, string label) => within.FindAnywhere(label)!.Get<Label>()!.Text;

    private void Give(ZN_PK_HEADER message) => Scene.OnPacket(new PacketPackage(0, message));

    /// <summary>
    /// Picks an entry by its place, as the list is one control. The usable height is shared evenly
    /// among the entries and measured from the centre: of two entries, 0 lies a quarter of the
    /// height above it and 1 a quarter below.
    /// </summary>
    private void Choose(SelectTab tab, int entry)
    {
        _stage.Screen.Run(0.5);
        var list = tab.Object.GetBelow<ValueList>()!;
        var height = list.Height - 28;
        _app.Stage.Input.MovePointer(list.Object.WorldPosition + new Vector2(0, (height / 2) - ((entry + 0.5f) * height / tab.Items.Count)));
        // Lets the list notice the pointer before the press.
        _stage.Screen.Run(0.1);
        _app.Stage.Input.PressPointer();
        _app.Stage.Input.ReleasePointer();
        _stage.Screen.Run(0.5);
    }

    private void Click(string name) => Click(_stage.Screen.Find(name));

    // Where it stands now is where it can be hit; a second click there would count as a double one if it came at once.
    private void Click(SceneObject target)
    {
        _stage.Screen.Point(target);
        _stage.Screen.Click(target);
        _stage.Screen.Run(0.5);
    }

    /// <summary>
    /// Numbers the games by their count, so the first gets id 1 and table 1001, well away from the
    /// low numbers of the listed tables. The game opened last is the one shown.
    /// </summary>
    private void Open(byte game)
    {
        var id = _app.GameManager.ListTargetGameInfo.Count + 1;
        _app.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1000 + id, _SINo = game });
        _app.SceneManager.SetScene(eScene.HoldemGame, id);
        _stage.Screen.Run(0.5);
    }

    /// <summary>
    /// Needs a free slot in the strip; First throws when all are taken.
    /// </summary>
    private void OpenPanel()
    {
        _stage.Screen.Click(Scene.Object.GetBelow<MultiShortcut>()!.Slots.First(slot => slot.Game == null).Object);
        _stage.Screen.Run(0.5);
    }
}
