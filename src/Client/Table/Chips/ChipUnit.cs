namespace Skivo.Client.Table.Chips;

/// <summary>One chip of a throw: its picture and where it lands around the middle.</summary>
internal readonly record struct ChipUnit(string Picture, float X, float Y, float Delay);
