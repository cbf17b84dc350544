public static partial class IconUtil
{
    /// <summary>The value that an icon prints.</summary>
    public enum IconParam
    {
        None,
        Lv,
        Str,
        Vit,
        Tec,
        Men,
        Rank,
        Combat,
        Power,
        CoolTime,
        UseCount,
        Quantity,
    }
}
