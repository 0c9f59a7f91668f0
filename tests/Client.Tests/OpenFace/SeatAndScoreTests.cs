using Skivo.Client.Core;
using Skivo.Client.Games.OpenFace;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Games.OpenFace.OFCBoardNotes;
using static Skivo.Client.Tests.OpenFace.Written;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OpenFace;

public sealed class SeatAndScoreTests : MessageTest
{
    private const string Full = "Ks Kh Kd 5s 5h 9c 4d 9d 4c 2s 7s Qs Qh";

    [Fact]
    public void Pairs_are_counted_one_after_the_other_in_their_columns_and_the_money_comes_last()
    {
        Open(mySeat: -1);
        Tell(new MPSC_StageInfo { cDealerSeat = 0, dwSeatedMark = 7 }, Placed(0, Full), Placed(1, Full), Placed(2, Full, state: 1));
        OFCUser[] users = [.. Seats.Users];
        // The indexes are player, opponent and column: three rows from the bottom up, then a scoop
        // bonus that is spread over the rows. So 1, 1, 1, 3 is shown as +2 +2 +2, in all +6.
        Game.PushPacket(new MPSC_OFC_ResultInfo
        {
            nScore = new short[,,]
            {
                { { -10000, 0, 0, 0 }, { 1, -1, 1, 0 }, { 7, 1, 8, 3 } },
                { { -1, 1, -1, 0 }, { -10000, 0, 0, 0 }, { 1, 1, 1, 3 } },
                { { -7, -1, -8, -3 }, { -1, -1, -1, -3 }, { -10000, 0, 0, 0 } },
            },
            n64IncomeAccount = [80_000, 0, -80_000],
            n64Account = [480_000, 1, 320_000],
        });

        Screen.Run(0.3);
        Assert.Equal(["", "+1 +1", "-1 -1"], users.Select(Scores));
        Assert.Equal([Banner.None, Banner.ScoopWon, Banner.Foul], users.Select(user => user.Notes.Event));
        Screen.Run(1.7);
        Assert.Equal(["", "+2 +2 +2 +6", "-2 -2 -2 -6"], users.Select(Scores));
        Assert.Equal("+1 +1 +1", Screen.Find("_UserManager").Find("_trBubbles")!.Read());
        Screen.Run(6.8);
        // Player 0 has +1 -1 +1 against player 1 in the front column, and 7+1, 1+1, 8+1 against
        // player 2 in the back one, in all 20.
        Assert.Equal(["+1 -1 +1 +8 +2 +9 +20", "+2 +2 +2 -1 +1 -1 +5", "-2 -2 -2 -8 -2 -9 -25"], users.Select(Scores));
        Assert.Equal(["green yellow blueline", "blue green blueline", "blue yellow redline"], users.Select(Colors));
        Assert.Equal(["$400 +$80", "$400 +$0", "$400 -$80"], users.Select(user => user.Seat.Object.Read()));
        Assert.True(Game.NetworkLock);
        Screen.Run(0.9);
        Assert.False(Game.NetworkLock);
        // Player 1 keeps 400,000: the account of 1 that came with an income of 0 is not taken
        // over.
        Assert.Equal([480_000, 400_000, 320_000], users.Select(user => user.Seat.lUserMoney));

        static string Scores(OFCUser user) => user.Scores();

        static string Colors(OFCUser user) => string.Join(' ', user.ScoreArea.Object.AllBelow<Picture>().Select(ground => ground.Name.Split('_')[^1]).Distinct());
    }

    [Fact]
    public void Rows_are_named_by_their_deciding_ranks_and_only_a_full_board_of_this_hand_is_a_best_hand()
    {
        Open();
        // Made after Open, because Row reads my seat at once. The last five numbers are places
        // within the row: 2, 0, 1, 3, 4 picks 9d 9c 4d 4c 2s, named "9, 4". Points of 0 are not
        // shown, so 6 and 7 remain.
        var rows = new[] { Row(0, 256, 6, 0, 1, 2, 3, 4), Row(1, 16, 0, 2, 0, 1, 3, 4), Row(2, 8, 7, 1, 2, 0, 1, 1) };
        Tell([Placed(1, Full), .. rows]);
        Assert.Equal("K, 5 Full house 9, 4 Two pair Q Pair 6 7", Mine.Notes.Object.Read());

        // The first board is full, but its rows were rated before the clear; if those ratings
        // lived on, it would count as a best hand. The second has a rated row but no card in place
        // 0.
        Tell(new MPSC_StageClear(), new MPSC_OFC_ResultInfo(), Placed(1, Full), new MPSC_OFC_ResultInfo());
        Tell(Placed(1, "-- Kh Kd 5s 5h 9c 4d 9d 4c 2s 7s Qs Qh"), rows[2], new MPSC_OFC_ResultInfo());
        Assert.Empty(App.GameManager.GetBestHand(MD_CLIENTTYPE_OFC, eHCP.eHCP_FRONT).Cards);
    }

    [Fact]
    public void Seats_turn_around_mine_and_a_newcomer_waits_for_the_option_and_for_who_left_before_him()
    {
        Build();
        var snapshot = Snapshot(-1);
        snapshot.rSeatData[0] = Player(0);
        Tell(Option(seats: 9), snapshot, new MPSC_SeatDown2 { cSeat = 0, rSeatData = Player(300) });
        Assert.Equal([0, 1, 2], Places());

        // The player before me leaves seat 2, and his board must not show as mine. My seat takes
        // layout 0 and the others follow around the table: seat 0 gets 1, seat 1 gets 2.
        Tell(Placed(2, Full), new MPSC_SeatInfo { cSeat = 2 }, new MPSC_SeatDown2 { cSeat = 2, rSeatData = Player(Me) });
        Assert.Equal([1, 2, 0], Places());
        Assert.Equal(("", true), (Mine.Slots(), IsShown("_Outs")));
        Assert.Equal(100, Sent.OfType<MPCS_OFC_ClientOptoinInfo>().Single().bRebuyPercent);

        Tell(new MPSC_SeatInfo { cSeat = 2 });
        Assert.Equal([0, 1], Places());
        Assert.False(IsShown("_Outs"));
        Screen.Click("_objButton");
        var request = Sent.OfType<MPCS_SitDownReq>().Single();
        Assert.Equal((2, 2), (request.cSeat, request.bAutoSitdownType));

        int[] Places() => [.. Seats.Users.Select(user => OFCLayout.All.ToList().IndexOf(user.Layout!))];
    }

    [Fact]
    public void The_warning_of_top_ups_stays_for_half_a_minute_or_until_I_have_a_seat()
    {
        Build();
        Tell(Option(), Snapshot(-1));
        // The checks at 28 and 31 seconds lie on either side of the half minute. Later a snapshot
        // with me in seat 1 ends the warning early.
        Screen.Run(28);
        Assert.Contains("80%", Game.Object.Read());
        Screen.Run(3);
        Assert.DoesNotContain("80%", Game.Object.Read());

        Tell(Option(), Snapshot(-1));
        Assert.Contains("80%", Game.Object.Read());
        Tell(Snapshot(1));
        Screen.Run(0.6);
        Assert.DoesNotContain("80%", Game.Object.Read());
    }

    [Fact]
    public void A_second_snapshot_leaves_nothing_of_the_first_and_goes_on_with_its_own_deal()
    {
        Open();
        Tell(Placed(0, Full, state: 1), Row(2, 8, 7, 1), Deal(1, "As Ah Ad"), new MPSC_OFC_ThrowCardInfo { bCard = Parse("3c -- -- --") });
        var snapshot = Snapshot(1);
        (snapshot.dwActionId, snapshot.dwStageNo, snapshot.rThrowCard.bCard) = (12, 55, Parse("6c -- -- -- --"));
        (snapshot.rHCardF[1], snapshot.rBCard[1]) = (new() { bCount = 3, bCard = Parse("2h 3h 4h") }, Board("Js Ts"));
        Tell(snapshot);
        Assert.Equal(("", "", "2h 3h 4h", "6c"), (Seats.UserAt(0)!.Slots(), Seats.UserAt(0)!.Notes.Object.Read(), Mine.Hand(), PutAside));

        Sent.Clear();
        Screen.Carry(Mine, Hand, 2);
        Assert.Equal(12u, Take<MPCS_OFC_MoveCardReq>().dwActionId);
        Tell(new MPSC_StageEndReq());
        // The answer carries 0, which the request left unset, and not the 55 of the snapshot.
        Assert.Equal(0u, Take<MPCS_StageEndRes>().dwStageNo);
    }

    [Fact]
    public void The_key_for_coming_back_shows_once_for_each_pause()
    {
        Open();
        var away = new MPSC_SeatInfo { cSeat = 1, dwSeatState = MD_ST_SITOUT };
        Tell(away);
        Screen.Click("_objImBack");
        Assert.Equal(0, Take<MPBT_OFC_CheckOptionInfo>().bCheck);
        // The same pause told again does not bring the key back after its use; a seated state in
        // between makes the next pause a new one.
        Tell(away);
        Assert.False(IsShown("_objImBack"));
        Tell(new MPSC_SeatInfo { cSeat = 1, dwSeatState = MD_ST_SITDOWN }, away);
        Assert.True(IsShown("_objImBack"));
    }

    [Fact]
    public void Seats_rows_and_cards_that_do_not_exist_change_nothing()
    {
        Build();
        Tell(Deal(0, "As Ah Ad"), new MPSC_OFC_ResultInfo(), Option(seats: 0), Snapshot(-1), Placed(0, "As Ks"));
        var before = Game.Object.Read();
        var joker = Placed(0, "As Ks");
        joker.rBCard.bCard[2] = 129;
        // Wrong in turn: seats -1 and 2 at a table of two, a hole in a deal, seat 3, card 129, a
        // fourth row, place 5 in a row of five, and place 4 where no card lies.
        Tell(Deal(-1, "2s 3s 4s"), Deal(2, "2s 3s 4s"), Deal(0, "2s -- 4s"), Placed(3, Full), joker, Row(3, 8, 7, 0), Row(0, 8, 7, 5), Row(0, 16, 7, 0, 1, 4));
        Tell(new MPSC_OFC_MoveCardRes { bResult = eMC_Result.eMC_SEATERR, rHCardPos = Positions(1) }, new MPSC_OFC_ThrowCardInfo { bCard = Parse("3c -- -- --") });
        Assert.Equal((before, "As Ks", "", 2), (Game.Object.Read(), Seats.UserAt(0)!.Slots(), Seats.UserAt(0)!.Hand(), Game.SeatCount));
    }

    private MPSC_OFC_CardHandInfo Row(byte row, uint kind, byte points, params byte[] deciding) => new()
    {
        cSeat = Math.Max((sbyte)0, Game.bMySeat),
        bBoardPos = row,
        rCardHand = new() { bEnableHi = 1, dwPKHandHi = kind, bHandPoint = points, bCardHi = [.. deciding, .. new byte[5 - deciding.Length]] },
    };
}
