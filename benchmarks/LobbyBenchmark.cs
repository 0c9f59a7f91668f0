using Skivo.Gallery;
using Skivo.Platform.Templates;

namespace Skivo.Benchmarks;

/// <summary>The lobby with a full table list, drawn anew in every frame.</summary>
public static class LobbyBenchmark
{
    public static void Run(TextWriter output)
    {
        using var stage = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        stage.Show("LobbyScene");
        stage.Settle();
        output.WriteLine($"lobby: {FrameCost.Of(stage.Screen, _ => stage.App.Stage.Redraw())}");
    }
}
