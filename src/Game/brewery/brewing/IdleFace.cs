using Network;

/// <summary>A building that brews nothing: the player chooses materials and cards, and starts batches.</summary>
public sealed class IdleFace(UIBrewingBuilding screen) : BuildingFace(screen)
{
    BuildingData Build => Screen.Build!;

    public override void Update()
    {
        if (UIBase.Tapped(Ae[AeId.SakeBreweryDeck.QuestionButton].Tap))
        {
            var texts = MasterData.TextSystem;
            DialogWebView.OpenWebView(
                texts[Id.SYSTEM_TEXT.URL_SAKE_PROBABILITY], texts[Id.SYSTEM_TEXT.URL_SAKE_PROBABILITY_TITLE], null);
        }
        else if (!ReadStartButtons() && !ReadMaterials()) ReadCards();
    }

    bool ReadStartButtons()
    {
        foreach (var start in BuildingPage.StartButtons)
        {
            if (!UIBase.Tapped(Ae[start.Button].Tap)) continue;
            Confirm(start.Count);
            return true;
        }
        return false;
    }

    bool ReadMaterials()
    {
        foreach (var icon in Screen.Page.Materials)
        {
            if (!UIBase.Tapped(icon.TapChange)) continue;
            PickMaterial(icon);
            return true;
        }
        return false;
    }

    void ReadCards()
    {
        for (var slot = 0; slot < BuildingPage.CARD_ICON_POS.Length; slot++)
        {
            var place = Ae[BuildingPage.CARD_ICON_POS[slot]];
            if (place.LongTap && CardIn(slot) > 0) SakeCardDetail.OpenDetail(CardIn(slot), null);
            else if (UIBase.Tapped(place.Tap)) PickCard(slot);
        }
    }

    /// <summary>The id of the card in a slot; -1 for none.</summary>
    int CardIn(int slot) => Build.GetSakeCardBySlot(slot)?.pid ?? -1;

    /// <summary>The choice stays on this side until a start sends it.</summary>
    void PickMaterial(SetMaterialIcon icon)
    {
        var picker = DialogSelectMaterial.Instance;
        picker.MaterialType = icon.Type;
        picker.SelectMUID = icon.MaterialUID;
        picker.Consumption = icon.Consumption;
        DialogSelectMaterial.StaticOpen(() =>
        {
            if (picker.Cancel) return;
            Build.Mat[icon.Slot] = UserData.Material.GetAllowNull(picker.SelectMUID)?.MaterialId ?? -1;
            Screen.Reload();
        });
    }

    void PickCard(int slot)
    {
        var picker = DialogSelectSakeCard.Instance;
        picker.SelectPartsId = CardIn(slot);
        picker.Build = Build;
        DialogSelectSakeCard.StaticOpen(() =>
        {
            if (!picker.Cancel) PlaceCard(slot, picker.SelectPartsId);
        });
    }

    void PlaceCard(int slot, int card)
    {
        var request = new ApiBuildingPartsChange(Build.UID, slot, card);
        WebUtility.Connect(request, _ =>
        {
            Build.SetPartsChange(request.Result);
            Screen.Reload();
        });
    }

    void Confirm(int count)
    {
        var plan = new BrewPlan(Build);
        var dialog = DialogSakeBrewConfirm.Instance;
        dialog.Consumption = plan.Price;
        dialog.Num = count;
        dialog.Time = plan.Time * count;
        dialog.Warning = plan.HasInactiveCard;
        DialogSakeBrewConfirm.Ask(() => OperationStart(count));
    }

    void OperationStart(int count)
    {
        var materials = Array.ConvertAll(Screen.Page.Materials, icon => icon.MaterialUID);
        if (UserData.Tutorial.FirstEnd)
        {
            var request = new ApiBuildingWorkStart(Build.UID, materials, count);
            WebUtility.Connect(request, _ => Started(request.Result.workings));
            return;
        }
        var guided = new ApiTutorialBuildingWorkStart(Build.UID, materials);
        WebUtility.Connect(guided, _ =>
        {
            UserData.Tutorial.Complete((int)Id.TUTORIAL_FLAGS.SAKE_BREWING_01);
            Started(guided.Result.workings);
        });
    }

    void Started(Api.CommonWorkingBuildingResultData[]? batches)
    {
        if (batches is not { Length: > 0 }) return;
        Screen.PartFromFace();
        // The reply counts, not the button: in the tutorial the server always starts one batch.
        Deduct(batches.Length);
        Sound.Se.Play(Id.PkgSe.SE020_sys_build_start);
        UserData.Building.SetOperation(batches);
        Screen.Resume();
        Screen.FetchCombos();
    }

    void Deduct(int batches)
    {
        var plan = new BrewPlan(Build);
        foreach (var icon in Screen.Page.Materials)
            UserData.Material[icon.MaterialUID].Reduce(icon.Consumption * batches);
        UserData.Item.GetByMasterId(BrewPlan.TavtamaId)!.Reduce(batches);

        // The price first: it depends on the cards, which may be used up now. A card takes one item a start.
        UserData.Player.ReduceCredit(plan.Price * batches);
        foreach (var card in plan.Cards.Where(BrewPlan.IsActive)) UserData.Item.GetByMasterId(card.recipe)!.Reduce(1);
    }
}
