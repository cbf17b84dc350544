/*
 * Shows one row of BuildingParts with its name, text, two tags and picture. OpenDetail stores the
 * id on the shared instance before opening, Fill reads it from there, and Clear puts it back to
 * -1.
 */
using Layers = AeId.SakeCardDetail;

/// <summary>The popup of a sake card, a part of a brewing building.</summary>
public sealed class SakeCardDetail : DetailPopup<SakeCardDetail>
{
    public int SakeCardId { get; set; } = -1;

    protected override (Id.Ae, int) Frame => (Id.Ae.SakeCardDetail, Layers.CloseButton);

    /// <summary>Shows no quantity.</summary>
    public static void OpenDetail(int id, Action? OnEnd, int qty = -1, Qv.Layer layer = Qv.Layer.TOP)
    {
        Instance.SakeCardId = id;
        StaticOpen(OnEnd, layer);
    }

    public override void Clear()
    {
        base.Clear();
        SakeCardId = -1;
    }

    protected override void Fill()
    {
        // The id has to be a key of BuildingParts, as it is looked up without a check.
        var card = MasterData.BuildingParts[SakeCardId];
        ae_[Layers.ItemNameText].String = card.name;
        ae_[Layers.ItemText].String = card.text;
        ShowTag(Layers.TagPlate1, Layers.TagName1, card.tag_1);
        ShowTag(Layers.TagPlate2, Layers.TagName2, card.tag_2);
        ShowPicture(Layers.SakeCardIcon, ResourcePath.BuildingPartsTexPath(SakeCardId));
    }
}
