using QvUtil;
using CharaLayers = AeId.EquipmentCharaStatus;
using FoodLayers = AeId.EquipmentCookingStatus;
using Layers = AeId.Equipment;

/// <summary>
/// Brings a character and a dish together: one of them is given, the other is chosen from a list. Two panels show both,
/// the character with the values that the dish would give it. The dialog sends nothing; see <see cref="FoodEquip"/>.
/// </summary>
/// <param name="picks_chara">The dish is given. What is given stands in the upper panel.</param>
public abstract class DialogEquipSelect<T>(bool picks_chara, SortUtil.eList sort_list, Id.SYSTEM_TEXT empty_text)
    : DialogBase<T>
    where T : DialogEquipSelect<T>, new()
{
    Qv.Atlas room_;
    Qv.AePlayer chara_panel_;
    Qv.AePlayer food_panel_;
    IconPlaces chara_icon_;
    IconPlaces food_icon_;
    StatLines stats_;
    FoodSkillRows skills_;
    bool filled_;

    /// <summary>The character: given, or the outcome with -1 for none.</summary>
    public long CharaUID { get; set; } = -1;

    /// <summary>The dish: given, or the outcome with -1 for none.</summary>
    public long FoodUID { get; set; } = -1;

    /// <summary>It was left by its back button.</summary>
    public bool Cancel { get; private set; }

    protected abstract QvUtil.IPickList List { get; }

    /// <summary>The given one's partner at the opening; 0 or less for none.</summary>
    protected abstract long Partner { get; }

    /// <summary>What the panels show as chosen; -1 for none.</summary>
    protected long Chosen { get; private set; }

    /// <summary>What is marked in the list; -1 for none.</summary>
    protected abstract long Marked { get; }

    int EmptyText => picks_chara ? Layers.NoItemText : Layers.NoDishText;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Equipment, Id.Atlas.Equipment);
        room_ = Own(Loader.Atlas.LoadAsync(Id.Atlas.CookingScene));
        chara_panel_ = Own(Id.Ae.EquipmentCharaStatus);
        food_panel_ = Own(Id.Ae.EquipmentCookingStatus);
        chara_icon_ = Own(new IconPlaces(FeedKind.Chara, Id.Ae.CharacterIcon160, nameof(CharaLayers.CharaIcon160)));
        food_icon_ = Own(new IconPlaces(FeedKind.Food, Id.Ae.MaterialIconSmall160, nameof(FoodLayers.ItemIcon160)));
    }

    public override void Init()
    {
        Label(EmptyText, empty_text);
        ae_[Layers.Room].Texture = room_[AtlasId.CookingScene.CookingBg];
        ae_[picks_chara ? Layers.CookingSelectTitle : Layers.CharaSelectTitle].Visible = false;
        ae_[Layers.ListPaper].Visible = picks_chara;
        ae_[Layers.DishPaper].Visible = ae_[Layers.Cupboard].Visible = !picks_chara;
        ae_[Layers.StatusPos01].AePlayer = picks_chara ? food_panel_ : chara_panel_;
        ae_[Layers.StatusPos02].AePlayer = picks_chara ? chara_panel_ : food_panel_;
        chara_icon_.Mount(chara_panel_);
        food_icon_.Mount(food_panel_);
        stats_ = new(chara_panel_, StatLines.WithChanges);
        skills_ = new(food_panel_, atlas_, FoodSkillRows.Equipment);
    }

    public override void DispIn()
    {
        base.DispIn();
        Cancel = false;
        filled_ = false;
        SetOutcome(-1);
        ShowSortKey();
        ae_[EmptyText].Visible = false;
        Choose(Partner > 0 ? Partner : -1);
    }

    public override void UpdateUI()
    {
        if (!filled_) Refill();
        UpdateList();
        if (Marked != Chosen) Choose(Marked);
        if (food_panel_.Active && skills_.Update()) return;
        if (Tapped(Layers.SortButton)) SortUtil.Ask(sort_list, Refill);
        else if (Tapped(Layers.DecisionButton))
        {
            SetOutcome(Chosen);
            Close();
        }
        else if (Cancelled(Layers.ReturnButton))
        {
            Cancel = true;
            Close();
        }
    }

    /// <summary>Gives the list its entries; the first time it slides in.</summary>
    protected abstract void Fill(SortUtil.SortData sort, bool first);

    /// <summary>Lets the list answer touches.</summary>
    protected abstract void UpdateList();

    void Refill()
    {
        Fill(SortUtil.GetData(sort_list), first: !filled_);
        filled_ = true;
        ShowSortKey();
        ae_[EmptyText].Visible = List.IsEmpty;
    }

    void ShowSortKey() => ae_[Layers.SortText].String = SortUtil.GetSortText(SortUtil.GetData(sort_list).SortType);

    void SetOutcome(long uid)
    {
        if (picks_chara) CharaUID = uid;
        else FoodUID = uid;
    }

    void Choose(long uid)
    {
        Chosen = uid;
        // With nothing chosen a decision parts the two; there may be nothing to part.
        var parts = uid <= 0 && Partner > 0;
        Label(Layers.DecisionText, parts ? Id.SYSTEM_TEXT.FOOD_MENU_TAKE_OFF : Id.SYSTEM_TEXT.COMMON_DECIDE);
        Label(Layers.HintText,
            parts ? Id.SYSTEM_TEXT.FOOD_MENU_TAKE_OFF_MSG
            : picks_chara ? Id.SYSTEM_TEXT.CHARA_LIST_SELECT_CHARA
            : Id.SYSTEM_TEXT.FOOD_MENU_SELECT_FOOD);
        ae_.Allow(Layers.DecisionButton, Layers.FusionButtonBlack, uid > 0 || parts);
        var food = UserData.Foods.GetAllowNull(picks_chara ? FoodUID : uid);
        SetFoodInfo(food);
        SetCharaInfo(UserData.Chara.GetAllowNull(picks_chara ? uid : CharaUID), food);
    }

    /// <summary>The changes count against the dish that the character wears now.</summary>
    void SetCharaInfo(CharaData? chara, FoodData? food)
    {
        chara_panel_.Stop();
        if (chara == null) return;
        chara_panel_.Play();
        chara_icon_.Show([chara.UID]);
        chara_panel_[CharaLayers.CharacterName].String = chara.Name;
        var after = FourStats.Of(chara, food);
        stats_.Show(after);
        stats_.ShowChange(after - FourStats.Of(chara, chara.Food));
    }

    void SetFoodInfo(FoodData? food)
    {
        food_panel_.Stop();
        if (food == null) return;
        food_panel_.Play();
        food_icon_.Show([food.UID]);
        food_panel_[FoodLayers.CookingName].String = food.Name;
        skills_.ShowPacked(food);
    }
}
