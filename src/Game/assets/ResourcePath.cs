using Formats;

/// <summary>How the game's assets are named, by what they show.</summary>
public static class ResourcePath
{
    /// <summary>The standing figure outside battle.</summary>
    public static string CharaToHomePrefab(int id, int skin) => CharaToScriptPrefab($"{id}_{skin:00}");

    /// <summary>By the key that a scenario script names.</summary>
    public static string CharaToScriptPrefab(string key) => $"{Config.Current.FigureFolder}/Home/Chara_{key}";

    public static string CharaToBoardPrefab(int id, int skin) =>
        $"{Config.Current.FigureFolder}/Board/Chara_{id}_{skin:00}";

    /// <summary>Null when the enemy's figure is not in the asset list.</summary>
    public static string? EnemyToBoardPrefab(int id) => Qvam.Loader.GetPath(MasterData.Enemy[id].spine);

    public static string CharaIcon(int id, int skin) =>
        Known($"CharacterIconTex/Chara{id}_{skin:00}", "CharacterIconTex/Chara000");

    public static string CharaStatusTex(int id, int skin) =>
        Known($"CharacterStatusTex/CharaStatus{id}_{skin:00}", "CharacterStatusTex/CharaStatus1001_01");

    public static string CharaToSkillFrame(int id, int skin) =>
        Known($"SkillFrame/SkillFrameChara_{id}_{skin:00}", "SkillFrame/SkillFrameChara_1001_01");

    public static string CharaToEcBanner(int id) => Known($"EcBanner/Ec_{id}", "EcBanner/Ec_1001");

    // Icons: the atlas whose first sprite is the picture.
    public static Id.Atlas ItemTexPath(int id) => Icon(MasterData.Item[id].icon);

    public static Id.Atlas FoodsIcon(int id) => Icon(MasterData.Foods[id].icon);

    public static Id.Atlas CardIcon(int id) => Icon(MasterData.Card[id].icon);

    public static Id.Atlas FieldAreaIcon(int id) => Icon(MasterData.Region[id].icon);

    public static Id.Atlas BuildingPartsTexPath(int id) => Icon(MasterData.BuildingParts[id].icon);

    public static Id.Atlas MaterialTexPath(int id) => Icon(MasterData.Material[id].icon);

    public static Id.Atlas SakeTexPath(int id) => Icon(MasterData.Sake[id].icon);

    public static Id.Atlas RangeTexPath(int id) => Icon(MasterData.RangeType[id].icon);

    public static Id.Atlas ArmsIcon(int id) => Icon(MasterData.Arms[id].icon);

    /// <summary>Names of sprites in the atlas of the material icons.</summary>
    public static string MaterialRarityName(int rarity) => $"Star00{rarity}";

    public static string MaterialFrameName(int rarity) => $"Frame_00{rarity}";

    static Id.Atlas Icon(int id) => MasterData.Icon[id].icon;

    static string Known(string name, string otherwise) => Qvam.Loader.GetAtlasId(name) >= 0 ? name : otherwise;
}
