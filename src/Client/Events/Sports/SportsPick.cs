namespace Skivo.Client.Events.Sports;

/// <summary>A side of an event. All else about it is read from the stored record, which the server keeps changing.</summary>
public readonly record struct SportsPick(int EventNo, SportsSide Side);
