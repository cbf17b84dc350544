using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Codecs;

/// <summary>Writes the codec of every class marked [WireRecord], and the table that finds them.</summary>
[Generator]
public sealed class CodecGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The steps hand on plain text, so the compiler sees at once when nothing has changed.
        var codecs = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Network.WireRecordAttribute",
            (node, _) => node is ClassDeclarationSyntax,
            (found, _) => RecordCodec.Write((INamedTypeSymbol)found.TargetSymbol));

        context.RegisterSourceOutput(codecs, (output, codec) => output.AddSource(codec.Name + ".g.cs", codec.Source));
        context.RegisterSourceOutput(codecs.Select((codec, _) => codec.Needs).Collect(), (output, needs) =>
            output.AddSource(
                "GeneratedResolverGetFormatterHelper.g.cs",
                ResolverTable.Write(needs.SelectMany(list => list.Split('\n')))));
    }
}
