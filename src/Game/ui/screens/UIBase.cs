using QvUtil;

/// <summary>Base of every screen: one animation with its atlas, loaded when the screen first opens. Its owner calls <see cref="UpdateMain"/> and <see cref="Disp"/> once a frame.</summary>
public class UIBase : Engine.Component
{
    public enum BaseState
    {
        None,
        Load,
        Main,
    }

    protected Qv.AePlayer ae_;
    protected Qv.Atlas atlas_;

    /// <summary><see cref="Load"/> has been called.</summary>
    protected bool load_check_;

    bool init_;
    BaseState base_state_;

    /// <summary>The screen on an object of its own.</summary>
    public static T Create<T>() where T : UIBase, new() => Qv.EngineEx.Create<T>(typeof(T).FullName);

    /// <summary>All that <see cref="Load"/> asked for is there. Screens with more animations add theirs.</summary>
    public virtual bool Ready => load_check_ && ae_ is { Ready: true } && atlas_ is { Ready: true };

    /// <summary>For tests, which touch its layers.</summary>
    internal Qv.AePlayer Ae => ae_;

    public virtual bool IsEnd => base_state_ == BaseState.None;

    /// <summary>The screen's own logic, once a frame while it is open.</summary>
    public virtual void UpdateUI() { }

    /// <summary>Starts the loads. Screens call this one first, then fill <see cref="atlas_"/> and <see cref="ae_"/>.</summary>
    public virtual void Load() => load_check_ = true;

    /// <summary>Gives back what was loaded; the screen can be opened again.</summary>
    public virtual void Delete()
    {
        load_check_ = false;
        ae_.SafeDelete();
        atlas_.SafeDelete();
        (ae_, atlas_) = (null, null);
    }

    /// <summary>Sets up texts and layers, once they are loaded.</summary>
    public virtual void Init() { }

    /// <summary>Draws on the selected layer.</summary>
    public virtual void Disp()
    {
        if (Ready) ae_?.Disp();
    }

    public virtual void DispIn() => ae_?.Play();

    public virtual void DispOut() => ae_?.Stop();

    public virtual void UpdateMain()
    {
        if (base_state_ == BaseState.Main) UpdateUI();
        else if (base_state_ == BaseState.Load && Ready) Show();
    }

    public void Open()
    {
        if (Ready)
        {
            Show();
            return;
        }
        if (!load_check_) Load();
        base_state_ = BaseState.Load;
    }

    public void Close()
    {
        DispOut();
        base_state_ = BaseState.None;
    }

    protected override void OnDestroy() => Delete();

    void Show()
    {
        if (!init_)
        {
            init_ = true;
            Init();
        }
        DispIn();
        base_state_ = BaseState.Main;
    }
}
