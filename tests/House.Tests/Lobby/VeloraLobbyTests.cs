/*
 * Tests the first lobby over real client connections: login, lists, waiting, rooms, transfers and
 * profiles. Most tests sign up an account, log in and then compare the messages with the house or
 * with what earlier messages said. Where the order of messages is part of the promise, the reads
 * follow it, so moving them changes what is tested. Some tests use a second login to see what
 * others are told.
 */
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests.Lobby;

public sealed class VeloraLobbyTests : HouseTest
{
    [Theory]
    [InlineData("nobody", "secret", 2)]
    [InlineData("player", "wrong", 3)]
    [InlineData("code6", "secret", 6)]
    [InlineData("code14", "secret", 14)]
    [InlineData("code16", "secret", 16)]
    [InlineData("player", "secret", 0)]
    public async Task Login_answers_with_the_code(string id, string password, int code)
    {
        // Each case has the same four accounts, so that "nobody" is the only name without one, and
        // the others are told apart by password or name alone.
        foreach (var name in (string[])["player", "code6", "code14", "code16"])
        {
            SignUp(name);
        }

        var (lobby, answer) = await LogInAsync(id, password);
        Assert.Equal(code, (int)answer.bErrorCode);
        // After a refused login the connection must stay usable. The account request gets no
        // reply: the first message read has to be the answer to the login that was sent after it,
        // 30 seconds later by the house's clock.
        if (code != 0)
        {
            lobby.Send(new LMCS_AccountCheckReq());
            Clock.Advance(TimeSpan.FromSeconds(30));
            lobby.Send(new LMCS_LoginReq4 { szID = "player", szPW = "secret" });
            Assert.IsType<LMSC_LoginRes4>(await lobby.NextAsync());
        }
    }

    [Fact]
    public async Task Lists_come_in_an_order_in_which_a_client_can_use_them()
    {
        SignUp("player");
        var (lobby, login) = await LogInAsync("player");
        var options = (await lobby.NextAsync<LMSC_TableOptionList>()).table_option.ToDictionary(option => option.wTableOptionNo);
        LMSC_GSList servers;
        var kinds = new HashSet<byte>();
        do
        {
            servers = await lobby.NextAsync<LMSC_GSList>();
            Assert.All(servers.gslist, server => Assert.Equal(House.VeloraGames.Port, server.wGSPort));
            // Collects the numbers of the servers over all pieces, because each table below must
            // refer to one of them.
            kinds.Add(servers.bSINo);
        }
        while (!servers.bSendAll.HasFlag(Piece.Last));

        var tables = (await lobby.AskAsync<LMSC_TableList>(new LMCS_TableListReq())).tables;
        Assert.All(tables, table => Assert.Contains(table.bGSNo, kinds));
        // Fails with an exception if a table names stakes that were not in the list of options
        // before.
        var listed = tables.Select(table => options[table.info_h.wTableOptionNo]).ToArray();
        // The listed tables must cover these kinds; further kinds are allowed.
        Assert.Superset(new HashSet<byte> { 1, 3, 6, 8, 10, 12, 14 }, listed.Select(option => option.bSINo).ToHashSet());
        // The limit concerns kind 1 only; for other kinds the first half is already true.
        Assert.All(listed, option => Assert.True(option.bSINo != 1 || option.n64SeedMoney > 250_000));
        Assert.Contains(tables, table => table.info_m.bSeatCount == 0);
        Assert.Contains(tables, table => table.info_m.bSeatCount == table.info_h.bMaxSeat);
        // One that the player can't afford, and one that he can.
        Assert.Contains(listed, option => option.bSINo == 1 && 80 * option.n64SeedMoney > login.login_info.n64TotalAccount);
        // As kind 1 starts above 250,000, 80 times that is more than 20,000,000, so a new account
        // needs more than this for the test to find a table he can afford.
        Assert.Contains(listed, option => option.bSINo == 1 && 80 * option.n64SeedMoney <= login.login_info.n64TotalAccount);
    }

    [Fact]
    public async Task Tables_fill_empty_open_and_close_while_somebody_looks()
    {
        SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        // The starting point, on which the loop replays each change, to compare the outcome with a
        // second full list.
        var seats = (await lobby.AskAsync<LMSC_TableList>(new LMCS_TableListReq())).tables.ToDictionary(table => table.info_h.wTableNo, table => table.info_m.bSeatCount);
        var (opened, closed, asked) = (0, 0, false);
        MS_TableInfo[]? now = null;
        while (now is null)
        {
            switch (await lobby.NextAsync())
            {
                // A new table starts with nobody seated; its number must be new, since Add throws
                // on a known one.
                case LMSC_AddTable added: seats.Add(added.table_info_h.wTableNo, 0); opened++; break;
                // Only a table that was known may close.
                case LMSC_DelTable gone: Assert.True(seats.Remove(gone.wTableNo)); closed++; break;
                case LMSC_MiddleTableInfo change: seats[change.wTableNo] = change.table_info_m.bSeatCount; break;
                case LMSC_TableList list: now = list.tables; break;
                case null: Assert.Fail("The lobby is gone."); break;
            }

            // Asks for the second list just once, when at least two tables have opened and two
            // have closed. Changes that arrive before the list are still replayed, so both sides
            // describe the same moment.
            if (!asked && (asked = opened >= 2 && closed >= 2))
            {
                lobby.Send(new LMCS_TableListReq());
            }
        }

        // Sorted by table number, because the sequences are compared in order and a dictionary
        // promises none.
        Assert.Equal(seats.OrderBy(pair => pair.Key), now.ToDictionary(table => table.info_h.wTableNo, table => table.info_m.bSeatCount).OrderBy(pair => pair.Key));

        var some = now.First(table => table.info_m.bSeatCount > 0);
        var people = await lobby.AskAsync<LMSC_RoomListRes>(new LMCS_RoomListReq { bGSNo = some.bGSNo, wTableNo = some.info_h.wTableNo });
        Assert.Equal(some.info_m.bSeatCount, people.seatInfo.Length);
    }

    [Fact]
    public async Task A_second_login_ends_the_first_and_its_token()
    {
        var account = SignUp("player");
        var (first, login) = await LogInAsync("player");
        await LogInAsync("player");
        // The first connection is told why it ends, then closes, which reads as null. Its token
        // dies with it, yet the account stays online through the second login.
        Assert.Equal(9u, (await first.NextAsync<LMSC_SysError>()).dwCode);
        Assert.Null(await first.NextAsync());
        Assert.False(account.HasToken(login.login_info.szLoginToken));
        Assert.True(account.IsOnline);
    }

    [Fact]
    public async Task Whoever_waits_for_a_full_table_is_called_when_a_seat_is_free()
    {
        var (me, _) = (SignUp("player"), SignUp("other"));
        var (lobby, _) = await LogInAsync("player");
        var (other, _) = await LogInAsync("other");
        // The table must be full, or there would be nothing to wait for.
        var table = House.Floor.Of(Family.Velora).First(table => table.IsFull && table.Options == 0);
        MS_WaitInfo[] infos = [new() { bGSNo = table.Server, wTableNo = table.Number }];
        Assert.Equal(WaitListAnswer.Code.ER_NO, (await lobby.AskAsync<LMSC_WaitListRes>(new LMCS_WaitListReq { bAdd = 1, arrInfo = infos })).bErrorCode);
        // The other player sees the change too: who waits, and then the new count for the table.
        Assert.Equal(me.Number, (await other.NextAsync<LMSC_AddWaitInfo>()).wait_user_info.nUserNo);
        Assert.Equal(1, (await other.NextAsync<LMSC_MiddleTableInfo>()).table_info_m.bWaitCount);
        // Waiting twice for one table is refused and must not add a second entry.
        Assert.Equal(WaitListAnswer.Code.ER_ALREADY_ADD, (await lobby.AskAsync<LMSC_WaitListRes>(new LMCS_WaitListReq { bAdd = 1, arrInfo = infos })).bErrorCode);
        // No step here frees a seat; the test reads on until the house calls the player. After
        // that he is off the list, and the count is back at 0.
        Assert.Equal(table.Number, (await lobby.NextAsync<LMSC_WaitListNoticeReq>()).wait_info.wTableNo);
        Assert.Equal(me.Number, (await other.NextAsync<LMSC_DelWaitInfo>()).nUserNo);
        Assert.Equal(0, (await other.NextAsync<LMSC_MiddleTableInfo>()).table_info_m.bWaitCount);
    }

    [Fact]
    public async Task Rooms_are_opened_with_known_stakes_only()
    {
        SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        var option = (await lobby.NextAsync<LMSC_TableOptionList>()).table_option.Last(option => option.bSINo == 1);
        var room = new MS_CreateRoom { bSINo = 1, wTableOptionNo = option.wTableOptionNo, bMaxSeat = 6, bOptionType = 1 };
        var answer = await lobby.AskAsync<LMSC_CreateRoomRes>(new LMCS_CreateRoomReq { create_room = room, bAutoSitdownType = 3, cSeat = 3 });
        Assert.Equal(LMSC_CreateRoomRes.Code.ER_NO, answer.bErrorCode);
        // The room must exist in the house with the six seats asked for, and the answer must
        // repeat the wish for a seat.
        Assert.Equal((6, 3, 3), (House.Floor.Find(Family.Velora, answer.wTableNo)!.Seats, answer.bAutoSitdownType, answer.cSeat));
        // A number that must not belong to known stakes; the rest of the request for the room
        // stays valid, so only the stakes can be the reason for the refusal.
        room.wTableOptionNo = 9999;
        Assert.NotEqual(LMSC_CreateRoomRes.Code.ER_NO, (await lobby.AskAsync<LMSC_CreateRoomRes>(new LMCS_CreateRoomReq { create_room = room })).bErrorCode);
    }

    [Fact]
    public async Task Money_moves_once_and_every_balance_is_newer_than_the_one_before()
    {
        var (me, friend) = (SignUp("player"), SignUp("friend"));
        var (lobby, login) = await LogInAsync("player");
        var (other, _) = await LogInAsync("friend");
        var all = me.Balance.Chips + friend.Balance.Chips;
        // The sum of both balances is more than the sender has, as long as the friend has chips,
        // so the check must refuse it.
        Assert.Equal(ChipsTransferAnswer.eCode.ER_NOT_ENOUGH_CHIP_TO_TRANSFER, (await lobby.AskAsync<LMSC_CheckChipsTransferRes>(
            new LMCS_CheckChipsTransferReq { nRecverUserNo = friend.Number, n64TransferMoney = all })).bErrorCode);
        lobby.Send(new LMCS_ChipsTransferReq { nRecverUserNo = friend.Number, n64TransferMoney = me.Balance.Chips });
        var balance = (await lobby.NextAsync<LMSC_AccountInfo2>()).account_info;
        // The sequence number must grow beyond that of the login, so a client can tell the newer
        // balance. Everything was sent, which leaves 0, and the friend then holds the sum of both.
        Assert.True(balance.nAccountSeqNo > login.login_info.nAccountSeqNo && balance.n64TotalAccount == 0);
        Assert.Equal(all, (await other.NextAsync<LMSC_ChipsTransferRes>()).n64TotalAccount);

        // The account is told first.
        lobby.Send(new LMCS_FreeRefillSetReq());
        var refilled = (await lobby.NextAsync<LMSC_AccountInfo2>()).account_info;
        Assert.Equal((await lobby.NextAsync<LMSC_FreeRefillSetRes>()).n64FreeRefillMoney, refilled.n64TotalAccount);
        // With the refill above, the two successes here make three, and the fourth try is over the
        // daily limit.
        foreach (var code in (LMSC_FreeRefillSetRes.Code[])[LMSC_FreeRefillSetRes.Code.ER_NO, LMSC_FreeRefillSetRes.Code.ER_NO, LMSC_FreeRefillSetRes.Code.ER_DAILY_OVER])
        {
            // Emptied before each try, so that chips left from the last refill play no part in the
            // answer.
            me.Change(chips: -me.Balance.Chips);
            Assert.Equal(code, (await lobby.AskAsync<LMSC_FreeRefillSetRes>(new LMCS_FreeRefillSetReq())).bErrorCode);
        }
    }

    [Fact]
    public async Task Profiles_are_answered()
    {
        SignUp("player");
        var (lobby, _) = await LogInAsync("player");
        // Asks about somebody other than the one logged in, and an invented player, who must have
        // hold'em games to show.
        var somebody = House.Accounts.Invented.First();
        var profile = await lobby.AskAsync<LMSC_UserProfileRes5>(new LMCS_UserProfileReq { nUserNo = somebody.Number });
        Assert.Equal((somebody.Nickname, true), (profile.user_profile.osNickName, profile.user_profile.nPlayHoldem > 0));
    }
}
