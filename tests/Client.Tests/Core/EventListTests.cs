/*
 * Feeds lobby messages to ListMessages.Apply and checks what the lists found through the
 * DataHelper then hold. The messages build on each other: a list comes in pieces, and later ones
 * add, change or remove single entries. The money test also reads through GlobalData, which picks
 * the player's or the club's amounts by server. xUnit makes a new instance for each test, so each
 * starts with an empty client.
 */
using Skivo.Client.Core.Lists;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Tests.Core;

public sealed class EventListTests : IDisposable
{
    private readonly KnownClient _client = new();

    [Fact]
    public void Tournaments_that_concern_the_player_are_listed_by_their_start()
    {
        // Start times are unsigned: 2_147_483_648 is one more than an int can hold and must still
        // sort behind 2_147_483_647. Number 2 is left out because its end flag outweighs the one
        // for registration, and number 4 because it is being played without the player, who does
        // take part in 5.
        Apply(new LMSC_T_ListRes4 { bSendAll = Piece.First, entries = [Tournament(1, 2_147_483_648, MD_CTS_REGISTRATION), Tournament(2, 5, MD_CTS_REGISTRATION | MD_CTS_END)] });
        Apply(new LMSC_T_ListRes4
        {
            bSendAll = Piece.Last,
            entries = [Tournament(3, 2_147_483_647, MD_CTS_LATERAGISTRATION), Tournament(4, 1, MD_CTS_PLAY), Tournament(5, 2, MD_CTS_PLAY, isIn: 1)],
        });

        Assert.Equal([5, 3, 1], Listed());

        // Number 4 was hidden but kept, so its new state brings it to the front with start 1. A
        // change for the unknown 77 is accepted and alters nothing.
        Apply(new LMSC_TLChangeState { nTournamentNo = 5, bCurrentState = MD_CTS_END });
        Apply(new LMSC_TLChangeState { nTournamentNo = 4, bCurrentState = MD_CTS_REGISTRATION });
        Apply(new LMSC_TLChangeState { nTournamentNo = 77 });
        Assert.Equal([4, 3, 1], Listed());

        IEnumerable<int> Listed() => _client.App.DataHelper.Find<TournamentList>()!.GetTournaListSort().Select(tournament => tournament.info.nTournamentNo);
    }

    [Fact]
    public void Sports_events_are_listed_by_what_can_be_done_with_them()
    {
        Apply(new LMSC_SportsEventListRes
        {
            bSendAll = Piece.First | Piece.Last,
            msEventList =
            [
                Match(1, eSportEvent_State.eES_EventEnd, 1), Match(2, eSportEvent_State.eES_EventEnd, 3), Match(3, eSportEvent_State.eES_PurchaseEnd, 2),
                Match(4, eSportEvent_State.eES_PurchaseWait, 1), Match(5, (eSportEvent_State)50, 0), Match(6, eSportEvent_State.eES_ViewEnd, 0),
            ],
        });
        // Number 4 is known already and stays a single entry. In the result the state counts
        // before the date: 5 has the date 0 but an unknown state and comes last, and 6, whose
        // viewing has ended, is missing.
        Apply(new LMSC_SportsEventListAdd { msEventList = Match(4, eSportEvent_State.eES_PurchaseEnd, 9) });
        Apply(new LMSC_SportsEventListDel { nEventNo = 77 });
        Apply(new LMSC_SportsEventState { nEventNo = 1, bEventState = eSportEvent_State.eES_PurchaseStop });

        Assert.Equal([3, 1, 4, 2, 5], _client.App.DataHelper.Find<SportsMatchList>()!.GetMatchList().Select(entry => entry.msEventInfo.nEventNo));
    }

    [Fact]
    public void Stakes_of_an_event_stay_as_they_came_first()
    {
        Apply(new LMSC_SportsStakeList { nEventNo = 3, n64Stake = [10, 20] });
        Apply(new LMSC_SportsStakeList { nEventNo = 3, n64Stake = [99] });

        Assert.Equal([10, 20], _client.App.DataHelper.Find<SportsStakeList>()!.GetStakeList(3)!);
    }

    [Fact]
    public void Clubs_sort_by_grade_and_number()
    {
        // The grade goes first and the number breaks ties; by number alone 5 would stand before 9.
        MS_ClubInfo[] clubs = [new() { bMemberGrade = 2, nID = 5 }, new() { bMemberGrade = 1, nID = 9 }, new() { bMemberGrade = 1, nID = 3 }];

        Assert.Equal([3, 9, 5], clubs.Order(new CmdSortMS_ClubInfo()).Select(club => club.nID));
    }

    [Fact]
    public void Money_shown_at_a_club_table_is_that_of_the_club()
    {
        var (data, money) = (_client.App.DataHelper, _client.App.GlobalData);
        data.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 500, n64TotalPlayMoney = 50 });
        _client.App.GameManager.FindBaseGameInfo(2).ClubID = 8;
        // Until the club's account has arrived, its table shows -1 rather than the player's own
        // 500.
        Assert.Equal((500, -1), (money.GetTotalAccount(1), money.GetTotalAccount(2)));

        Apply(new LMSC_ClubAccountInfoRes { nClubID = 8, n64ClubTotalAccount = 70, n64ClubInplayMoney = 7, n64ClubRakeBackMoney = 1 });
        // An answer with an error code carries amounts of 0, which must not replace the 70 and 7
        // received before.
        Apply(new LMSC_ClubAccountInfoRes { nClubID = 8, bErrorCode = LMSC_ClubAccountInfoRes.Code.ER_DB_ERROR });
        Assert.Equal((70, 7, 50), (money.GetTotalAccount(2), money.GetPlayMoney(2), money.GetPlayMoney(-1)));

        // This message sets two amounts, and the third value of the record is 0 afterwards.
        data.Find<DmClubMoney>()!.SetData(8, new MPSC_ChangeClubAccount { n64TotalClubAccount = 60, n64TotalClubPlayMoney = 17 });
        Assert.Equal(new ClubMoneyDefine(60, 17, 0), data.Find<DmClubMoney>()!.Find(8));
    }

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// The state comes as an int because flags are joined with |, which gives an int in C#; the
    /// message holds a byte.
    /// </summary>
    private static TournamentEntry Tournament(int number, uint start, int state, byte isIn = 0) =>
        new() { info = new MS_T_TourInfo3 { nTournamentNo = number, tStartTime = start, bCurrentState = (byte)state, bParticipated = isIn } };

    private static MS_SportsEventList Match(int number, eSportEvent_State state, uint date) =>
        new() { msEventInfo = new MS_SportsEventInfo { nEventNo = number, bEventState = state, tMatchDate = date } };

    /// <summary>
    /// True means that the kind of message is handled, not that something changed: it also holds
    /// for unknown numbers and for answers with an error code.
    /// </summary>
    private void Apply(ZN_PK_HEADER message) => Assert.True(ListMessages.Apply(_client.App, message));
}
