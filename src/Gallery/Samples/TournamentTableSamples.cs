/*
 * Plays a tournament table through a series of messages, as if a server had sent them, and then
 * opens a panel tab or the result. Prepare sets the player's number and stores the tournament.
 * Fill registers the game, creates its table and feeds it the details, entrants, blinds and
 * standing, followed by the one message that sets a variant apart. Show runs later from a
 * callback; the finish samples override it to bring up the result in place of a tab.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Shell.SceneManager;

namespace Skivo.Gallery.Samples;

/// <summary>The table of the sample tournament at its eighth level, told one more message, with a tab of its panel open or none.</summary>
internal abstract class TournamentTableSample(string name, ZN_PK_HEADER news, string? tab = null) : ISample
{
    /// <summary>
    /// Me has to be among the entrants made in Fill, whose numbers run from 100 to 145.
    /// </summary>
    private const int Server = 1, Me = 113;

    private static readonly string[] Names = ["Wren", "Oskar", "Lumi", "Ravn", "Mika", "Petra", "Ines", "Anton", "Tove"];

    public string Template => $"TournamentTable{name}";

    public void Prepare(App app)
    {
        app.GlobalData.g_iMyUserNo = Me;
        SampleTournament.Store(app);
    }

    public void Fill(App app, SceneObject built)
    {
        var scene = built.Get<GameSceneManager>()!;
        app.AssignManager.AddJoinGameInfo(Server, new TargetGameTable { _SINo = VLDefine_T.MD_CLIENTTYPE_THO, nTournamentNo = SampleTournament.Number });
        // The join info is registered first. The lookup in listEnterRoom below needs the entry for
        // this server to exist by then.
        scene.AddGameKind(new ServerIdInfo(Server, (int)eScene.HoldemGame));
        var table = scene.listEnterRoom[Server];
        table.OnQuickPacket(SampleTournament.Details(app));
        // Chips fall by 2,250 a place, from 101,750 down to 500 for the 46th, so the list is
        // already in order of rank. The player, number 113, is at index 13: named Mika, with
        // 72,500 chips, in 14th place.
        table.OnQuickPacket(new LMSC_TLEntrantsInfo
        {
            nTournamentNo = SampleTournament.Number,
            bSendAll = Piece.First | Piece.Last,
            infos = [.. Enumerable.Range(0, 46).Select(i => new MS_T_EntrantInfo { nUserNo = 100 + i, szNickName = Names[i % Names.Length], n64Chips = 101_750 - (i * 2250) })],
        });
        table.PushPacket(new MPSC_HO_TableOption { bMaxPlayer = 6, n64SBlind = 400, n64BBlind = 800 });
        // Level 8 matches the eighth entry of the stored blinds, and the ante is a tenth of the
        // big blind.
        table.PushPacket(new MPSC_LevelInfo { bLevel = 8, n64SBlind = 400, n64BBlind = 800, n64Ante = 80 });
        // The rank of 14 and the 46 remaining must agree with the entrant list above.
        table.PushPacket(new MPSC_SemiInfo { wRank = 14, wRemaining = 46, wEntrants = 142, tInBreakTime = 252 });
        // Comes after the common messages, so the variant's news meets a table that has its level
        // and standing.
        table.PushPacket(news);
        app.Stage.After(0.2, () => Show(table));
    }

    protected virtual void Show(BaseGame table)
    {
        if (tab != null)
        {
            // The panel is opened first, then its tab is chosen. Without a tab the panel stays
            // closed.
            table.OnClickTournaInfo();
            table.Object.FindAnywhere(tab)!.Get<Toggle>()!.IsChecked = true;
        }
    }
}

internal sealed class TournamentWaitingSample() : TournamentTableSample("Waiting", new MPSC_HO_TournamentOption { bCurrentState = 7, dwRemainOrPassedTime = 45 }, "btnBlind");

/// <summary>
/// The 252 seconds repeat the break time that Fill sends in MPSC_SemiInfo.
/// </summary>
internal sealed class TournamentBreakSample() : TournamentTableSample("Break", new MPSC_BreakTimeInfo { bShowMsg = 1, dwBreakTime = 252 }, "btnRank");

/// <summary>
/// The template is TournamentTablePrizes, which does not follow the class name.
/// </summary>
internal sealed class TournamentBalancingSample() : TournamentTableSample("Prizes", new MPSC_T_StatusInfo { bType = MPSC_T_StatusInfo.eType.eSI_CHANGE_TABLE }, "btnPrize");

/// <summary>
/// Passes no tab, since its own Show replaces the one that would open it. The prize is ready-made
/// text and is not worked out from the place.
/// </summary>
internal abstract class TournamentFinishSample(string name, int place, string prize)
    : TournamentTableSample(name, new MPSC_T_StatusInfo { bType = MPSC_T_StatusInfo.eType.eSI_FINAL_TABLE_STATE, n64Data = 1 })
{
    // The result is looked for among hidden objects too, and gets the server number from the
    // table.
    protected override void Show(BaseGame table) => table.Object.GetBelow<TournaResult>(includeHidden: true)!
        .Show(table.ServerID, place, prize, new LastHand([14, 25, 1, 44, 24, 49, 17, 13, 20], [new(100, "Wren"), new(101, "Oskar")]));
}

internal sealed class TournamentWonSample() : TournamentFinishSample("Won", 1, "$4,260,000");

internal sealed class TournamentLostSample() : TournamentFinishSample("Lost", 5, "$1,136,000");
