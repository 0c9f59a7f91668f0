/*
 * Checks what the strip's first slot writes for table 1 as messages from the server come in. The
 * constructor opens tables 1 and 2 in one scene, takes that scene and its slot, and joins table 1
 * at seat 0 with two cards, so a test starts in the middle of a hand. Follow hands a message
 * straight to the scene's packet handler for table 1; Texts and Cards then read the slot. The
 * clock moves when a test calls Screen.Run. Blackjack tests first quit table 1 and open it again
 * as the other game.
 */
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Gallery;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Client.Tests.Table;

/// <summary>Two tables are open and the second is shown; the strip's first slot follows the first.</summary>
public sealed class StripTests : IDisposable
{
    /// <summary>
    /// Cards count from 1, thirteen to a suit with the ace first: clubs are 1 to 13 and hearts 14
    /// to 26, so the queen of hearts is 13 + 12 = 25.
    /// </summary>
    private const byte AceOfClubs = 1, QueenOfHearts = 25;

    private readonly TableStage _stage = new();
    private readonly GameSceneManager _scene;
    private readonly ShortcutItem _slot;

    public StripTests()
    {
        _stage.App.GameManager.SetOption(eGameOption.None);
        Open(1, VLDefine.MD_CLIENTTYPE_HO);
        Open(2, VLDefine.MD_CLIENTTYPE_HO);
        // The scene can be taken only once a table has been opened, and Join below needs it.
        _scene = _stage.App.SceneManager.goOpenScene!.Get<GameSceneManager>()!;
        _slot = _scene.Object.GetBelow<MultiShortcut>()!.Slots[0];
        Join(seat: 0);
    }

    [Fact]
    public void A_turn_counts_down_beside_the_word_that_it_is_mine()
    {
        // Same seat and seconds as the next message; only the timer type differs, and a lock timer
        // is no turn.
        Follow(new MPSC_TimeInfo { cSeat = 0, bTime = 12, bTimerType = TimeInfoBody.TimerType.eTI_LOCK });
        Assert.DoesNotContain("Your turn", Texts());
        Follow(Turn(12));
        Assert.Equal(["!", "Hold'em", "Your turn"], Texts());
        // 12 - 3.5 leaves 8.5 seconds, written rounded up as 9.
        _stage.Screen.Run(3.5);
        Assert.Equal(["9", "Hold'em", "Your turn"], Texts());
        // 3.5 + 8.7 = 12.2 seconds are past the 12 of the turn. The words go, but the hand is
        // still on, so both cards stay.
        _stage.Screen.Run(8.7);
        Assert.DoesNotContain("Your turn", Texts());
        Assert.Equal(2, Cards().Count());
    }

    [Theory]
    [InlineData(500, "500 / 1,000")]
    [InlineData(25_000, "25K / 50K")]
    [InlineData(750_000, "750K / 1.5M")]
    public void Stakes_are_written_short_where_they_would_be_cut(long smallBlind, string text)
    {
        // Tables hold stakes in thousandths: 25,000 is stored as 25,000,000, and the big blind of
        // 50,000 as 50,000,000.
        var table = _scene.listEnterRoom[1];
        (table.lSBlind, table.lBBlind) = (smallBlind * 1000, smallBlind * 2000);
        // The table information is sent again because the stakes have changed since the
        // constructor's Join.
        Join(seat: 0);
        Assert.Equal(["Hold'em", text], Texts());
        Assert.DoesNotContain(_slot.Object.AllBelow<Label>(), label => label.IsCut);
    }

    [Fact]
    public void A_fold_takes_the_cards_away_until_the_next_hand()
    {
        Follow(new MPSC_HO_SelectInfo { cSeat = 0, dwBtnFlags = VLDefine.MD_BTN_FOLD });
        Assert.Equal(["Hold'em", "Fold"], Texts());
        Assert.Empty(Cards());
        Follow(new MPSC_StageClear());
        // The same turn as at any new hand: had the fold outlived the clearing, its word would
        // still stand here.
        Follow(Turn(12));
        Assert.Contains("Your turn", Texts());
    }

    [Theory]
    [InlineData(4u, true)]
    [InlineData(8u, false)]
    public void A_fold_is_offered_up_to_the_first_betting_round(uint state, bool isOffered)
    {
        Follow(new MPSC_TableState { dwTableState = state });
        // Both cases offer the same keys, so the table state alone decides whether the slot offers
        // the fold.
        Follow(new MPSC_HO_SelectReq { rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD | VLDefine.MD_BTN_CALL } });
        Assert.Equal(isOffered, Texts().Contains("Fold"));
        // Once the table itself is on the screen, its slot has no fold to offer.
        _scene.SetActiveGameRoom(1);
        Assert.DoesNotContain("Fold", Texts());
    }

    [Fact]
    public void Who_has_folded_does_not_lose_and_who_only_watches_sees_nothing()
    {
        Follow(Pot(0));
        Assert.Contains("Lose", Texts());
        Follow(new MPSC_StageClear());
        Join(seat: 0);
        Follow(new MPSC_HO_SelectInfo { cSeat = 0, dwBtnFlags = VLDefine.MD_BTN_FOLD });
        // The pot that has just meant "Lose" must not replace the word of a fold.
        Follow(Pot(0));
        Assert.Contains("Fold", Texts());

        Join(seat: -1);
        Assert.Empty(Cards());
        Follow(new MPSC_TimeInfo { cSeat = -1, bTime = 9, bTimerType = TimeInfoBody.TimerType.eTI_NORMAL });
        Follow(new MPSC_HO_SelectInfo { cSeat = -1, dwBtnFlags = VLDefine.MD_BTN_FOLD });
        Assert.Equal(["Hold'em", ""], Texts());
    }

    /// <summary>
    /// The first two numbers are my shares of two pots or boards, the third is my net result for
    /// the hand. In the fourth case 5000 comes back but the result is -3000, so "Win" has to turn
    /// into "Lose".
    /// </summary>
    [Theory]
    [InlineData(5000, 0, 2500, "Win")]
    [InlineData(0, 5000, 2500, "Win")]
    [InlineData(5000, 0, 0, "Win")]
    [InlineData(5000, 0, -3000, "Lose")]
    [InlineData(0, 0, -5000, "Lose")]
    public void Who_gets_more_than_he_had_put_in_has_won_whoever_gets_the_other_pot_or_board(long first, long second, long gain, string word)
    {
        Follow(Pot(first));
        Follow(Pot(second));
        // Until the result arrives a single share is enough for "Win": with 0 and then 5000, the
        // second message overrules the "Lose" of the first.
        Assert.Contains(first + second > 0 ? "Win" : "Lose", Texts());
        Follow(new MPSC_HO_ResultInfo { n64IncomeAccount = [gain, 0, 0, 0, 0, 0, 0, 0, 0] });
        Assert.Contains(word, Texts());
    }

    [Fact]
    public void A_side_pot_that_is_paid_first_says_nothing_about_who_has_no_part_in_it()
    {
        var sidePot = Pot(0);
        sidePot.bPotIndex = 1;
        Follow(sidePot);
        Assert.DoesNotContain("Lose", Texts());
        Follow(Pot(5000));
        Assert.Contains("Win", Texts());
    }

    [Fact]
    public void Leaving_the_seat_ends_the_turn_messages_until_the_next_one()
    {
        Follow(new MPSC_SeatInfo { cSeat = 0, dwSeatState = VLDefine.MD_ST_SITOUT });
        Assert.Contains("Away", Texts());
        // Sitting out keeps the seat; becoming a viewer gives it up, and the seat number falls
        // back to -1.
        Follow(new MPSC_SeatInfo { cSeat = 0, dwSeatState = VLDefine.MD_ST_VIEWER });
        Assert.Equal(-1, _stage.App.GameManager.GetMySeatNo(1));
        _stage.App.GlobalData.g_iMyUserNo = 77;
        // Somebody else, number 78, sits down first: only my own number 77 may give me seat 3.
        Follow(new MPSC_SeatDown2 { cSeat = 3, rSeatData = new() { nUserNo = 78 } });
        Assert.Equal(-1, _stage.App.GameManager.GetMySeatNo(1));
        Follow(new MPSC_SeatDown2 { cSeat = 3, rSeatData = new() { nUserNo = 77 } });
        Assert.Equal(3, _stage.App.GameManager.GetMySeatNo(1));
    }

    [Fact]
    public void Who_watches_blackjack_reads_its_stakes_from_the_start()
    {
        _scene.OnQuitGame(1);
        Open(1, VLDefine.MD_CLIENTTYPE_MBJ);
        (_scene.listEnterRoom[1].lSBlind, _scene.listEnterRoom[1].lBBlind) = (500_000, 25_000_000);
        // No seat is taken before this message. 25,000 has room here and is written in full,
        // unlike the 25K beside a 50K.
        Follow(new MPSC_MBJ_TableInfo());
        Assert.Contains("500 / 25,000", Texts());
    }

    [Fact]
    public void A_split_hand_of_blackjack_is_counted_once_it_is_played()
    {
        _scene.OnQuitGame(1);
        Open(1, VLDefine.MD_CLIENTTYPE_MBJ);
        // Opening table 1 last has brought it to the screen, so table 2 is put back in front.
        _scene.SetActiveGameRoom(2);
        _stage.App.GameManager.SetMySeatNo(1, 0);
        Follow(new MPSC_MBJ_CardInfo { bCard = 8 });
        Follow(new MPSC_MBJ_CardInfo { bCard = 22 });
        // A card for index 2 is not part of my hand: the eight of clubs (8) and the nine of hearts
        // (22 = 13 + 9) still make 17.
        Follow(new MPSC_MBJ_CardInfo { cSplitIdx = 2, bCard = 5 });
        Assert.Contains("17", Texts());
        Follow(new MPSC_MBJ_CommnadInfo { dwCommand = VLDefineMBJ.MD_BTN_SPLIT });
        // The split leaves an eight and a nine. This two goes to the second hand, while the slot
        // still counts the first, 8.
        Follow(new MPSC_MBJ_CardInfo { cSplitIdx = 1, bCard = 2 });
        Assert.Contains("8", Texts());
        // Asking for the second hand moves the count to it: 9 + 2 = 11.
        Follow(new MPSC_MBJ_CommandReq { cSplitIdx = 1 });
        Assert.Contains("11", Texts());
    }

    [Fact]
    public void A_table_calls_as_long_as_it_waits_for_me_with_or_without_a_clock()
    {
        Follow(Turn(12));
        Follow(new MPSC_HO_SelectReq { rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_CALL } });
        // The clock of 12 seconds runs out, but the request for a move is still open. So the
        // number goes and the words stay, until the table is cleared.
        _stage.Screen.Run(13);
        Assert.Equal(["Hold'em", "Your turn"], Texts());
        Follow(new MPSC_StageClear());
        Assert.Empty(_scene.WaitingTables);
        Assert.DoesNotContain("Your turn", Texts());

        Follow(new MPSC_BuyinInfo());
        // Clearing the table ends the wait for a move, but not the question for chips, which lasts
        // until the answer about the money comes.
        Follow(new MPSC_StageClear());
        Assert.Contains("Buy in", Texts());
        Follow(new MPSC_AccountCashRes { bType = MPSC_AccountCashRes.Type.eAR_REBUY });
        Assert.Empty(_scene.WaitingTables);
    }

    [Fact]
    public void A_question_of_blackjack_that_has_run_out_ends_when_the_game_goes_on()
    {
        _scene.OnQuitGame(1);
        Open(1, VLDefine.MD_CLIENTTYPE_MBJ);
        _stage.App.GameManager.SetMySeatNo(1, 0);
        // All three go through one table in turn, so a wait left over from one question would show
        // up in the next.
        foreach (var question in (ZN_PK_HEADER[])[new MPSC_MBJ_BetReq(), new MPSC_MBJ_InsuranceReq(), new MPSC_MBJ_CommandReq()])
        {
            Follow(question);
            Assert.Equal([1], _scene.WaitingTables);
            Follow(new MPSC_TableState { dwTableState = VLDefineMBJ.BJ_STATE_DEAL });
            Assert.Empty(_scene.WaitingTables);
        }
    }

    /// <summary>
    /// In the last case the seat is still taken, but the flag of a missed move counts as being
    /// away.
    /// </summary>
    [Theory]
    [InlineData(VLDefine.MD_ST_SITDOWN, true)]
    [InlineData(VLDefine.MD_ST_SITOUT, false)]
    [InlineData(VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SELECT_TIMEOVER, false)]
    public void The_clock_of_all_blackjack_boxes_is_not_for_who_is_away_and_ends_with_the_question(uint state, bool runs)
    {
        _scene.OnQuitGame(1);
        Open(1, VLDefine.MD_CLIENTTYPE_MBJ);
        _stage.App.GameManager.SetMySeatNo(1, 0);
        Follow(new MPSC_SeatInfo { dwSeatState = state });
        // Seat -1 here addresses all boxes at once, so whoever sits at the table has to take it as
        // his own clock.
        Follow(new MPSC_TimeInfo { cSeat = -1, bTime = 15, bTimerType = TimeInfoBody.TimerType.eTI_NORMAL });
        Assert.Equal(runs, Texts().Contains("Your turn"));
        Follow(new MPSC_TableState { dwTableState = VLDefineMBJ.BJ_STATE_DEAL });
        Assert.DoesNotContain("Your turn", Texts());
    }

    [Theory]
    [InlineData(E_LANGUAGE.eLanguage_Kor)]
    [InlineData(E_LANGUAGE.eLanguage_Eng)]
    [InlineData(E_LANGUAGE.eLanguage_Chn_TC)]
    [InlineData(E_LANGUAGE.eLanguage_Chn_SC)]
    [InlineData(E_LANGUAGE.eLanguage_JP)]
    public void Each_game_has_room_in_its_slot_at_every_moment(E_LANGUAGE language)
    {
        using var gallery = new SampleStage(Content.FromFolder(SampleStage.FindContent()), language);
        var labels = gallery.Show("StripStates").AllBelow<ShortcutItem>().SelectMany(slot => slot.Object.AllBelow<Label>()).ToArray();
        Assert.Equal([], labels.Where(label => label.IsCut).Select(label => label.Text).Distinct());
        // Without any labels the check above would pass with nothing looked at.
        Assert.True(labels.Length > 50);
    }

    public void Dispose() => _stage.Dispose();

    private static MPSC_TimeInfo Turn(byte seconds) => new() { cSeat = 0, bTime = seconds, bTimerType = TimeInfoBody.TimerType.eTI_NORMAL };

    /// <summary>
    /// Shares are listed by seat, mine first; seat 1 gets 9000, so a share of 0 means that another
    /// has won.
    /// </summary>
    private static MPSC_HO_PotInfo Pot(long mine) => new() { n64ReturnHi = [mine, 9000, 0, 0, 0, 0, 0, 0, 0] };

    private void Open(int id, int kind)
    {
        // The table's data must be known under its id before the scene is set for that id.
        _stage.App.AssignManager.AddJoinGameInfo(id, new TargetGameTable { _iTableNo = 1000 + id, _SINo = (byte)kind });
        _stage.App.SceneManager.SetScene(eScene.HoldemGame, id);
    }

    private void Join(sbyte seat) => Follow(new MPSC_HO_TableInfo5
    {
        cSeat = seat, rPCard = [new() { bCount = 2, bCard = [AceOfClubs, QueenOfHearts] }],
    });

    /// <summary>
    /// The table is looked up at each call, because a test may have quit table 1 and opened it
    /// anew.
    /// </summary>
    private void Follow(ZN_PK_HEADER message) => _scene.OnBaseGamePacket(_scene.listEnterRoom[1], message);

    private IEnumerable<string> Texts() => _stage.TextsBelow(_slot.Object);

    /// <summary>
    /// The object's name tells which pictures are cards; the picture's own name is what is
    /// returned.
    /// </summary>
    private IEnumerable<string> Cards() =>
        _slot.Object.AllBelow<Picture>().Where(picture => picture.Object.Name.StartsWith("_sprCard[", StringComparison.Ordinal)).Select(picture => picture.Name);
}
