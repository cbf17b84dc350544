using QvUtil;
using Layers = AeId.SakeBreweryList;

/// <summary>A dialog in which the player chooses one thing for a slot of a building, or nothing.</summary>
public abstract class BreweryPicker<T> : DialogBase<T> where T : BreweryPicker<T>, new()
{
    public enum State
    {
        None,
        ScrollInit,
        Idle,
    }

    /// <summary>So many entries leave room for the stores that adorn the right end of the shelf.</summary>
    const int BesideStores = 4;

    protected AeScrollViewSelect scroll_;
    protected Qv.Atlas icon_atlas_;
    State state_;

    /// <summary>The entry that the note tells of.</summary>
    IElementBase? noted_;

    /// <summary>The player left without deciding.</summary>
    public bool Cancel { get; private set; }

    public bool TapDecide => ae_[Layers.DecisionButton].Tap;

    public bool TapClose => ae_[Layers.ReturnButton].Tap;

    public override void Init()
    {
        Label(Layers.DecisionButtonText, Id.SYSTEM_TEXT.COMMON_DECIDE);
        ae_[Layers.DecisionButtonBlack].Visible = false;
        scroll_.SelectMode = AeScrollViewSelect.Mode.Simple;
        Label(Layers.AdviceRemark, Id.SYSTEM_TEXT.SAKE_BREWING_PRESS_ADVICE);
    }

    public override void DispIn()
    {
        base.DispIn();
        Cancel = false;
        var chosen = Chosen();
        scroll_.Hide();
        scroll_.SelectList = chosen == null ? [] : [chosen];
        scroll_.SetData(chosen == null ? Others() : Others().Prepend(chosen));
        ae_[Layers.NoIconListText].Visible = scroll_.IsEmpty;
        ae_[Layers.Stores].Visible = scroll_.ElmList.Count <= BesideStores;
        Label(Layers.NoteHint,
            scroll_.IsEmpty ? Id.SYSTEM_TEXT.SAKE_BREWING_EMPTY_HINT : Id.SYSTEM_TEXT.SAKE_BREWING_PICK_HINT);
        ShowNote();
        state_ = State.ScrollInit;
    }

    public override void UpdateUI()
    {
        if (state_ == State.ScrollInit && scroll_.SlideIn()) state_ = State.Idle;
        if (state_ != State.Idle) return;
        scroll_.UpdateMain();
        if (scroll_.Select != noted_) ShowNote();
        if (Tapped(TapDecide))
        {
            Decide(scroll_.Select);
            Close();
        }
        else if (Cancelled(TapClose))
        {
            Cancel = true;
            Close();
        }
        else if (scroll_.Push) ReadPress();
    }

    public override void DispOut()
    {
        base.DispOut();
        scroll_.Hide();
    }

    protected void LoadPicker(string list, Id.Atlas icons)
    {
        LoadLayout(Id.Ae.SakeBreweryList, Id.Atlas.SakeBrewery);
        icon_atlas_ = Own(Loader.Atlas.LoadAsync(icons));
        scroll_ = SceneLists.View<AeScrollViewSelect>(list);
    }

    /// <summary>What is in the slot now: it stands first and is selected. Null for an empty slot.</summary>
    protected abstract IElementBase? Chosen();

    /// <summary>Everything else that can go into the slot.</summary>
    protected abstract IEnumerable<IElementBase> Others();

    protected abstract PickerNote NoteOf(IElementBase entry);

    /// <summary>Keeps the outcome for the caller; null empties the slot.</summary>
    protected abstract void Decide(IElementBase? selected);

    /// <summary>Once a frame while a finger is on the list.</summary>
    protected virtual void ReadPress() { }

    void ShowNote()
    {
        noted_ = scroll_.Select;
        PickerNote.Show(ae_, noted_ == null ? null : NoteOf(noted_));
    }
}
