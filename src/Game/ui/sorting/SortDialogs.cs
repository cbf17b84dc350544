using static SortUtil.eSortType;

// One table for each kind of thing: its animation, and the sort keys that this offers, by the names of their layers.

public sealed class DialogSortChara() : DialogSort<DialogSortChara>(Id.Ae.SortChara,
    ("ID", ID), ("Level", Level), ("Get", Combat), ("Rank", Rank), ("Strength", Str), ("Vitality", Vit),
    ("Technic", Tec), ("Mental", Men));

public sealed class DialogSortCard() : DialogSort<DialogSortCard>(Id.Ae.SortSake, ("ID", ID), ("Possession", Level));

public sealed class DialogSortFood() : DialogSort<DialogSortFood>(Id.Ae.SortCooking,
    ("ID", ID), ("Level", Level), ("Strength", Str), ("Vitality", Vit), ("Technic", Tec), ("Mental", Men));

public sealed class DialogSortArms() : DialogSort<DialogSortArms>(Id.Ae.SortArms,
    ("ID", ID), ("Possession", Quantity), ("Power", Power), ("Cooltime", CoolTime), ("Usecount", UseCount))
{
    /// <summary>Silent: its decision is heard by the closing alone.</summary>
    protected override Id.PkgSe DecideSe => (Id.PkgSe)(-1);
}

public sealed class DialogSortMaterial()
    : DialogSort<DialogSortMaterial>(
        Id.Ae.SortMaterial, ("ID", ID), ("Possession", Quantity), ("Material", MaterialType));

public sealed class DialogSortSake() : DialogSort<DialogSortSake>(Id.Ae.SortSake, ("ID", ID), ("Possession", Quantity));

public sealed class DialogSortItem() : DialogSort<DialogSortItem>(Id.Ae.SortItem, ("ID", ID), ("Possession", Quantity));
