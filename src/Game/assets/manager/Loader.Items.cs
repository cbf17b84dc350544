namespace Qvam;

// The asset list as the game asks for it: by group and number, or by name.
public sealed partial class Loader
{
    static Item[][] item_ = [];
    static Dictionary<string, int>[] name2no_ = [];

    public static int GroupCount => item_.Length;

    /// <summary>By number; free numbers are items that are not <see cref="Item.Active"/>.</summary>
    public static Item[] GetItems(int grp) => grp >= 0 && grp < item_.Length ? item_[grp] : [];

    /// <summary>-1 when the group has no such item.</summary>
    public static int GetItemId(int grp, string name) =>
        name != null && grp >= 0 && grp < name2no_.Length ? name2no_[grp].GetValueOrDefault(name, -1) : -1;

    /// <summary>As <see cref="GetItemId"/>, and tells the log which name is unknown.</summary>
    internal static int FindId(int grp, string name)
    {
        var id = GetItemId(grp, name);
        if (id < 0) Engine.Log.Error($"assets: group {grp} has no item {name}");
        return id;
    }

    /// <summary>Name of the item; null when there is none of this number.</summary>
    public static string GetItemPath(int grp, int id) => TryGetItem(grp, id, out var item) ? item.name : null;

    public static void SetVariable(Item[][] items, Dictionary<string, int>[] name2no) => (item_, name2no_) = (items, name2no);

    internal static bool TryGetItem(int grp, int id, out Item item)
    {
        var items = GetItems(grp);
        item = id >= 0 && id < items.Length ? items[id] : default;
        return item.Active;
    }
}
