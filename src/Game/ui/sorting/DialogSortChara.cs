using static SortUtil.eSortType;

public sealed class DialogSortChara() : DialogSort<DialogSortChara>(Id.Ae.SortChara,
    ("ID", ID), ("Level", Level), ("Get", Combat), ("Rank", Rank), ("Strength", Str), ("Vitality", Vit),
    ("Technic", Tec), ("Mental", Men));
