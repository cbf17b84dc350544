/// <summary>The footer with a tab for each area. Not built yet.</summary>
public partial class MainMenu
{
    /// <summary>The tabs.</summary>
    public enum eButtonType
    {
        None,
        Home,
        Chara,
        Foods,
        Arms,
        Shop,
        Teams,
    }
}
