using Layers = AeId.MaterialIcon;
using Parts = AtlasId.MaterialIcon;

// Icons of what the player holds, by its uid; 0 or less is an empty place.
public static partial class IconUtil
{
    /// <summary>
    /// Goods of any kind; only arms print <paramref name="param"/>.
    /// False, and the icon stays as it is, for a thing that is no longer held.
    /// </summary>
    public static bool SetHeldIcon(
        Qv.AePlayer ae, Qv.Atlas atlas, Id.ITEM_TYPES type, long uid, IconParam param = IconParam.None)
    {
        if (type == Id.ITEM_TYPES.ARMS && UserData.Arms.ContainsKey(uid)) SetArmsIcon(ae, atlas, uid, param);
        else if (type == Id.ITEM_TYPES.MATERIAL && UserData.Material.ContainsKey(uid)) SetMaterialIcon(ae, atlas, uid);
        else if (type == Id.ITEM_TYPES.SAKE && UserData.Sake.ContainsKey(uid)) SetSakeIcon(ae, atlas, uid);
        else if (type == Id.ITEM_TYPES.FOOD && UserData.Foods.ContainsKey(uid)) SetFoodsIcon(ae, atlas, uid);
        else if (type == Id.ITEM_TYPES.ITEM && UserData.Item.ContainsKey(uid)) SetItemIcon(ae, atlas, uid);
        else if (type == Id.ITEM_TYPES.CARD && UserData.Card.ContainsKey(uid)) SetCardIcon(ae, atlas, uid);
        else return false;
        return true;
    }

    public static void SetMaterialIcon(Qv.AePlayer ae, Qv.Atlas atlas, long uid)
    {
        var held = Held(UserData.Material, uid);
        Fill(ae, atlas, IconKind.Material, held?.MaterialId ?? 0, held?.DispQuantity ?? -1);
    }

    public static void SetSakeIcon(Qv.AePlayer ae, Qv.Atlas atlas, long uid)
    {
        var held = Held(UserData.Sake, uid);
        Fill(ae, atlas, IconKind.Sake, held?.SakeId ?? 0, held?.DispQuantity ?? -1);
    }

    public static void SetItemIcon(Qv.AePlayer ae, Qv.Atlas atlas, long uid)
    {
        var held = Held(UserData.Item, uid);
        Fill(ae, atlas, IconKind.Item, held?.ItemId ?? 0, held?.DispQuantity ?? -1);
    }

    public static void SetArmsIcon(Qv.AePlayer ae, Qv.Atlas atlas, long uid, IconParam param = IconParam.None)
    {
        var held = Held(UserData.Arms, uid);
        if (!Fill(ae, atlas, IconKind.Arms, held?.ArmsId ?? 0, play: held != null) || held == null) return;
        Show(ae[Layers.ComText], param switch
        {
            IconParam.None => "",
            IconParam.Power => Text(held.Power),
            IconParam.CoolTime => held.CoolTime.ToString("F1"),
            IconParam.UseCount => Text(held.UseCount),
            _ => Text(held.DispQuantity),
        });
    }

    /// <summary>With a warning when spending it would be a loss.</summary>
    public static void SetFoodsIcon(
        Qv.AePlayer ae, Qv.Atlas atlas, long uid, IconParam param = IconParam.Lv, bool warning = false)
    {
        var held = Held(UserData.Foods, uid);
        if (!Fill(ae, atlas, IconKind.Foods, held?.FoodId ?? 0, play: false) || held == null) return;
        Show(ae[Layers.ComText], param switch
        {
            IconParam.Str => Text(Id.SYSTEM_TEXT.ICON_STR, held.DispStr),
            IconParam.Vit => Text(Id.SYSTEM_TEXT.ICON_VIT, held.DispVit),
            IconParam.Tec => Text(Id.SYSTEM_TEXT.ICON_TEC, held.DispTec),
            IconParam.Men => Text(Id.SYSTEM_TEXT.ICON_MEN, held.DispMen),
            _ => Text(Id.SYSTEM_TEXT.ICON_LV, held.Lv),
        });
        Mark(ae, held, held.Favorite, held.IsEquip);
        ae[Layers.Alert].Visible = warning && GameUtil.IsRemoveFoodsAlert(uid);
    }

    /// <summary>A card always tells its level.</summary>
    public static void SetCardIcon(Qv.AePlayer ae, Qv.Atlas atlas, long uid, IconParam param = IconParam.Lv)
    {
        var held = Held(UserData.Card, uid);
        if (!Fill(ae, atlas, IconKind.Card, held?.CardId ?? 0) || held == null) return;
        Show(ae[Layers.ComText], Text(Id.SYSTEM_TEXT.ICON_LV, held.Lv));
        Mark(ae, held, held.Favorite, held.IsTeams);
        if (held.IsTeams) Show(ae[Layers.EquippedMark], atlas, Parts.PositionMark);
    }

    static void Mark(Qv.AePlayer ae, IMarked held, bool favorite, bool used)
    {
        ae[Layers.New].Visible = held.IsNew;
        ae[Layers.Lock].Visible = favorite;
        ae[Layers.EquippedMark].Visible = used;
    }

    static T? Held<T>(HoldDataListBase<T> list, long uid) where T : HoldDataBase => uid > 0 ? list[uid] : null;
}
