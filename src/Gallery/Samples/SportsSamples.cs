/*
 * Shows the sports betting tab, its stake choice, the confirmation and the order list with six
 * invented matches. SportsSample.Events turns the table of matches into server records timed
 * against the stage clock, and the samples take their data from it. The lobby samples deliver
 * those records as packets after a short delay and then press the controls, while the two popups
 * get their data through a direct call.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Events.Sports;
using Skivo.Client.Lobby;
using Skivo.Client.Net;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Gallery.Samples;

/// <summary>Matches in every state.</summary>
internal static class SportsSample
{
    /// <summary>
    /// A row's position becomes its event number, and the samples pick event 1, Orrin Rovers
    /// against Port Maro, for the bet and the confirmation. Moving rows changes what those show.
    /// Seconds is the start relative to now: -3,000 began 50 minutes ago, and 5,530 starts in 1
    /// hour, 32 minutes and 10 seconds.
    /// </summary>
    private static readonly (string League, string Home, string Away, eSportEvent_State State, int Seconds, ushort[] Odds)[] All =
    [
        ("Lantern League", "Brindle Harbour", "Kestrel Vale", eES_PurchaseEnd, -3_000, [210, 340, 325]),
        ("Lantern League", "Orrin Rovers", "Port Maro", eES_Purchased, 5_530, [185, 420, 350]),
        ("Ember Cup", "Selka Bay", "Dunmarrow", eES_Purchased, 92_130, [260, 275, 310]),
        ("Tidewater League", "Vinterholt", "Ashmere", eES_PurchaseWait, 175_630, [145, 650, 430]),
        ("Ember Cup", "Redfen Forge", "Calder Isle", eES_PurchaseStop, 260_000, [230, 305, 320]),
        ("Tidewater League", "Tarn Valley", "Lowmoor Mills", eES_EventEnd, -18_000, [310, 220, 330]),
    ];

    public static MS_SportsEventList[] Events(App app)
    {
        var now = (uint)app.Stage.Clock.GetUtcNow().ToUnixTimeSeconds();
        // Adding the signed offset to the unsigned time is done in 64 bits, so negative offsets
        // work before the cast back. The home score stays 2 while the away score runs 1, 1, 2, 2,
        // 3, 3, which gives two home wins, two draws and two away wins.
        return [.. All.Select((match, number) => new MS_SportsEventList
        {
            msEventInfo = new MS_SportsEventInfo
            {
                nEventNo = number, szLeague = match.League, szTeam = [match.Home, match.Away], bEventState = match.State,
                tDBTime = now, tMatchDate = (uint)(now + match.Seconds), wOdds = match.Odds,
            },
            msMatchInfo = new MS_MatchInfo { bHomeScore = 2, bAwayScore = (byte)(1 + (number / 2)) },
        })];
    }
}

internal class LobbySportsSample : ISample
{
    public virtual string Template => "LobbySports";

    public void Prepare(App app)
    {
        LobbySample.Fill(app, 8);
        (app.LobbyManager.IsClubUse, app.GameManager.isTransfer) = (true, true);
        app.LobbyManager.GameKind = Define.LOBBY_TAB_SPORT;
    }

    /// <summary>
    /// The messages go out from a delayed callback, not during Fill itself. Their order matters:
    /// the list brings in event 1, the stakes then refer to it, and the click bets on its home
    /// side.
    /// </summary>
    public virtual void Fill(App app, SceneObject built) => app.Stage.After(0.1, () =>
    {
        // First and Last together mark this single message as the whole list.
        Tell(new LMSC_SportsEventListRes { bSendAll = Piece.First | Piece.Last, msEventList = SportsSample.Events(app) });
        Tell(new LMSC_SportsStakeList { nEventNo = 1, n64Stake = [10_000_000, 20_000_000, 50_000_000, 100_000_000] });
        built.GetBelow<SportsTab>()!.EvtSports_OnClickMatchListBet(new SportsPick(1, SportsSide.Home));

        void Tell(ZN_PK_HEADER message) => built.Send(nameof(LobbyScene.OnPacket), new PacketPackage(0, message));
    });
}

internal sealed class LobbySportsStakesSample : LobbySportsSample
{
    public override string Template => "LobbySportsStakes";

    public override void Fill(App app, SceneObject built)
    {
        base.Fill(app, built);
        // Both delays count from the same Fill, so this press comes 0.1 after the base class has
        // sent the list and chosen the match whose stakes are wanted.
        app.Stage.After(0.2, () => built.GetBelow<SportsInfo>()!.Object.Send("OnClickStake"));
    }
}

internal sealed class SportsConfirmSample : ISample
{
    public string Template => "SportsConfirmPopup";

    public void Fill(App app, SceneObject built) => built.Get<SportsConfirm>()!.SetInfo(SportsSample.Events(app)[1].msEventInfo, SportsSide.Home, 50_000_000);
}

internal sealed class SportsOrderSample : ISample
{
    public string Template => "SportsOrderPopup";

    // Without a player nothing is asked.
    public void Prepare(App app) => app.DataHelper.Remove<MS_DBLoginInfo4>();

    public void Fill(App app, SceneObject built)
    {
        var events = SportsSample.Events(app);
        // Twelve orders go round the six matches twice. Each is 100,000 seconds older than the one
        // before, so the last lies 1,100,000 seconds back, nearly 13 days.
        built.Get<SportsOrderPopup>()!.SetOrderList(Enumerable.Range(0, 12).Select(place =>
        {
            var info = events[place % events.Length].msEventInfo;
            // The possible win scales with the first odds: 210 gives 42,000,000. The pick cycles
            // through 1, 0 and -1. The result is 2 for the first order, then 0, 1, 1, 0, 0, 1, 1,
            // 0, 0, 1, 1.
            return new SportsOrderInfo
            {
                dwDate = info.tDBTime - (uint)(place * 100_000), strHome = info.szTeam[0], strAway = info.szTeam[1], wOdds = info.wOdds[0],
                lPossible = 200_000L * info.wOdds[0], cPickTeam = (sbyte)(1 - (place % 3)), cResult = (sbyte)(place == 0 ? 2 : place % 4 / 2),
            };
        }));
    }
}
