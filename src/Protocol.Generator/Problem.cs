/*
 * Carries a mistake from the place where it is found to the compiler's error list. At takes the
 * name and position out of a symbol, and ToDiagnostic builds the error from them later. Only
 * strings and spans are kept, so two equal mistakes compare as equal.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Skivo.Protocol.Generator;

/// <summary>Something in a declaration that can't be turned into code; becomes a compile error.</summary>
internal sealed record Problem(string Where, string What, string Path, TextSpan Span, LinePositionSpan Lines)
{
    private static readonly DiagnosticDescriptor Rule = new(
        "SKP001", "A message can't be read and written as declared", "{0}: {1}", "Protocol", DiagnosticSeverity.Error, true);

    public static Problem At(ISymbol symbol, string what)
    {
        // A class in several parts is blamed at its first location.
        var location = symbol.Locations[0];
        // A member is shown with its class, as in "MS_BJ_Cards.bCardCnt: ...", a class by its name
        // alone.
        var where = symbol is INamedTypeSymbol ? symbol.Name : $"{symbol.ContainingType.Name}.{symbol.Name}";
        return new(where, what, location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span);
    }

    public Diagnostic ToDiagnostic() => Diagnostic.Create(Rule, Location.Create(Path, Span, Lines), Where, What);
}
