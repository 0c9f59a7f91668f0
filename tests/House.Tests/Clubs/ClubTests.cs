/*
 * Follows a player through the clubs: applying, leaving, founding, sitting down at club tables and
 * collecting rake back. ComeAsync signs a player up and logs him in to the lobby, and the small
 * helpers below turn a lobby request into the answer, code or standing to compare. A new player
 * already belongs to some clubs, and the tests start from that list. Club chips are kept apart
 * from the player's own balance, and time moves on the test clock.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Tests.Games;
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Clubs;

public sealed class ClubTests : TableTest
{
    private const int NightHarbor = 10231, HalfMoon = 11872, SunsetPier = 16621, OldKeep = 19300;

    [Fact]
    public async Task An_application_is_answered_after_five_seconds_and_brings_chips_once()
    {
        var (_, lobby) = await ComeAsync("player");
        // The numbers are status, grade and count of tables. Status 1 is a member, 2 an applicant
        // who waits, 3 one who was turned down.
        Assert.Equal(
            [("NightHarbor", 1, 2, 4), ("HalfMoon", 1, 4, 0), ("TallPines", 1, 4, 4), ("OldKeep", 3, 4, 0)],
            (await ClubsAsync(lobby)).Select(club => (club.osClubName, (int)club.bMemberStatus, (int)club.bMemberGrade, club.nTableCount)));
        // Confirming removes the club that turned the player down. The same message for a club he
        // belongs to changes nothing, so three of four remain.
        lobby.Send(new LMCS_ClubRejectConfirm { nClubID = OldKeep });
        lobby.Send(new LMCS_ClubRejectConfirm { nClubID = NightHarbor });
        Assert.Equal(3, (await ClubsAsync(lobby)).Length);

        var card = await lobby.AskAsync<LMSC_SearchClubRes>(new LMCS_SearchClubReq { osSearchWord = "sunsetPIER" });
        // Leaving a club one is not in gives 13, an unknown club 11, and a club one belongs to or
        // has already applied to 12. A club that turned him down may be asked again. The search
        // ignores case, so the card carries the number of SunsetPier, and the second application
        // there is the one refused.
        foreach (var (join, club, code) in ((byte, int, int)[])[(2, SunsetPier, 13), (1, 5, 11), (1, NightHarbor, 12), (1, card.nClubID, 0), (1, SunsetPier, 12), (1, OldKeep, 0)])
        {
            Assert.Equal(code, await JoinAsync(lobby, join, club));
        }

        // While the application waits there are no chips and the member count stays as it was.
        Assert.Equal((2, 0, card.nClubMemberCount), await StandingAsync(lobby, SunsetPier));
        await lobby.PassAsync(TimeSpan.FromSeconds(5));
        Assert.Equal((1, ClubMoney.Start, card.nClubMemberCount + 1), await StandingAsync(lobby, SunsetPier));
        Assert.Equal(3, (await StandingAsync(lobby, OldKeep)).Standing);

        // Moves the first rake back into the club chips before the player leaves. If coming back
        // brought the start chips or that rake back a second time, the sum at the end would be
        // higher.
        await lobby.AskAsync<LMSC_ClubRakeBackRes>(new LMCS_ClubRakeBackReq { nClubID = SunsetPier });
        Assert.Equal((0, 0), (await JoinAsync(lobby, 2, SunsetPier), await JoinAsync(lobby, 1, SunsetPier)));
        await lobby.PassAsync(TimeSpan.FromSeconds(5));
        var again = await lobby.AskAsync<LMSC_ClubRakeBackRes>(new LMCS_ClubRakeBackReq { nClubID = SunsetPier });
        Assert.Equal(ClubMoney.Start + ClubMoney.FirstRakeBack, again.n64ClubAccount);
    }

    [Fact]
    public async Task A_player_with_a_confirmed_address_founds_one_club_that_others_find()
    {
        var (me, lobby) = await ComeAsync("player");
        Assert.Equal(99, await FoundAsync("EmberRoom"));
        // Must be subscribed before the code is sent, as the handler takes the code out of the
        // mail and confirms the address with it.
        House.Accounts.MailSent += mail => House.Accounts.ChangeEmail(me, mail.Code);
        House.Accounts.SendChangeCode(me, "me@example.com");
        // Refused with 99 are three letters, thirteen letters, a space and Hangul. 11 is a name
        // already taken, whatever its case, and 12 a second club of the same founder.
        foreach (var (name, code) in ((string, int)[])[("abc", 99), ("abcdefghijklm", 99), ("my club", 99), ("클럽클럽", 99), ("oldkeep", 11), ("EmberRoom", 0), ("Other", 12)])
        {
            Assert.Equal(code, await FoundAsync(name));
        }

        var mine = (await ClubsAsync(lobby))[^1];
        // The founder has grade 1 and the start chips at once, without the wait of an applicant,
        // and his long notice comes back whole.
        Assert.Equal((1, ClubMoney.Start, new string('가', 166)), (mine.bMemberGrade, mine.n64Account, mine.osClubNotice));
        Assert.Equal(["", "", ""], (await TablesAsync(lobby, mine.nID)).Select(table => table.szTablePW));
        // The founder cannot leave his own club.
        Assert.Equal(13, await JoinAsync(lobby, 2, mine.nID));

        var (_, other) = await ComeAsync("other");
        var card = await other.AskAsync<LMSC_SearchClubRes>(new LMCS_SearchClubReq { osSearchWord = "emberroom" });
        Assert.Equal((mine.nID, me.Nickname, "http://pictures.example/own.png"), (card.nClubID, card.osFounderNickName, card.szClubImageUrl));
        Assert.Equal(mine.osClubNotice, card.osNotice);

        async Task<int> FoundAsync(string name) => (int)(await lobby.AskAsync<LMSC_CreateClubRes>(
            new LMCS_CreateClubReq { osClubName = name, szClubImageURL = "http://pictures.example/own.png", osNotice = new string('가', 166) })).bErrorCode;
    }

    [Fact]
    public async Task Only_members_of_an_active_club_get_to_its_tables_and_to_the_private_one_only_with_the_password()
    {
        var (me, lobby) = await ComeAsync("player");
        // Members find the password in the notice of the club: the four characters before the last
        // one.
        var password = (await ClubsAsync(lobby))[0].osClubNotice[^5..^1];
        var tables = await TablesAsync(lobby, NightHarbor);
        var (open, locked) = (tables[0], Assert.Single(tables, table => table.szTablePW.Length > 0));
        // The table list shows that a table is locked by a text that is not empty, but this text
        // neither contains the password nor opens the table.
        Assert.DoesNotContain(password, locked.szTablePW);
        Assert.Equal((0, 4, 4, 0), (await RefusalAsync(open, ""), await RefusalAsync(locked, ""), await RefusalAsync(locked, locked.szTablePW), await RefusalAsync(locked, password)));

        // The notice is read again as an outsider and then as an applicant, and neither may see
        // the password. The second leave withdraws the application.
        await JoinAsync(lobby, 2, NightHarbor);
        Assert.DoesNotContain(password, (await lobby.AskAsync<LMSC_SearchClubRes>(new LMCS_SearchClubReq { osSearchWord = "NightHarbor" })).osNotice);
        await JoinAsync(lobby, 1, NightHarbor);
        Assert.DoesNotContain(password, (await ClubsAsync(lobby))[0].osClubNotice);
        await JoinAsync(lobby, 2, NightHarbor);
        // Membership is checked even when the password is right: an outsider gets 3 at both
        // tables, not the 4 of a wrong password.
        Assert.Equal((3, 3), (await RefusalAsync(open, ""), await RefusalAsync(locked, password)));
        Assert.Equal(6, (int)(await lobby.AskAsync<LMSC_EnterClubTableRes>(new LMCS_EnterClubTableReq { n64ClubTableNo = open.n64ClubTableNo })).bErrorCode);
        // A club he has left, one without tables that lists him as a member, one that turned him
        // down and one that does not exist are all answered alike.
        foreach (var club in (int[])[NightHarbor, HalfMoon, OldKeep, 5])
        {
            Assert.Empty(await TablesAsync(lobby, club));
            Assert.Equal(11, (int)(await lobby.AskAsync<LMSC_ClubAccountInfoRes>(new LMCS_ClubAccountInfoReq { nClubID = club })).bErrorCode);
            Assert.Equal(11, (int)(await lobby.AskAsync<LMSC_ClubRakeBackRes>(new LMCS_ClubRakeBackReq { nClubID = club })).bErrorCode);
        }

        // Asks for the table on a new connection with a new token. Whichever comes first decides:
        // an error gives its code, an accepted connection 0.
        async Task<int> RefusalAsync(MS_ClubTableInfo row, string typed)
        {
            House.Accounts.LogIn(me.Id, "secret", out _, out var token);
            var request = Request(House.Floor.Find(Family.Velora, (int)row.n64ClubTableNo)!, me, token);
            request.szTablePW = typed;
            var table = await ConnectAsync(House.VeloraGames);
            table.Send(request);
            return await table.NextAsync<ZN_PK_HEADER>(answer => answer is MPBT_SysError or MPSC_ConnectRes) is MPBT_SysError error ? (int)error.dwCode : 0;
        }
    }

    [Fact]
    public async Task Play_changes_the_chips_of_that_club_alone_and_brings_rake_back()
    {
        var (me, lobby) = await ComeAsync("player");
        // The own balance is noted before play, to show at the end that club chips did not touch
        // it.
        var (own, row) = (me.Balance, (await TablesAsync(lobby, NightHarbor)).Single(row => row.n64Ante > 0));
        var table = House.Floor.Find(Family.Velora, (int)row.n64ClubTableNo)!;
        table.Script.IsClosed = true;
        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN);
        // Folds whenever asked, so the rake back checked below needs no more than the antes.
        mirror.Decide = _ => (MD_BTN_FOLD, 0);
        var offer = await mirror.UntilAsync<MPSC_BuyinInfo>();
        // The limits of the row are counted in big blinds, those of the offer in chips.
        Assert.Equal((row.wBuyInLimitMin * row.n64BigBlind, row.wBuyInLimitMax * row.n64BigBlind), (offer.n64Min, offer.n64Max));
        await mirror.HandsAsync(4);
        var (seat, playing) = (offer.cSeat, House.Floor.Clubs.Of(NightHarbor, me));
        Assert.Equal(mirror.Stacks[seat], playing.InPlay);
        Assert.True(playing.RakeBack >= ClubMoney.FirstRakeBack + (row.n64Ante / 100));

        client.Send(new MPBT_ConnectClose());
        // The chips go back to the club account when the seat is given up, so the account is not
        // asked for earlier.
        await mirror.UntilAsync<MPSC_SeatInfo>(info => info.cSeat == seat && info.dwSeatState == 0);
        // Asked before the rake back is paid out, so that total plus rake back must equal the
        // chips held afterwards, with nothing left in play.
        var account = await lobby.AskAsync<LMSC_ClubAccountInfoRes>(new LMCS_ClubAccountInfoReq { nClubID = NightHarbor });
        var paid = await lobby.AskAsync<LMSC_ClubRakeBackRes>(new LMCS_ClubRakeBackReq { nClubID = NightHarbor });
        Assert.Equal(new(account.n64ClubTotalAccount + account.n64ClubRakeBackMoney, 0, 0), House.Floor.Clubs.Of(NightHarbor, me));
        Assert.Equal([paid.n64ClubAccount, ClubMoney.Start, ClubMoney.Start, 0], (await ClubsAsync(lobby)).Select(club => club.n64Account));
        // Hands at a club table do not count in the player's own hold'em record either.
        Assert.Equal((own, 0), (me.Balance, House.Floor.Records.Of(me, Skivo.House.Rules.Game.Holdem).Played));
    }

    /// <summary>
    /// Looks at the sitters once for each of 180 minutes and collects the different accounts. The
    /// lower bound of 30 shows that players do change; without it, empty tables would pass.
    /// </summary>
    [Fact]
    public async Task All_evening_no_more_players_come_to_the_tables_of_a_club_than_it_has_members()
    {
        var (_, lobby) = await ComeAsync("player");
        var club = (await ClubsAsync(lobby)).Single(club => club.osClubName == "TallPines");
        var seen = new HashSet<Account>();
        for (var minutes = 0; minutes < 180; minutes++)
        {
            seen.UnionWith(House.Floor.Of(Family.Velora).Where(table => table.Club == club.nID).SelectMany(table => table.Sitters.Select(sitter => sitter.Player)));
            Clock.Advance(TimeSpan.FromMinutes(1));
        }

        Assert.InRange(seen.Count, 30, club.nMemberCount);
    }

    private static async Task<MS_ClubInfo[]> ClubsAsync(TestClient lobby) => (await lobby.AskAsync<LMSC_JoinedClubListRes>(new LMCS_JoinedClubListReq())).arrMS_ClubInfo;

    private static async Task<MS_ClubTableInfo[]> TablesAsync(TestClient lobby, int club) =>
        (await lobby.AskAsync<LMSC_ClubTableListRes>(new LMCS_ClubTableListReq { nClubID = club })).arrMS_CLUB_TABLE_INFO;

    /// <summary>
    /// A join of 1 applies to the club; 2 leaves it or withdraws an application.
    /// </summary>
    private static async Task<int> JoinAsync(TestClient lobby, byte join, int club) =>
        (int)(await lobby.AskAsync<LMSC_JoinClubRes>(new LMCS_JoinClubReq { bJoin = join, nClubID = club })).bErrorCode;

    /// <summary>
    /// Needs the club in the player's list, as Single throws when it is missing.
    /// </summary>
    private static async Task<(int Standing, long Money, int Members)> StandingAsync(TestClient lobby, int number)
    {
        var club = (await ClubsAsync(lobby)).Single(club => club.nID == number);
        return (club.bMemberStatus, club.n64Account, club.nMemberCount);
    }

    /// <summary>
    /// The account must exist before the login; the tuple is evaluated from left to right, which
    /// keeps that order.
    /// </summary>
    private async Task<(Account Player, TestClient Lobby)> ComeAsync(string id) => (SignUp(id), (await LogInAsync(id)).Lobby);
}
