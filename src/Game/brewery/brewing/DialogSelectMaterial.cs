/*
 * Lets the player choose one held stack of material for a slot. The caller sets MaterialType,
 * Consumption and SelectMUID before opening, because DispIn of the base class builds the list from
 * them through Chosen and Others. After a decision SelectMUID names the new stack; if the player
 * leaves instead, it keeps its value and Cancel is true.
 */
using QvUtil;
using Layers = AeId.SakeBreweryList;

/// <summary>Picks a held material of one type for a slot.</summary>
public sealed class DialogSelectMaterial : BreweryPicker<DialogSelectMaterial>
{
    const int ELEMENT_WIDTH = 192, ELEMENT_HEIGHT = 240, Rows = 5, Columns = 9;

    /// <summary>The first row stands on the board of the shelf.</summary>
    const float TopMargin = 136;

    /// <summary>How much one batch takes.</summary>
    public int Consumption { get; set; }

    public Id.MATERIAL_TYPE MaterialType { get; set; }

    /// <summary>The stack in the slot, before and after; -1 for none.</summary>
    public long SelectMUID { get; set; } = -1;

    public override void Load()
    {
        base.Load();
        LoadPicker("MaterialList", Id.Atlas.MaterialIcon);
    }

    public override void Init()
    {
        base.Init();
        ae_[Layers.CardSelectTitle].Visible = false;
        Label(Layers.AdviceText, Id.SYSTEM_TEXT.SAKE_BREWING_MATERIAL_ADVICE);
        Label(Layers.NoIconListText, Id.SYSTEM_TEXT.WAREHOUSE_MATERIAL_NONE);
        scroll_.PaddingTop = TopMargin;
        scroll_.Init(ae_, Layers.SakeBreweryList_, Id.Ae.MaterialIconSmallName192, icon_atlas_,
            ELEMENT_WIDTH, ELEMENT_HEIGHT, Rows, Columns);
    }

    public override void DispIn()
    {
        base.DispIn();
        // Read at each opening and not in Init, so that the end of the tutorial takes effect the
        // next time the list is shown.
        scroll_.LongTapEnable = UserData.Tutorial.FirstEnd;
    }

    /// <summary>
    /// Null when the lookup finds no stack for the UID, which the base class treats as an empty
    /// slot.
    /// </summary>
    protected override IElementBase? Chosen() =>
        UserData.Material.GetAllowNull(SelectMUID) is { } stack ? new MaterialElement(stack, Consumption) : null;

    /// <summary>
    /// The stack in the slot is left out because the base class puts it in front; otherwise it
    /// would appear twice. With stacks 7, 8 and 9 of the type and 8 in the slot, this yields 7 and
    /// 9 and the list shows 8, 7, 9.
    /// </summary>
    protected override IEnumerable<IElementBase> Others() => UserData.Material.Values
        .Where(stack => stack.Mst.material_type == MaterialType && stack.UID != SelectMUID)
        .Select(stack => new MaterialElement(stack, Consumption));

    protected override PickerNote NoteOf(IElementBase entry)
    {
        var material = UserData.Material[entry.UID].Mst;
        return new(material.name, material.text, (int)material.rarity,
            material.tag_1, material.tag_2, material.tag_3, material.tag_4);
    }

    /// <summary>
    /// Deciding with nothing selected gives -1, which is how the player empties the slot.
    /// </summary>
    protected override void Decide(IElementBase? selected) => SelectMUID = selected?.UID ?? -1;
}
