using QvUtil;
using Layers = AeId.SakeBreweryList;

/// <summary>Picks a sake card for a slot of a building.</summary>
public sealed class DialogSelectSakeCard : BreweryPicker<DialogSelectSakeCard>
{
    const int Rows = 3, Columns = 7;

    /// <summary>The frame of a selected cell reaches beyond the cell.</summary>
    const float TopMargin = 20;

    /// <summary>The card in the slot, before and after; -1 for none.</summary>
    public int SelectPartsId { get; set; } = -1;

    /// <summary>The building whose slot is filled: a card fits into it only once.</summary>
    public BuildingData Build { get; set; }

    public override void Load()
    {
        base.Load();
        LoadPicker("BuildingList", Id.Atlas.CharacterIcon);
    }

    public override void Init()
    {
        base.Init();
        ae_[Layers.MaterialSelectTitle].Visible = false;
        Label(Layers.AdviceText, Id.SYSTEM_TEXT.SAKE_BREWING_CARD_ADVICE);
        Label(Layers.NoIconListText, Id.SYSTEM_TEXT.SAKE_BREWING_SAKE_CARD_NONE);
        scroll_.PaddingTop = TopMargin;
        scroll_.Init(ae_, Layers.SakeBreweryList_, Id.Ae.CharacterIcon, icon_atlas_,
            SakeCardElement.WIDTH, SakeCardElement.HEIGHT, Rows, Columns);
    }

    protected override IElementBase? Chosen() =>
        SelectPartsId > 0 ? new SakeCardElement(MasterData.BuildingParts[SelectPartsId]) : null;

    protected override IEnumerable<IElementBase> Others() => MasterData.BuildingParts.Values
        .Where(card => card.recipe == 0 || BrewPlan.IsActive(card))
        .Where(card => card.id != SelectPartsId && !Build.SakeCards.Exists(placed => placed.pid == card.id))
        .Select(card => new SakeCardElement(card));

    protected override PickerNote NoteOf(IElementBase entry)
    {
        var card = MasterData.BuildingParts[entry.MasterId];
        return new(card.name, card.text, card.rarity_up, card.tag_1, card.tag_2);
    }

    protected override void Decide(IElementBase? selected) => SelectPartsId = selected?.MasterId ?? -1;

    protected override void ReadPress()
    {
        if (scroll_.ElmList.Find(static card => card.LongTap) is { } pressed)
            SakeCardDetail.OpenDetail(pressed.MasterId, null);
    }
}
