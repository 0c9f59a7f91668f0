/*
 * Takes one player through a whole evening: he logs in to the Velora lobby, picks a table and
 * plays there, then uses the same token in the Quarmel lobby and plays a second table while the
 * first is still open. A TableMirror on each connection follows the messages and plays the hands.
 * At the end both connections are closed and the account must have all chips back.
 */
using Skivo.House.Tests.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests;

/// <summary>The way of a player from the login to tables of both families, with what the lobbies tell him.</summary>
public sealed class EveningTests : HouseTest
{
    protected override HouseOptions Options => base.Options with { Tables = 300 };

    [Fact]
    public async Task A_player_goes_from_the_lobbies_to_a_table_of_each_family()
    {
        var me = SignUp("player");
        var (lobby, login) = await LogInAsync("player");
        var (number, token) = (login.login_info.nUserNo, login.login_info.szLoginToken);
        // The rows of the table list carry just the number of their option, so the options are
        // needed to look up the stakes.
        var options = (await lobby.NextAsync<LMSC_TableOptionList>()).table_option.ToDictionary(option => option.wTableOptionNo);
        var tables = (await lobby.AskAsync<LMSC_TableList>(new LMCS_TableListReq())).tables;
        // Takes a table where 80 times the seed money is less than the balance and three to five
        // players sit. First throws if none fits.
        var row = tables.First(table => options[table.info_h.wTableOptionNo] is { bSINo: 1 } option && 80 * option.n64SeedMoney < me.Balance.Chips
            && table.info_m.bSeatCount is > 2 and < 6);

        var table = await ConnectAsync(House.VeloraGames);
        var mirror = new TableMirror(table, row.info_h.bMaxSeat);
        table.Send(new MPCS_R_ConnectReq
        {
            wClientType = 1, wVersionHigh = 1, wVersionLow = 5, wTableNo = row.info_h.wTableNo, szUserID = "player", szLoginToken = token,
        });
        await mirror.UntilAsync<MPSC_HO_TableInfo5>();
        // The seat states come with the table info awaited above; the first state of 0 is a free
        // seat.
        table.Send(new MPCS_SitDownReq { bType = MPCS_SitDownReq.Type.eSR_ADD, cSeat = (sbyte)Array.IndexOf(mirror.States, 0u) });
        await mirror.HandsAsync(20);

        var second = await ConnectAsync(House.QuarmelLobby);
        second.Send(new LMCS_VLLoginReq { nVLUserNo = number, szLoginToken = token, bSiteKey = 205 });
        var blind = (await second.NextAsync<LMSC_BLINDOPTION_INFO>()).arrBlindInfo[0].wBlindPotionNo;
        var address = await second.AskAsync<LMSC_M_TABLEINFO_RES>(new LMCS_MTableInfoReq { bSINo = 1, wTalbeOptionNo = blind });
        Assert.Equal(House.QuarmelGames.Port, address.wPort);
        var practice = await ConnectAsync(House.QuarmelGames);
        var other = new TableMirror(practice, House.Floor.Find(Family.Quarmel, address.wTableNo)!.Seats);
        // The account has a separate number for this family. Seat -1 with automatic sitting leaves
        // the choice to the table.
        practice.Send(new MPCS_R_CONNECTREQ
        {
            wClientType = 1, wVersionHigh = 1, wVersionLow = 90, wTableNo = address.wTableNo, nUserNo = House.Accounts.Find(number)!.QuarmelNumber, szLoginToken = token,
            bAutoSitdownType = 1, cSeat = -1,
        });
        await other.HandsAsync(5);
        table.Send(new MPBT_ConnectClose());
        practice.Send(new MPBT_ConnectClose());
        // Chips in play are counted over both tables, so 0 means that both have paid out.
        await UntilAsync(() => me.Balance.InPlay == 0);
        var balance = (await lobby.AskAsync<LMSC_AccountInfo2>(new LMCS_AccountCheckReq())).account_info;
        Assert.True(balance.nAccountSeqNo > login.login_info.nAccountSeqNo);
    }
}
