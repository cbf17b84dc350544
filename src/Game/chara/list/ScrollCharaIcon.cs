/// <summary>The grid of held characters behind the character list and every character picker.</summary>
public sealed class ScrollCharaIcon : ScrollViewCharaIconBase
{
    /// <summary>
    /// A character that is made a favourite in its details is dropped and greyed in a single choice too.
    /// </summary>
    public bool LockFavorites { get; set; }

    /// <summary>The scene's grid of icons 192 wide, up to 8 in a row 200 apart. Its cells start loading.</summary>
    public static ScrollCharaIcon Large() =>
        OfScene<ScrollCharaIcon>(Id.Ae.CharacterIcon192, Id.Atlas.CharacterIcon, 8, 200);

    /// <summary>The scene's grid of icons 160 wide, up to 6 in a row 174 apart. Its cells start loading.</summary>
    public static ScrollCharaIcon Small() =>
        OfScene<ScrollCharaIcon>(Id.Ae.CharacterIcon160, Id.Atlas.CharacterIcon, 6, 174);

    /// <summary>An enabled entry for each character.</summary>
    public static List<IconData> Entries(IEnumerable<CharaData> charas) =>
        [.. charas.Select(chara => new IconData { Chara = chara })];

    /// <summary>
    /// Also switches the badges and <see cref="LockFavorites"/> off: the next owner finds the grid plain.
    /// </summary>
    public override void Hide()
    {
        IconReset();
        LockFavorites = false;
        base.Hide();
    }

    /// <summary>Switches the skills on the icons on or off.</summary>
    public void ShowSkills(bool on)
    {
        SkillInfoDisp = on;
        ApplyData();
    }

    /// <summary>Shows the favourite mark that the character has now.</summary>
    public void FavoriteUpdate(long uid)
    {
        if (Find(uid) is { } entry) entry.Chara.Favorite = UserData.Chara[uid].Favorite;
        Refresh();
    }

    /// <summary>After dishes have changed hands.</summary>
    public void FoodsEquipUpdate()
    {
        foreach (var entry in IconDataList) entry.Chara.SetFood(UserData.Chara[entry.UID].FoodUID);
        Refresh();
    }

    protected override void OpenDetail(IconData entry)
    {
        var held = UserData.Chara[entry.UID];
        held.NewFlagDown();
        CharacterDetail.OpenNormal(entry.UID, () =>
        {
            var locks = LockFavorites || SelectType == eSelectType.Multiple;
            if (locks && (held.Favorite || !held.IsTeams)) LockOut(entry, held.Favorite);
            FavoriteUpdate(entry.UID);
        });
    }
}
