namespace Skivo.Client.Core.Records;

/// <summary>Called when a popup has closed.</summary>
public delegate void CALLBACK_CloseEvent();
