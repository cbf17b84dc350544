using Layers = AeId.CharacterIcon;
using Parts = AtlasId.CharacterIcon;

// Icons of held characters; a uid of 0 or less is an empty place.
public static partial class IconUtil
{
    const int SkillNameLength = 7;

    static readonly int[] CHARA_RARITY_ICON =
        [Parts.Star001, Parts.Star002, Parts.Star003, Parts.Star004, Parts.Star005];

    /// <summary>By element, from 1 on.</summary>
    static readonly int[] CHARA_ELEMENT_FRAME =
        [Parts.Frame0Red, Parts.Frame0Blue, Parts.Frame0Green, Parts.Frame0White, Parts.Frame0Black];

    // By generic skill slot.
    static readonly int[] SkillLayer = [Layers.SkillName01, Layers.SkillName02, Layers.SkillName03, Layers.SkillName04];
    static readonly int[] SkillLvLayer =
        [Layers.SkillLevel01, Layers.SkillLevel02, Layers.SkillLevel03, Layers.SkillLevel04];

    /// <summary>
    /// With all marks. On demand: the generic skills, a warning when giving the character away would be a loss, and how
    /// much it likes a dish.
    /// </summary>
    public static void SetCharaIcon(
        Qv.AePlayer ae,
        Qv.Atlas atlas,
        long uid,
        IconParam param = IconParam.Lv,
        bool skill = false,
        bool warning = false,
        bool fav_food = false,
        int food_id = -1)
    {
        if (Fill(ae, atlas, uid, param, warning) is not { } chara) return;
        if (param == IconParam.Rank)
            ae[Layers.ParameterText].String = Text(Id.SYSTEM_TEXT.CHARA_DISP_RANK_TEXT, chara.DispRank);
        ae[Layers.New].Visible = ae[Layers.NewWhite].Visible = chara.IsNew;
        ae[Layers.Lock].Visible = chara.Favorite;
        ae[Layers.PositionMark].Visible = chara.IsTeams && !ae[Layers.HittouMark].Visible;
        if (skill) ShowSkills(ae, chara);
        if (!fav_food || !MasterData.Foods.ContainsKey(food_id)) return;
        var food = MasterData.Foods[food_id];
        ae[Layers.VeryFavoriteFood].Visible = food.IsFavorite(chara.CharaId);
        ae[Layers.FavoriteFood].Visible = !food.IsFavorite(chara.CharaId) && food.IsTagMatch(chara.CharaId);
    }

    public static void SetCharaIconSimple(
        Qv.AePlayer ae, Qv.Atlas atlas, long uid, IconParam param = IconParam.Lv, bool warning = false) =>
        Fill(ae, atlas, uid, param, warning);

    static void ShowSkills(Qv.AePlayer ae, CharaData chara)
    {
        ae[Layers.SkillBase].Visible = true;
        for (var i = 0; i < chara.Slot; i++)
        {
            if (chara.GeneralSkillId[i] <= 0) continue;
            Show(ae[SkillLayer[i]], Cut(MasterData.GenericSkill[chara.GeneralSkillId[i]].name, SkillNameLength));
            Show(ae[SkillLvLayer[i]], SkillLevel(chara.GeneralSkillLv[i]));
        }
    }

    /// <summary>What both icons show. Answers the character, or null for an empty place.</summary>
    static CharaData? Fill(Qv.AePlayer ae, Qv.Atlas atlas, long uid, IconParam param, bool warning)
    {
        Hide(ae, Layers.Chara);
        Show(ae[Layers.Frame], atlas, Parts.Frame0Blank);
        Show(ae[Layers.Plate], atlas, Parts.PlateBlank);
        if (Held(UserData.Chara, uid) is not { } chara) return null;
        Show(ae[Layers.StarMark], atlas, CHARA_RARITY_ICON[(int)chara.IdvRarity - 1]);
        if (chara.Element > 0) Show(ae[Layers.Frame], atlas, CHARA_ELEMENT_FRAME[chara.Element - 1]);
        Show(ae[Layers.ParameterText], param switch
        {
            IconParam.Str => Text(Id.SYSTEM_TEXT.ICON_STR, chara.TotalStr),
            IconParam.Vit => Text(Id.SYSTEM_TEXT.ICON_VIT, chara.TotalVit),
            IconParam.Tec => Text(Id.SYSTEM_TEXT.ICON_TEC, chara.TotalTec),
            IconParam.Men => Text(Id.SYSTEM_TEXT.ICON_MEN, chara.TotalMen),
            IconParam.Combat => Text(chara.CombatPower),
            _ => Text(Id.SYSTEM_TEXT.ICON_LV, chara.Lv),
        });
        ae[Layers.ReflectLine].Visible = chara.IsEvolution;
        ae[Layers.HittouMark].Visible = UserData.FavoriteChara?.UID == uid;
        ae[Layers.Alert].Visible = warning && GameUtil.IsRemoveCharaAlert(uid);
        IconTaskSet(ae[Layers.Chara], Picture(chara));
        return chara;
    }
}
