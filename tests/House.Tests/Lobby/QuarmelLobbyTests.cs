/*
 * Tests the second lobby, which is entered with the number and token that a login at the first one
 * hands out. EnterAsync does both steps and returns the connection before any list is read, so
 * each test reads the lists or asks its own questions from there. What the lobby tells is compared
 * with the state of the house itself.
 */
using Skivo.House.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests.Lobby;

public sealed class QuarmelLobbyTests : HouseTest
{
    /// <summary>
    /// Enough tables that their list can't come in one piece, which the test of the lists demands.
    /// </summary>
    protected override HouseOptions Options => base.Options with { Tables = 1500 };

    [Fact]
    public async Task Lists_come_by_themselves_and_long_ones_in_pieces()
    {
        var lobby = await EnterAsync();
        var options = (await lobby.NextAsync<LMSC_BLINDOPTION_INFO>()).arrBlindInfo;
        Assert.All(options, option => Assert.True(option.n64BigBlind > 0 && option.bGameType == 1));
        Assert.Equal(House.QuarmelGames.Port, (await lobby.NextAsync<LMSC_GSLIST_INFO>()).arrGSInfo[0].wGSPort);
        LMSC_TABLELIST_INFO piece;
        var (tables, pieces) = (new List<MS_MC_TABLE_INFO>(), 0);
        do
        {
            piece = await lobby.NextAsync<LMSC_TABLELIST_INFO>();
            // Only the first piece may carry the First flag. The counter is compared before it
            // grows: 0 == 0 expects the flag, 1 == 0 on the next piece expects none.
            Assert.Equal(pieces++ == 0, piece.bSendAll.HasFlag(Piece.First));
            tables.AddRange(piece.arrTableInfo);
        }
        while (!piece.bSendAll.HasFlag(Piece.Last));
        Assert.True(pieces > 1);
        // Put together, the pieces must hold as many tables as the house has of this family, so a
        // lost or repeated piece shows.
        Assert.Equal(House.Floor.Of(Family.Quarmel).Count(), tables.Count);

        var some = tables.First(table => table.bEnteredCount > 0);
        var people = await lobby.AskAsync<LMSC_TABLEDETAIL_RES>(new LMCS_TABLEDETAIL_REQ { wTableNo = some.wTableNo });
        Assert.Equal(some.bEnteredCount, people.arrUserInfo.Length);
        Assert.All(people.arrUserInfo, user => Assert.InRange(user.cSeat, 1, 9));

        // Names stakes instead of a table and leaves the choice to the lobby; the table it picks
        // is looked up in the house to see that it has those stakes.
        var any = await lobby.AskAsync<LMSC_M_TABLEINFO_RES>(new LMCS_MTableInfoReq { bSINo = 1, wTalbeOptionNo = options[0].wBlindPotionNo });
        Assert.Equal(options[0].wBlindPotionNo, House.Floor.Find(Family.Quarmel, any.wTableNo)!.Stakes.Number);
    }

    [Fact]
    public async Task Only_the_token_of_the_first_lobby_opens_it()
    {
        var account = SignUp("player");
        var lobby = await ConnectAsync(House.QuarmelLobby);
        var answer = await lobby.AskAsync<LMSC_LOGIN_RES2>(new LMCS_VLLoginReq { nVLUserNo = account.Number, szLoginToken = "" });
        // Which refusal comes is left open; it only must not be the code for success.
        Assert.NotEqual(LMSC_LOGIN_RES2.Code.ER_NO, answer.bErrorCode);
    }

    [Fact]
    public async Task Money_is_told_in_its_own_unit()
    {
        var lobby = await EnterAsync();
        var account = House.Accounts.FindId("player")!;
        var info = (await lobby.AskAsync<LMSC_ACCOUNT_INFO>(new LMCS_AccountCheckReq())).account_info;
        // The account counts in chips, this lobby in units of QuarmelUnit chips, so the expected
        // amount is the balance divided by it.
        Assert.Equal(account.Balance.Chips / Stakes.QuarmelUnit, info.n64TotalAccount);
    }

    /// <summary>
    /// Signs up the player itself, so a test that uses it must not sign up the same name again, but
    /// can find the account by it.
    /// </summary>
    private async Task<TestClient> EnterAsync()
    {
        SignUp("player");
        var (_, login) = await LogInAsync("player");
        var lobby = await ConnectAsync(House.QuarmelLobby);
        var answer = await lobby.AskAsync<LMSC_LOGIN_RES2>(new LMCS_VLLoginReq
        {
            nVLUserNo = login.login_info.nUserNo, szLoginToken = login.login_info.szLoginToken, bSiteKey = 205,
        });
        // The site key must come back as it was sent, along with the success code.
        Assert.Equal((LMSC_LOGIN_RES2.Code.ER_NO, 205), (answer.bErrorCode, answer.login_info.bSiteKey));
        return lobby;
    }
}
