/*
 * Feeds the hand history popup with names, cards, hand names and winnings, and reads its rows back
 * as plain text. The popup collects during a hand and publishes at EndGame, so a test plays its
 * seats with Play, ends the hand and then looks at Rows. The constructor builds one stage, popup
 * and key for each test, and Dispose ends the stage.
 */
using Skivo.Client.Seats.History;
using Skivo.Client.Table;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Seats;

/// <summary>The last hand, told as a table tells it. Amounts are thousands.</summary>
public sealed class HandHistoryTests : IDisposable
{
    private const ME_RunItTwice One = ME_RunItTwice.NONE, First = ME_RunItTwice.FIRST_TIME, Second = ME_RunItTwice.SECOND_TIME;

    private readonly TableStage _stage = new();
    private readonly HandHistoryPopup _history;
    private readonly Button _key;

    public HandHistoryTests()
    {
        _history = _stage.App.Stage.Instantiate<HandHistoryPopup>("HandHistoryPopup");
        _key = _stage.App.Stage.Root.AddChild("key").Add<Button>();
        // The key is handed over before the game is set, because setDefaultGameInfo shows or hides
        // it by the kind of game.
        _history.btn_HandHistory = _key;
        _history.setDefaultGameInfo(MD_CLIENTTYPE_HO, 6, 1000, 2000);
    }

    private List<string> Rows => [.. _stage.App.Stage.Root.AllBelow<itemHandHistory>().Select(row => string.Join(' ', _stage.TextsBelow(row.Object).Where(text => text.Length > 0)))];

    [Fact]
    public void The_winner_stands_first_and_unseen_cards_have_no_name()
    {
        Play(0, "Mika", [14, 25], MD_PKHAND_ONEPAIR, 0);
        Play(1, "Tove", [52, 39], MD_PKHAND_TWOPAIR, 30);
        Play(2, "Juno", [], MD_PKHAND_NONE, 0);
        Play(3, "Wren", [51, 38], MD_PKHAND_FLUSH, 0);

        // My own hand, which I have not shown.
        _history.setJokbo(3, MD_PKHAND_NONE);
        // Seats of this table run from 0 to 5, so -1 and 6 are just outside on either side and
        // must leave no row.
        Play(-1, "Nobody", [1, 2], MD_PKHAND_FLUSH, 99);
        Play(6, "Nobody", [1, 2], MD_PKHAND_FLUSH, 99);
        _history.setFoldUser(2);
        _history.SetActive(true);
        Assert.Empty(Rows);
        Assert.False(_key.IsEnabled);

        _history.EndGame();
        Assert.True(_key.IsEnabled);
        // The order is not that of the seats (Mika 0, Tove 1, Juno 2, Wren 3): the winner comes
        // first, the flush before the pair, and the folded player last.
        Assert.Equal(["Tove Two pair $30", "Wren Flush Lose", "Mika Pair Lose", "Juno Fold"], Rows);

        // The next hand changes nothing before its end.
        Play(4, "Oskar", [3, 4], MD_PKHAND_ONEPAIR, 5);
        // Closing and opening makes the popup build its rows anew; Oskar's unfinished hand must
        // not slip in then.
        _history.SetActive(false);
        _history.SetActive(true);
        Assert.Equal(4, Rows.Count);
    }

    [Fact]
    public void A_hand_run_twice_has_a_line_for_each_board()
    {
        Play(0, "Mika", [14, 25], MD_PKHAND_ONEPAIR, 0);
        // The pair came in without a board and stands for the first one; the straight belongs to
        // the second.
        _history.setJokbo(0, MD_PKHAND_STRAIGHT, default, Second);
        _history.setUserCollected(0, 20_000, First, 0);
        _history.setUserCollected(0, 25_000, Second, 1);
        _history.EndGame();
        _history.SetActive(true);
        Assert.Equal(["Mika Pair $20 Straight $25"], Rows);
    }

    [Fact]
    public void Tournaments_have_no_history_of_hands()
    {
        _history.setDefaultGameInfo(101, 9, 1000, 2000);
        Assert.False(_key.Object.ActiveSelf);
        _history.setDefaultGameInfo(MD_CLIENTTYPE_OH, 9, 1000, 2000);
        Assert.True(_key.Object.ActiveSelf);
    }

    public void Dispose() => _stage.Dispose();

    private void Play(int seat, string name, byte[] cards, uint hand, long won)
    {
        _history.setUserName(seat, name, 100 + seat);
        _history.setUserHand(seat, cards);
        // Hand names change as the board grows, so an earlier one is set first and has to be
        // replaced by the next call.
        _history.setJokbo(seat, MD_PKHAND_TOP);
        _history.setJokbo(seat, hand);
        // The winnings come in two halves that must be added: for 30, twice 15,000 make 30,000,
        // shown as $30.
        _history.setUserCollected(seat, won * 500, One, 0);
        _history.setUserCollected(seat, won * 500, One, 1);
    }
}
