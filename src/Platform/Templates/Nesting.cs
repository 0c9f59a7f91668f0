using System.Xml.Linq;

namespace Skivo.Platform.Templates;

/// <summary>
/// Watches over templates that are read or built inside one another, by their nodes or by their components: a ring of them
/// would overflow the stack, and a few that each use the next twice would fill the memory.
/// </summary>
internal sealed class Nesting
{
    private int _depth;
    private int _nodes;

    /// <summary>Goes into a node, until the step is disposed.</summary>
    public Step Enter(string file, XElement element)
    {
        _nodes = _depth == 0 ? 1 : _nodes + 1;
        if (_depth >= Limits.Depth || _nodes > Limits.Parts)
        {
            throw new TemplateException(file, element, "the template uses itself, has too many nodes, or nests them too deeply");
        }

        _depth++;
        return new Step(this);
    }

    public readonly struct Step(Nesting nesting) : IDisposable
    {
        public void Dispose() => nesting._depth--;
    }
}
