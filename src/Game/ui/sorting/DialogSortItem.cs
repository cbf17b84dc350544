using static SortUtil.eSortType;

public sealed class DialogSortItem() : DialogSort<DialogSortItem>(Id.Ae.SortItem, ("ID", ID), ("Possession", Quantity));
