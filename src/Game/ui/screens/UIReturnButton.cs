using QvUtil;

/// <summary>The one back button of all scenes. It slides in and out and tells of taps; the screen that shows decides where back leads.</summary>
public sealed class UIReturnButton : UIBaseMove
{
    Qv.Task task_;
    bool visible_;

    public static UIReturnButton Instance { get; private set; }

    /// <summary>The button, made when there is none; it lives on over scenes.</summary>
    public static UIReturnButton Create()
    {
        if (Instance is { Destroyed: false }) return Instance;
        Instance = Create<UIReturnButton>();
        Instance.Object.KeepOverScenes();
        return Instance;
    }

    public override bool Ready => ae_ is { Ready: true } && atlas_ is { Ready: true };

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

    /// <summary>Tapped in this frame.</summary>
    public bool Tap => Ready && ae_[AeId.ReturnButton.ReturnButton_].Tap;

    public override void Load()
    {
        if (Ready) return;
        base.Load();
        atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.ReturnButton);
        ae_ = Loader.AePlayer.LoadAsync(Id.Ae.ReturnButton, atlas_);
    }

    public override void Delete()
    {
        base.Delete();
        task_?.Clear();
        task_ = null;
    }

    protected override void OnStart()
    {
        Moveing = true;
        SetPosition(0, 200, 0, 0);
        task_ = new(UpdateMain, Qv.Priority.USER_TOP_MENU);
    }
}
