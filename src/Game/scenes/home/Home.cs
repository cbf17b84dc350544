/// <summary>The player's base between battles. So far only what others ask of it.</summary>
public partial class Home : GameBaseScene
{
    /// <summary>Its screens. Banners and challenges name them by these names.</summary>
    public enum SubScene
    {
        None,
        Home,
        CharaList,
        CharaMix,
        CharaRankUp,
        CharaSkillUp,
        CharaSell,
        FoodsList,
        FoodsCreate,
        FoodsMix,
        FoodsSell,
        ArmsList,
        ArmsMix,
        ShopItems,
        ShopPack,
        TeamsTop,
        CharacterSummon,
        Infomation,
        Chat,
        Challenge,
        Warehouse,
        Library,
        Config,
        LoginBonus,
    }

    public enum MenuVisibleMode
    {
        AllOn,
        AllOff,
        SideOff,
        HomeOff,
    }

    static DateTime home_load_time_;

    /// <summary>The next start of the scene asks the server for its news again.</summary>
    public static void ResetTime() => home_load_time_ = DateTime.MinValue;

    public void ChangeSubSceneHome(SubScene sub_scene, MainMenu.eButtonType tab) { }

    public void SetMenuVisibleMode(MenuVisibleMode mode) { }
}
