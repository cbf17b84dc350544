/// <summary>Sells up to ten characters at once. Favourites and members of teams are not listed.</summary>
public sealed class UICharaSell : UICharaGrowth
{
    ScrollCharaIcon list_icon_;
    PickerFrame frame_;

    /// <summary>The icons show the skills.</summary>
    static bool s_skill_on_;

    /// <summary>The rows have slid in since the opening or the last sale.</summary>
    bool filled_;

    public override bool Ready => base.Ready && list_icon_.Ready;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.SelectScreen, Id.Atlas.SelectScreen);
        list_icon_ = ScrollCharaIcon.Large();
    }

    public override void Init()
    {
        frame_ = new(ae_, atlas_, list_icon_, Id.SYSTEM_TEXT.CHARA_MENU_NO_LIST);
        frame_.UseFrameOfHome();
        Label(AeId.SelectScreen.MissingText, Id.SYSTEM_TEXT.CHARA_MENU_MISSING);
        frame_.SetTitle(AtlasId.SelectScreen.TitleCharacterRelease);
        frame_.CountChanged = () => Home.ChangeSubSceneConfirmation = list_icon_.SelectCount > 0;
    }

    public override void DispIn()
    {
        base.DispIn();
        filled_ = false;
        list_icon_.SelectType = ScrollCharaIcon.eSelectType.Multiple;
        list_icon_.SelectMaxNum = FeedKind.Most;
        list_icon_.AlertDisp = true;
        frame_.ShowCheckBox(s_skill_on_, on => list_icon_.ShowSkills(s_skill_on_ = on));
        frame_.Begin(SortUtil.eList.CharaSell, 0, Fill);
    }

    public override void DispOut()
    {
        base.DispOut();
        list_icon_.Hide();
    }

    public override void Disp()
    {
        if (!Ready) return;
        ae_.Disp();
        if (filled_) list_icon_.Disp();
    }

    protected override void TakeTaps()
    {
        if (!filled_) frame_.Fill();
        list_icon_.MainUpdate();
        if (frame_.Update() == PickerFrame.Button.Decide) Confirm();
    }

    void Fill(SortUtil.SortData sort)
    {
        var entries = ScrollCharaIcon.Entries(SortUtil.CharaSort(sort).Where(static chara => chara.CanSpend));
        list_icon_.IconParam = SortUtil.GetIconParam(sort.SortType);
        if (filled_) list_icon_.SetData(entries);
        else list_icon_.SetStart(entries, list_icon_.MaxRawNum, frame_.ListArea);
        filled_ = true;
    }

    void Confirm()
    {
        var dialog = DialogCharaSellConfirmation.Instance;
        dialog.SelectCharaUIDs = [.. list_icon_.SelectUids];
        dialog.OkFunc = ShowSold;
        DialogCharaSellConfirmation.StaticOpen();
    }

    void ShowSold()
    {
        Sound.Se.Play(Id.PkgSe.SE012_sys_sell);
        filled_ = false;
        frame_.Refill();
    }
}
