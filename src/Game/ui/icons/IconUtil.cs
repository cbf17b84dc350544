/// <summary>Fills the icons of every kind of thing. Not built yet.</summary>
public static partial class IconUtil
{
    public static void Clear() { }
}
