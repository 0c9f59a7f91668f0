/*
 * Plays tournaments between the client and a house in the same process, and breaks or redirects
 * the connection to the table at chosen moments. A test sets the house's manners first, then seats
 * the player with EnterAsync, which also fills _cup and starts recording into _asked. After that
 * it drops lines, or sends Call or MoveTo, and waits for what the player sees. The recorded
 * requests and the list of entered rooms show whether the client connected once too often.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.House;
using Skivo.House.Tournaments;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Tournaments;

/// <summary>How the connections to a tournament end, whose service has manners of its own: after the finish, and when the player goes to another table.</summary>
public sealed class TournamentEndTests : HoldemTest
{
    // The blinds put both players all in.
    private static readonly TournamentPlan Duel = new() { Name = "Cup", StartsIn = TimeSpan.FromSeconds(25), Others = 1, BotsBuy = 0, BigBlinds = [10_000] };

    /// <summary>
    /// Small blinds and a far break keep all six players in, so that nothing but the test itself
    /// moves the player.
    /// </summary>
    private static readonly TournamentPlan Calm = Duel with { Others = 5, BigBlinds = [20, 40], LevelsToBreak = 9 };

    // The tournaments whose table the client has asked for.
    private readonly List<int> _asked = [];

    private Tournament _cup = null!;

    protected override HouseOptions Options => base.Options with { HasProgramme = false };

    private GameSceneManager Scene => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;

    [Theory]
    [InlineData(Parting.ByHouse, 0)]
    [InlineData(Parting.Announced, 0)]
    [InlineData(Parting.ByHouse, 0.8)]
    [InlineData(Parting.Announced, 0.8)]
    public async Task The_prize_is_read_to_its_end_when_the_service_hangs_up_behind_it(Parting parting, double lag)
    {
        (House.Manners.Parting, House.Manners.Lag) = (parting, (lag, lag));
        // The manners are set before this, so they already hold for the connection that the player
        // gets here.
        await EnterAsync(Duel);
        await SeeAsync("_goTournamentResult", 120);
        // Time for a late reaction to the closed line: the result must still stand afterwards,
        // with no word of a loss or of a turn beside it.
        await RunAsync(15);
        Assert.NotNull(Find("_goTournamentResult"));
        Assert.Empty(Texts.Intersect([Text("UI_TOURNAMENT_LOST"), Text("UI_YOUR_TURN")]));
        await ClickAsync("_btnOk");
        await SeeAsync("btn_Tournament");
        Assert.Empty(App.PopupManager.OpenPopups<PopupBase>());
    }

    /// <summary>
    /// Seconds from the loss of the line to the call. -0.4 calls before the loss, 0.0 right behind
    /// it, 1.5 while the client still keeps the old table, and null only once the player has read
    /// of the loss.
    /// </summary>
    [Theory]
    [InlineData(-0.4)]
    [InlineData(0.0)]
    [InlineData(1.5)]
    [InlineData(null)]
    public async Task Who_is_called_to_his_next_table_reads_nothing_of_a_lost_connection(double? called)
    {
        await EnterAsync(Calm);
        var before = Game;

        // Nothing is left that would hold the table.
        await RunAsync(3);
        if (called < 0)
        {
            Call();
            await RunAsync(0.4);
        }

        House.VeloraGames.DropAll();
        // Null is asked for first because a comparison of null with a number is false, so neither
        // "called < 0" nor "called >= 0" would catch it.
        if (called == null)
        {
            await SeeAsync(Text("UI_TOURNAMENT_LOST"));
            Call();
        }
        else if (called >= 0)
        {
            await RunAsync(called.Value);
            Assert.Same(before, TableOf(Me));
            Call();
        }

        await UntilAsync(() => TableOf(Me) is { IsSeated: true } next && next != before, "the next table");
        // Leaves time for a late message about the old line, and in the null case the one already
        // shown has to be gone too.
        await RunAsync(3);
        Assert.DoesNotContain(Text("UI_TOURNAMENT_LOST"), Texts);
        Assert.Single(Scene.listEnterRoom);
    }

    [Theory]
    [InlineData(Parting.ByClient)]
    [InlineData(Parting.ByHouse)]
    [InlineData(Parting.Announced)]
    public async Task Who_is_moved_by_a_call_of_the_lobby_plays_on_at_the_next_table(Parting parting)
    {
        (House.Manners.Parting, House.Manners.MovesByCall) = (parting, true);
        // Four players at tables of two. Blinds of 10,000 at both levels end a table's duel
        // quickly, so the winners must be brought together.
        await EnterAsync(Duel with { Others = 3, Seats = 2, BigBlinds = [10_000, 10_000] });
        var table = _cup.TableOf(Player)!;
        Assert.Same(_cup.Tables[0], table);
        // Cards go out in the order of the sitters, so the aces are put first or second to reach
        // the player. With Ah on the board he wins with three aces.
        table.Script.Deal(Parse((table.Sitters[0].Player == Player ? "As Ad 7c 2d" : "7c 2d As Ad") + " Ah Kd 9c 4s 3h"));

        // The call comes after the end of the old line, and nothing but the two tables is seen.
        var before = Game;
        House.VeloraLobby.Line.ToClient = 1.2;
        // This also ends when there is no table at all, so even a short gap between the two tables
        // fails the next check.
        await UntilAsync(() => TableOf(Me) != before, "the move", 120);
        Assert.True(TableOf(Me) is { IsTournament: true });
        await SeeAsync("_goTournamentResult", 120);
        Assert.DoesNotContain(Text("UI_TOURNAMENT_LOST"), Texts);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// True frees the seat before the call, false announces the change a second after it, and null
    /// does neither. With "localhost" the server goes by another name than its address.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.1", true)]
    [InlineData("127.0.0.1", false)]
    [InlineData("localhost", null)]
    public async Task Who_is_called_to_his_next_table_goes_there_though_nobody_ends_the_line_to_the_old_one(string server, bool? isSeatFreeFirst)
    {
        await EnterAsync(Calm);
        var (before, old) = (Game, _cup.TableOf(Player)!);
        App.NetworkManager._dicVL_GS_IP["127.0.0.1"] = server;
        if (isSeatFreeFirst == true)
        {
            old.Tell(Player, new MPSC_SeatInfo { cSeat = before.bMySeat });
            await RunAsync(1);
        }

        Call();
        if (isSeatFreeFirst == false)
        {
            await RunAsync(1);
            old.Tell(Player, new MPSC_T_StatusInfo { bType = MPSC_T_StatusInfo.eType.eSI_CHANGE_TABLE });
        }

        await UntilAsync(() => TableOf(Me) is { IsSeated: true } next && next != before, "the next table", 10);
        // A repeated call after the arrival must not connect again: _asked holds just the entry
        // and the one move.
        Call();
        await RunAsync(5);
        Assert.Equal([_cup.Number, _cup.Number], _asked);
        Assert.Single(Scene.listEnterRoom);
    }

    [Fact]
    public async Task A_table_that_goes_on_at_another_server_stays_the_table_of_its_tournament()
    {
        await EnterAsync(Calm);
        // Number 99 isn't in the client's server list, so the player is told that the table has
        // moved away.
        MoveTo(99);
        await SeeAsync(Text("UI_TABLE_MOVED_AWAY"));
        await ClickAsync("OK");

        var server = App.LobbyManager.dicTournaGSInfo[_cup.Number];
        // Number 98 leads to the address of the present server, so the move can succeed. It is
        // listed as MD_CLIENTTYPE_HO, yet the client must ask with the tournament's number again
        // and keep its rank and prize pages.
        App.DataHelper.Find<GameServerList>()!.Add(new MS_GSInfo { bGSNo = 98, bSINo = VLDefine.MD_CLIENTTYPE_HO, dwServerIp = server.dwServerIp, wGSPort = server.wPort });
        var before = Game;
        MoveTo(98);
        await UntilAsync(() => TableOf(Me) is { IsSeated: true } next && next != before, "the table at the other server");
        Assert.Equal([_cup.Number, _cup.Number], _asked);
        await ClickAsync("_goBtnTourna");
        await SeeAsync("Rank 1 / 6");
        await ClickAsync("btnPrize");
        await SeeAsync(App.GameManager.ToLabelMoney(App.GameManager.GetTotalPrize(_cup.Number)));
        Assert.Single(Scene.listEnterRoom);
    }

    private async Task EnterAsync(TournamentPlan plan)
    {
        // Subscribed before the tournament opens, so that the first connect request is recorded
        // too.
        App.NetworkManager.Sending += (_, message) => _asked.AddRange(message is MPCS_T_ConnectReq request ? [request.nTournamentNo] : []);
        _cup = House.Tournaments.Open(plan);
        _cup.Register(Player);
        // Waits for the server entry as well as the seat, because Call and the server move read it
        // without a check.
        await UntilAsync(() => TableOf(Me) is { IsSeated: true } && App.LobbyManager.dicTournaGSInfo.ContainsKey(_cup.Number), "my seat", 120);
    }

    private void MoveTo(byte server) => _cup.TableOf(Player)!.Tell(Player, new MPSC_TransferInfo { trans_data = new() { bGSNo = server, wTableNo = 1 } });

    /// <summary>
    /// Goes through the members' service and not the table's line, so it still arrives after
    /// VeloraGames.DropAll.
    /// </summary>
    private void Call() => House.VeloraMembers.Tell(Player, new LMSC_TEntranceNotice2
    {
        gs_info = App.LobbyManager.dicTournaGSInfo[_cup.Number], nTournamentNo = _cup.Number, bMaxSeat = 6, bSINo = VLDefine_T.MD_CLIENTTYPE_THO,
        bEntranceType = LMSC_TEntranceNotice2.Type.eTournamentStart,
    });
}
