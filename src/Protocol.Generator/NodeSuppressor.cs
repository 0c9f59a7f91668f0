using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Skivo.Protocol.Generator;

/// <summary>Spares fields marked [Node] the warnings that nobody assigns them: the template does.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NodeSuppressor : DiagnosticSuppressor
{
    private const string Attribute = "Skivo.Platform.Templates.NodeAttribute";

    // Never assigned, never used, could be readonly, not set by the constructor.
    private static readonly ImmutableDictionary<string, SuppressionDescriptor> Rules =
        new[] { "CS0649", "CS0169", "IDE0044", "CS8618" }.ToImmutableDictionary(
            id => id, id => new SuppressionDescriptor($"SKN_{id}", id, "The template fills the field"));

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [.. Rules.Values];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            // A constructor that leaves the field out is blamed itself, and names the field only beside it.
            if (diagnostic.AdditionalLocations.Prepend(diagnostic.Location).Any(place => IsNode(place, context)))
            {
                context.ReportSuppression(Suppression.Create(Rules[diagnostic.Id], diagnostic));
            }
        }
    }

    private static bool IsNode(Location place, SuppressionAnalysisContext context) =>
        place.SourceTree is { } tree
        && tree.GetRoot(context.CancellationToken).FindNode(place.SourceSpan) is VariableDeclaratorSyntax field
        && context.GetSemanticModel(tree).GetDeclaredSymbol(field, context.CancellationToken) is { } symbol
        && symbol.GetAttributes().Any(attribute => attribute.AttributeClass?.ToDisplayString() == Attribute);
}
