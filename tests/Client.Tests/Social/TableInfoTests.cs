/*
 * Checks what a poker table shows beside the cards: the player's own result in the menu, the panel
 * that opens while a seat is held, and the operator's ticker. Records and notices are put into the
 * house, or hands are played there, and then the client is clicked and its labels are read. Read
 * joins the visible texts of a panel by bars, so one string checks content and order together. The
 * ticker test also lets the client's time run and measures positions and motions.
 */
using Skivo.Client.Games;
using Skivo.Client.Social.Notices;
using Skivo.Client.Social.Profile;
using Skivo.Client.Table;
using Skivo.Client.Tests.Holdem;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMSC_OperatorMessage;

namespace Skivo.Client.Tests.Social;

/// <summary>What a table tells beside its game: how the player is doing, and the service's urgent notice.</summary>
public sealed class TableInfoTests : HoldemTest
{
    /// <summary>
    /// Looked up anew at each use, as the ticker is gone after its end and a later notice brings
    /// another one.
    /// </summary>
    private NoticeEmergency? Ticker => Game.Object.GetBelow<NoticeEmergency>();

    [Fact]
    public async Task The_money_in_the_menu_opens_what_this_table_has_brought_and_the_hands_earn_rake_back()
    {
        var table = OpenTable(6, []);
        var other = await AddPlayerAsync("Rival");
        await GoAsync(table);
        await GoAsync(table, other);
        await SitDownAsync(0);
        await SitDownAsync(3, other);
        var (brought, gain) = (table.Stakes.UsualBuyIn, 0L);
        // The callback notes how far seat 0 is above its buy-in. Between two players the other
        // must be behind by the same amount, which is why -gain is expected for him.
        await PlayAsync(2, _ => "_objFold", () => gain = HeldAt(table)[0] - brought, others: other);
        Assert.NotEqual(0, gain);

        foreach (var (player, won) in new[] { (Me, gain), (other, -gain) })
        {
            await player.ClickAsync("menuKey");
            await player.ClickAsync("btn_MyInfo");
            var (balance, rate) = (player.Account.Balance, House.Floor.Records.Of(player.Account, Skivo.House.Rules.Game.Holdem).WinningRate);
            // Chips counts what is in play as well, so sitting down does not make the player look
            // poorer.
            Assert.Equal(
                $"{player.Account.Nickname}|Level 1|Chips|{Money(balance.Chips + balance.InPlay)}|Win rate|{rate}%|Tournament wins|0|This table|{(won < 0 ? '-' : '+')} {Money(Math.Abs(won))}",
                Read(TableOf(player).Object.GetBelow<MyInfoPop>()!.Object));
            Assert.Equal(rate, ((SeatedGame)TableOf(Me)).Players.Boxes[TableOf(player).bMySeat].UserData.bRingWinningRate);
            Assert.True(balance.RakeBack > 0);
            await player.PressAsync(Key.Escape);
            Assert.Null(TableOf(player).Object.GetBelow<MyInfoPop>());
        }
    }

    [Fact]
    public async Task The_held_seat_shows_the_figures_of_its_game_until_it_is_let_go_or_the_table_goes()
    {
        // Five hands: four folded, before the flop, on it and twice on the turn, and one won. That
        // gives 1 of 5 = 20 % won, and of the 4 folds 25, 25, 50 and 0 %.
        Array.ForEach([0, 1, 2, 2, -1], round => House.Floor.Records.Add(Player, Skivo.House.Rules.Game.Omaha, false, round < 0 ? 10 : 0, round));
        await GoAsync(OpenTable(6, []));
        var first = Game.ServerID;
        await GoAsync(OpenTable(6, [], kind: VLDefine.MD_CLIENTTYPE_OH));
        await SitDownAsync(0);
        var panel = App.Stage.Root.GetBelow<MyInfoPopup>()!.Object;

        // Leaving for the first table has to be the last way, because the loop presses a seat of
        // the table in front and the player sits at the second one.
        foreach (var end in (Action[])[App.Stage.Input.ReleasePointer, () => App.SceneManager.goOpenScene!.Get<GameSceneManager>()!.SetActiveGameRoom(first)])
        {
            await RunAsync(1);
            Screen.Point(Game.Players.Boxes[0].Object);
            App.Stage.Input.PressPointer();
            await SeeAsync("Win rate (20.00%)", 2);
            Assert.StartsWith("Tester|Level 1|Omaha|Win rate (20.00%)|Fold preflop|25.00 %|Fold on flop|25.00 %|Fold on turn|50.00 %|Fold on river|0 %|Total chips|$200,000", Read(panel));
            await RunAsync(0.5);
            Assert.InRange(panel.FindAnywhere("_plate")!.WorldPosition.X + 212, -200, Game.Players.Boxes[0].Object.WorldPosition.X);
            end();
            // The panel's object was found once and stays; its end shows in that no visible label
            // has text.
            await UntilAsync(() => Read(panel).Length == 0, "the panel's end", 1);
        }
    }

    [Fact]
    public async Task A_notice_goes_to_the_tables_that_it_is_meant_for()
    {
        await GoAsync(OpenTable(6, [], Family.Quarmel));
        await GoAsync(OpenTable(6, [], kind: VLDefine.MD_CLIENTTYPE_OH));
        (eWhere Where, int Kind, int Tables)[] cases =
        [
            (eWhere.eLobby, 0, 0), (eWhere.eTourney, 0, 0), (eWhere.eRing, VLDefine.MD_CLIENTTYPE_OH, 1), (eWhere.eRing | eWhere.eLobby, 0, 2),
        ];
        // Tickers stay from case to case, so the cases that expect none come first. Kind 0 reaches
        // both tables, and the Omaha table, which has its ticker from the third case, gets no
        // second one.
        foreach (var (where, kind, tables) in cases)
        {
            House.VeloraMembers.Tell(Player, new LMSC_OperatorMessage { bWhere = where, bSINo = (byte)kind, strMsg = "Soon" });
            await SettleAsync();
            Assert.Equal((where, tables), (where, App.Stage.Root.AllBelow<NoticeEmergency>().Count()));
        }
    }

    [Fact]
    public async Task The_ticker_runs_hides_comes_back_and_ends_after_ten_minutes()
    {
        await GoAsync(OpenTable(6, []));
        await SitDownAsync(0);
        // The first cr mark turns the text white, the second turns it back, and a closing mark is
        // added at the end. The last notice below has a single cr, so there the closing mark at
        // the end is the only one.
        await FillAsync("_inputChat", "/notice We close <cr>at ten<cr> tonight");
        await PressAsync(Key.Enter);
        await SeeAsync("[29ab5f]We close [FFFFFF]at ten[-] tonight[-]", 2);
        var (shownAt, text) = (App.Stage.Now, Find("_tpMove")!);
        await RunAsync(2.5);
        Assert.Equal(0, text.X);
        await RunAsync(4.5);
        // The text stands still at first and is about 400 to the left some seven seconds after it
        // was seen.
        Assert.InRange(text.X, -410, -390);

        await ClickAsync("hideNotice");
        await UntilAsync(() => !text.IsActive, "the bar's going", 1);
        await RunAsync(5);
        // Hidden parts are included: a bar that is put away must not go on moving unseen. When it
        // comes back, the text starts from 0 again.
        Assert.DoesNotContain(Ticker!.Object.AllBelow<Widget>(includeHidden: true), part => App.Stage.MotionsOf(part.Object).Any());
        await ClickAsync("_sprBlink");
        Assert.Equal((true, 0), (text.IsActive, text.X));

        // Frames of half a second bring ten minutes down to about 1,200 frames. The time counts
        // from the first showing, so hiding the bar does not prolong it.
        FrameTime = 0.5;
        await UntilAsync(() => Ticker == null, "the ticker's end", 620);
        Assert.InRange(App.Stage.Now - shownAt, 599, 602);
        Assert.Empty(App.Stage.MotionsOf(text));
        House.VeloraMembers.Tell(Player, new LMSC_OperatorMessage { bWhere = eWhere.eRing, strMsg = "Once <cr>more" });
        await SeeAsync("[29ab5f]Once [FFFFFF]more[-]");
    }

    private static string Read(SceneObject panel) => string.Join('|', panel.AllBelow<Label>().Select(label => label.Text).Where(text => text.Length > 0));

    private string Money(long amount) => App.GameManager.ToLabelMoney(amount);
}
