using Content.Ids;

namespace Content.Packing;

/// <summary>Adds a line to content/ids.txt for each downloaded asset that has none, with the next number of its group, and marks no longer what is made now.</summary>
internal static class NewNumbers
{
    public static int Give(Workspace workspace)
    {
        var groups = AssetNumbers.Read(new Work(workspace));
        var file = workspace.Full(AssetNumbers.Path);
        var lines = File.ReadAllLines(file).ToList();
        foreach (var (kind, names) in Assets(workspace).GroupBy(asset => asset.Kind, asset => asset.Name).Select(group => (group.Key, group)))
        {
            var known = groups[kind].Concat(groups.GetValueOrDefault("Pkg" + kind, [])).Select(asset => asset.Name).ToHashSet();
            var start = lines.IndexOf("group " + kind);
            var end = lines.FindIndex(start, line => line.Length == 0);
            if (end < 0)
                end = lines.Count;
            var next = lines[(start + 1)..end].Where(line => char.IsAsciiDigit(line[0])).Select(line => int.Parse(line.Split(' ')[0])).DefaultIfEmpty(-1).Max() + 1;
            var added = names.Where(name => !known.Contains(name)).Select(name => $"{next++} {name}").ToArray();
            lines.InsertRange(end, added);
            Array.ForEach(added, line => Console.WriteLine($"{kind} {line}"));
        }
        var made = Tables.LooseEndsStep.Made(new Work(workspace));
        foreach (var asset in groups.Values.SelectMany(group => group).Where(asset => asset.Later && made.Contains($"{asset.Kind}/{asset.Name}")))
            lines[lines.IndexOf($"{asset.Number} {asset.Name} {AssetNumbers.Later}", lines.IndexOf("group " + asset.Group))] = $"{asset.Number} {asset.Name}";
        File.WriteAllLines(file, lines);
        return 0;
    }

    static IEnumerable<(string Kind, string Name)> Assets(Workspace workspace) =>
        from kind in AssetNumbers.Downloaded
        from path in workspace.Files("items/" + kind)
        select (kind, path["items/".Length..^Path.GetExtension(path).Length][(kind.Length + 1)..]);
}
