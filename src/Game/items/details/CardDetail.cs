using Layers = AeId.BorderCardDetail;
using Sprites = AtlasId.Dialog;

/// <summary>The popup of a card, held or not.</summary>
public sealed class CardDetail : DetailPopup<CardDetail>
{
    /// <summary>By rarity, from 1 on.</summary>
    static readonly int[] RARITY_ICON =
        [Sprites.RarityStar1, Sprites.RarityStar2, Sprites.RarityStar3, Sprites.RarityStar4, Sprites.RarityStar5];

    public long UID { get; set; } = -1;

    public int CardID { get; set; } = -1;

    public int CardLv { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.BorderCardDetail, Layers.CloseButton);

    protected override (Id.Ae, int)? Icon => (Id.Ae.MaterialIcon, Layers.BorderCardIcon240);

    public static void OpenDetailUID(long id, Action? OnEnd, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.UID = id;
        StaticOpen(OnEnd, layer);
    }

    public static void OpenDetail(int id, Action? OnEnd, int lv = -1, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.CardID = id;
        Instance.CardLv = lv;
        StaticOpen(OnEnd, layer);
    }

    public override void Init()
    {
        base.Init();
        Label(Layers.FusionButtonText, Id.SYSTEM_TEXT.CHARA_LIST_MIX_BTN);
        ae_[Layers.FusionButton].Visible = ae_[Layers.FusionButtonText].Visible = false;
    }

    public override void Disp() => DispAsDialog();

    public override void Clear()
    {
        base.Clear();
        UID = CardID = CardLv = -1;
    }

    protected override void Fill()
    {
        if (UID > 0)
        {
            IconUtil.SetCardIcon(icon_ae_!, icon_atlas_, UID);
            Describe(MasterData.Card[UserData.Card[UID].CardId], UserData.Card[UID].Lv);
        }
        else if (CardID > 0)
        {
            IconUtil.SetCardIcon(icon_ae_!, icon_atlas_, CardID);
            Describe(MasterData.Card[CardID], CardLv < 0 ? 1 : CardLv);
        }
    }

    void Describe(MasterCard.Items card, int level)
    {
        ae_[Layers.BorderCardNameText].String = card.name;
        ae_[Layers.BorderCardText].String = card.text;
        ae_[Layers.BorderCardLv].String = level.ToString();
        ae_[Layers.BorderCardRarity].Texture = atlas_[RARITY_ICON[(int)card.rarity - 1]];
    }
}
