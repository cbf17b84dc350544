/*
 * Draws one building's page in one of three states, and holds the material and card icons that sit
 * on it. Construction starts the loading; once Ready is true, Init must run before the first Show,
 * because it fills Materials and hangs the icon players into their layers. Show can then be called
 * for whichever building is to be seen, and rewrites cards, materials, costs and tags only for an
 * idle one. Delete releases the players at the end.
 */
using QvUtil;
using Layers = AeId.SakeBreweryDeck;

/// <summary>The picture of one building: not opened, idle or working.</summary>
public sealed class BuildingPage(Qv.Atlas atlas, Qv.Atlas material_atlas, Qv.Atlas card_atlas) : IScreenPart
{
    /// <summary>The start buttons, with the number of batches that each one starts.</summary>
    public static readonly (int Count, int Button, int Text, int Cover)[] StartButtons =
    [
        (1, Layers.Create1Button, Layers.Create1ButtonText, Layers.Create1ButtonBlack),
        (5, Layers.Create5Button, Layers.Create5ButtonText, Layers.Create5ButtonBlack),
        (10, Layers.Create10Button, Layers.Create10ButtonText, Layers.Create10ButtonBlack),
    ];

    public static readonly int[] CARD_ICON_POS =
        [Layers.CardIconPos01, Layers.CardIconPos02, Layers.CardIconPos03, Layers.CardIconPos04, Layers.CardIconPos05];

    /// <summary>
    /// Same order and length as CARD_ICON_POS, since ShowCards uses one slot number for both; the
    /// material tables below are tied together in the same way.
    /// </summary>
    static readonly int[] CardLabels =
        [Layers.CardLabel1, Layers.CardLabel2, Layers.CardLabel3, Layers.CardLabel4, Layers.CardLabel5];
    static readonly int[] ChooseLabels = [Layers.Choose1, Layers.Choose2, Layers.Choose3];
    static readonly int[] MAT_ICON_POS = [Layers.MaterialIconPos1, Layers.MaterialIconPos2, Layers.MaterialIconPos3];
    static readonly int[] MAT_BLANK_POS =
        [Layers.MaterialBlankIcon1, Layers.MaterialBlankIcon2, Layers.MaterialBlankIcon3];

    static readonly int[] NOT_OPEN_LAYER =
    [
        Layers.DeckOpenButton, Layers.DeckOpenCaption, Layers.DeckNotOpenBG, Layers.ConsumptionCreditText,
        Layers.ConsumptionCreditIcon, Layers.ConsumptionCreditNum, Layers.ConsumptionCreditPlate,
    ];

    static readonly int[] OPERATION_LAYER =
    [
        Layers.ListArea, Layers.WorkSteam,
        Layers.CharaAnime01A, Layers.CharaAnime02A, Layers.CharaAnime03A, Layers.CharaAnime04A, Layers.CharaAnime05A,
        Layers.CharaAnime01B, Layers.CharaAnime02B, Layers.CharaAnime03B, Layers.CharaAnime04B, Layers.CharaAnime05B,
    ];

    /// <summary>What every opened building shows, whether it works or not.</summary>
    static readonly int[] OpenedLayers =
        [
            Layers.FrameBase, Layers.DeckNamePlate, Layers.DeckName, Layers.DeckNameChangeButton,
            Layers.DeckNameChangeButtonText,
        ];

    /// <summary>
    /// One player for each slot, all drawing from the same atlas. Loading starts with the
    /// construction of the page.
    /// </summary>
    readonly Qv.AePlayer[] mat_icon_ae_ =
        Array.ConvertAll(MAT_ICON_POS, _ => Loader.AePlayer.LoadAsync(Id.Ae.MaterialIconSmallName160, material_atlas));

    readonly Qv.AePlayer[] card_icon_ae_ =
        Array.ConvertAll(CARD_ICON_POS, _ => Loader.AePlayer.LoadAsync(Id.Ae.CharacterIcon, card_atlas));

    public Qv.AePlayer Ae { get; } = Loader.AePlayer.LoadAsync(Id.Ae.SakeBreweryDeck, atlas);

    /// <summary>The three material slots.</summary>
    public SetMaterialIcon[] Materials { get; } = new SetMaterialIcon[MAT_ICON_POS.Length];

    /// <summary>
    /// Init writes to layers and plugs in the icon players, so it has to wait for the page and for
    /// every icon.
    /// </summary>
    public bool Ready =>
        Ae.Ready
        && Array.TrueForAll(mat_icon_ae_, static ae => ae.Ready)
        && Array.TrueForAll(card_icon_ae_, static ae => ae.Ready);

    /// <summary>Sets the fixed texts and puts the icons into their places, once all is loaded.</summary>
    public void Init()
    {
        var texts = MasterData.TextSystem;
        Ae[Layers.DeckNameChangeButtonText].String = texts[Id.SYSTEM_TEXT.SAKE_BREWING_NAME_CHANGE_BTN];
        Ae[Layers.ConsumptionCreditText].String = texts[Id.SYSTEM_TEXT.COMMON_CONSUME];
        // The opening price comes from the master data and not from the building, so writing it
        // once is enough.
        Ae[Layers.ConsumptionCreditNum].String = ClosedFace.Price.ToString();
        // Each batch takes one sake soul, so this side is fixed; ShowCosts writes the held number
        // on the right.
        Ae[Layers.TavdamaTextLeft].String = "1";
        foreach (var start in StartButtons)
            Ae[start.Text].String = texts.Format(Id.SYSTEM_TEXT.SAKE_BREWING_NUM_BTN, start.Count);

        for (var slot = 0; slot < Materials.Length; slot++)
        {
            // The slot number given here comes back as icon.Slot, by which ShowMaterials finds the
            // material, its type and its consumption.
            Materials[slot] = new(mat_icon_ae_[slot], material_atlas, Ae[MAT_BLANK_POS[slot]], slot);
            Ae[MAT_ICON_POS[slot]].AePlayer = mat_icon_ae_[slot];
        }
        for (var slot = 0; slot < card_icon_ae_.Length; slot++) Ae[CARD_ICON_POS[slot]].AePlayer = card_icon_ae_[slot];

        // The steam goes on rising when the animation begins again.
        Ae.Reset = false;
    }

    /// <summary>Shows the face that fits the building; null is a number that is not opened.</summary>
    public void Show(BuildingData? building)
    {
        // The pattern does not match null, so an unopened building is neither idle nor working and
        // only the layers for opening are turned on below.
        var idle = building is { IsOperation: false };
        Ae.VisibleReset(idle, false);
        Ae.SetVisible(NOT_OPEN_LAYER, building == null);
        Ae.SetVisible(OPERATION_LAYER, building is { IsOperation: true });
        Ae.SetVisible(OpenedLayers, building != null);
        if (building == null) return;

        Ae[Layers.DeckName].String = building.Name;
        // A working building needs its name but none of the slots, costs and tags, so their old
        // contents stay unwritten until it is idle again.
        if (!idle) return;
        ShowCards(building);
        ShowMaterials(building);
        ShowCosts(new(building));
        BrewTags.Show(Ae, building);
    }

    /// <summary>
    /// Deletes the players that the page loaded itself. The atlases were handed in and are not
    /// released here.
    /// </summary>
    public void Delete()
    {
        Ae.Delete();
        mat_icon_ae_.SafeDelete();
        card_icon_ae_.SafeDelete();
    }

    void ShowCards(BuildingData building)
    {
        for (var slot = 0; slot < card_icon_ae_.Length; slot++)
        {
            var card = building.GetSakeCardBySlot(slot);
            // An empty slot is passed on as part 0 and loses its label below.
            IconUtil.SetBuildingPartsIcon(card_icon_ae_[slot], card_atlas, card?.pid ?? 0, 1);
            Ae[CardLabels[slot]].Visible = card != null;
        }
    }

    void ShowMaterials(BuildingData building)
    {
        var kind = building.Mst;
        Id.MATERIAL_TYPE[] types = [kind.material_type_1, kind.material_type_2, kind.material_type_3];
        foreach (var icon in Materials)
        {
            var chosen = building.Mat[icon.Slot];
            // Must be set before the test below, which compares the material with the type of this
            // slot.
            icon.Type = types[icon.Slot];
            icon.Consumption = building.GetConsumption(icon.Slot);
            // The key is checked first because an empty slot holds no valid material id, and the
            // indexer is then not reached. An empty slot, an unknown id and a material of another
            // type all end alike: the icon is cleared with -1 and the label asking for a choice
            // appears.
            var fits = MasterData.Material.ContainsKey(chosen)
                && MasterData.Material[chosen].material_type == icon.Type;
            if (fits) icon.SetByMID(chosen);
            else icon.Set(-1);
            Ae[ChooseLabels[icon.Slot]].Visible = !fits;
        }
    }

    /// <summary>Red is what the player lacks; blue numbers would be different if every card were active.</summary>
    void ShowCosts(BrewPlan plan)
    {
        var souls = UserData.Item.GetQuantity(BrewPlan.TavtamaId);
        var quality = plan.HasInactiveCard ? Layers.QualityTextBlue : Layers.QualityText;
        var price = plan.HasInactiveCard ? Layers.CreditTextBlue : Layers.CreditText;
        // Comes after the choice of blue, so missing credit outranks an inactive card. Only one
        // batch is weighed: with 900 credit and a price of 200 the number is not red, although
        // CheckBrewEnable refuses five batches at 1000.
        if (UserData.Player.Credit < plan.Price) price = Layers.CreditTextRed;
        // Red only at zero, since a single soul is enough for one batch.
        var soul = souls == 0 ? Layers.TavdamaTextRightRed : Layers.TavdamaTextRight;

        WriteInto(quality, plan.TotalRarity, [Layers.QualityText, Layers.QualityTextBlue]);
        WriteInto(price, plan.Price, [Layers.CreditText, Layers.CreditTextBlue, Layers.CreditTextRed]);
        WriteInto(soul, souls, [Layers.TavdamaTextRight, Layers.TavdamaTextRightRed]);
        foreach (var start in StartButtons)
            Ae.Allow(start.Button, start.Cover, CheckBrewEnable(plan.Price, start.Count));
    }

    /// <summary>
    /// Takes the price of one batch and multiplies it itself. All three material slots, the credit
    /// and the souls must suffice for the whole number: with 7 souls and plenty of the rest, 1 and
    /// 5 batches are allowed and 10 are not.
    /// </summary>
    bool CheckBrewEnable(int consumption, int num) =>
        Materials.All(icon => icon.Enable(num))
        && UserData.Player.Credit >= consumption * num
        && UserData.Item.GetQuantity(BrewPlan.TavtamaId) >= num;

    /// <summary>Writes a number into one of several layers that differ in colour, and empties the others.</summary>
    void WriteInto(int chosen, int number, ReadOnlySpan<int> layers)
    {
        // The list must name every colour of the number, the chosen one included; a colour left
        // out would keep its text from an earlier building beside the new one.
        foreach (var layer in layers) Ae[layer].String = layer == chosen ? number.ToString() : "";
    }
}
