using System.Xml.Linq;
using Skivo.Platform.Sound.Band;
using Skivo.Platform.Sound.Synth;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Sound;

/// <summary>All that can be heard, as data: it becomes sound only when it is rendered.</summary>
public sealed class SoundRecipes
{
    private readonly EffectRecipe[] _effects;

    /// <summary>Reads the recipes in the folder "sounds".</summary>
    public SoundRecipes(Content content)
    {
        var bodies = Read(content, "sounds/bodies.xml").Elements().Select(element => new Body(element)).ToDictionary(body => body.Name);
        _effects = [.. Read(content, "sounds/effects.xml").Elements().Select(element => new EffectRecipe(element, bodies))];
        Music = [.. content.List("sounds").Where(path => path.StartsWith("sounds/music-", StringComparison.Ordinal))
            .Select(path => (Func<IEnumerable<ReadOnlyMemory<short>>>)new Piece(Read(content, path), bodies).Perform)];
    }

    /// <summary>The pieces of music; each call plays one anew, in stretches that are valid until the next is taken.</summary>
    public IReadOnlyList<Func<IEnumerable<ReadOnlyMemory<short>>>> Music { get; }

    /// <summary>Renders one effect after the other, each with its index.</summary>
    public IEnumerable<(int Index, SoundClip Clip)> RenderEffects()
    {
        var kitchen = new EffectKitchen();
        foreach (var effect in _effects)
        {
            yield return (effect.Index, kitchen.Render(effect));
        }
    }

    private static XElement Read(Content content, string path) =>
        XmlFile.Read(path, content.Read(path) ?? throw new FileNotFoundException("There are no sound recipes.", path));
}
