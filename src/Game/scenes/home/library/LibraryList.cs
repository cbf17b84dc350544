using Layers = AeId.MaterialIconSmallName160;

/// <summary>A page of the collection book: everything of its kind, the missing things as shadows.</summary>
public abstract class LibraryList : ScrollViewVerticalIconBase
{
    const string Unknown = "？？？";

    /// <summary>Multiplies the picture: any lighter colour would let faces show through. Mist softens it.</summary>
    static readonly Qv.ColorEx Shadow = Qv.ColorEx.Black;

    int[] ids_ = [];
    HashSet<int> known_ = [];
    Qv.Atlas book_;

    public override bool Ready => base.Ready && book_.Ready;

    /// <summary>How many of the entries the player has owned.</summary>
    public int Found { get; private set; }

    protected abstract Id.ITEM_TYPES Kind { get; }

    /// <summary>All entries in their order.</summary>
    protected abstract IEnumerable<int> All { get; }

    protected abstract List<int> Owned { get; }

    public virtual void Load()
    {
        book_ = Loader.Atlas.LoadAsync(Id.Atlas.Challenge);
        TapLayerId = Layers.Plate;
        PaddingTop = 4;
        PaddingBottom = 16;
        Initialize(Id.Ae.MaterialIconSmallName160, Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
    }

    /// <summary>Reads the book anew.</summary>
    public void Fill()
    {
        ids_ = [.. All];
        known_ = [.. Owned];
        Found = ids_.Count(known_.Contains);
        CurrentItemNum = ids_.Length;
        ResetScrollPosition();
    }

    /// <summary>A tap or a long press on a known thing tells what it is; the others keep their secret.</summary>
    public void AnswerTouch()
    {
        CheckUpdate();
        if (TapState != eTapState.None && known_.Contains(ids_[Index])) DialogDetail.Open(Kind, ids_[Index], null);
    }

    public override void ApplyListData(Item ui, int index)
    {
        if (index >= ids_.Length) return;
        var id = ids_[index];
        var cell = ui.AeElement.Ae;
        if (cell[Layers.Material] is not Qv.AeLayerAtlasColor) cell[Layers.Material] = new Qv.AeLayerAtlasColor(null);
        cell[Layers.Material].Color = known_.Contains(id) ? Qv.ColorEx.White : Shadow;
        Show(cell, ui.AeElement.Atlas, id);
        if (known_.Contains(id)) return;
        cell[Layers.ItemName].String = Unknown;
        cell[Layers.Unselectable].Texture = book_[AtlasId.Challenge.BookMist];
        cell[Layers.Unselectable].Visible = true;
    }

    /// <summary>Fills a cell with a thing that is known.</summary>
    protected abstract void Show(Qv.AePlayer cell, Qv.Atlas atlas, int id);
}
