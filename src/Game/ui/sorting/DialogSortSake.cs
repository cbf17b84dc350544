using static SortUtil.eSortType;

public sealed class DialogSortSake() : DialogSort<DialogSortSake>(Id.Ae.SortSake, ("ID", ID), ("Possession", Quantity));
