using Content.Ids;
using Formats;
using Qvam;

namespace Content.Packing;

/// <summary>
/// Puts every asset where the game finds it: plain into the game's folder, bundled and scrambled into that of the
/// resource server.
/// </summary>
public sealed class PackStep : Step
{
    static readonly Dictionary<string, BundleKind> kinds = new()
    {
        [".bytes"] = BundleKind.Bytes,
        [".ogg"] = BundleKind.Sound,
        [".png"] = BundleKind.Picture,
        [".template"] = BundleKind.Template,
        [".figure"] = BundleKind.Figure,
    };

    public override IEnumerable<Type> After => [typeof(AssetStep)];

    public override IEnumerable<string> Code => ["Formats/bundle", "Formats/binary", "Formats/assets"];

    /// <summary>A job is named after the places of its asset too, so that it runs again when these change.</summary>
    public override IEnumerable<Job> Jobs(Workspace workspace)
    {
        var known = AssetNumbers.Read(new Work(workspace))
            .ToDictionary(group => group.Key, group => group.Value.Select(asset => asset.Name).ToHashSet());
        foreach (var path in workspace.Files("items")
            .Where(path => !path.StartsWith(ListStep.Folder, StringComparison.Ordinal)))
        {
            var kind = path.Split('/')[1];
            var extension = Path.GetExtension(path);
            var name = path["items/".Length..^extension.Length][(kind.Length + 1)..];
            var packaged = kind == "Texture" ? kind : "Pkg" + kind;
            var inGame = known.TryGetValue(packaged, out var names) && names.Contains(name);
            var onServer = known.TryGetValue(kind, out names) && names.Contains(name) && kind != packaged;
            yield return new Job($"{path}{(inGame ? " game" : "")}{(onServer ? " server" : "")}", work =>
            {
                var bytes = work.Read(path);
                if (inGame)
                    work.Write($"game/{packaged}/{name}{extension}", bytes);
                if (onServer)
                    WriteItem(work, kind, name, new Bundle { Kind = kinds[extension], Asset = bytes }.Write());
                if (!inGame && !onServer)
                    throw new SourceError(
                        AssetNumbers.Path,
                        1,
                        "number",
                        $"{kind} {name} has no number; tools/content number gives it one");
            });
        }
    }

    static void WriteItem(Work work, string kind, string name, byte[] item)
    {
        var hash = Crypto.Encode(item, Hash.GetCode(item));
        work.Write($"{ListStep.Server}/{kind}/{name}.bin", item);
        work.Write($"{ListStep.Folder}{kind}/{name}", $"{item.Length} {hash}");
    }
}
