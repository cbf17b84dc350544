/// <summary>
/// A kind of held thing that is fused and sold, ten at a time: how its icons look, and when losing one deserves a
/// warning.
/// </summary>
/// <param name="SetIcon">Fills an icon with the thing of a uid and its level, with or without the warning mark.</param>
public sealed record FeedKind(
    Id.Atlas IconAtlas,
    Id.Ae SmallIcon,
    Action<Qv.AePlayer, Qv.Atlas, long, bool> SetIcon,
    Func<long, bool> IsLoss,
    Id.SYSTEM_TEXT Warning)
{
    /// <summary>How many are fused or sold at once.</summary>
    public const int Most = 10;

    public static readonly FeedKind Chara = new(
        Id.Atlas.CharacterIcon,
        Id.Ae.CharacterIcon160,
        static (icon, atlas, uid, warning) =>
            IconUtil.SetCharaIconSimple(icon, atlas, uid, IconUtil.IconParam.Lv, warning),
        GameUtil.IsRemoveCharaAlert,
        Id.SYSTEM_TEXT.CHARA_MENU_SELL_CONFIRM_WARNING);

    public static readonly FeedKind Food = new(
        Id.Atlas.MaterialIcon,
        Id.Ae.MaterialIconSmall160,
        static (icon, atlas, uid, warning) => IconUtil.SetFoodsIcon(icon, atlas, uid, IconUtil.IconParam.Lv, warning),
        GameUtil.IsRemoveFoodsAlert,
        Id.SYSTEM_TEXT.FOOD_MENU_SELL_CONFIRM_WARNING);
}
