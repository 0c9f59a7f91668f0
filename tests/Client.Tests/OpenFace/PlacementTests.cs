/*
 * Plays deals at the open-face table with pointer and buttons, then checks what is drawn and what
 * the client sends. Tests tell server messages, carry cards and take the answers out of Sent.
 * Places count from the bottom row: 0 to 4, 5 to 9, 10 to 12, then the hand. A move gives one
 * position for each dealt card in dealing order, however the hand is sorted: 0 for the hand,
 * otherwise the place plus one.
 */
using Skivo.Client.Table.Cards;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Tests.OpenFace.Written;

namespace Skivo.Client.Tests.OpenFace;

public sealed class PlacementTests : MessageTest
{
    private const string FirstFive = "As Ks -- -- -- 7h 7d -- -- -- 2c";

    [Fact]
    public void Five_cards_are_sorted_carried_exchanged_taken_back_and_confirmed_without_gaps()
    {
        Open();
        Tell(Deal(1, "Ac Ks As 2d Kh", id: 41));
        Assert.Equal("Take back Fill in order Place 5 more", Keys);
        // The first click sorts by rank with the ace high, the second by suit in the order s, d,
        // h, c. Neither moves a card to the board, so nothing is sent.
        Screen.Click("_btnSort");
        Assert.Equal("As Ac Ks Kh 2d", Mine.Hand());
        Screen.Click("_btnSort");
        Assert.Equal("As Ks 2d Kh Ac", Mine.Hand());
        Assert.Empty(Sent);

        // Ac lies last in the hand but was dealt first, so place 9 gives 10 as the first number.
        // As then takes that place, and Ac goes to the hand place As left.
        Screen.Carry(Mine, Hand + 4, 9);
        AssertMove(41, 10, 0, 0, 0, 0);
        Screen.Carry(Mine, Hand, 9);
        AssertMove(41, 0, 0, 10, 0, 0);
        Assert.Equal("Ac Ks 2d Kh", Mine.Hand());
        Screen.Click("_btnUnder");
        AssertMove(41, 0, 0, 0, 0, 0);

        // As goes to 9, and 2d by way of 12 to 6. Filling puts Ac, Ks and Kh in 0, 1 and 2, which
        // in dealing order gives 1, 2, 10, 7, 3.
        Screen.Carry(Mine, Hand + 4, 9);
        Screen.Carry(Mine, Hand + 2, 12);
        Screen.Carry(Mine, 12, 6);
        Sent.Clear();
        Screen.Click("_btnAutoMove");
        AssertMove(41, 1, 2, 10, 7, 3);
        Assert.Equal("Take back Confirm", Keys);

        Screen.Until(() => Mine.UserArea.GetTime() == 8 && Mine.Seat.Clock.Left < 8.1);
        Screen.Click("_btnConfirm");
        var answer = Take<MPCS_OFC_MakingHandRes>();
        // Confirming closes the gaps within a row: 2d moves from 6 to 5 and As from 9 to 6.
        Assert.Equal((41u, 7, 5, "Ac Ks Kh -- -- 2d As"), (answer.dwActionId, answer.wRemainTime, answer.rBCard.bCount, Text(answer.rBCard.bCard)));

        Tell(Placed(1, "Ac Ks Kh -- -- 2d As"));
        Assert.Equal(("", "", "Ac Ks Kh -- -- 2d As"), (Keys, Mine.Hand(), Mine.Slots()));
    }

    [Fact]
    public void Old_cards_and_the_third_of_a_deal_are_locked_and_that_one_is_put_aside()
    {
        Open();
        Tell(Placed(1, FirstFive), Deal(2, "?? ?? ??"), Deal(1, "Qs 7c 3d", id: 9));
        Screen.Carry(Mine, Hand, 0);
        Screen.Carry(Mine, 0, 2);
        Screen.Drag(Mine.CardArea[Hand].Object.WorldPosition, new(-400, -100));
        Screen.Drag(Mine.CardArea[Hand].Object.WorldPosition, Seats.UserAt(2)!.CardArea[3].Object.WorldPosition);
        Screen.Carry(Seats.UserAt(2)!, Hand, 3);
        Assert.Equal((FirstFive, "Qs 7c 3d", 0), (Mine.Slots(), Mine.Hand(), Sent.Count));

        Screen.Carry(Mine, Hand, 2);
        Screen.Carry(Mine, Hand + 1, 7);
        Sent.Clear();
        // With Qs and 7c placed, 3d can neither take a free place nor be exchanged for Qs. Once Qs
        // is back in the hand, 3d may go to 11.
        Screen.Carry(Mine, Hand + 2, 3);
        Screen.Carry(Mine, 2, Hand + 2);
        Assert.Empty(Sent);
        Screen.Carry(Mine, 2, Hand + 1);
        AssertMove(9, 0, 8, 0);
        Screen.Carry(Mine, Hand + 2, 11);
        AssertMove(9, 0, 8, 12);

        Tell(Placed(1, "As Ks -- -- -- 7h 7d 7c -- -- 2c 3d"));
        Assert.Equal("Qs", PutAside);
        // Each count is 13 less the cards seen: As, Ks and Qs leave 10 spades, 7h leaves 12
        // hearts. The backs dealt to seat 2 do not count.
        Assert.Equal("10 12 11 11", string.Join(' ', ((int[])[3, 1, 2, 0]).Select(suit => ((Platform.Widgets.Label)Game.Object.FindAnywhere($"_arrSuitCnt[{suit}]")!.Widget!).Text)));
        Tell(new MPSC_OFC_ThrowCardInfo { bCard = Parse("9h Qs -- --") });
        Assert.Equal("9h Qs", PutAside);
    }

    [Fact]
    public void A_card_that_is_carried_when_the_table_slides_away_goes_back()
    {
        Open();
        Tell(Deal(1, "Qs 7c 3d"));
        Screen.Point(Mine.CardArea[Hand].Object);
        App.Stage.Input.PressPointer();
        App.Stage.Input.MovePointer(Mine.CardArea[4].Object.WorldPosition);
        var cursor = CursorDragItem.In(Game.Object);
        Assert.Equal(("-- 7c 3d", "Qs"), (Mine.Hand(), Text([cursor.GetCardNum])));

        Game.MoveGameScreen(0, 0);
        App.Stage.Input.ReleasePointer();
        Assert.Equal(("Qs 7c 3d", "", 0, 0), (Mine.Hand(), Mine.Slots(), cursor.GetCardNum, Sent.Count));
    }

    /// <summary>
    /// The first two rows can be laid out and are taken over. The others cannot: 1 is under the old
    /// As, 5 is given twice, 14 is beyond the 13 places, and four positions do not fit three cards.
    /// The cards then stay where filling put them, in 2 and 3.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 4, 3, 0 }, "As Ks 7c Qs -- 7h", "Confirm")]
    [InlineData(new byte[] { 0, 0, 3 }, "As Ks 3d -- -- 7h", "Place 1 more")]
    [InlineData(new byte[] { 1, 0, 0 }, "As Ks Qs 7c -- 7h", "Confirm")]
    [InlineData(new byte[] { 5, 5, 0 }, "As Ks Qs 7c -- 7h", "Confirm")]
    [InlineData(new byte[] { 14, 0, 0 }, "As Ks Qs 7c -- 7h", "Confirm")]
    [InlineData(new byte[] { 0, 0, 0, 0 }, "As Ks Qs 7c -- 7h", "Confirm")]
    public void A_refused_move_brings_back_the_servers_positions_if_they_can_be(byte[] positions, string slots, string key)
    {
        Open();
        Tell(Placed(1, "As Ks -- -- -- 7h"), Deal(1, "Qs 7c 3d"));
        Screen.Click("_btnAutoMove");
        // Neither an answer with bResult left at its default nor the echo for my own seat may move
        // cards; these zeros would empty 2 and 3.
        Tell(new MPSC_OFC_MoveCardRes { rHCardPos = Positions(0, 0, 0) }, new MPSC_OFC_MoveCardInfo { cSeat = 1, rHCardPos = Positions(0, 0, 0) });
        Tell(new MPSC_OFC_MoveCardRes { bResult = eMC_Result.eMC_ACTIONIDERR, rHCardPos = Positions(positions) });
        Assert.Equal(slots, Mine.Slots());
        Assert.Equal(Parse("As Ks 7h Qs 7c 3d").Order(), Parse($"{Mine.Slots()} {Mine.Hand()}").Where(card => card != 0).Order());
        Assert.EndsWith(key, Keys, StringComparison.Ordinal);
    }

    [Fact]
    public void When_time_runs_out_the_player_sits_out_and_this_deal_and_the_next_are_placed_for_him()
    {
        Open();
        Tell(Placed(1, FirstFive), Deal(1, "Qs 7c 3d", id: 5, seconds: 3));
        Screen.Until(() => Sent.Count > 0);
        var option = Take<MPBT_OFC_CheckOptionInfo>();
        Assert.Equal((2, 1), ((int)option.bType, option.bCheck));
        AssertMove(5, 3, 4, 0);
        Assert.Equal(0, Take<MPCS_OFC_MakingHandRes>().wRemainTime);
        Screen.Carry(Mine, 2, 4);
        Assert.Empty(Sent);

        // Nobody acts for this deal: 4c goes to 4, the last free place of the bottom row, 5c to 7,
        // and 6c is left over.
        Tell(Placed(1, "As Ks Qs 7c -- 7h 7d -- -- -- 2c", seconds: 0), Deal(1, "4c 5c 6c", id: 6));
        AssertMove(6, 5, 8, 0);
        Assert.Equal("As Ks Qs 7c 4c 7h 7d 5c -- -- 2c", Text(Take<MPCS_OFC_MakingHandRes>().rBCard.bCard));
        Assert.Equal(("", 0), (Keys, Sent.Count));
    }

    [Fact]
    public void A_fouled_board_is_filled_by_itself_as_far_as_it_has_room()
    {
        Open();
        Tell(Placed(1, "2s 3s 4s 5s 7d 8h 8d 9c Tc Jc As Ah", state: 1), Deal(1, "Qs 7c 3d", id: 3));
        // Twelve places are taken, so Qs goes to place 12 and the other two cards stay.
        AssertMove(3, 13, 0, 0);
        Take<MPCS_OFC_MakingHandRes>();
        Assert.Equal("Foul", Mine.Notes.Object.Read());
    }

    [Fact]
    public void Another_players_cards_move_face_down_and_are_turned_when_he_confirms()
    {
        Open();
        var other = Seats.UserAt(0)!;
        // The second list replaces the first whole: the first card returns to the hand, the others
        // lie in 4 and 8, and 12 is free again.
        Tell(Placed(0, FirstFive), Deal(0, "?? ?? ??"), new MPSC_OFC_MoveCardInfo { rHCardPos = Positions(5, 0, 13) }, new MPSC_OFC_MoveCardInfo { rHCardPos = Positions(0, 5, 9) });
        Assert.Equal(("As Ks -- -- ?? 7h 7d -- ?? -- 2c", "??"), (other.Slots(), other.Hand()));
        Tell(Placed(0, "As Ks Ad -- -- 7h 7d Kd -- -- 2c"));
        Assert.Equal(("As Ks Ad -- -- 7h 7d Kd -- -- 2c", "", "", ""), (other.Slots(), other.Hand(), PutAside, Keys));
    }

    /// <summary>
    /// Takes the move out of Sent, so later checks do not meet it again. The comparison stops at
    /// bCount, so the number of positions must match too.
    /// </summary>
    private void AssertMove(uint id, params byte[] positions)
    {
        var move = Take<MPCS_OFC_MoveCardReq>();
        Assert.Equal(id, move.dwActionId);
        Assert.Equal(positions, move.rHCardPos.bPos[..move.rHCardPos.bCount]);
    }
}
