using System.Numerics;
using Engine;
using QvUtil;
using Category = Id.REGION_CATEGORY;
using Layers = AeId.Field;
using Sprites = AtlasId.Field;
using Text = Id.SYSTEM_TEXT;

// The two rows of tabs and the header: where they rest, and their slide from one mode to the other.
public sealed partial class UIQuestList
{
    const float TAB_ANIM_TIME = .3f;

    static readonly TabRow.Tab[] category_tabs_ =
    [
        CategoryTab(Category.MAIN, AeId.FieldTabCategory.MainTab, Text.FIELD_QUEST_CATEGORY_MAIN),
        CategoryTab(Category.EVENT, AeId.FieldTabCategory.EventTab, Text.FIELD_QUEST_CATEGORY_EVENT),
        CategoryTab(Category.DAILY, AeId.FieldTabCategory.DayWeekTab, Text.FIELD_QUEST_CATEGORY_DAILY),
        CategoryTab(Category.TICKET, AeId.FieldTabCategory.ChicketTab, Text.FIELD_QUEST_CATEGORY_TICKET),
    ];

    static readonly TabRow.Tab[] difficulty_tabs_ =
    [
        DifficultyTab(
            Id.DIFFICULTY_TYPE.EASY, AeId.FieldTabDifficulty.NomalTab, Sprites.NomalButton, Sprites.NomalButtonOn),
        DifficultyTab(
            Id.DIFFICULTY_TYPE.NORMAL, AeId.FieldTabDifficulty.HardTab, Sprites.HardButton, Sprites.HardButtonOn),
        DifficultyTab(
            Id.DIFFICULTY_TYPE.HARD, AeId.FieldTabDifficulty.BHardTab, Sprites.BHardButton, Sprites.BHardButtonOn),
    ];

    readonly Qv.Mask tab_mask_ = new();
    TabRow tab_category_, tab_difficult_;
    Tween? slide_;

    /// <summary>Where the tapped row stood: the header flies from there. Null when no row was tapped.</summary>
    Vector2? header_start_;

    static TabRow.Tab CategoryTab(Category category, int button, Text name) =>
        new((int)category, button, name, Sprites.CategoryButton, Sprites.CategoryButtonOn);

    static TabRow.Tab DifficultyTab(Id.DIFFICULTY_TYPE type, int button, int sprite, int chosen) =>
        new((int)type, button, Difficulty.Of(type).Name, sprite, chosen);

    static void Put(Qv.AePlayer ae, Vector2 place)
    {
        (ae.X, ae.Y) = (place.X, place.Y);
        ae.Alpha = 1;
    }

    void LoadTabs()
    {
        tab_category_ = new(Own(Id.Ae.FieldTabCategory), atlas_, category_tabs_);
        tab_difficult_ = new(Own(Id.Ae.FieldTabDifficulty), atlas_, difficulty_tabs_);
    }

    /// <summary>
    /// Puts the mode's tabs and header at rest into their layers; the others stop. An event has no tabs.
    /// </summary>
    void HostTabs()
    {
        Unhost();
        tab_category_.Ae.Stop();
        tab_difficult_.Ae.Stop();
        region_ae_.Stop();
        event_region_ae_.Stop();
        if (Mode == ListMode.Quest) Host(HeaderPlace, Header);
        if (Mode == ListMode.Region) Host(ae_[Layers.TabPos], tab_category_.Ae);
        else if (!IsEvent) Host(ae_[Layers.TabPos], tab_difficult_.Ae);

        static void Host(Qv.AeLayer layer, Qv.AePlayer ae)
        {
            layer.AePlayer = ae;
            ae.Play();
        }
    }

    void Unhost() =>
        ae_[Layers.TabPos].AePlayer = ae_[Layers.RegionPos].AePlayer = ae_[Layers.EventTopPos].AePlayer = null;

    /// <summary>
    /// After a change of the mode one row of tabs pushes the other out, and the header flies to its place or fades.
    /// </summary>
    void SetAnimation()
    {
        state_ = change_ ? State.AnimationWait : State.ScrollWait;
        if (!change_) return;
        Unhost();
        tab_category_.Ae.Play();
        if (!IsEvent) tab_difficult_.Ae.Play();
        Header.Play();

        var tabs = ae_[Layers.TabPos].Centre();
        var width = new Vector2(ae_[Layers.TabPos].W, 0);
        var header_end = HeaderPlace.Centre();
        var header_start = header_start_ ?? header_end;
        var flies = header_start_ != null;
        header_start_ = null;

        var from = Mode == ListMode.Quest ? 0 : 1;
        Place(from);
        slide_ = Tween.Value(this, from, 1 - from, TAB_ANIM_TIME, Place, Eases.OutCubic, () =>
        {
            HostTabs();
            state_ = State.ScrollWait;
        });

        // 0 is the picture of the regions, 1 that of the quests.
        void Place(float way)
        {
            Put(tab_category_.Ae, tabs - width * way);
            Put(tab_difficult_.Ae, tabs + width * (1 - way));
            Put(Header, Vector2.Lerp(header_start, header_end, way));
            if (!flies) Header.Alpha = way;
        }
    }

    /// <summary>Cuts a slide short, because the list changes again or closes.</summary>
    void EndSlide()
    {
        if (slide_ is not { Running: true }) return;
        slide_.Stop();
        HostTabs();
    }

    void DispSlide()
    {
        Header.Disp();
        tab_mask_.Start();
        tab_mask_.Clear();
        tab_mask_.Disp(Texture.White, ae_[Layers.TabMask].Pos, false);
        tab_category_.Ae.Disp();
        tab_difficult_.Ae.Disp();
        tab_mask_.End();
    }
}
