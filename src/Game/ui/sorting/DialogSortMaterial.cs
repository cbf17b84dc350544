using static SortUtil.eSortType;

public sealed class DialogSortMaterial()
    : DialogSort<DialogSortMaterial>(
        Id.Ae.SortMaterial, ("ID", ID), ("Possession", Quantity), ("Material", MaterialType));
