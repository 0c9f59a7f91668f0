namespace Skivo.Client.Core.Records;

/// <summary>Called when a button of a popup was pressed or a purchase has ended.</summary>
public delegate void OnCBEvent();
