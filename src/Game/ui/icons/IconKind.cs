using Parts = AtlasId.MaterialIcon;

/// <summary>
/// How the icons of one kind of thing look, by the thing's number: its picture, and if it has them a name, a rarity and
/// the rarity's star.
/// </summary>
/// <param name="Frame">Sprite of the frame before the rarity decides; -1 for none.</param>
/// <param name="NameLength">Longer names are cut.</param>
internal sealed record IconKind(
    Func<int, Id.Atlas> Picture,
    Func<int, string?>? Name = null,
    Func<int, Id.RARITY>? Rarity = null,
    bool Star = false,
    int Frame = Parts.Frame_001,
    int NameLength = IconKind.ICON_NAME_LENGTH)
{
    const int ICON_NAME_LENGTH = 6;

    public static readonly IconKind
        Chara = new(FirstLook, static id => MasterData.Chara[id].name, Frame: Parts.Frame_003),
        Arms = new(ResourcePath.ArmsIcon, static id => MasterData.Arms[id].name, Frame: Parts.Frame_Arms),
        Foods = new(ResourcePath.FoodsIcon, static id => MasterData.Foods[id].name,
            static id => MasterData.Foods[id].rarity, true, -1),
        Card = new(ResourcePath.CardIcon, static id => MasterData.Card[id].name,
            static id => MasterData.Card[id].rarity, true),
        Material = new(
            ResourcePath.MaterialTexPath,
            static id => MasterData.Material[id].name,
            static id => MasterData.Material[id].rarity),
        Sake = new(ResourcePath.SakeTexPath, static id => MasterData.Sake[id].name,
            static id => MasterData.Sake[id].rarity),
        Item = new(ResourcePath.ItemTexPath, static id => MasterData.Item[id].name),
        CurrencyShop = new(static id => MasterData.PayShop[id].icon);

    // Kinds whose number is that of a row of the icon table.
    public static readonly IconKind
        ItemSet = new(
            Row,
            static icon => Array.Find(MasterData.ItemSets.Values, set => set.icon == icon)?.name,
            Frame: Parts.Frame_Arms),
        Credit = new(Row, static _ => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_CREDIT], NameLength: int.MaxValue),
        ExpUp = new(Row, static _ => MasterData.TextSystem[Id.SYSTEM_TEXT.GAME_EXPUP]),
        Plain = new(Row);

    static Id.Atlas FirstLook(int chara) => (Id.Atlas)Qvam.Loader.GetAtlasId(ResourcePath.CharaIcon(chara, 1));

    static Id.Atlas Row(int icon) => MasterData.Icon[icon].icon;
}
