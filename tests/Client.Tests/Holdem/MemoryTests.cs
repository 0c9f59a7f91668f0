using Skivo.Platform.Widgets;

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
        Assert.InRange(later - memory, long.MinValue, 500_000);
        Assert.InRange(more - widgets, int.MinValue, 10);
    }

    private (long Bytes, int Widgets) Measure()
    {
        ClearLog();

        return (GC.GetTotalMemory(forceFullCollection: true), App.Stage.Root.AllBelow<Widget>(includeHidden: true).Count());
    }
}
