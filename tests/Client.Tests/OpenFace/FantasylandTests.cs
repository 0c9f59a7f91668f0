/*
 * Checks the open-face hand in which a player gets his cards in one deal and sets the whole board
 * at once. The messages are built by Fantasy and told to the table, and what it sends in return is
 * read from Sent in order. Pick and RowKeys work the helper keys and report what they did, while
 * TakeMove removes the oldest move and gives its positions. Moves come before the final answer, so
 * a test has to take or clear them first.
 */
using Skivo.Client.Games.OpenFace;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Tests.OpenFace.Written;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OpenFace;

public sealed class FantasylandTests : MessageTest
{
    /// <summary>
    /// The tests use the first 14, 15 or 16 of these, so the pairs, the trips and the heart flush
    /// lie within the first ten.
    /// </summary>
    private const string Sixteen = "Qs 2h 9h Qd Kh 5h 7h 4s 4c 4d 8c Jd 3s Ac Td 6c";

    /// <summary>
    /// Reads the cards still in my hand whose view stands higher than 10. They come in the order of
    /// the scene, not by rank, so a flush reads 2h 9h Kh 5h 7h.
    /// </summary>
    private string Raised => Text(Mine.CardArea.Object.AllBelow<OFCCard>().Where(card => card.Place >= Hand && card.View.Object.Y > 10).Select(card => card.bCardNum));

    [Theory]
    [InlineData(MD_CLIENTTYPE_OFC, 14)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, 15)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, 16)]
    public void The_keys_raise_one_hand_after_the_other_and_the_rows_take_them(byte kind, int count)
    {
        Open(kind: kind);
        App.Stage.Resize(960, 720);
        Tell(Deal(0, "?? ?? ?? ?? ??"), Fantasy(kind, 1, Parse(Sixteen)[..count], 90));
        // The stage is narrow here and its middle is zero, so half its width on either side is the
        // limit for the cards and the sorting key, even with sixteen cards.
        Assert.All(Mine.CardArea.Object.AllBelow<OFCCard>().Select(card => card.Object).Append(Screen.Find("_btnSort")), shown =>
            Assert.All(shown.Widget!.WorldCorners(), corner => Assert.InRange(corner.X, -App.Stage.Size.X / 2, App.Stage.Size.X / 2)));
        // While the dark lies over the table, the other player's hand is faded out completely.
        Assert.Equal((true, 0), (IsShown("_goFantasyLandBG"), Seats.UserAt(0)!.Object.FindAnywhere("_trHand")!.Widget!.Alpha));

        // The first key goes round the pairs: queens, fours, queens again. Key 8 leaves the queens
        // up, and keys 2 and 4 raise the three fours and the hearts. Three fours make only one
        // pair, not three.
        Assert.Equal(["Qs Qd", "4c 4d", "Qs Qd", "Qs Qd", "4s 4c 4d", "2h 9h Kh 5h 7h"], ((int[])[0, 0, 0, 8, 2, 4]).Select(Pick));
        // Five raised cards fit the bottom and middle rows but not the top one, which takes three.
        // Nothing can be emptied yet.
        Assert.Equal("1 1 0 0 0 0", RowKeys());
        Assert.Empty(Sent);
        Screen.Click("_arrLineOn[1]");
        // There is one position for each card, in dealing order. The hearts are cards 2, 3, 5, 6
        // and 7 and go to the middle row, places 6 to 10; zero means still in hand.
        Assert.Equal([0, 6, 7, 0, 8, 9, 10, .. new byte[count - 7]], TakeMove(kind));
        Assert.Equal(("0 0 0 0 1 0", "", ""), (RowKeys(), Raised, Pick(4)));

        // Raises the full house, which goes to the bottom before the middle row is emptied again.
        // Only those five cards are left on the board.
        Pick(5);
        Screen.Click("_arrLineOn[0]");
        Screen.Click("_arrLineOff[1]");
        Assert.Equal("Qs Qd 4s 4c 4d", Mine.Slots());
        Screen.Click("_btnAutoMove");
        // The moves sent so far are dropped, so that the answer to the confirm key is the oldest
        // message.
        Sent.Clear();
        Screen.Click("_btnConfirm");
        var answer = Take<MPCS_OFC_FantasyMakingHandRes>();
        Assert.Equal((77u, 13, false), (answer.dwActionId, answer.rBCard.bCount, IsShown("_aids")));

        Tell(new MPSC_OFC_FantasyMakingHandInfo { cSeat = 1, wRemainTime = 40, rBCard = answer.rBCard });
        Assert.Equal((false, 1), (IsShown("_goFantasyLandBG"), Seats.UserAt(0)!.Object.FindAnywhere("_trHand")!.Widget!.Alpha));

        // The next hand is an ordinary one.
        Tell(new MPSC_StageClear(), new MPSC_StageInfo { dwSeatedMark = 7 }, Deal(1, "As Ks Qs Js Ts"));
        // The move must now go out as the ordinary message, which shows that the table has left
        // the special mode. Take accepts no other type.
        Screen.Click("_btnAutoMove");
        Take<MPCS_OFC_MoveCardReq>();
        Assert.False(IsShown("_aids"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_hand_without_time_is_placed_once_when_it_has_come_and_with_its_own_id(ushort seconds)
    {
        Open();
        Tell(Fantasy(MD_CLIENTTYPE_OFC, 1, Parse(Sixteen)[..14], seconds));
        // This message may lie before the move, and the checks below depend on the exact order.
        Sent.RemoveAll(message => message is MPBT_OFC_CheckOptionInfo);
        // The first thirteen cards fill the places in order, and the fourteenth stays in hand.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 0], TakeMove(MD_CLIENTTYPE_OFC));
        var answer = Take<MPCS_OFC_FantasyMakingHandRes>();
        // Nothing may be left after the move and the one answer; a second placing would show up
        // here.
        Assert.Equal((77u, 0, 0), (answer.dwActionId, answer.wRemainTime, Sent.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Standing_up_and_the_end_of_the_hand_take_the_dark_and_all_keys_away(bool standsUp)
    {
        Open();
        Tell(Fantasy(MD_CLIENTTYPE_OFC, 1, Parse(Sixteen)[..14], 90));
        // The seat message carries no player, so it empties my seat.
        Tell(standsUp ? new MPSC_SeatInfo { cSeat = 1 } : new MPSC_StageClear());
        Assert.DoesNotContain(["_goFantasyLandBG", "_aids", "_objBar", "_trHandKeys"], IsShown);
        // Runs past the 90 seconds of the hand, to show that the countdown no longer places or
        // sends anything.
        Screen.Run(91);
        Assert.Empty(Sent);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_players_board_lies_face_down_until_it_is_shown(bool hasJoinedSince)
    {
        const string board = "As Ah Ad Ac 2s Ks Kh Kd 3s 4s Qs Qh 5s";
        var backs = string.Join(' ', Enumerable.Repeat("??", 13));
        Open();
        var other = Seats.UserAt(2)!;
        if (hasJoinedSince)
        {
            // Whoever joins later learns of the hand from the snapshot alone, and must end up with
            // the same picture as one who was told step by step.
            var snapshot = Snapshot(1);
            snapshot.rHCardF[2] = new() { bCount = 14, bCard = Parse($"{backs} ??") };
            Tell(snapshot);
        }
        else
        {
            Tell(Fantasy(MD_CLIENTTYPE_OFC, 2, Parse($"{backs} ??"), 90), new MPSC_OFC_FantasyMakingHandInfo { cSeat = 2, wRemainTime = 9, rBCard = Board(backs) });
        }

        Assert.Equal((backs, "", OFCBoardNotes.Banner.Fantasyland, false), (other.Slots(), other.Hand(), other.Notes.Event, IsShown("_goFantasyLandBG")));
        Assert.EndsWith("Fantasyland", other.Seat.Object.Read(), StringComparison.Ordinal);

        Tell(new MPSC_OFC_FantasyShowCard { cSeatIdx = 2, rBCard = Board(board, state: 2) });
        Assert.Equal((board, OFCBoardNotes.Banner.None), (other.Slots(), other.Notes.Event));
        // The 400,000 chips that Player gives to a seat read as $400.
        Assert.EndsWith("$400 Fantasyland next", other.Seat.Object.Read(), StringComparison.Ordinal);
    }

    /// <summary>
    /// The two games use different message types with the same fields, so the kind of table decides
    /// which is built.
    /// </summary>
    private static ZN_PK_HEADER Fantasy(byte kind, sbyte seat, byte[] cards, ushort seconds) => kind == MD_CLIENTTYPE_OFC
        ? new MPSC_OFC_FantasyMakingHandReq { dwActionId = 77, cSeat = seat, wTime = seconds, rHCardF = new() { bCount = (byte)cards.Length, bCard = cards } }
        : new MPSC_PRO_OFC_FantasyMakingHandReq { dwActionId = 77, cSeat = seat, wTime = seconds, rHCardF = new() { bCount = (byte)cards.Length, bCard = cards } };

    private byte[] TakeMove(byte kind)
    {
        Assert.Equal(77u, (Sent[0] as MPCS_OFC_FantasyMoveCardReq)?.dwActionId ?? (Sent[0] as MPCS_PRO_OFC_FantasyMoveCardReq)?.dwActionId);
        PositionsRecord record = kind == MD_CLIENTTYPE_OFC ? Take<MPCS_OFC_FantasyMoveCardReq>().rHCardFPos : Take<MPCS_PRO_OFC_FantasyMoveCardReq>().rHCardFPos;
        // The count in the record, not the length of the array, says how many positions are valid.
        return record.bPos[..record.bCount];
    }

    private string Pick(int key)
    {
        Screen.Click($"_arrBtnAutoPick[{key}]");
        // Raised goes by the height of the cards, so they must have finished moving before it is
        // read.
        Screen.Run(OFCCard.FlightTime);
        return Raised;
    }

    /// <summary>Which of the keys that fill a row can be used, from the bottom up; then those that empty one.</summary>
    private string RowKeys() => string.Join(' ', from kind in (string[])["On", "Off"]
                                                 from row in Enumerable.Range(0, 3)
                                                 select ((Button)Screen.Find($"_arrLine{kind}[{row}]").Widget!).IsEnabled ? 1 : 0);
}
