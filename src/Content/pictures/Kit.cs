using System.Text.RegularExpressions;

namespace Content.Pictures;

/// <summary>
/// The sprites that any layout may name without listing them: they join the layout's first atlas unless that has one
/// of the same name. "Panel_900x560" is the stretchable sprite "Panel", drawn anew at that size.
/// </summary>
public static partial class Kit
{
    /// <summary>Ends the name of the picture that a button shows while it is pressed.</summary>
    const string Pressed = "On";

    /// <summary>Earlier sheets are asked first.</summary>
    static readonly string[] Sheets = ["Kit", "Parts", "Common", "Window"];

    /// <summary>The sprites that the layouts name, by their first atlas.</summary>
    public static ILookup<string, string> Named(Work work, IEnumerable<string> layouts) => layouts
        .Select(work.Text)
        .SelectMany(text => SpriteOfLayer().Matches(text), (text, layer) =>
            (Atlas: FirstAtlas().Match(text).Groups[1].Value, Sprite: layer.Groups[1].Value))
        .Distinct()
        .ToLookup(use => use.Atlas, use => use.Sprite);

    /// <summary>The sprites that are buttons in some layout, by each atlas that the layout uses.</summary>
    public static ILookup<string, string> Buttons(Work work, IEnumerable<string> layouts) => layouts
        .Select(work.Text)
        .SelectMany(text => SpriteOfButton().Matches(text), (text, button) => (text, Sprite: button.Groups[1].Value))
        .SelectMany(
            use => AllAtlases().Match(use.text).Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            (use, atlas) => (Atlas: atlas, use.Sprite))
        .Distinct()
        .ToLookup(use => use.Atlas, use => use.Sprite);

    /// <summary>
    /// Gives each button without a drawn pressed picture one that is a little smaller and lighter. The game darkens a
    /// button that has none, which looks as if it were switched off.
    /// </summary>
    public static List<Drawing> Press(List<Drawing> drawings, IEnumerable<string> buttons)
    {
        var names = drawings.Select(drawing => drawing.Name).ToHashSet();
        return Sort(drawings.Concat(buttons
            .Where(button => !names.Contains(button + Pressed))
            .SelectMany(button => drawings.Where(drawing => drawing.Name == button))
            .Select(drawing => drawing with { Name = drawing.Name + Pressed, IsPressed = true })));
    }

    /// <summary>
    /// An atlas's own drawings with those of the names that the kit can add, in the order of a sprite table.
    /// </summary>
    public static List<Drawing> Complete(
        List<Drawing> own, IEnumerable<string> names, Func<string, List<Drawing>?> sheet)
    {
        var all = own.ToDictionary(drawing => drawing.Name);
        foreach (var name in names.Where(name => !all.ContainsKey(name)))
        {
            var found = Sheets.Select(sheet).Prepend(own)
                .Select(drawings => Pick(drawings ?? [], name, name))
                .FirstOrDefault(picked => picked.Count > 0);
            foreach (var drawing in found ?? []) all.TryAdd(drawing.Name, drawing);
        }
        return Sort(all.Values);
    }

    static List<Drawing> Sort(IEnumerable<Drawing> drawings) =>
        [.. drawings.OrderBy(drawing => drawing.Name, Comparer<string>.Create(AtlasPacker.Compare))];

    /// <summary>
    /// One sprite of a sheet under a name, with its pressed picture if it has one; empty when there is none.
    /// </summary>
    public static List<Drawing> Pick(List<Drawing> sheet, string sprite, string name)
    {
        var picked = new List<Drawing>();
        if (Find(sheet, sprite) is not { } drawing) return picked;
        picked.Add(drawing with { Name = name });
        if (Find(sheet, sprite + Pressed) is { } pressed) picked.Add(pressed with { Name = name + Pressed });
        return picked;
    }

    static Drawing? Find(List<Drawing> sheet, string sprite)
    {
        if (Sized().Match(sprite) is not { Success: true, Groups: var parts })
            return sheet.Find(drawing => drawing.Name == sprite);
        var plain = parts["name"].Value + parts["on"].Value;
        var (width, height) = (int.Parse(parts["w"].Value), int.Parse(parts["h"].Value));
        return sheet.Find(drawing => drawing.Name == plain)?.Resize?.Invoke(width, height);
    }

    [GeneratedRegex(@"^(?<name>\w+)_(?<w>[1-9]\d{0,3})x(?<h>[1-9]\d{0,3})(?<on>On)?$")]
    private static partial Regex Sized();

    [GeneratedRegex(@"^ae +\w+ +atlas +(\S+)", RegexOptions.Multiline)]
    private static partial Regex FirstAtlas();

    [GeneratedRegex(@"^ae +\w+ +atlas +([^#\r\n]+)", RegexOptions.Multiline)]
    private static partial Regex AllAtlases();

    [GeneratedRegex(@"^[ \t]*(?:\d+[ \t]+)?\w+[ \t]+button[ \t]+(\w+)", RegexOptions.Multiline)]
    private static partial Regex SpriteOfButton();

    [GeneratedRegex(@"^[ \t]*(?:\d+[ \t]+)?\w+[ \t]+(?:sprite|sprite3|button|mask)[ \t]+(\w+)", RegexOptions.Multiline)]
    private static partial Regex SpriteOfLayer();
}
