/*
 * Plays open-face hands over client connections at three-seat tables, where the house places cards
 * in the order they are dealt, so that a scripted deck decides every board. WatchAsync connects a
 * client that only looks on, SitAsync builds on it and takes a seat with chips, and HandAsync
 * collects the messages of one hand while it confirms the client's own cards. The tests then
 * compare those messages with balances and records. A client's messages are consumed as they are
 * read, so the order of the waits matters.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.House.Tests.Games.CardText;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.Ofc.eMC_Result;

namespace Skivo.House.Tests.Games.OpenFace;

public sealed class OpenFaceTableTests : TableTest
{
    // Placed as they come, these make a full house, a flush and, with what follows, the top row; "2d" to "7d" are put aside.
    private const string Strong = "9s 9h 9d 2s 2h Ac Jc 2d 8c 4c 6d 3c";

    // Two pair, a pair and jack high.
    private const string Plain = "Ts Th 7s 7h 3d 6s 6h 3s Ad 8d 4s 4d Js 5s 5h 3h 8s";

    private const string Fouled = "2c 5c 6c 7c 4h Td Tc 5s Jd Jh 4s 8h Kd 3s Kc 3h 8s";

    /// <summary>
    /// The buy-in is 100 points of the stake.
    /// </summary>
    private const long Stake = 4_000, BuyIn = 400_000;

    [Fact]
    public async Task Wrong_moves_are_refused_with_the_positions_that_count_and_wrong_boards_are_ignored()
    {
        var (table, me) = (OpenFace(MD_CLIENTTYPE_OFC, 1), SignUp("player"));
        var client = await SitAsync(table, me, 0);
        var deal = await client.NextAsync<MPSC_OFC_MakingHandReq>(request => request.cSeat == 0);
        // Only the first move is valid. The others have a wrong action number, too few positions,
        // one position twice and a position above 13; each answer still has to show the positions
        // of the first.
        foreach (var (id, positions, result) in new (uint, byte[], eMC_Result)[]
        {
            (deal.dwActionId, [13, 0, 2, 0, 0], eMC_NOERR), (deal.dwActionId + 1, [1, 0, 0, 0, 0], eMC_ACTIONIDERR), (deal.dwActionId, [1, 2], eMC_CARDERR),
            (deal.dwActionId, [1, 1, 0, 0, 0], eMC_IDXERR), (deal.dwActionId, [14, 0, 0, 0, 0], eMC_IDXERR),
        })
        {
            var answer = await client.AskAsync<MPSC_OFC_MoveCardRes>(Move(id, positions));
            Assert.Equal(result, answer.bResult);
            Assert.Equal([13, 0, 2, 0, 0], answer.rHCardPos.bPos);
        }

        // Puts the five cards into the bottom row and leaves the other eight slots empty.
        byte[] board = [.. deal.rHCard.bCard, .. new byte[8]];
        // A full set of five cards, this time in the middle row, but under a wrong action number.
        client.Send(Confirm(deal.dwActionId + 1, [.. new byte[5], .. board[..8]]));
        // The right number, but only four of the five cards.
        client.Send(Confirm(deal.dwActionId, [.. board[..4], .. new byte[9]]));
        client.Send(Confirm(deal.dwActionId, board));
        // This board would be valid, but the turn was already used up by the one before. The
        // different row makes it visible which board the house took.
        client.Send(Confirm(deal.dwActionId, [.. new byte[5], .. board[..8]]));
        var placed = await client.NextAsync<MPSC_OFC_MakingHandInfo>();
        Assert.Equal(board, placed.rBCard.bCard);
        // Time was left when the player answered; the later placing by the house reports 0.
        Assert.NotEqual(0, placed.wRemainTime);
        // Once the board is confirmed it is no longer his turn, so even a well-formed move is
        // refused.
        Assert.Equal(eMC_SEATERR, (await client.AskAsync<MPSC_OFC_MoveCardRes>(Move(deal.dwActionId, [0, 0, 0, 0, 0]))).bResult);

        // Without an answer the house places the cards.
        placed = await client.NextAsync<MPSC_OFC_MakingHandInfo>(info => info.cSeat == 0);
        // Five cards from the first deal and two from the second make seven.
        Assert.Equal((7, 0), (placed.rBCard.bCount, placed.wRemainTime));
    }

    /// <summary>
    /// The top row is made of the first, third and fourth card given here; 7d and Qd are put aside.
    /// The plain game deals 14 cards for any entry, the progressive one 14 for queens, 15 for kings
    /// and 16 for aces or three of a kind.
    /// </summary>
    [Theory]
    [InlineData(MD_CLIENTTYPE_OFC, "As 7d Ah 5d Qd", 14)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, "Qs 7d Qh 5d Qd", 14)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, "Ks 7d Kh 5d Qd", 15)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, "As 7d Ah 5d Qd", 16)]
    [InlineData(MD_CLIENTTYPE_PRO_OFC, "5c 7d 5d 5h Qd", 16)]
    public async Task Fantasyland_is_entered_kept_and_left_and_its_cards_stay_secret(int kind, string top, int cards)
    {
        var table = OpenFace(kind, 0, 1);
        // Seat 0 is dealt first. His second hand has four eights at the bottom, which keeps him in
        // fantasyland; the third has two pair, two pair and a pair of nines, which does not.
        table.Script.Deal(Parse($"{Strong} {top}")).Deal(Parse("8s 8h 8d 8c 2s As Ah Ks Kh 3s Qs Jd 4c")).Deal(Parse("As Ah Ks Kh 3s Qs Qh Jd Jc 4c 9s 9h 2c"));
        var watcher = await WatchAsync(table, SignUp("watcher"));
        // The first hand is played the ordinary way and only earns the entry.
        await HandAsync(watcher);
        // Staying in fantasyland gives 14 cards in both games, even after an entry with 15 or 16.
        foreach (var count in (int[])[cards, 14, 0])
        {
            var hand = await HandAsync(watcher);
            var dealt = hand.Select(message => message switch
            {
                MPSC_OFC_FantasyMakingHandReq { cSeat: 0 } plain when kind == MD_CLIENTTYPE_OFC => plain.rHCardF,
                MPSC_PRO_OFC_FantasyMakingHandReq { cSeat: 0 } progressive when kind == MD_CLIENTTYPE_PRO_OFC => (CardsRecord)progressive.rHCardF,
                _ => null,
            }).OfType<CardsRecord>();
            // A watcher learns how many cards were dealt but sees 128 in place of each. In the
            // last round no such deal may appear at all.
            Assert.Equal(Enumerable.Repeat((byte)128, count), dealt.SelectMany(record => record.bCard[..record.bCount]));

            var beforeShowdown = hand.TakeWhile(message => message is not ShowBoardBody).ToArray();
            Assert.All(beforeShowdown.OfType<MPSC_OFC_FantasyMakingHandInfo>(), info => Assert.True(info.rBCard.bHandState == 0 && info.rBCard.bCard.All(card => card == 128)));
            // The ordinary messages about his cards may come before the showdown only when he is
            // out of fantasyland.
            Assert.Equal(count == 0, beforeShowdown.Any(message => message is MPSC_OFC_CardHandInfo { cSeat: 0 } or MPSC_OFC_MoveCardInfo { cSeat: 0 }));
            // Comparing the distinct values with a single 128 also rules out an empty deal.
            Assert.All(hand.OfType<MPSC_OFC_MakingHandReq>(), deal => Assert.Equal([128], deal.rHCard.bCard[..deal.rHCard.bCount].Distinct()));
            Assert.Empty(hand.OfType<MPSC_OFC_ThrowCardInfo>());
        }
    }

    [Fact]
    public async Task The_hand_of_who_leaves_is_finished_and_paid_and_his_fantasyland_is_gone()
    {
        var (table, me) = (OpenFace(MD_CLIENTTYPE_OFC, 1), SignUp("player"));
        // The first 17 cards give the player a full house, a flush and a pair of queens, the next
        // 17 give the bot the plain board.
        table.Script.Deal(Parse($"{Strong} Qs 7d Qh 5d Qd {Plain}"));
        // Read before the buy-in leaves the account, so the later comparison shows the winnings
        // alone.
        var before = me.Balance.Chips;
        var client = await SitAsync(table, me, 0);
        var watcher = await WatchAsync(table, SignUp("watcher"));
        await client.NextAsync<MPSC_OFC_MakingHandReq>();
        // He goes before he has placed a single card, so the house has to build his whole board.
        client.Send(new MPBT_ConnectClose());

        var result = await watcher.NextAsync<MPSC_OFC_ResultInfo>();
        // The rows bring 7, 9 and 8 points and the scoop 3, which makes 27.
        Assert.Equal([27 * Stake, -27 * Stake, 0], result.n64IncomeAccount);
        await watcher.NextAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 });
        Assert.Equal((before + (27 * Stake), 0), (me.Balance.Chips, me.Balance.InPlay));
        var (hands, fantasylands, fouls) = House.Floor.Records.OpenFaceOf(me);
        Assert.Equal((1, 1, 1, 0), (hands.Played, hands.Won, fantasylands, fouls));

        await SitAsync(table, me, 0);
        // Takes whichever of the two deals comes first. His queens had earned fantasyland, but
        // after leaving he must start with an ordinary hand.
        Assert.IsType<MPSC_OFC_MakingHandReq>(await watcher.NextAsync<ZN_PK_HEADER>(message => message is MPSC_OFC_MakingHandReq or MPSC_OFC_FantasyMakingHandReq));
    }

    [Fact]
    public async Task A_newcomer_who_takes_his_time_to_sit_down_does_not_wait_a_whole_hand()
    {
        var client = await WatchAsync(OpenFace(MD_CLIENTTYPE_OFC, 1, 2), SignUp("player"));
        var came = Clock.Passed;
        await client.PassAsync(TimeSpan.FromSeconds(8));
        client.Send(SitAt(0));
        while (await client.NextAsync() is var message and not (MPSC_OFC_MakingHandReq { cSeat: 0 } or null))
        {
            if (message is MPSC_StageEndReq)
            {
                client.Send(new MPCS_StageEndRes());
            }
        }

        // Eight seconds are his own delay, so the table may add 32 at most.
        Assert.InRange((Clock.Passed - came).TotalSeconds, 8, 40);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_low_stack_is_filled_up_or_plays_on_until_it_is_gone(bool canPay)
    {
        var (table, me) = (OpenFace(MD_CLIENTTYPE_OFC, 1), SignUp("player"));
        // The poor player owns exactly one buy-in and has nothing left once he sits.
        me.Change(chips: canPay ? 0 : BuyIn - me.Balance.Chips);
        for (var hand = 0; hand < 5; hand++)
        {
            // The player's middle row has two pair over a bottom row without any, so he fouls. The
            // bot wins 7 and 9 points for its full house and flush, 1 for the top and 3 for the
            // scoop: 20 a hand. Five deals are enough to use up 100 points.
            table.Script.Deal(Parse($"{Fouled} {Strong} Js 7d Ks 5d Qd"));
        }

        var client = await SitAsync(table, me, 0);

        // Each hand costs 20 points, which leave exactly 80 of 100 after the first.
        var stacks = new List<long>();
        for (var hand = 0; hand < 3; hand++)
        {
            stacks.Add((await HandAsync(client)).OfType<MPSC_OFC_ResultInfo>().Single().n64Account[0] / Stake);
        }

        // A stack of 80 is left alone, but one of 60 is filled up to 100 if the account allows it,
        // so the third hand ends at 80 again. Without money it goes on down to 40.
        Assert.Equal([80, 60, canPay ? 80 : 40], stacks);
        Assert.Equal(3, House.Floor.Records.OpenFaceOf(me).Fouls);
        if (!canPay)
        {
            // Two more hands take the last 40 points; then the reason is sent and the seat is
            // freed.
            await HandAsync(client);
            await HandAsync(client);
            Assert.Equal(VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND, (await client.NextAsync<MPBT_SysError>()).dwCode);
            Assert.Equal(MD_ST_NONE, (await client.NextAsync<MPSC_SeatInfo>()).dwSeatState);
        }
    }

    /// <summary>
    /// With the buy-in type set, one request takes both the seat and the chips.
    /// </summary>
    private static MPCS_SitDownReq SitAt(sbyte seat) => new() { bType = MPCS_SitDownReq.Type.eSR_ADD, cSeat = seat, bAutoSitdownType = MD_APST_BUYIN };

    /// <summary>
    /// The positions are padded to five, but bCount keeps the real number, so that a move with too
    /// few can be sent.
    /// </summary>
    private static MPCS_OFC_MoveCardReq Move(uint id, byte[] positions) =>
        new() { dwActionId = id, rHCardPos = new() { bCount = (byte)positions.Length, bPos = [.. positions, .. new byte[5 - positions.Length]] } };

    private static MPCS_OFC_MakingHandRes Confirm(uint id, byte[] board) => new() { dwActionId = id, rBCard = new() { bCard = board } };

    /// <summary>All messages until the table is cleared; own cards are placed as they come.</summary>
    private static async Task<List<ZN_PK_HEADER>> HandAsync(TestClient client)
    {
        var (hand, board) = (new List<ZN_PK_HEADER>(), new List<byte>());
        // Stops as well when no further message comes, and then returns what it has.
        while (await client.NextAsync() is { } message and not MPSC_StageClear)
        {
            hand.Add(message);
            // Other players' cards arrive as 128, so a first card with another value means that
            // the deal is the client's own.
            if (message is MPSC_OFC_MakingHandReq { rHCard.bCard: [not 128, ..] cards } deal)
            {
                board.AddRange(cards[..(board.Count == 0 ? 5 : 2)]);
                // Each answer repeats the whole board, old cards included, filled up with zeros to
                // 13 slots.
                client.Send(Confirm(deal.dwActionId, [.. board, .. new byte[13 - board.Count]]));
            }
        }

        return hand;
    }

    private Table OpenFace(int kind, params int[] bots)
    {
        var table = Open(kind, 3, Stake);
        // Without this the bots would choose their own positions, and the scripted cards would no
        // longer lead to known boards.
        table.Script.PlacesInOrder = true;
        Seat(table, bots);
        return table;
    }

    private async Task<TestClient> WatchAsync(Table table, Account player)
    {
        House.Accounts.LogIn(player.Id, "secret", out _, out var token);
        var (client, request) = (await ConnectAsync(House.VeloraGames), Request(table, player, token));
        (request.wVersionHigh, request.wVersionLow) = (VLDefineOFC_R.MD_ROFC_HI_VERSION, VLDefineOFC_R.MD_ROFC_LO_VERSION);
        // Waiting for the snapshot makes sure that the client is at the table before the caller
        // goes on.
        await client.AskAsync<OpenFaceSnapshotBody>(request);
        return client;
    }

    private async Task<TestClient> SitAsync(Table table, Account player, sbyte seat)
    {
        var client = await WatchAsync(table, player);
        var chips = await client.AskAsync<MPSC_AccountCashRes>(SitAt(seat));
        Assert.Equal(BuyIn, chips.n64Cash);
        return client;
    }
}
