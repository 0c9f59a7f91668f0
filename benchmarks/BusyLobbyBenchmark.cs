/*
 * Compares how long a turn prompt takes to show on a quiet client with how long it takes under a
 * flood of lobby messages. MeasureAsync seats the guest and calls PromptDelayAsync twice, and each
 * wait goes through TimeUntilAsync, which also sends the flood between frames. The stopwatch _busy
 * is the switch: while it stands at zero no message is due, so the quiet round has to come before
 * it starts.
 */
using System.Diagnostics;
using Skivo.House.Games;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Benchmarks;

/// <summary>How late a turn prompt shows while the lobby talks without a pause, and how far behind the lobby's own news fall.</summary>
internal sealed class BusyLobbyBenchmark(Guest guest)
{
    private const int MessagesASecond = 200, Prompts = 5;
    private const double Pause = 1, Budget = 0.1;

    private readonly Stopwatch _busy = new();
    private readonly HouseTable _table = guest.House.Floor.Open(Stakes.All.First(stakes => stakes is { Family: Family.Velora, Kind: VLDefine.MD_CLIENTTYPE_HO, SmallBlind: 1_000 }));
    private int _told;

    public static async Task RunAsync(TextWriter output)
    {
        await using var guest = await Guest.ComeAsync();
        await new BusyLobbyBenchmark(guest).MeasureAsync(output);
    }

    private async Task MeasureAsync(TextWriter output)
    {
        _table.Script.IsClosed = true;
        await guest.SitDownAsync(_table);
        var quiet = await PromptDelayAsync();
        _busy.Start();
        var busy = await PromptDelayAsync();
        // The flood goes on while this message travels, and the total of 1 is the mark by which
        // its arrival is seen.
        guest.House.VeloraMembers.Tell(guest.Player, new LMSC_AccountInfo { account_info = new() { n64TotalAccount = 1, nAccountSeqNo = int.MaxValue } });
        var news = await TimeUntilAsync(() => guest.App.DataHelper.Find<MS_DBLoginInfo4>()!.n64TotalAccount == 1);
        output.WriteLine(FormattableString.Invariant(
            $"a turn prompt shows after {quiet:F2} s; at {MessagesASecond} lobby messages a second after {busy:F2} s (budget {Budget} more), the lobby's own news after {news:F2} s"));
    }

    // The slowest of some prompts, each after a pause in which the lobby's messages can pile up.
    private async Task<double> PromptDelayAsync()
    {
        var (game, slowest) = (guest.Game!, 0.0);
        var fold = game.Object.FindAnywhere("_objFold")!;
        for (var turn = 1u; turn <= Prompts; turn++)
        {
            var pause = Stopwatch.StartNew();
            await TimeUntilAsync(() => pause.Elapsed.TotalSeconds >= Pause);
            _table.Tell(guest.Player, new MPSC_HO_SelectReq { cSeat = game.bMySeat, dwTableActionID = turn, rSelect = new() { dwBtnFlags = VLDefine.MD_BTN_FOLD | VLDefine.MD_BTN_CALL } });
            slowest = Math.Max(slowest, await TimeUntilAsync(() => fold.IsActive));
            game.OnShortcutFold();
            // The condition is asked before the first frame, so a button still active from this
            // turn would end the next turn's wait at once with a delay near zero.
            await TimeUntilAsync(() => !fold.IsActive);
        }

        return slowest;
    }

    private Task<double> TimeUntilAsync(Func<bool> condition) => guest.UntilAsync(condition, () =>
    {
        // Sends what is due by the clock, not a fixed number a frame: after a frame of 0.05 s, 10
        // messages follow. _told is a field, so the count carries on from one wait to the next.
        for (; _told < _busy.Elapsed.TotalSeconds * MessagesASecond; _told++)
        {
            guest.House.VeloraMembers.Tell(guest.Player, new LMSC_SummaryInfo { bGSNo = _table.Server, wTableNo = _table.Number });
        }

        guest.Frame();
    });
}
