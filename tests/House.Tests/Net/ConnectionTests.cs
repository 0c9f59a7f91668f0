/*
 * Checks a lobby over real sockets: dropped and silent clients disappear, frames survive being cut
 * or joined, and a test can script, spoil or end a connection. Clients come from the HouseTest
 * base, and their waits for messages move the shared clock. What only the sockets bring about,
 * such as the count falling to zero, is polled in real time by UntilAsync.
 */
using Skivo.Protocol.Frames;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Tests.Net;

public sealed class ConnectionTests : HouseTest
{
    [Fact]
    public async Task A_hundred_connects_and_drops_leave_nothing_behind()
    {
        for (var i = 0; i < 100; i++)
        {
            (await ConnectAsync(House.VeloraLobby)).Dispose();
        }

        await UntilAsync(() => House.VeloraLobby.Count == 0);
    }

    [Fact]
    public async Task A_silent_client_is_dropped_and_a_quiet_evening_keeps_the_line_open_for_others()
    {
        SignUp("quiet");
        var (lobby, _) = await LogInAsync("quiet");
        // At one ping every six seconds this is 300 pings; the request after it proves that the
        // line still stands.
        await lobby.PassAsync(TimeSpan.FromMinutes(30));
        await lobby.AskAsync<LMSC_AccountInfo2>(new LMCS_AccountCheckReq());
        lobby.FallSilent();
        await lobby.PassAsync(TimeSpan.FromMinutes(2));
        await UntilAsync(() => House.VeloraLobby.Count == 0);
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(0, true)]
    public async Task Frames_arrive_however_they_are_cut(int pieceSize, bool joined)
    {
        SignUp("pieces");
        var lobby = await ConnectAsync(House.VeloraLobby);
        (House.VeloraLobby.Line.PieceSize, House.VeloraLobby.Line.JoinsFrames) = (pieceSize, joined);
        var answer = await lobby.AskAsync<LMSC_LoginRes4>(new LMCS_LoginReq4 { szID = "pieces", szPW = "secret" });
        Assert.Equal(VeloraLoginAnswer.Code.ER_NO, answer.bErrorCode);
        await lobby.NextAsync<LMSC_TableOptionList>();
    }

    [Fact]
    public async Task A_test_can_spoil_a_frame_answer_for_a_server_and_kill_it()
    {
        SignUp("script");
        var (lobby, _) = await LogInAsync("script");
        // Null leaves a request to the house, so the second login below still gets a real answer.
        House.VeloraLobby.Line.Answer = request => request is LMCS_RakeBackReq ? [new LMSC_RakeBackRes { n64RakeBackMoney = 77 }] : null;
        Assert.Equal(77, (await lobby.AskAsync<LMSC_RakeBackRes>(new LMCS_RakeBackReq())).n64RakeBackMoney);

        House.VeloraLobby.Line.SpoilNext();
        lobby.Send(new LMCS_RakeBackReq());
        // NextAsync gives null for a bad frame as well as for a closed line; only Broken tells
        // them apart.
        while (await lobby.NextAsync() is not null)
        {
        }

        Assert.Equal(FrameResult.BadDigest, lobby.Broken);

        var (other, _) = await LogInAsync("script");
        House.VeloraLobby.DropAll();
        while (await other.NextAsync() is not null)
        {
        }

        // The line ended between two frames, so the reader was still waiting and had no error.
        Assert.Equal(FrameResult.Waiting, other.Broken);
    }

    [Fact]
    public async Task Nothing_but_the_handshake_is_read_before_the_keys()
    {
        var link = SocketLink.Connect("127.0.0.1", House.VeloraLobby.Port, TimeSpan.FromSeconds(2), Clock);
        // A bare link is not in Clients, so the test must dispose it itself.
        link.Send(new byte[64]);
        await UntilAsync(() => link.IsOver);
        link.Dispose();
    }
}
