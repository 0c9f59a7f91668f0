namespace Skivo.Client.Core;

/// <summary>A component that hears the application's events from its start to its end.</summary>
public abstract class EventBase : AppComponent
{
    /// <summary>Called with each event and its text.</summary>
    public abstract void OnEventProcess(EParam type, string? text);

    protected override void Started() => App.EventManager.RegistEvtObject(this);

    protected override void Destroyed() => App.EventManager.DeleteEvtObject(this);
}
