namespace Skivo.Platform.Sound.Band;

/// <summary>A note of the tune, in beats from the start of its bar.</summary>
internal readonly record struct Note(float Beat, float Length, int Key);
