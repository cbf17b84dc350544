/// <summary>
/// A bar at an edge of the screen. It slides in and out by itself, whatever the screens do; its owner only draws it.
/// </summary>
public abstract class UIBaseBar(Id.Ae ae, Id.Atlas atlas, int hidden_x, int hidden_y) : UIBaseMove
{
    Qv.Task? task_;
    bool visible_;

    public bool Visible
    {
        get => visible_;
        set
        {
            if (visible_ == value) return;
            visible_ = value;
            if (value) Open();
            else Close();
        }
    }

    /// <summary>Loads the bar, unless it is loaded already.</summary>
    public override void Load()
    {
        if (Ready) return;
        base.Load();
        LoadLayout(ae, atlas);
    }

    public override void Delete()
    {
        base.Delete();
        task_?.Clear();
        task_ = null;
    }

    protected override void OnCreate()
    {
        Moveing = true;
        SetPosition(hidden_x, hidden_y, 0, 0);
        task_ = new(Step, Qv.Priority.USER_TOP_MENU);
    }

    /// <summary>
    /// Updates the bar, but not once it is destroyed: a restart deletes the holdings in that same frame.
    /// </summary>
    void Step()
    {
        if (!Destroyed) UpdateMain();
    }

    /// <summary>
    /// The layer was tapped in this frame, while the bar is meant to be seen. No sound plays: that is up to the screen
    /// that asks.
    /// </summary>
    protected bool IsTapped(int layer) => Visible && Ready && ae_[layer].Tap;
}
