/// <summary>A page of the collection book: everything of its kind, the missing things as shadows.</summary>
public abstract class LibraryList : ScrollViewVerticalListBase
{
    const string Unknown = "？？？";

    static readonly Qv.ColorEx Shadow = new(0x6E4F5AFF);

    int[] ids = [];
    HashSet<int> known = [];

    /// <summary>How many of the entries the player has owned.</summary>
    public int Found { get; private set; }

    /// <summary>Animation of a cell, its atlas, and its layer for the picture.</summary>
    protected abstract (Id.Ae Ae, Id.Atlas Atlas, int Picture) Cell { get; }

    /// <summary>All entries in their order.</summary>
    protected abstract IEnumerable<int> All { get; }

    protected abstract List<int> Owned { get; }

    public void Load()
    {
        Initialize(Cell.Ae, Loader.Atlas.LoadAsync(Cell.Atlas));
        ScrollEventSystem(true);
    }

    /// <summary>Reads the book anew.</summary>
    public void Fill()
    {
        (ids, known) = ([.. All], [.. Owned]);
        Found = ids.Count(known.Contains);
        CurrentItemNum = ids.Length;
        ResetScrollPosition();
    }

    public override void ApplyListData(Item ui, int index)
    {
        if (index >= ids.Length) return;
        var (id, cell) = (ids[index], ui.AeElement.Ae);
        if (cell[Cell.Picture] is not Qv.AeLayerAtlasColor) cell[Cell.Picture] = new Qv.AeLayerAtlasColor(null);
        cell[Cell.Picture].Color = known.Contains(id) ? Qv.ColorEx.White : Shadow;
        Show(cell, ui.AeElement.Atlas, id, known.Contains(id) ? null : Unknown);
    }

    /// <summary>Fills a cell; the name stands in for that of a thing that is not known yet.</summary>
    protected abstract void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id, string name);
}
