namespace Skivo.Client.Core;

/// <summary>Hands the application's events to every component that waits for them.</summary>
public sealed class EventManager(App app) : AppService(app)
{
    private readonly List<EventBase> _listEvtBase = [];

    public void RegistEvtObject(EventBase listener)
    {
        App.Log.Info("EvtentManager::RegistEvtObject Name:" + listener.Object.Name);
        _listEvtBase.Add(listener);
    }

    public void DeleteEvtObject(EventBase listener)
    {
        App.Log.Info("EvtentManager::DeleteEvtObject Name:" + listener.Object.Name);
        _listEvtBase.Remove(listener);
    }

    /// <summary>Calls every listener, in the order in which they came.</summary>
    public void OnEvtPut(EParam type, string? text = null)
    {
        App.Log.Info($"EventManager::OnEvtPut eventType:{type} Param:{text}");

        // A listener may come or go in answer to the event.
        foreach (var listener in _listEvtBase.ToArray())
        {
            if (!listener.IsDestroyed)
            {
                listener.OnEventProcess(type, text);
            }
        }
    }
}
