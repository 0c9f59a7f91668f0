/*
 * Plays open-face hands with running clients against a house table, and compares boards, scores,
 * chips and what others may see. Deck turns finished boards into the cards that produce them,
 * SitAsync deals them and fills the seats, and PlaceAsync then puts down my cards as they come.
 * The overrides near the end tell the shared playing loop how to recognise a hand, its keys and an
 * answer already given. Tests without a deck play whatever cards the house deals.
 */
using Skivo.Cards;
using Skivo.Client.Core;
using Skivo.Client.Games.OpenFace;
using Skivo.Client.Seats;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.OpenFace;

/// <summary>Real clients at the house's table, where a point is worth 4,000. Boards are written bottom row first.</summary>
public sealed class OpenFacePlayTests : TableTest
{
    // Full house 6, flush 8, queens 7.
    private const string Royal = "9s 9h 9d 2s 2h Ac Jc 8c 4c 3c Qs Qh 5d";

    // Two pair, a pair and king high, without royalties.
    private const string Plain = "Ts Th 7s 7h 3d 6s 6h Ad 8d 4d Ks Js 2d";

    // A straight 2 at the bottom, a weaker middle than the plain board, and the same top.
    private const string Mixed = "3s 4s 5s 6d 7d 5h 5c Tc 8h 3h Kh Jh 2c";

    /// <summary>
    /// A row must not beat the one below it. In the first board the aces on top beat the eights in
    /// the middle; in the second the kings in the middle beat a bottom row without a pair.
    /// </summary>
    private const string Fouled = "Kd Kc Qd Qc 4h 8s 8h Td 7c 6c As Ah 9c", AlsoFouled = "2s 3s 4s 5s 7d Ks Kh 2d 3d 4d Js Jh 6d";

    private const long Stake = 4_000, BuyIn = 400_000;

    private OFCUser Mine => SeatsOf(Me).Mine!;

    // The first dealer has seat 0, as I have. Each seat: front column from the bottom up, back column, total.
    [Theory]
    [InlineData(new[] { Mixed, Plain }, new[] { "+3 -1 0 +2", "-3 +1 0 -2" })]
    [InlineData(new[] { Fouled, AlsoFouled }, new[] { "0 0 0 0", "0 0 0 0" })]
    [InlineData(new[] { Royal, Plain, Fouled }, new[] { "+8 +10 +9 +8 +10 +9 +54", "+2 +2 +2 -8 -10 -9 -21", "-2 -2 -2 -8 -10 -9 -33" })]
    public async Task Columns_totals_and_money_tell_how_the_boards_have_done(string[] boards, string[] scores)
    {
        // A row won is worth one point and its royalty, and winning all three adds one point to
        // each. Royal against Plain makes 1 + 1 + 6 = 8, then 10 and 9, together 27; twice that is
        // 54. Plain wins 6 from the fouled board and loses 27, so it ends at -21. Two fouled
        // boards owe each other nothing.
        await SitAsync(MD_CLIENTTYPE_OFC, boards.Length, Deck(boards));
        await PlaceAsync(5);
        await UntilAsync(() => Mine.Scores() != "" && !TableOf(Me).NetworkLock, "the result");
        Assert.Equal(boards, SeatsOf(Me).Users.Select(user => user.Slots()));
        Assert.Equal(scores, SeatsOf(Me).Users.Select(user => user.Scores()));
        // The last number of a score is its total, so +2 means 400,000 + 2 × 4,000 = 408,000.
        Assert.Equal(scores.Select(score => BuyIn + (Stake * int.Parse(score.Split(' ')[^1], null))), Stacks);
        Assert.Equal(boards.Select(board => board is Fouled or AlsoFouled), SeatsOf(Me).Users.Select(user => user.IsFoul));

        App.GameManager.initBaseCardInfo();
        App.AssignManager.APIGetBestHandDownload();
        // Ten cards of three characters each come before the top row, so cutting off 30 characters
        // leaves that row.
        await UntilAsync(() => Written.Text(App.GameManager.GetBestHand(MD_CLIENTTYPE_OFC, eHCP.eHCP_FRONT).Cards) == boards[0][30..], "the best hand");
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_table_for_two_has_no_third_seat()
    {
        await GoAsync(OpenTable(2, [1], kind: MD_CLIENTTYPE_OFC));
        await RunAsync(1);
        // One of the two seats is taken, so the only free one must be seat 0.
        Assert.Equal(0, Assert.Single(TableOf(Me).Object.AllBelow<SitButton>(), button => button.IsFree).cSeat);
    }

    [Fact]
    public async Task Over_many_hands_the_chips_add_up_the_outs_are_right_and_no_card_is_left_over()
    {
        // No deck is given, so the hands differ and the checks have to hold for whatever comes.
        var table = await SitAsync(MD_CLIENTTYPE_PRO_OFC, 3);
        FrameTime = 0.1;
        await PlayAsync(5, keys => keys[0], between: () =>
        {
            Assert.Equal(HeldAt(table), Stacks);

            // The first cards of the new hand may be on their way already, face down.
            Assert.All(SeatsOf(Me).Users, user => Assert.Equal("", $"{user.Slots()}{user.Hand()}{user.Scores()}{user.Notes.Object.Read()}".Trim('?', '-', ' ')));
        }, look: () =>
        {
            if (Mine.Scores() != "")
            {
                var seen = SeatsOf(Me).Users.SelectMany(user => user.Board.GetBCardList()).Count(OFCBoard.IsFace) + Find("_goThrowAway")!.AllBelow<Client.Table.Cards.CardView>().Count();
                Assert.Equal(52 - seen, Find("_Outs")!.AllBelow<Label>().Count(label => label.Object.Name == "OutsCard" && label.Style.Weight > 500));
            }
        });
        // The last hand need not be on record yet when playing stops, so four are enough.
        Assert.InRange(House.Floor.Records.OpenFaceOf(Me.Account).Hands.Played, 4, 5);
        Assert.Equal(Stacks[0], Me.Account.Balance.InPlay);
        Assert.Empty(Faults);
    }

    [Fact]
    public async Task A_watcher_who_comes_in_any_round_sees_what_I_see_but_for_my_cards()
    {
        var table = await SitAsync(MD_CLIENTTYPE_OFC, 3, Deck(Royal, Plain, Fouled));
        var watcher = await AddPlayerAsync("Onlooker");
        for (var round = 1; round <= 5; round++)
        {
            await SeeAsync("_btnAutoMove");
            await GoAsync(table, watcher);
            await RunAsync(1);
            Assert.Equal(SeatsOf(Me).Users.Select(Public), SeatsOf(watcher).Users.Select(Public));
            // My new cards are backs to the watcher: five in the first round, three in the later
            // ones.
            Assert.Equal(round == 1 ? "?? ?? ?? ?? ??" : "?? ?? ??", SeatsOf(watcher).UserAt(0)!.Hand());
            Assert.Equal($"Open-face Round {round}", watcher.App.Stage.Root.GetBelow<ShortcutItem>()!.Object.Read());
            Assert.NotNull(watcher.Find($"Round {round} of 5"));
            Assert.NotNull(watcher.Find("_objJoinWaitList"));
            // The watcher leaves each time, so that the next round is again learnt from the
            // snapshot and not from messages followed along the way.
            TableOf(watcher).LeaveTable();
            await watcher.UntilAsync(() => TableOf(watcher) == null, "the lobby");
            await PlaceAsync(1);
        }

        Assert.Empty(Faults);

        static string Public(OFCUser user) => $"{user.Slots()} {user.Notes.Object.Read()}";
    }

    [Fact]
    public async Task A_lost_connection_costs_neither_the_turn_nor_fantasyland()
    {
        const string stays = "8s 8h 8d 8c 2s As Ah Ks Kh 3s Qs Jd 4c";
        // Aces on top instead of queens earn a fantasyland of 16 cards, and the second deck
        // decides what it brings.
        var table = await SitAsync(MD_CLIENTTYPE_PRO_OFC, 2, Deck(Royal.Replace("Qs Qh", "As Ah", StringComparison.Ordinal), Plain), Written.Parse(stays));
        // First come two deals, a break with three cards in hand, and the remaining three deals.
        // Then comes a break at the start of the next hand, with 16 cards and a single deal to
        // place.
        foreach (var (placed, cards, left) in new[] { (2, 3, 3), (0, 16, 1) })
        {
            await PlaceAsync(placed);
            await SeeAsync("_btnAutoMove");
            await UntilAsync(() => !Mine.Hand().Contains('?', StringComparison.Ordinal), "the faces");
            var (slots, hand, aside) = (Mine.Slots(), Mine.Hand(), Find("_goThrowAway")!.AllBelow<Client.Table.Cards.CardView>().Count());
            // The cards are put down but not confirmed. After the break they must be back in hand,
            // since the board is compared with its state before this click.
            await ClickAsync("_btnAutoMove");
            House.VeloraGames.DropAll();
            await UntilAsync(() => TableOf(Me) == null, "the end of the table");
            App.PopupManager.CloseAllPopupImmediate();
            await GoAsync(table);
            Assert.Equal((slots, hand, cards), (Mine.Slots(), Mine.Hand(), Mine.Board.Dealt.Count));
            Assert.Equal(aside, Find("_goThrowAway")!.AllBelow<Client.Table.Cards.CardView>().Count());
            Assert.Contains("Your turn", App.Stage.Root.GetBelow<ShortcutItem>()!.Object.Read(), StringComparison.Ordinal);
            await PlaceAsync(left);
        }

        Assert.Equal(stays, Mine.Slots());
        // Four eights at the bottom keep me in fantasyland, and the hand that follows has 14
        // cards.
        await UntilAsync(() => Mine.Board.Dealt.Count == 14, "another fantasyland", 120);
    }

    [Fact]
    public async Task Who_lets_his_time_run_out_is_away_after_the_hand_and_loses_his_fantasyland()
    {
        await SitAsync(MD_CLIENTTYPE_OFC, 2, Deck(Royal, Plain));
        await PlaceAsync(3);
        FrameTime = 0.1;
        await SeeAsync("Away");
        await SeeAsync("_objImBack");
        await ClickAsync("_objImBack");
        await SeeAsync("_btnAutoMove");
        Assert.Equal((5, BuyIn + (27 * Stake)), (Mine.Board.Dealt.Count, Stacks[0]));
        Assert.Null(Find("Away"));
        Assert.Empty(Faults);
    }

    protected override Func<uint> HandNumberAt(BaseGame table) => () => ((OFCGame)table).dwStageNo;

    protected override IEnumerable<SceneObject> MoveKeysAt(BaseGame table) => [table.Object.FindAnywhere("_btnAutoMove")!, table.Object.FindAnywhere("_btnConfirm")!];

    /// <summary>
    /// An answer counts only while cards are dealt to me; without them a confirmed state says
    /// nothing about this turn.
    /// </summary>
    protected override bool HasAnswered(BaseGame table) => Mine.Board.Dealt.Count > 0 && table.Object.GetBelow<EventOFCButtonController>() is { IsConfirmed: true };

    private static UserManager SeatsOf(TestPlayer player) => (UserManager)((OFCGame)TableOf(player)).Players;

    /// <summary>The deck that makes these boards when all cards are placed as they come.</summary>
    private static byte[] Deck(params string[] boards)
    {
        // The cards to be put aside must not be on any board. Three boards leave 13 such cards and
        // need 12, four a seat.
        var spare = new Queue<byte>(Enumerable.Range(1, CardDefine.CX_CARD_SET).Select(card => (byte)card).Except(boards.SelectMany(Written.Parse)));
        // A seat gets five cards, then four times two from its board and a spare one, 17 in all.
        // Royal starts with 9s 9h 9d 2s 2h and goes on with Ac Jc and a spare. The seats follow
        // one another whole.
        return [.. boards.Select(Written.Parse).SelectMany(cards => cards[..5].Concat(cards[5..].Chunk(2).SelectMany(two => two.Append(spare.Dequeue()))))];
    }

    /// <summary>Fills a table but for seat 0, which I take.</summary>
    private async Task<HouseTable> SitAsync(int kind, int seats, params byte[][] decks)
    {
        var table = OpenTable(seats, [], kind: kind);
        // With a fixed deck the house must place cards as they come, or its boards would differ
        // from the written ones.
        table.Script.PlacesInOrder = decks.Length > 0;
        Array.ForEach(decks, deck => table.Script.Deal(deck));
        await GoAsync(table);
        SeatsOf(Me).lSit[0].OnSitButtonClick();
        await UntilAsync(() => Stacks[0] == BuyIn, "the chips");
        Assert.All(Enumerable.Range(1, seats - 1), seat => Assert.True(table.Come(Accounts.Invented.ElementAt(seat), seat, BuyIn)));
        return table;
    }

    private async Task PlaceAsync(int deals)
    {
        for (; deals > 0; deals--)
        {
            await ClickAsync("_btnAutoMove");
            await ClickAsync("_btnConfirm");
            // The dealt cards are gone once the house has taken the answer. Without this wait the
            // next round could press the keys for the same deal again.
            await UntilAsync(() => Mine.Board.Dealt.Count == 0, "the board");
        }
    }
}
