namespace Qvam;

// The asset list as the game asks for it: by group and number, or by name.
public sealed partial class Loader
{
    // Numbers lie far apart, so each group is a dictionary.
    static Dictionary<int, Item>[] item_ = [];
    static Dictionary<string, int>[] name2no_ = [];

    public static int GroupCount => item_.Length;

    /// <summary>In the order of the list.</summary>
    public static IEnumerable<Item> GetItems(int grp) => grp >= 0 && grp < item_.Length ? item_[grp].Values : [];

    /// <summary>A free number gives an item that is not <see cref="Item.Active"/>.</summary>
    public static Item GetItem(int grp, int id) =>
        grp >= 0 && grp < item_.Length ? item_[grp].GetValueOrDefault(id) : default;

    /// <summary>One more than the highest number of the group.</summary>
    static int GetNumberCount(int grp) => GetItems(grp).Select(item => item.id + 1).DefaultIfEmpty().Max();

    /// <summary>-1 when the group has no such item.</summary>
    public static int GetItemId(int grp, string? name) =>
        name != null && grp >= 0 && grp < name2no_.Length ? name2no_[grp].GetValueOrDefault(name, -1) : -1;

    /// <summary>As <see cref="GetItemId"/>, and tells the log which name is unknown.</summary>
    internal static int FindId(int grp, string name)
    {
        var id = GetItemId(grp, name);
        if (id < 0) Engine.Log.Error($"assets: group {grp} has no item {name}");
        return id;
    }

    /// <summary>Name of the item; null when there is none of this number.</summary>
    public static string? GetItemPath(int grp, int id) => TryGetItem(grp, id, out var item) ? item.name : null;

    public static void SetVariable(Dictionary<int, Item>[] items, Dictionary<string, int>[] name2no)
    {
        item_ = items;
        name2no_ = name2no;
    }

    internal static bool TryGetItem(int grp, int id, out Item item)
    {
        item = GetItem(grp, id);
        return item.Active;
    }
}
