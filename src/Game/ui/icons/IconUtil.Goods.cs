using QvUtil;
using Layers = AeId.MaterialIconSmallName192;
using Parts = AtlasId.MaterialIcon;

// Icons of everything but characters. All sizes of the animation have the same layers; only those with a name plate
// have the last two.
public static partial class IconUtil
{
    // Rows of the icon table.
    static readonly int[] CreditIconId = [5005, 5006, 5007];
    static readonly int[] CurrencyIconId = [5008, 5009, 5010];
    const int StaminaIconId = 5051;

    /// <summary>Frame by rarity, from 1 on.</summary>
    static readonly int[] RARITY_FRAME =
        [Parts.Frame_001, Parts.Frame_001, Parts.Frame_002, Parts.Frame_002, Parts.Frame_003, Parts.Frame_003];

    static readonly int[] RARITY_ICON = [Parts.Star001, Parts.Star002, Parts.Star003, Parts.Star004, Parts.Star005];

    // A count below 0 is not shown.
    public static void SetArmsIcon(Qv.AePlayer ae, Qv.Atlas atlas, int aid, int qty = -1) =>
        Fill(ae, atlas, IconKind.Arms, aid, qty);
    public static void SetFoodsIcon(Qv.AePlayer ae, Qv.Atlas atlas, int fid) => Fill(ae, atlas, IconKind.Foods, fid);
    public static void SetCardIcon(Qv.AePlayer ae, Qv.Atlas atlas, int cid) => Fill(ae, atlas, IconKind.Card, cid);
    public static void SetMaterialIcon(Qv.AePlayer ae, Qv.Atlas atlas, int mid, int qty = -1) =>
        Fill(ae, atlas, IconKind.Material, mid, qty);
    public static void SetSakeIcon(Qv.AePlayer ae, Qv.Atlas atlas, int sake_id, int qty = -1) =>
        Fill(ae, atlas, IconKind.Sake, sake_id, qty);
    public static void SetItemIcon(Qv.AePlayer ae, Qv.Atlas atlas, int item_id, int qty = -1) =>
        Fill(ae, atlas, IconKind.Item, item_id, qty);
    public static void SetStaminaIcon(Qv.AePlayer ae, Qv.Atlas atlas, int qty = -1) =>
        Fill(ae, atlas, IconKind.Plain, StaminaIconId, qty);

    /// <summary>Of a product of the premium shop.</summary>
    public static void SetCurrencyShopIcon(Qv.AePlayer ae, Qv.Atlas atlas, int id) =>
        Fill(ae, atlas, IconKind.CurrencyShop, id);

    /// <summary>By the picture of the set; its name is that of the first set with this picture.</summary>
    public static void SetItemSetIcon(Qv.AePlayer ae, Qv.Atlas atlas, int id, int qty = 0) =>
        Fill(ae, atlas, IconKind.ItemSet, id, qty > 0 ? qty : -1);

    /// <summary>The picture grows with the amount.</summary>
    public static void SetCreditIcon(Qv.AePlayer ae, Qv.Atlas atlas, int qty = -1)
    {
        var size = qty >= MasterData.Constants[Id.CONSTANTS.CREDIT_ICON_LARGE] ? 2
            : qty >= MasterData.Constants[Id.CONSTANTS.CREDIT_ICON_MID] ? 1
            : 0;
        Fill(ae, atlas, IconKind.Credit, CreditIconId[size], qty);
    }

    /// <summary>Premium currency: an amount, or with a price what is held of it.</summary>
    public static void SetCurrencyIcon(Qv.AePlayer ae, Qv.Atlas atlas, int qty = -1, int consumption = -1)
    {
        Fill(ae, atlas, IconKind.Plain, CurrencyIconId[0], consumption < 0 ? qty : -1);
        if (consumption >= 0) ShowFraction(ae, consumption, qty);
    }

    /// <summary>More experience, in percent.</summary>
    public static void SetExpUpIcon(Qv.AePlayer ae, Qv.Atlas atlas, int count = 0)
    {
        Fill(ae, atlas, IconKind.ExpUp, MasterData.RewardCategory[(int)Id.REWARD_CATEGORY.EXP].icon);
        if (count > 0) Show(ae[Layers.Text], Text(Id.SYSTEM_TEXT.COMMON_PERCENT, count));
    }

    public static void SetMaterialConsumptionIcon(Qv.AePlayer ae, Qv.Atlas atlas, int mid, int consumption = -1) =>
        Consumption(ae, atlas, IconKind.Material, mid, consumption,
            UserData.Material.GetByMasterId(mid)?.DispQuantity ?? 0);

    public static void SetItemConsumptionIcon(Qv.AePlayer ae, Qv.Atlas atlas, int iid, int consumption = -1) =>
        Consumption(ae, atlas, IconKind.Item, iid, consumption, UserData.Item.GetQuantity(iid));

    /// <summary>Stands for a material that has not been chosen yet.</summary>
    public static void SetConsumptionCategoryIcon(
        Qv.AePlayer ae, Qv.Atlas atlas, Id.MATERIAL_TYPE type, int consumption = -1)
    {
        var category = type switch
        {
            Id.MATERIAL_TYPE.WATER => Id.REWARD_CATEGORY.WATER,
            Id.MATERIAL_TYPE.TANEKOJI => Id.REWARD_CATEGORY.KOJI,
            _ => Id.REWARD_CATEGORY.KOME,
        };
        Fill(ae, atlas, IconKind.Plain, MasterData.RewardCategory[(int)category].icon);
        ae[Layers.Frame].Visible = ae[Layers.Plate].Visible = false;
        Show(ae[Layers.ComText], Text(Id.SYSTEM_TEXT.COMMON_FRACTION, consumption, 0));
    }

    /// <summary>A part of a brewery building, on the animation of characters.</summary>
    public static void SetBuildingPartsIcon(Qv.AePlayer ae, Qv.Atlas atlas, int pid, int consumption = -1)
    {
        Hide(ae, AeId.CharacterIcon.Plate);
        if (pid <= 0)
        {
            ae.Stop();
            return;
        }
        ae.Play();
        var held = UserData.Item.GetQuantity(MasterData.BuildingParts[pid].recipe);
        var text = consumption > 0 ? Text(Id.SYSTEM_TEXT.COMMON_FRACTION, consumption, held) : Text(held);
        Show(ae[AeId.CharacterIcon.ParameterText], text, held > 0);
        IconTaskSet(ae[AeId.CharacterIcon.Plate], ResourcePath.BuildingPartsTexPath(pid));
    }

    public static void SetRewardIcon(Qv.AePlayer ae, Qv.Atlas atlas, Goods goods) =>
        SetRewardIcon(ae, atlas, goods.Type, goods.Id, goods.Quantity);

    /// <summary>Goods of any kind that can be a reward; other kinds leave the icon as it is.</summary>
    public static void SetRewardIcon(Qv.AePlayer ae, Qv.Atlas atlas, Id.ITEM_TYPES type, int id, int qty = -1)
    {
        switch (type)
        {
            case Id.ITEM_TYPES.CHARACTER: Fill(ae, atlas, IconKind.Chara, id); break;
            case Id.ITEM_TYPES.ARMS: SetArmsIcon(ae, atlas, id, qty); break;
            case Id.ITEM_TYPES.MATERIAL: SetMaterialIcon(ae, atlas, id, qty); break;
            case Id.ITEM_TYPES.SAKE: SetSakeIcon(ae, atlas, id, qty); break;
            case Id.ITEM_TYPES.PAY_CURRENCY or Id.ITEM_TYPES.FREE_CURRENCY: SetCurrencyIcon(ae, atlas, qty); break;
            case Id.ITEM_TYPES.CREDIT: SetCreditIcon(ae, atlas, qty); break;
            case Id.ITEM_TYPES.FOOD: SetFoodsIcon(ae, atlas, id); break;
            case Id.ITEM_TYPES.ITEM: SetItemIcon(ae, atlas, id, qty); break;
            case Id.ITEM_TYPES.CARD: SetCardIcon(ae, atlas, id); break;
            case Id.ITEM_TYPES.ITEM_SET when MasterData.ItemSets.ContainsKey(id):
                SetItemSetIcon(ae, atlas, MasterData.ItemSets[id].icon, 1);
                break;
            case Id.ITEM_TYPES.STAMINA: SetStaminaIcon(ae, atlas, qty); break;
        }
    }

    /// <summary>
    /// A reward of a quest: as it is, without its amount when it is special, or only its category while it is secret.
    /// </summary>
    public static void SetQuestRewardIcon(
        Qv.AePlayer ae, Qv.Atlas atlas, int quest_reward_id, bool secret = false, bool is_spe = false)
    {
        var reward = MasterData.QuestReward[quest_reward_id];
        var category = MasterData.RewardCategory[(int)reward.category];
        if (secret && !is_spe)
        {
            Fill(ae, atlas, IconKind.Plain, category.icon);
            ae[Layers.Frame].Visible = false;
            return;
        }
        var qty = is_spe ? -1 : reward.quantity;
        if (reward.category == Id.REWARD_CATEGORY.EXP) SetExpUpIcon(ae, atlas, qty);
        else if (category.item_type == Id.ITEM_TYPES.CREDIT) SetCreditIcon(ae, atlas, qty);
        else
            Fill(ae, atlas, category.item_type switch
            {
                Id.ITEM_TYPES.ARMS => IconKind.Arms,
                Id.ITEM_TYPES.MATERIAL => IconKind.Material,
                Id.ITEM_TYPES.ITEM => IconKind.Item,
                _ => null,
            }, reward.item_id, qty > 0 ? qty : -1);

        // Whatever its kind and rarity, a quest's reward has the plain frame.
        Show(ae[Layers.Frame], atlas, Parts.Frame_001);
    }

    static void Consumption(Qv.AePlayer ae, Qv.Atlas atlas, IconKind kind, int id, int need, int held)
    {
        if (Fill(ae, atlas, kind, id)) ShowFraction(ae, need, held);
        else ae.Stop();
    }

    /// <summary>
    /// Shows the thing with its frame, name and amount; false, and an empty frame, for a number of 0 or less or no
    /// kind.
    /// </summary>
    static bool Fill(Qv.AePlayer ae, Qv.Atlas atlas, IconKind? kind, int id, int qty = -1, bool play = true)
    {
        Hide(ae, Layers.Material);
        if (play) ae.Play();
        if (kind?.Frame != -1) Show(ae[Layers.Frame], atlas, kind?.Frame ?? Parts.Frame_001);
        Show(ae[Layers.Plate], atlas, Parts.Plate_01);
        if (kind == null || id <= 0) return false;
        if (kind.Rarity != null)
        {
            var rarity = (int)kind.Rarity(id);
            Show(ae[Layers.Frame], atlas, RARITY_FRAME[rarity - 1]);
            if (kind.Star) Show(ae[Layers.Star], atlas, RARITY_ICON[rarity - 1]);
        }
        if (kind.Name != null && ae.CheckLayerName(nameof(Layers.ItemName)))
        {
            ae[Layers.BlackPlate].Visible = true;
            Show(ae[Layers.ItemName], Cut(kind.Name(id) ?? "", kind.NameLength));
        }
        if (qty >= 0) Show(ae[Layers.Text], Text(qty));
        IconTaskSet(ae[Layers.Material], kind.Picture(id));
        return true;
    }

    /// <summary>Hides every layer; a picture that still loads for the thing shown before will not come.</summary>
    static void Hide(Qv.AePlayer ae, int picture)
    {
        IconTaskCancel(ae[picture]);
        ae.VisibleReset(false, false);
    }

    /// <summary>What is needed and what is held.</summary>
    static void ShowFraction(Qv.AePlayer ae, int need, int held) =>
        Show(ae[Layers.ComText], Text(Id.SYSTEM_TEXT.COMMON_FRACTION, need, held), held >= need);

    static string Red(string text) => MasterData.TextSystem.Format(Id.SYSTEM_TEXT.COMMON_RED, text);
}
