using System.Text.Json;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Diagnostics;

/// <summary>
/// Lets another program play in the real window: each line that comes in is answered with one line of JSON, the
/// <see cref="Sight"/> of the next frame. What the presses hit is logged.
/// </summary>
public sealed class SightTeller
{
    private readonly Stage _stage;
    private int _presses;
    private bool _hasHit;

    public SightTeller(Stage stage, TextReader questions, TextWriter answers)
    {
        _stage = stage;
        stage.Input.Pressed += Count;
        var listener = new Thread(Listen) { IsBackground = true, Name = nameof(SightTeller) };
        listener.Start();

        void Listen()
        {
            while (questions.ReadLine() != null)
            {
                stage.Post(() => answers.WriteLine(JsonSerializer.Serialize(Look())));
            }
        }
    }

    private Sight Look() => new([.. _stage.WidgetsInSight().Select(SeenWidget.Of)], _presses, _hasHit, _stage.Input.IsPressing);

    private void Count(SceneObject? hit)
    {
        _presses++;
        _hasHit = hit != null && _stage.Input.TakesPress(hit.Widget!);
        _stage.Log.Info($"The press hits {hit?.Name ?? "nothing"}{(_hasHit ? "" : " and does not count")}");
    }
}
