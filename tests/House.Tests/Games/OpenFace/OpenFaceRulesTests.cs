/*
 * Checks the scoring of finished boards, the rule for accepting a sent board, and the bot's
 * placing, all without a table or a client. BoardOf fills the slots in the order of the text,
 * while Play lets the bot place one deal after another on a growing board. Slots count from 1:
 * five at the bottom, five in the middle and three on top.
 */
using Skivo.Cards;
using Skivo.House.Games.OpenFace;
using Skivo.House.Rules;
using static Skivo.House.Tests.Games.CardText;

namespace Skivo.House.Tests.Games.OpenFace;

/// <summary>Boards are written bottom row first.</summary>
public sealed class OpenFaceRulesTests
{
    // Full house 6, flush 8, queens 7.
    private const string Royal = "9s 9h 9d 2s 2h Ac Jc 8c 4c 3c Qs Qh 5d";

    // Two pair, a pair and king high, without royalties.
    private const string Plain = "Ts Th 7s 7h 3d 6s 6h Ad 8d 4d Ks Js 2d";

    // A straight 2 at the bottom, a weaker middle than the plain board, and the same top.
    private const string Mixed = "3s 4s 5s 6d 7d 5h 5c Tc 8h 3h Kh Jh 2c";

    // Aces on top of a pair of eights.
    private const string Fouled = "Kd Kc Qd Qc 4h 8s 8h Td 7c 6c As Ah 9c";

    /// <summary>
    /// The points stand for bottom, middle, top and scoop. Royal against Plain wins each row for 1
    /// point plus royalties of 6, 8 and 7, and 3 more for all rows, 27 in total. A fouled board
    /// loses all rows and the scoop, but two fouled boards owe each other nothing.
    /// </summary>
    [Theory]
    [InlineData(Royal, Plain, 7, 9, 8, 3)]
    [InlineData(Mixed, Plain, 3, -1, 0, 0)]
    [InlineData(Plain, Fouled, 1, 1, 1, 3)]
    [InlineData(Fouled, Royal, -7, -9, -8, -3)]
    [InlineData(Fouled, Fouled, 0, 0, 0, 0)]
    public void Rows_royalties_and_scoops_are_counted(string mine, string his, params int[] points)
    {
        // The middle seat has no board, so it has no score and keeps its 500. At 10 chips a point,
        // 27 points turn 1000 and 1000 into 1270 and 730.
        var showdown = new Showdown([BoardOf(mine), null, BoardOf(his)], [1000, 500, 1000], 0, 10);
        Assert.Equal(points, showdown.Score(0, 2));
        Assert.Equal(points.Select(point => -point), showdown.Score(2, 0));
        Assert.Null(showdown.Score(0, 1));
        Assert.Equal([1000 + (10 * points.Sum()), 500, 1000 - (10 * points.Sum())], showdown.Stacks);
    }

    // The fouled board owes 27 to the first and 6 to the second, who owes 27 to the first.
    [Theory]
    [InlineData(2, 154, 76, 0)]
    [InlineData(0, 151, 79, 0)]
    public void A_short_stack_pays_in_the_order_of_the_pairs_as_far_as_it_goes(int dealer, long first, long second, long third) => Assert.Equal(
        [first, second, third], new Showdown([BoardOf(Royal), BoardOf(Plain), BoardOf(Fouled)], [100, 100, 30], dealer, 1).Stacks);

    /// <summary>
    /// The refused boards hold, in turn, one new card, three new cards, the same card twice, a card
    /// that was not dealt, and two old cards that changed rows.
    /// </summary>
    [Theory]
    [InlineData("As Ks 2d -- -- Qs -- -- -- -- Js Ts 3d", true)]
    [InlineData("As Ks -- -- 4d Qs -- 2d -- -- Js Ts --", true)]
    [InlineData("As Ks 2d -- -- Qs -- -- -- -- Js Ts --", false)]
    [InlineData("As Ks 2d 3d 4d Qs -- -- -- -- Js Ts --", false)]
    [InlineData("As Ks 2d 2d -- Qs -- -- -- -- Js Ts --", false)]
    [InlineData("As Ks 2d Ah -- Qs -- -- -- -- Js Ts --", false)]
    [InlineData("As Qs 2d 3d -- Ks -- -- -- -- Js Ts --", false)]
    public void A_board_is_taken_only_with_its_old_rows_and_two_of_the_three_cards(string sent, bool isTaken)
    {
        var board = Board.Empty.With(Parse("As Ks Qs Js Ts"), [1, 2, 6, 11, 12]);
        // An empty slot is sent as 0.
        byte[] slots = [.. sent.Split(' ').Select(card => card == "--" ? default : Parse(card)[0])];
        Assert.Equal(isTaken, board.Accept(Parse("2d 3d 4d"), slots) is not null);
    }

    [Fact]
    public void Bots_seldom_foul_and_sometimes_reach_fantasyland()
    {
        var random = new Random(3);
        var bot = new OpenFaceBot(random);
        // These are 17 cards for 13 slots: the first five are all placed, then one of each three
        // is left over. The fixed seed keeps the counts repeatable.
        Board[] boards = [.. Enumerable.Range(0, 300).Select(_ => Play(bot, new Deck(random), 5, 3, 3, 3, 3))];
        Assert.InRange(boards.Count(board => board.IsFouled), 0, 45);
        // A royalty of 7 on top is that of a pair of queens.
        Assert.InRange(boards.Count(board => board.Royalty(OpenFaceRows.Top) >= 7), 5, 300);
        // Fantasyland deals 14, 15 or 16 cards at once, and with so much choice no foul is
        // tolerated.
        Assert.All(Enumerable.Range(0, 9), hand => Assert.False(Play(bot, new Deck(random), 14 + (hand % 3)).IsFouled));
    }

    private static Board Play(OpenFaceBot bot, Deck deck, params int[] deals)
    {
        var board = Board.Empty;
        foreach (var deal in deals.Select(deck.Draw))
        {
            var positions = bot.Place(board, deal, 0);
            Assert.True(board.HasRoomFor(positions));
            board = board.With(deal, positions);
        }

        Assert.True(board.IsFull);
        return board;
    }

    private static Board BoardOf(string cards) => Board.Empty.With(Parse(cards), Board.Empty.InOrder(OpenFaceRows.SlotCount));
}
