namespace Skivo.Platform.Diagnostics;

/// <summary>What a player sees, and what his hand has felt.</summary>
/// <param name="Widgets">The widgets in sight, the topmost first.</param>
/// <param name="Presses">How often the pointer's button has gone down.</param>
/// <param name="HasHit">Whether the last press counted: not if what it hit had just come.</param>
/// <param name="IsPressing">Whether the button is still down.</param>
public sealed record Sight(IReadOnlyList<SeenWidget> Widgets, int Presses, bool HasHit, bool IsPressing);
