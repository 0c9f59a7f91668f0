using System.Text;

namespace Skivo.Protocol.Generator;

/// <summary>The lines of a generated class, gathered field by field.</summary>
internal sealed class Code
{
    public StringBuilder Create { get; } = new();

    /// <summary>Run before anything is written: sets counts and lengths from what they count.</summary>
    public StringBuilder Counts { get; } = new();

    public StringBuilder Read { get; } = new();

    public StringBuilder Write { get; } = new();

    /// <summary>The fewest bytes that each field takes, as constant expressions.</summary>
    public List<string> Sizes { get; } = [];
}
