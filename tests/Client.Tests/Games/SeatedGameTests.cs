/*
 * Drives a two-seat table without a server: Tell pushes messages into the game and lets the stage
 * run, clicks go through the screen, and what the client sends is caught in _sent. BareGame adds
 * only a snapshot handler and a buy-in step to SeatedGame, so the tests show what the base class
 * does alone. A test begins with Open, which sets up the seats; messages about a seat come after
 * it.
 */
using Skivo.Client.Core;
using Skivo.Client.Games;
using Skivo.Client.Seats;
using Skivo.Client.Tests.Seats;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Games;

/// <summary>All that a table can do whose game has nothing of its own but a snapshot.</summary>
public sealed class SeatedGameTests : IDisposable
{
    private const int Server = 2, Me = 100, Other = 200;

    /// <summary>
    /// Two seats and their keys are all there is. The sitDownType of 2 comes back in the request to
    /// sit down, and the component name has to match the class below.
    /// </summary>
    private const string Template = """
        <Template name="BareTable" template="SeatedTable" component="BareGame">
          <Node component="TableSeats" sitDownType="2">
            <Use template="SeatBox" at="center -300 0"/>
            <Use template="SitButton" at="center -300 0"/>
            <Use template="SeatBox" at="center 300 0"/>
            <Use template="SitButton" at="center 300 0"/>
          </Node>
          <Use template="SeatKeys" at="bottom-right 8 8" hasAwayType="false"/>
        </Template>
        """;

    private readonly TableStage _stage = new();
    /// <summary>
    /// Kept with the server number, since some requests go to the lobby, server 0, and not to the
    /// table.
    /// </summary>
    private readonly List<(int Server, ZN_PK_HEADER Message)> _sent = [];
    private readonly BareGame _game;

    public SeatedGameTests()
    {
        var (app, table) = (_stage.App, new TargetGameTable { _SINo = MD_CLIENTTYPE_OFC, _iTableNo = 1204, _GSNo = 5 });
        // The types come before the template and the template before the instance, or BareGame
        // could not be found by name.
        app.Stage.Resources.Templates.Types.Add(typeof(BareGame).Assembly);
        app.Stage.Resources.Templates.Add("bare.xml", Template);
        // Listens before the game exists, so that nothing it sends is missed.
        app.NetworkManager.Sending += (server, message) => _sent.Add((server, message));
        app.GlobalData.g_iMyUserNo = Me;
        app.GameManager.AddGameInfo(Server, table);
        _game = app.Stage.Instantiate<BareGame>("BareTable");
        _game.SetGameInfo(Server, table);
    }

    /// <summary>
    /// The box of seat 1, whoever sits there.
    /// </summary>
    private SceneObject Mine => _game.Players.Boxes[1].Object;

    [Fact]
    public void A_player_sits_down_buys_in_talks_is_away_comes_back_and_stands_up()
    {
        // Seat 0 is taken and seat 1 is free, so the second sit key is the one to press.
        Open(Other, 0);
        _stage.Screen.Click(_game.Players.lSit[1].Object.Find("_objButton")!);
        var request = Sent<MPCS_SitDownReq>();
        Assert.Equal((1, 2), (request.cSeat, request.bAutoSitdownType));

        // The default of 70,000 lies within the limits but above the account of 50,000, so the box
        // must offer 50,000.
        Tell(new MPSC_SeatDown2 { cSeat = 1, rSeatData = Player(Me) }, new MPSC_BuyinInfo { cSeat = 1, n64Min = 10_000, n64Max = 90_000, n64Account = 50_000, n64DefaultBuyinAccount = 70_000 });
        Assert.Equal("(hi!)", Sent<MPBT_SysMsg>().pMsg);
        _stage.Screen.Click("_btnOk");
        Assert.Equal(50_000, Sent<MPCS_AccountReq>().n64Cash);

        // Chips are shown in thousands: 50,000 reads as $50.
        Tell(new MPSC_AccountCashRes { cSeat = 1, n64Cash = 50_000 }, new MPBT_SysMsg { bType = SysMsgBody.Type.eB_CHAT_PLAYER, cSeat = 1, pMsg = "good luck" });
        Assert.Equal(("$50", "good luck"), (SeatTable.Text(Mine, "_labelChip"), SeatTable.Text(Mine, "_lblString")));

        Tell(new MPSC_SeatInfo { cSeat = 1, dwSeatState = MD_ST_SITOUT });
        Assert.Equal(("Away", false), (SeatTable.Text(Mine, "_lblStateText"), IsShown("_objAwayType")));
        _stage.Screen.Click("_objImBack");
        Assert.Equal(0, Sent<CheckOptionBody>().bCheck);

        // A state can say both that the time has run out and that the seat is gone.
        Tell(new MPSC_SeatInfo { cSeat = 1, dwSeatState = MD_ST_SELECT_TIMEOVER });
        Assert.Equal((false, true, false), (_game.IsSeated, _game.Players.lSit[1].IsFree, IsShown("_objImBack")));
    }

    [Theory]
    [InlineData(Me, 0b10u, true)]
    [InlineData(Me, 0b01u, false)]
    [InlineData(Other + 1, uint.MaxValue, false)]
    public void Who_has_gone_broke_is_told_so_once(int second, uint broke, bool isTold)
    {
        Open(Other, second);
        // The message comes twice, and the text may still appear only once.
        Tell(new MPSC_Bankrupt { dwBankruptSeatMark = broke }, new MPSC_Bankrupt { dwBankruptSeatMark = broke });
        var text = _stage.App.StringPack.GetString("STRING_SYS_ENOUGH_MONEY");
        Assert.Equal(isTold ? 1 : 0, _stage.TextsBelow(_stage.App.Stage.Root).Count(shown => shown == text));
    }

    [Fact]
    public void A_full_table_offers_its_waiting_list_until_a_seat_is_free()
    {
        Open(Other, Other + 1);
        _stage.Screen.Click("_objJoinWaitList");
        // Goes to server 0, so Sent, which looks at the table's server alone, would not find it.
        Assert.Single(_sent, sent => sent is (0, LMCS_WaitListReq));
        // A seat info without a state empties the seat.
        Tell(new MPSC_SeatInfo { cSeat = 0 });
        Assert.False(IsShown("_objJoinWaitList"));
    }

    [Fact]
    public void A_table_without_a_start_key_starts_when_it_may()
    {
        Open(Other, Me);
        // The first asks another seat and the second comes without bShowStartBtn; only the third
        // has both my seat and the flag. Sent fails if more than one answer goes out.
        Tell(new MPSC_GameStartReq { cSeat = 0, bShowStartBtn = 1 }, new MPSC_GameStartReq { cSeat = 1 }, new MPSC_GameStartReq { cSeat = 1, bShowStartBtn = 1 });
        Sent<MPCS_GameStartRes>();
    }

    [Fact]
    public void A_box_keeps_nothing_of_its_last_player()
    {
        Open(Other, Other + 1);
        var box = _game.Players.Boxes[1];
        // Leaves a trace in each part of the box before the seat changes hands.
        box.Clock.UserInfoBox_Lock(30);
        box.Plate.Status = new SeatStatus(SeatMood.Winner, "Blackjack");
        box.Talk.EvtUser_ChatMsg("bye");
        box.Talk.EvtUser_SetBlock(true, GameManager.eBlockType.Chat);
        box.Photo.EvtUser_LevelUp(30);
        // The old player goes and the new one comes before the stage runs again, so the box has no
        // quiet frame in between to be cleared in.
        Tell(new MPSC_SeatInfo { cSeat = 1 }, new MPSC_SeatDown2 { cSeat = 1, rSeatData = Player(Other + 2) });

        // The four labels are joined: the new player's $0 is all that may be left, with state,
        // talk and level empty.
        Assert.Equal("$0", string.Concat(((string[])["_labelChip", "_lblStateText", "_lblString", "lbl_levelup_value"]).Select(name => SeatTable.Text(box.Object, name))));
        Assert.Equal((0f, false), (box.Clock.Left, box.Talk.isBlockChat));
    }

    /// <summary>
    /// With TellsReady off, a reserved player's plate stays empty. With SITOUTNEXTHAND among
    /// AwayStates, one who still plays this hand already counts as away.
    /// </summary>
    [Theory]
    [InlineData(MD_ST_SITDOWN | MD_ST_PLAY_RESERVE, "")]
    [InlineData(MD_ST_SITPLAY | MD_ST_SITOUTNEXTHAND, "Away")]
    public void A_game_says_which_states_its_plates_tell(uint state, string text)
    {
        Open(Other, Me);
        var box = _game.Players.Boxes[1];
        (box.Plate.TellsReady, box.AwayStates) = (false, MD_ST_SITOUT | MD_ST_SITOUTNEXTHAND);
        Tell(new MPSC_SeatInfo { cSeat = 1, dwSeatState = state });
        Assert.Equal(text, SeatTable.Text(Mine, "_lblStateText"));
    }

    public void Dispose()
    {
        // xUnit makes a new instance for each case and disposes it afterwards, so errors on the
        // stage fail the case that caused them.
        Assert.Empty(_stage.Errors);
        _stage.Dispose();
    }

    /// <summary>
    /// Number 0 makes an empty seat, with no state.
    /// </summary>
    private static MS_SeatData2 Player(int number) => new() { nUserNo = number, dwSeatState = number == 0 ? 0 : (uint)MD_ST_SITDOWN };

    /// <summary>
    /// The place in the list is the seat: Open(Other, 0) fills seat 0 and leaves seat 1 free.
    /// </summary>
    private void Open(params int[] players) => Tell(new MPSC_MBJ_TableInfo { rSeatData = [.. players.Select(Player)] });

    private void Tell(params ZN_PK_HEADER[] messages)
    {
        Array.ForEach(messages, _game.PushPacket);
        _stage.Screen.Run(1);
    }

    /// <summary>
    /// Demands exactly one message of this type since the test began, so a test can't use it for a
    /// type that is sent twice.
    /// </summary>
    private T Sent<T>() => Assert.Single(_sent.Where(sent => sent.Server == Server).Select(sent => sent.Message).OfType<T>());

    /// <summary>
    /// The node must exist; hidden means inactive, not missing.
    /// </summary>
    private bool IsShown(string name) => _game.Object.FindAnywhere(name)!.IsActive;

    private sealed class BareGame : SeatedGame
    {
        protected override long BuyinStep(long least) => least;

        protected override void InitHandlerTable()
        {
            base.InitHandlerTable();
            Handle<MPSC_MBJ_TableInfo>(table =>
            {
                SetUpTable(2);
                SeatPlayers(table.rSeatData, (sbyte)Array.FindIndex(table.rSeatData, player => player.nUserNo == Me));
            });
        }
    }
}
