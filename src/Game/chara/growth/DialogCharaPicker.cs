/// <summary>
/// Picks the base of a fusion or a skill power-up, or what is fed to it. Favourites and members of teams are no feeds.
/// </summary>
public abstract class DialogCharaPicker<T>() : DialogGridPicker<T, ScrollCharaIcon, ScrollViewCharaIconBase.IconData>(
    Id.Atlas.CharacterScene, AtlasId.CharacterScene.CharacterTopBg, Id.SYSTEM_TEXT.CHARA_MENU_NO_LIST)
    where T : DialogCharaPicker<T>, new()
{
    public enum eStatus
    {
        BaseSelect,
        FeedSelect,
    }

    /// <summary>The icons show the skills.</summary>
    bool skill_on_;

    /// <summary>The base, while its feeds are picked.</summary>
    CharaData? base_;

    public eStatus Status => base_ == null ? eStatus.BaseSelect : eStatus.FeedSelect;

    /// <summary>How many feeds can be picked.</summary>
    protected abstract int MostFeeds { get; }

    /// <summary>
    /// Opens it with the present base chosen. The action gets the choice, or the old base after the back button.
    /// </summary>
    public static void PickBase(CharaData? chosen, Action<CharaData?> on_end) =>
        Pick(null, chosen == null ? [] : [chosen.UID], uids =>
            on_end(UserData.Chara.GetAllowNull(uids.FirstOrDefault())));

    /// <summary>
    /// Opens it with the present feeds chosen. The action gets the choice, or the old feeds after the back button.
    /// </summary>
    public static void PickFeeds(CharaData chara, IEnumerable<long> chosen, Action<long[]> on_end) =>
        Pick(chara, chosen, on_end);

    public override void DispIn()
    {
        var feeds = Status == eStatus.FeedSelect;
        Grid.SelectMaxNum = feeds ? MostFeeds : 1;
        Grid.SelectType = Grid.SelectMaxNum > 1
            ? ScrollCharaIcon.eSelectType.Multiple
            : ScrollCharaIcon.eSelectType.Simple;
        Grid.AlertDisp = Grid.LockFavorites = feeds;
        // Else a short list looks like all friends there are.
        ae_[AeId.SelectScreen.MissingText].String = feeds ? MasterData.TextSystem[Id.SYSTEM_TEXT.CHARA_MENU_MISSING] : "";
        Frame.ShowCheckBox(skill_on_, on => Grid.ShowSkills(skill_on_ = on));
        base.DispIn();
    }

    /// <summary>Whether this kind of picker lists the character at all.</summary>
    protected abstract bool Offers(CharaData chara);

    protected override ScrollCharaIcon LoadGrid() => ScrollCharaIcon.Large();

    protected override List<ScrollViewCharaIconBase.IconData> Entries(SortUtil.SortData sort)
    {
        var offered = SortUtil.CharaSort(sort).Where(Offers);
        if (Status == eStatus.FeedSelect) offered = offered.Where(chara => chara.CanSpend && chara != base_);
        return ScrollCharaIcon.Entries(offered);
    }

    static void Pick(CharaData? chara, IEnumerable<long> chosen, Action<long[]> on_end)
    {
        var picker = Instance;
        picker.base_ = chara;
        picker.SelectUids.Clear();
        picker.SelectUids.AddRange(chosen);
        StaticOpen(() => on_end([.. picker.SelectUids]));
    }
}
