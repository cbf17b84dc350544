namespace Content.Ids;

/// <summary>Reads content/ids.txt, the committed numbers of all assets.</summary>
public static class AssetNumbers
{
    public const string Path = "content/ids.txt";

    /// <summary>Stands behind the name of an asset that nobody has made yet.</summary>
    public const string Later = "later";

    /// <summary>Groups in the order of the asset list, which numbers them from 0.</summary>
    public static readonly string[] Downloaded = ["Ae", "Atlas", "Bgm", "Bytes", "Prefab", "Se", "Voice"];

    /// <summary>What comes with the game, by its folder.</summary>
    public static readonly string[] Packaged =
        ["PkgAe", "PkgAtlas", "PkgBgm", "PkgBytes", "PkgPrefab", "PkgSe", "Texture"];

    /// <summary>All living assets by group, each group in the order of its numbers.</summary>
    public static Dictionary<string, Asset[]> Read(Work work)
    {
        var groups = Downloaded.Concat(Packaged).ToDictionary(name => name, _ => new List<Asset>());
        string? group = null;
        foreach (var (line, text) in work.Lines(Path))
        {
            if (text.Length == 0 || text[0] == '#')
                continue;
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is ["group", var name])
                group = groups.ContainsKey(name)
                    ? name
                    : throw new SourceError(Path, line, "group", $"{name} is none of {string.Join(" ", groups.Keys)}");
            else if (group != null && words is [var first, var asset, .. var mark] && mark is [] or [Later]
                && int.TryParse(first, out var number) && number >= 0)
                groups[group].Add(new Asset(group, number, asset, line, mark.Length > 0));
            else
                throw new SourceError(
                    Path, line, "asset", $"\"group NAME\" or \"NUMBER NAME\" is expected, not \"{text}\"");
        }
        return groups.ToDictionary(pair => pair.Key, pair => Sorted(pair.Value));
    }

    static Asset[] Sorted(List<Asset> assets)
    {
        // A merge may have left a line twice, one of them still marked as put off.
        assets = [.. assets.GroupBy(asset => (asset.Number, asset.Name), (_, twins) =>
            twins.OrderBy(asset => asset.Later).First())];
        var numbers = new HashSet<int>();
        var constants = new HashSet<string>();
        foreach (var asset in assets)
        {
            if (!numbers.Add(asset.Number))
                throw new SourceError(
                    Path,
                    asset.Line,
                    "number",
                    $"{asset.Group} {asset.Number} is given twice; remove the line that is yours and number again");
            if (asset.Name == "-")
                continue;
            if (!CodeFile.IsName(asset.Constant))
                throw new SourceError(
                    Path, asset.Line, "name", $"{asset.Name} makes no constant: use letters, digits, \"_\" and \"/\"");
            if (!constants.Add(asset.Constant))
                throw new SourceError(Path, asset.Line, "name", $"{asset.Group} holds {asset.Constant} twice");
        }
        var living = assets.Where(asset => asset.Name != "-").OrderBy(asset => asset.Number).ToArray();
        if (assets.Count > 0 && Packaged.Contains(assets[0].Group) && living[^1].Number != living.Length - 1)
            throw new SourceError(
                Path, living[^1].Line, "number", $"the numbers of {living[0].Group} run from 0 without gaps");
        return living;
    }
}
