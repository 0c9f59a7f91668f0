/*
 * Sends one event to three listeners, the first of which destroys the second while the event is
 * being delivered. The second must then stay silent, and the third must still be reached.
 */
using Skivo.Client.Core;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests.Core;

public sealed class EventManagerTests
{
    [Fact]
    public void Listeners_may_go_while_an_event_is_delivered()
    {
        using var client = new KnownClient();
        var root = client.App.Stage.Root;
        var heard = new List<string>();
        SceneObject? second = null;
        // The lambda reads the variable when the event comes, by which time the second object has
        // been assigned.
        root.AddChild("first").Add<Listener>().Heard = () => second!.DestroyNow();
        second = root.AddChild("second");
        second.Add<Listener>().Heard = () => heard.Add("second");
        root.AddChild("third").Add<Listener>().Heard = () => heard.Add("third");
        client.App.Stage.Frame();

        client.App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);

        Assert.Equal(["third"], heard);
    }

    private sealed class Listener : EventBase
    {
        public Action? Heard { get; set; }

        public override void OnEventProcess(EParam type, string? text) => Heard?.Invoke();
    }
}
