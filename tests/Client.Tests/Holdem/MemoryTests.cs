/*
 * Measures managed memory and the number of widgets before and after long play, to find hands or
 * tables that are kept after their end. Both tests first play a while, so that whatever is loaded
 * once is already there at the first measurement, and then compare it with a second one.
 */
using Skivo.Platform.Widgets;
using static Skivo.Protocol.GameCommon.VLDefine;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Holdem;

/// <summary>Memory is that of the whole process, so nothing else may run meanwhile.</summary>
[CollectionDefinition("Memory", DisableParallelization = true)]
public sealed class MemoryCollection;

[Collection("Memory")]
public sealed class MemoryTests : HoldemTest
{
    [Fact]
    public async Task Hands_leave_nothing_behind_in_memory()
    {
        FrameTime = 1.0 / 15;
        await GoAsync(OpenTable(6, [.. Enumerable.Range(0, 5)]));
        await PlayAsync(10, keys => keys[0]);
        var (memory, widgets) = Measure();
        await PlayAsync(30, keys => keys[0]);
        var (later, more) = Measure();
        // Only growth is limited. The lower bound is open because memory may just as well shrink.
        Assert.InRange(later - memory, long.MinValue, 500_000);
        Assert.InRange(more - widgets, int.MinValue, 10);
    }

    [Fact]
    public async Task Tables_of_all_games_that_were_left_stay_nowhere()
    {
        FrameTime = 1.0 / 15;
        HouseTable[] tables =
        [
            OpenTable(6, [0, 1, 2]), OpenTable(5, [0, 1, 2], kind: MD_CLIENTTYPE_SC), OpenTable(3, [0, 1], kind: MD_CLIENTTYPE_OFC), OpenTable(3, [0], kind: MD_CLIENTTYPE_MBJ),
        ];
        await VisitAsync(tables, 4);
        var (memory, widgets) = Measure();
        await VisitAsync(tables, 12);
        var (later, more) = Measure();
        Assert.InRange(later - memory, long.MinValue, 1_000_000);
        Assert.InRange(more - widgets, int.MinValue, 10);
    }

    private async Task VisitAsync(HouseTable[] tables, int times)
    {
        // One round opens all the tables together, lets them run, and then leaves whichever is
        // shown until none is left. The pauses let each departure finish before the next step or
        // the measurement.
        for (; times > 0; times--)
        {
            foreach (var table in tables)
            {
                await GoAsync(table);
            }

            await RunAsync(3);
            while (TableOf(Me) is { } shown)
            {
                shown.LeaveTable();
                await RunAsync(0.5);
            }

            await RunAsync(2);
        }
    }

    private (long Bytes, int Widgets) Measure()
    {
        // The log grows with every message and would otherwise count as memory left behind.
        ClearLog();

        return (GC.GetTotalMemory(forceFullCollection: true), App.Stage.Root.AllBelow<Widget>(includeHidden: true).Count());
    }
}
