/*
 * Checks what a seat shows of its player: state, clocks, last action, hand name, winnings, level
 * and chat. Each test builds a SeatTable, raises events on Slot as the server's packets would, and
 * reads labels and pictures through State, Shown and Clocks. SeatTable.Text gives an empty string
 * for a hidden label, so "" means that nothing is to be seen, whatever text the label still holds.
 * Screen.Run moves the time on where something counts down or fades.
 */
using Skivo.Client.Core;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Poker;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Seats;

public sealed class SeatStateTests
{
    /// <summary>
    /// PLAY_RESERVE reads as Ready until SITPLAY joins it. SITOUT reads as Away at an ordinary
    /// table but stays unnamed in a tournament.
    /// </summary>
    [Theory]
    [InlineData(MD_ST_SITDOWN | MD_ST_PLAY_RESERVE, "Ready", MD_CLIENTTYPE_HO)]
    [InlineData(MD_ST_SITDOWN | MD_ST_PLAY_RESERVE | MD_ST_SITPLAY, "", MD_CLIENTTYPE_HO)]
    [InlineData(MD_ST_SITDOWN | MD_ST_SITOUT, "Away", MD_CLIENTTYPE_HO)]
    [InlineData(MD_ST_SITDOWN | MD_ST_SITOUT, "", VLDefine_T.MD_CLIENTTYPE_THO)]
    [InlineData(MD_ST_SITPLAY, "", MD_CLIENTTYPE_HO)]
    public void The_plate_tells_a_state_in_place_of_the_chips(uint state, string text, byte kind)
    {
        using var table = new SeatTable(9, players: 0, kind: kind);
        table.Seat(4, 300, state);
        Assert.Equal(text, State(table, 4));
        // State and chips exclude each other: the chips are shown exactly when the state is empty.
        Assert.Equal(text.Length == 0, SeatTable.Text(Seat(table, 4).Object, "_labelChip").Length > 0);
        // One of nine seats is taken, which leaves 8 free. Kinds above 99 are tournaments, where
        // no seat is offered.
        Assert.Equal(kind > 99 ? 0 : 8, table.Slot.lSit.Count(sit => sit.IsFree));
    }

    [Theory]
    [InlineData(MD_CLIENTTYPE_SC_HL)]
    [InlineData(MD_CLIENTTYPE_OH)]
    public void Two_names_of_my_hand_are_read_whole(byte kind)
    {
        using var table = new SeatTable(5, mySeat: 1, kind: kind);
        table.Slot.EvtUser_JokboHi(1, MD_PKHAND_STRAIGHTFLUSH, 1);
        table.Slot.EvtUser_JokboLo(1, MD_PKHAND_THREECARD);
        var names = ((string[])["_objJokboHi", "_objJokboLo"]).Select(name => (Label)Seat(table, 1).Object.FindAnywhere(name)!.Widget!).ToArray();
        // Long names are chosen on purpose, since both have to fit on the plate without being cut.
        Assert.All(names, name => Assert.False(name.IsCut));
        Assert.EndsWith("Three of a kind", names[1].Text, StringComparison.Ordinal);
    }

    [Fact]
    public void No_seat_is_offered_before_it_is_known_who_sits_there()
    {
        using var table = new SeatTable(9, players: 0);
        // Starts the slots anew without the ResetUserSlot that SetUp adds; until that call comes,
        // empty seats must not be offered.
        table.Slot.InitUserSlot(9, SeatTable.Server);
        table.Slot.EvtUser_ResetPos(-1);
        Assert.DoesNotContain(table.Slot.lSit, sit => sit.IsFree);
        table.Slot.ResetUserSlot();
        Assert.All(table.Slot.lSit, sit => Assert.True(sit.IsFree));
    }

    [Fact]
    public void A_seat_is_reserved_until_its_player_has_chips()
    {
        using var table = new SeatTable(9, players: 4);
        table.Seat(5, 300, MD_ST_SITDOWN | MD_ST_BUYIN_RESERVE);
        table.Slot.EvtUser_SeatDown(5);
        // Without chips another player's seat shows the reservation in place of the player; the
        // change to PLAY_RESERVE swaps the two.
        Assert.Equal((false, true), Shown(table, 5));
        table.Slot.EvtUser_SetUserState(5, MD_ST_SITDOWN | MD_ST_PLAY_RESERVE);
        Assert.Equal((true, false), Shown(table, 5));

        table.Seat(6, SeatTable.MyNumber, MD_ST_SITDOWN | MD_ST_BUYIN_RESERVE);
        table.Slot.EvtUser_SeatDown(6);
        Assert.Equal((true, false), Shown(table, 6));
    }

    [Fact]
    public void Waiting_for_a_connection_ends_with_the_next_turn_or_action()
    {
        using var table = new SeatTable(9);
        table.Slot.EvtUser_Lock(2, 20);
        Assert.Equal("Reconnecting", State(table, 2));
        table.Slot.EvtUser_SetTurn(2, 20);
        Assert.Equal("", State(table, 2));
        // Locked a second time because the turn has already ended the first wait; now an action
        // has to end it.
        table.Slot.EvtUser_Lock(2, 20);
        table.Slot.EvtUser_SetBet(2, MD_BTN_CALL);
        Assert.Equal("", State(table, 2));
    }

    [Fact]
    public void My_clock_counts_and_then_my_time_bank()
    {
        using var table = new SeatTable(9, mySeat: 0);
        // The time bank is announced before the turn, so it is ready when the clock runs out.
        table.Slot.EvtUser_TimeBankUseInfo(0, 3);
        table.Slot.EvtUser_SetTurn(0, 5);
        table.Screen.Run(3);

        // A new clock replaces the old one, which would have ended two seconds later.
        table.Slot.EvtUser_SetTurn(0, 12);
        // 12 - 2.5 leaves 9.5, rounded up to 10 s. Were the old clock still running, its end after
        // 2 seconds would already have started the bank.
        table.Screen.Run(2.5);
        Assert.Equal(("10 s", ""), Clocks(table));
        // 12.2 seconds into the turn the clock is used up and 0.2 of the bank is gone: 2.8 is
        // shown as 3 s. Five more seconds take it to 0 and not below.
        table.Screen.Run(9.7);
        Assert.Equal(("", "3 s"), Clocks(table));
        table.Screen.Run(5);
        Assert.Equal(("", "0 s"), Clocks(table));
        table.Slot.EvtUser_TableState();
        Assert.Equal(("", ""), Clocks(table));
    }

    /// <summary>
    /// With CHECK and CALL both set, the check picture wins. An all-in by raising is shown as a
    /// raise, an all-in by calling as all-in.
    /// </summary>
    [Theory]
    [InlineData(MD_BTN_CHECK | MD_BTN_CALL, "room_action_check")]
    [InlineData(MD_BTN_ALLIN_CALL, "room_action_allin")]
    [InlineData(MD_BTN_ALLIN_RAISE, "room_action_raise")]
    [InlineData(MD_BTN_FOLD, "room_action_fold")]
    public void An_action_stays_shown_into_the_next_round_only_when_it_still_counts(uint action, string picture)
    {
        using var table = new SeatTable(9);
        table.Slot.EvtUser_SetBet(1, action);
        var tag = Seat(table, 1).Object.FindAnywhere("_sprBetStateText")!;
        Assert.Equal((picture, true), (((Picture)tag.Widget!).Name, tag.IsActive));
        table.Slot.EvtUser_TableState();
        // All-in and fold last beyond the round, so their pictures stay; a check is over with it.
        // StageClear takes away each of them.
        Assert.Equal((action & (MD_BTN_ALLIN_CALL | MD_BTN_ALLIN_RAISE | MD_BTN_FOLD)) != 0, tag.IsActive);
        table.Slot.EvtUser_StageClear();
        Assert.False(tag.IsActive);
    }

    [Fact]
    public void Hands_are_named_until_I_fold_and_when_the_option_wants_it()
    {
        using var table = new SeatTable(9, mySeat: 0);
        table.Slot.EvtUser_JokboHi(0, MD_PKHAND_FLUSH, 1);
        Assert.Equal("Flush", SeatTable.Text(Seat(table, 0).Object, "_objJokboHi"));
        table.Slot.EvtUser_UpdateOptionShowRank(false);
        Assert.Equal("", SeatTable.Text(Seat(table, 0).Object, "_objJokboHi"));
        // Switched on again so that the empty label further down is due to the fold and not to the
        // option.
        table.Slot.EvtUser_UpdateOptionShowRank(true);
        table.Slot.EvtUser_SetBet(0, MD_BTN_FOLD);
        table.Slot.EvtUser_JokboHi(0, MD_PKHAND_FULLHOUSE, 1);
        Assert.Equal("", SeatTable.Text(Seat(table, 0).Object, "_objJokboHi"));
        // After the fold the new name is still stored in strJokboHi, though not shown, while
        // curJokbo keeps the one from before it.
        Assert.Equal(("Full house", "Flush"), (Seat(table, 0).Names.strJokboHi, Seat(table, 0).Names.curJokbo));
    }

    [Fact]
    public void A_winner_is_told_all_that_the_hand_brought_him()
    {
        using var table = new SeatTable(9);
        table.Slot.EvtUser_JokboHi(3, 0, 0);
        table.Slot.EvtUser_ReturnMoney(3, 300_000_000);
        table.Slot.EvtUser_SetWinner(3, 0);
        table.Screen.Run(0.7);
        Assert.Equal("", State(table, 3));
        // The second payment comes after the winner is announced and must be added: 300,000,000 +
        // 200,000,000, shown in thousands as $500,000.
        table.Slot.EvtUser_ReturnMoney(3, 200_000_000);
        table.Screen.Run(1);
        Assert.Equal("+$500,000", SeatTable.Text(Seat(table, 3).Object, "_lblMoney"));
        table.Screen.Run(1.5);
        // The sum moves on to the plate's state text, and three seconds later both places are
        // empty again.
        Assert.Equal("+$500,000", State(table, 3));
        table.Screen.Run(3);
        Assert.Equal("", State(table, 3) + SeatTable.Text(Seat(table, 3).Object, "_lblMoney"));
        table.Slot.EvtUser_StageClear();
        Assert.Equal(0, Seat(table, 3).Winner.ltotGainMoney);
    }

    [Fact]
    public void Only_levels_that_have_risen_are_celebrated()
    {
        using var table = new SeatTable(9, players: 3);
        table.Seat(2, 300, level: 30);
        // Against levels 25, 25 and 30, the packet brings an equal, a lower and a higher one, so
        // seat 2 alone celebrates and seat 1 keeps 25. The 40 is for seat 3, where nobody sits,
        // and must do no harm.
        table.Slot.EvtUser_ResultUserInfo(new MPCS_HO_ResultUsersInfo { bChangedLevel = [25, 24, 31, 40, 0, 0, 0, 0, 0] });
        table.Screen.Run(1.5);
        Assert.Equal(["", "", "31"], Enumerable.Range(0, 3).Select(seat => SeatTable.Text(Seat(table, seat).Object, "lbl_levelup_value")));
        Assert.Equal([25, 25, 31], Enumerable.Range(0, 3).Select(seat => (int)Seat(table, seat).Seat.UserData.bUserLevel));
    }

    [Fact]
    public void Chat_is_shown_as_it_was_typed_unless_the_player_is_blocked()
    {
        using var table = new SeatTable(9);
        // Typed text may look like colour tags or a format string; neither may be interpreted, so
        // the label's Markup has to be off.
        table.Slot.EvtUser_Chat(1, "[FF0000]{0} wins</c>");
        Assert.Equal("[FF0000]{0} wins</c>", SeatTable.Text(Seat(table, 1).Object, "_lblString"));
        Assert.False(((Label)Seat(table, 1).Object.FindAnywhere("_lblString")!.Widget!).Markup);
        table.Slot.EvtUser_Chat(1, "gg");
        // A new line replaces the bubble of the one before, so there is one and not two.
        Assert.Single(Seat(table, 1).Object.AllBelow<ChatBubble>());
        table.Screen.Run(5.5);
        Assert.Empty(Seat(table, 1).Object.AllBelow<ChatBubble>());

        Seat(table, 1).Seat.Talk.EvtUser_SetBlock(true, GameManager.eBlockType.Chat);
        table.Slot.EvtUser_Chat(1, "again");
        Assert.Empty(Seat(table, 1).Object.AllBelow<ChatBubble>());
    }

    private static User Seat(SeatTable table, int seat) => table.Slot.lUser[seat];

    private static string State(SeatTable table, int seat) => SeatTable.Text(Seat(table, seat).Object, "_lblStateText");

    private static (bool Player, bool Reserved) Shown(SeatTable table, int seat) =>
        (Seat(table, seat).Object.Find("_trSeat")!.IsActive, table.Slot.lSit[seat].Object.Find("_objReservation")!.IsActive);

    private static (string Turn, string Bank) Clocks(SeatTable table) =>
        (SeatTable.Text(Seat(table, 0).Object, "_lblTurnTime"), SeatTable.Text(Seat(table, 0).Object, "_lblTimeBank"));
}
