/*
 * Gives the tournament tests a house without tables or programme, and the steps from the lobby to
 * a seat. OpenAsync comes first, for it sets Me, Lobby and the login token that the other steps
 * use. PlayAsync then joins them up: it registers, waits for the call in the lobby and lets
 * KnockAsync open a second connection to the table.
 */
using Skivo.House.Accounts;
using Skivo.House.Tests.Games;
using Skivo.House.Tests.Net;
using Skivo.House.Tournaments;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests.Tournaments;

/// <summary>A house whose tournaments the test opens, and a player in its lobby.</summary>
public abstract class TournamentTest : HouseTest
{
    private string _token = "";

    protected override HouseOptions Options => base.Options with { Tables = 0, HasProgramme = false };

    protected Account Me { get; private set; } = null!;

    protected TestClient Lobby { get; private set; } = null!;

    /// <summary>
    /// Meant to be called once in a test, since it signs up the same player each time. Further
    /// tournaments are opened on the house itself.
    /// </summary>
    protected async Task<Tournament> OpenAsync(TournamentPlan plan)
    {
        Me = SignUp("player");
        (Lobby, var login) = await LogInAsync("player");
        _token = login.login_info.szLoginToken;
        return House.Tournaments.Open(plan);
    }

    /// <summary>
    /// Returns the code instead of asserting it, so that refusals can be tested; ER_NO means that
    /// the entry was accepted.
    /// </summary>
    protected async Task<LMSC_TLRegistrationRes.Code> RegisterAsync(Tournament tournament, int type = VLDefineMC.MD_TRT_BUYIN) =>
        (await Lobby.AskAsync<LMSC_TLRegistrationRes>(new LMCS_TLRegistrationReq { nTournamentNo = tournament.Number, bRegistrationType = (byte)type })).bErrorCode;

    protected Task<LMSC_TLBasicInfo4> DetailsAsync(int number) => Lobby.AskAsync<LMSC_TLBasicInfo4>(new LMCS_TLViewChangeReq { nTournamentNo = number, bView = 1 });

    /// <summary>Registers, waits for the call and follows it.</summary>
    protected async Task<(TestClient Client, TableMirror Mirror)> PlayAsync(Tournament tournament)
    {
        Assert.Equal(LMSC_TLRegistrationRes.Code.ER_NO, await RegisterAsync(tournament));
        Assert.Equal(tournament.Number, (await Lobby.NextAsync<LMSC_TEntranceNotice2>()).nTournamentNo);
        var (client, mirror) = await KnockAsync(tournament);
        // Waits for the first news of the standing, so callers get a mirror that the table has
        // already answered.
        await mirror.UntilAsync<MPSC_SemiInfo>();
        return (client, mirror);
    }

    /// <summary>
    /// Sends the request without waiting for an answer; the caller has to read from the mirror
    /// whether it was let in.
    /// </summary>
    protected async Task<(TestClient Client, TableMirror Mirror)> KnockAsync(Tournament tournament)
    {
        var client = await ConnectAsync(House.VeloraGames);
        client.Send(new MPCS_T_ConnectReq { wVersionHigh = 1, wVersionLow = 3, nTournamentNo = tournament.Number, szUserID = Me.Id, szLoginToken = _token });
        return (client, new TableMirror(client, tournament.Plan.Seats));
    }

    /// <summary>
    /// A decision for the mirror that never puts in chips of its own accord: it checks where that
    /// is offered and folds otherwise.
    /// </summary>
    protected static (uint, long)? Wait(SelectRecord offer) => (offer.dwBtnFlags & VLDefine.MD_BTN_CHECK) != 0 ? (VLDefine.MD_BTN_CHECK, 0) : (VLDefine.MD_BTN_FOLD, 0);
}
