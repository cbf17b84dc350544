/// <summary>One material slot of a building's page.</summary>
/// <param name="tap_layer">The empty place behind the icon.</param>
public sealed class SetMaterialIcon(Qv.AePlayer icon_ae, Qv.Atlas icon_atlas, Qv.AeLayer tap_layer, int slot)
{
    MaterialData? mat_;

    public int Slot => slot;

    public Id.MATERIAL_TYPE Type { get; set; }

    /// <summary>How much one batch takes.</summary>
    public int Consumption { get; set; }

    /// <summary>The held stack in the slot; -1 for none.</summary>
    public long MaterialUID => mat_?.UID ?? -1;

    public bool TapChange => icon_ae[AeId.MaterialIconSmallName160.Frame].Tap || tap_layer.Tap;

    /// <summary>The stack suffices for so many batches.</summary>
    public bool Enable(int num) => mat_ != null && mat_.DispQuantity >= num * Consumption;

    /// <summary>Shows a held stack, or what kind of material is missing when none has that uid.</summary>
    public void Set(long mat_uid)
    {
        mat_ = UserData.Material.GetAllowNull(mat_uid);
        if (mat_ == null) IconUtil.SetConsumptionCategoryIcon(icon_ae, icon_atlas, Type, Consumption);
        else IconUtil.SetMaterialConsumptionIcon(icon_ae, icon_atlas, mat_.MaterialId, Consumption);
    }

    /// <summary>Shows a material, held or not.</summary>
    public void SetByMID(int mid)
    {
        mat_ = UserData.Material.GetByMasterId(mid);
        IconUtil.SetMaterialConsumptionIcon(icon_ae, icon_atlas, mid, Consumption);
    }
}
