using Layers = AeId.CharacterList;

/// <summary>The panel beside the list of cards: the chosen card's picture, rarity, level and description.</summary>
public sealed class UICardListStatus : ListStatusPanel, IScreenPart
{
    readonly Qv.Atlas icon_atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon);
    readonly Qv.AePlayer icon_ae_;

    public UICardListStatus(Qv.AePlayer ae, Qv.Atlas atlas) : base(ae, atlas) =>
        icon_ae_ = Loader.AePlayer.LoadAsync(Id.Ae.MaterialIcon, icon_atlas_);

    public bool Ready => icon_ae_.Ready;

    /// <summary>Shows that held card, or none for -1.</summary>
    public void Set(long uid)
    {
        var card = UserData.Card.GetAllowNull(uid);
        ShowLayers(chara_tab: false, null);
        ShowHead(card?.Name ?? MasterData.TextSystem[Id.SYSTEM_TEXT.CARD_LIST_SELECT_CARD], card?.Favorite == true,
            (int?)card?.Mst.rarity, card?.Lv);
        ShowBox(UserData.Card.Count, UserData.Card.HolderMax);
        Ae[Layers.CardText].String = card?.Mst.text ?? "";
        Ae[Layers.CardIcon].AePlayer = card == null ? null : icon_ae_;
        if (card == null) return;
        icon_ae_.Play();
        IconUtil.SetCardIcon(icon_ae_, icon_atlas_, uid);
    }

    public void Delete() => icon_ae_.Delete();
}
