using Layers = AeId.MaterialIconSmallName160;

/// <summary>A page of the collection book: everything of its kind, the missing things as shadows.</summary>
public abstract class LibraryList : ScrollViewVerticalIconBase
{
    const string Unknown = "？？？";

    /// <summary>Multiplies the picture: any lighter colour would let faces show through. Mist softens it.</summary>
    static readonly Qv.ColorEx Shadow = Qv.ColorEx.Black;

    int[] ids = [];
    HashSet<int> known = [];
    Qv.Atlas book;

    public override bool Ready => base.Ready && book.Ready;

    /// <summary>How many of the entries the player has owned.</summary>
    public int Found { get; private set; }

    protected abstract Id.ITEM_TYPES Kind { get; }

    /// <summary>All entries in their order.</summary>
    protected abstract IEnumerable<int> All { get; }

    protected abstract List<int> Owned { get; }

    public virtual void Load()
    {
        book = Loader.Atlas.LoadAsync(Id.Atlas.Challenge);
        TapLayerId = Layers.Plate;
        PaddingTop = 4;
        PaddingBottom = 16;
        Initialize(Id.Ae.MaterialIconSmallName160, Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        ScrollEventSystem(true);
    }

    /// <summary>Reads the book anew.</summary>
    public void Fill()
    {
        ids = [.. All];
        known = [.. Owned];
        Found = ids.Count(known.Contains);
        CurrentItemNum = ids.Length;
        ResetScrollPosition();
    }

    /// <summary>A tap or a long press on a known thing tells what it is; the others keep their secret.</summary>
    public void AnswerTouch()
    {
        CheckUpdate();
        if (TapState != eTapState.None && known.Contains(ids[Index])) DialogDetail.Open(Kind, ids[Index], null);
    }

    public override void ApplyListData(Item ui, int index)
    {
        if (index >= ids.Length) return;
        var id = ids[index];
        var cell = ui.AeElement.Ae;
        if (cell[Layers.Material] is not Qv.AeLayerAtlasColor) cell[Layers.Material] = new Qv.AeLayerAtlasColor(null);
        cell[Layers.Material].Color = known.Contains(id) ? Qv.ColorEx.White : Shadow;
        Show(cell, ui.AeElement.Atlas, id);
        if (known.Contains(id)) return;
        cell[Layers.ItemName].String = Unknown;
        cell[Layers.Unselectable].Texture = book[AtlasId.Challenge.BookMist];
        cell[Layers.Unselectable].Visible = true;
    }

    /// <summary>Fills a cell with a thing that is known.</summary>
    protected abstract void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id);
}
