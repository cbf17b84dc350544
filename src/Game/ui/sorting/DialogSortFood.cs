using static SortUtil.eSortType;

public sealed class DialogSortFood() : DialogSort<DialogSortFood>(Id.Ae.SortCooking,
    ("ID", ID), ("Level", Level), ("Strength", Str), ("Vitality", Vit), ("Technic", Tec), ("Mental", Men));
