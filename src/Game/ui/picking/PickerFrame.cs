using QvUtil;
using Layers = AeId.SelectScreen;
using Sprites = AtlasId.SelectScreen;

/// <summary>
/// What stands around the list of a picker: title, counter, decide, undo, check box, sort and back.
/// It works on the layout SelectScreen, and on others that name these layers alike and may lack some.
/// </summary>
public sealed class PickerFrame
{
    /// <summary>The buttons that the owner answers itself.</summary>
    public enum Button
    {
        None,
        Decide,
        Back,
    }

    const int Unshown = -1;

    readonly Qv.AePlayer ae_;
    readonly Qv.Atlas atlas_;
    readonly IPickList list_;
    readonly string counter_;
    SortUtil.eList sort_list_;
    Action<SortUtil.SortData> fill_;
    Action<bool> on_check_;
    bool checked_;
    int shown_count_ = Unshown;

    /// <summary>Writes the captions; the animation is loaded.</summary>
    /// <param name="counter">The two numbers of the counter are the layers with this name and Left or Right.</param>
    public PickerFrame(
        Qv.AePlayer ae, Qv.Atlas atlas, IPickList list, Id.SYSTEM_TEXT empty_text, string counter = "Count")
    {
        ae_ = ae;
        atlas_ = atlas;
        list_ = list;
        counter_ = counter;
        Label(nameof(Layers.SelectCancelButtonText), Id.SYSTEM_TEXT.FOOD_MENU_MIX_SELECT_CANCEL);
        Label(nameof(Layers.DecisionButtonText), Id.SYSTEM_TEXT.COMMON_DECIDE);
        Label(nameof(Layers.NoIconListText), empty_text);
        ae_[nameof(Layers.NoIconListText)].Visible = false;
        if (ae_.CheckLayerName(nameof(Layers.CheckBox))) ae_[Layers.CheckBox].Visible = false;
    }

    /// <summary>The decide button also works while nothing is chosen.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>Runs when the number of chosen things has changed, and after every filling.</summary>
    public Action? CountChanged { get; set; }

    /// <summary>The place of the list.</summary>
    public Qv.AeLayer ListArea => ae_[nameof(Layers.IconList)];

    /// <summary>A sprite of <see cref="AtlasId.SelectScreen"/>; without it the title asks for a character.</summary>
    public void SetTitle(int sprite) => ae_[Layers.Title].Texture = atlas_[sprite];

    /// <summary>The room behind a picker that is a dialog.</summary>
    public void SetBackground(Qv.Atlas.Texture room) => ae_[Layers.BgPos].Texture = room;

    /// <summary>For a screen of home, which has a room, a footer and a back button already.</summary>
    public void UseFrameOfHome() => ae_[Layers.BgFooterBelt].Visible = ae_[Layers.ReturnButton].Visible = false;

    /// <summary>Shows the check box that switches the skills on the icons on and off.</summary>
    public void ShowCheckBox(bool on, Action<bool> on_check)
    {
        on_check_ = on_check;
        ae_[Layers.CheckBox].Visible = true;
        Label(nameof(Layers.SkillDisplayText), Id.SYSTEM_TEXT.CHARA_MENU_SKILL_DISP);
        Check(on);
    }

    /// <summary>At each opening: shows the counter and the sort key before the list is filled.</summary>
    /// <param name="fill">Gives the list its entries in that order; runs in <see cref="Fill"/> and after each new
    /// sort.</param>
    public void Begin(SortUtil.eList sort_list, int chosen, Action<SortUtil.SortData> fill)
    {
        sort_list_ = sort_list;
        fill_ = fill;
        ae_[nameof(Layers.NoIconListText)].Visible = false;
        ShowSortKey();
        ShowCount(chosen);
    }

    /// <summary>Fills the list anew, by the player's sort settings.</summary>
    public void Fill()
    {
        fill_(SortUtil.GetData(sort_list_));
        ae_[nameof(Layers.NoIconListText)].Visible = list_.IsEmpty;
        ShowSortKey();
        shown_count_ = Unshown;
        FollowCount();
    }

    /// <summary>Fills the list anew after some of it has gone; the view stays where they were.</summary>
    public void Refill()
    {
        var place = list_.FirstInView;
        Fill();
        list_.FirstInView = place;
    }

    /// <summary>
    /// Once a frame, after the list's own update. Answers undo, check box and sort itself; every tap has its sound.
    /// </summary>
    public Button Update()
    {
        FollowCount();
        if (Tapped(nameof(Layers.DecisionButton))) return Button.Decide;
        if (Tapped(nameof(Layers.ReturnButton), Id.PkgSe.SE003_sys_cancel)) return Button.Back;
        if (Tapped(nameof(Layers.SelectCancelButton))) list_.Deselection();
        else if (Tapped(nameof(Layers.CheckBox))) Check(!checked_);
        else if (Tapped(nameof(Layers.SortButton))) SortUtil.Ask(sort_list_, Fill);
        return Button.None;
    }

    void FollowCount()
    {
        if (list_.SelectCount == shown_count_) return;
        ShowCount(list_.SelectCount);
        CountChanged?.Invoke();
    }

    void ShowCount(int count)
    {
        shown_count_ = count;
        ae_[counter_ + "Left"].String = count.ToString();
        ae_[counter_ + "Right"].String = list_.SelectLimit.ToString();
        var works = count > 0 || AllowsNone;
        ae_[nameof(Layers.DecisionButton)].Active = works;
        ae_[nameof(Layers.DecisionButtonBlack)].Visible = !works;
    }

    void ShowSortKey() =>
        ae_[nameof(Layers.SortButtonText)].String = SortUtil.GetSortText(SortUtil.GetData(sort_list_).SortType);

    void Check(bool on)
    {
        checked_ = on;
        ae_[Layers.CheckBox].Texture = atlas_[on ? Sprites.SkillCheckButtonOn : Sprites.SkillCheckButton];
        on_check_(on);
    }

    void Label(string layer, Id.SYSTEM_TEXT text) => ae_[layer].String = MasterData.TextSystem[text];

    bool Tapped(string layer, Id.PkgSe se = Id.PkgSe.SE002_sys_decide)
    {
        if (!ae_.CheckLayerName(layer) || !ae_[layer].Tap) return false;
        Sound.Se.Play(se);
        return true;
    }
}
