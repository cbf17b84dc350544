/// <summary>
/// Base of a dialog with a <see cref="RowList{TEntry}"/>, which it waits for, draws above itself and hides when it
/// closes.
/// </summary>
public abstract class RowListDialog<T, TList, TEntry> : DialogBase<T>
    where T : RowListDialog<T, TList, TEntry>, new()
    where TList : RowList<TEntry>, new()
    where TEntry : class
{
    /// <summary>Made by <see cref="LoadList"/>, which every kind of dialog calls as it loads.</summary>
    protected TList list_;

    public override bool Ready => base.Ready && list_ is { Ready: true };

    /// <summary>The layer that the list fills when it is shown next.</summary>
    protected int ListArea { get; set; }

    /// <summary>A finger is on the list, or lifts from it.</summary>
    protected bool ListPushed => ae_[ListArea].Push;

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN3);
        ae_.Disp();
        list_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public override void DispOut()
    {
        base.DispOut();
        list_.Hide();
    }

    public override void Delete()
    {
        base.Delete();
        list_?.Delete();
    }

    /// <summary>Starts loading a list of one column, named like its class, for the place of a layer.</summary>
    protected void LoadList(int area, Id.Ae cell, int rows, float rowHeight)
    {
        ListArea = area;
        list_ = SceneLists.Vertical<TList>(typeof(TList).Name, rows, 1, new(Qv.Define.DISP_W, rowHeight));
        list_.Load(cell, atlas_);
    }

    /// <summary>Once the dialog has come in.</summary>
    protected void ShowList(List<TEntry> entries)
    {
        list_.SetArea(ae_[ListArea]);
        list_.Show(entries);
    }
}
