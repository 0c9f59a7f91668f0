namespace Skivo.Platform.Effects;

/// <summary>A short film of pictures and sparks.</summary>
/// <param name="Name">The name by which it is played.</param>
/// <param name="Length">Its length in seconds.</param>
/// <param name="Parts">What it shows, from back to front.</param>
public sealed record EffectClip(string Name, float Length, IReadOnlyList<EffectPart> Parts);
