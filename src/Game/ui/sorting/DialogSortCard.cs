using static SortUtil.eSortType;

public sealed class DialogSortCard() : DialogSort<DialogSortCard>(Id.Ae.SortSake, ("ID", ID), ("Possession", Level));
