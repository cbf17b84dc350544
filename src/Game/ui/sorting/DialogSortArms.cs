using static SortUtil.eSortType;

public sealed class DialogSortArms() : DialogSort<DialogSortArms>(Id.Ae.SortArms,
    ("ID", ID), ("Possession", Quantity), ("Power", Power), ("Cooltime", CoolTime), ("Usecount", UseCount))
{
    /// <summary>Silent: its decision is heard by the closing alone.</summary>
    protected override Id.PkgSe DecideSe => (Id.PkgSe)(-1);
}
