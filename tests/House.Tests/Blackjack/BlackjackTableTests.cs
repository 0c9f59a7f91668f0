/*
 * Plays blackjack through a client's messages at a table whose shoe is scripted, so that cards and
 * chips are known beforehand. A test scripts the shoe before anyone bets; EnterAsync then logs in
 * and asks for the table, SitAsync waits for the first bet request, and BetAsync goes on to the
 * first decision. The checks compare what the table announces with the balance of the account
 * behind the player.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Tests.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Blackjack;

public sealed class BlackjackTableTests : TableTest
{
    /// <summary>
    /// The player sits down with 100 times the least bet, 400,000, and the expected stacks are
    /// counted from there.
    /// </summary>
    private const long Least = 4_000, Chips = 100 * Least;

    /// <summary>
    /// Opened at first use and then kept, so the shoe scripted at the start of a test lies on the
    /// table that the client joins later. xUnit makes a new instance for each test, so tests do not
    /// share it.
    /// </summary>
    private Table Table => field ??= Open(MD_CLIENTTYPE_MBJ, 0, Least);

    [Fact]
    public async Task What_was_not_offered_moves_no_money()
    {
        Table.Script.Deal(CardText.Parse("Ts 9s Th 8h"));
        var client = await SitAsync(SignUp("anna1"));
        // 3,999 is one below the least bet and 200,001 one above the highest, which is 50 times
        // the least. A refused bet brings a new bet request, and that is what the loop waits for.
        foreach (var amount in (long[])[Least - 1, (50 * Least) + 1, -Least, long.MaxValue])
        {
            await client.AskAsync<MPSC_MBJ_BetReq>(new MPCS_MBJ_BetRes { n64BetAmount = amount });
        }

        // No bet lies on the box yet, so there is no hand to double.
        client.Send(new MPCS_MBJ_CommandRes { cSeatIdx = 1, dwCommand = MD_BTN_DOUBLE });
        await BetAsync(client);
        client.Send(new MPCS_MBJ_BetRes { n64BetAmount = Least });
        client.Send(new MPCS_MBJ_InsuranceRes { cSeatIdx = 1, dwCommand = MD_BTN_INSURANCE });
        // Wrong in turn are the box, a second hand without a split, a negative hand, a split of
        // ten and nine, and a command outside the offer. The stand at the end is the one to be
        // obeyed.
        foreach (var (box, hand, command) in (ValueTuple<sbyte, sbyte, uint>[])[(0, 0, MD_BTN_HIT), (1, 1, MD_BTN_HIT), (1, -1, MD_BTN_HIT), (1, 0, MD_BTN_SPLIT), (1, 0, 5), (1, 0, MD_BTN_STAND)])
        {
            client.Send(new MPCS_MBJ_CommandRes { cSeatIdx = box, cSplitIdx = hand, dwCommand = command });
        }

        // The first command announced is the stand, so none of those before it was played. 19
        // beats 18 for one bet: 400,000 + 4,000.
        Assert.Equal(MD_BTN_STAND, (await client.NextAsync<MPSC_MBJ_CommnadInfo>()).dwCommand);
        Assert.Equal(Chips + Least, (await client.NextAsync<MPSC_MBJ_PlaceResultInfo>()).n64PlayerAccount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_leaves_stands_is_paid_and_keeps_his_box_until_the_table_is_cleared(bool isPaidAlready)
    {
        Table.Script.Deal(CardText.Parse("Ts 9s Th 8h"));
        var ann = SignUp("anna1");
        var before = ann.Balance.Chips;
        var client = await SitAsync(ann);
        await BetAsync(client);
        var (watcher, snapshot) = await EnterAsync(SignUp("bobby"), 0);
        // A newcomer in the middle of a round gets 0 in place of the dealer's hidden card.
        Assert.Equal([CardText.Parse("Th")[0], 0], snapshot.bDealerCard[..2]);
        Assert.Equal((Least, Chips - Least), (snapshot.n64BetAmount[1, 0], snapshot.rSeatData[1].n64Account));
        if (isPaidAlready)
        {
            await client.AskAsync<MPSC_MBJ_PlaceResultInfo>(new MPCS_MBJ_CommandRes { cSeatIdx = 1, dwCommand = MD_BTN_STAND });
        }

        client.Send(new MPBT_ConnectClose());
        await watcher.NextAsync<MPSC_StageEndReq>();
        // The round has ended but the box is still taken; the watcher entered with seating 0 and
        // is no sitter.
        Assert.Single(Table.Sitters);
        await watcher.NextAsync<MPSC_SeatInfo>(seat => seat is { cSeat: 1, dwSeatState: 0 });
        Assert.Equal((before + Least, 0), (ann.Balance.Chips, ann.Balance.InPlay));
    }

    [Fact]
    public async Task The_house_answers_for_a_silent_player_and_counts_rounds_blackjacks_and_rake_back()
    {
        // The first round is a blackjack without any decision. The second gives 12 against an open
        // ace, so the silent player is asked about insurance and then about his hand.
        Table.Script.Deal(CardText.Parse("As Ks 9h 8h")).Deal(CardText.Parse("Ts 2s Ah 8h"));
        var ann = SignUp("anna1");
        var client = await SitAsync(ann);
        await client.AskAsync<MPSC_MBJ_BetReq>(new MPCS_MBJ_BetRes { n64BetAmount = Least });
        client.Send(new MPCS_MBJ_BetRes { n64BetAmount = Least });
        Assert.Equal(MD_BTN_SKIP, (await client.NextAsync<MPSC_MBJ_InsuranceInfo>()).dwCommand[1]);
        Assert.Equal(MD_BTN_STAND, (await client.NextAsync<MPSC_MBJ_CommnadInfo>()).dwCommand);
        Assert.Equal(0, (await client.NextAsync<MPSC_MBJ_BetInfo>()).n64BetAmount);
        Assert.Equal(MD_ST_SITDOWN | MD_ST_SELECT_TIMEOVER, (await client.NextAsync<MPSC_SeatInfo>()).dwSeatState);

        var (lobby, _) = await LogInAsync("anna1");
        var profile = (await lobby.AskAsync<LMSC_UserProfileRes5>(new LMCS_UserProfileReq { nUserNo = ann.Number })).user_profile;
        Assert.Equal((2, 1), (profile.nPlayBlackjack, profile.nBlackjackCardCount));
        Assert.Equal(2_000, ann.Balance.RakeBack);
    }

    [Fact]
    public void Invented_players_take_the_box_in_front_last()
    {
        // The seat is left to the table with -1. Ten tables are tried so that a single lucky
        // choice does not pass.
        foreach (var table in Enumerable.Range(0, 10).Select(_ => Open(MD_CLIENTTYPE_MBJ, 0, Least)))
        {
            Account[] bots = [.. House.Accounts.Invented.Take(3)];
            Assert.All(bots, bot => Assert.True(table.Come(bot, -1, Chips)));
            Assert.Equal(1, table.Sitters.Single(sitter => sitter.Player == bots[^1]).Seat);
        }
    }

    /// <summary>
    /// Waits for a command request, so it suits shoes that leave the player a decision: a blackjack
    /// would bring none.
    /// </summary>
    private static Task<MPSC_MBJ_CommandReq> BetAsync(TestClient client) => client.AskAsync<MPSC_MBJ_CommandReq>(new MPCS_MBJ_BetRes { n64BetAmount = Least });

    private async Task<TestClient> SitAsync(Account player)
    {
        var (client, _) = await EnterAsync(player, MD_APST_SITDOWN | MD_APST_BUYIN);
        await client.NextAsync<MPSC_MBJ_BetReq>();
        return client;
    }

    private async Task<(TestClient Client, MPSC_MBJ_TableInfo Snapshot)> EnterAsync(Account player, byte seating)
    {
        House.Accounts.LogIn(player.Id, "secret", out _, out var token);
        var (client, request) = (await ConnectAsync(House.VeloraGames), Request(Table, player, token, seating, 1));
        request.wVersionLow = MD_BJ_LO_VERSION;
        return (client, await client.AskAsync<MPSC_MBJ_TableInfo>(request));
    }
}
