namespace Utility;

/// <summary>Base of a part of a scene that is opened and closed with its own resources.</summary>
public abstract class BaseRoom : Engine.Component
{
    Qv.Task? task_;

    public bool IsActive { get; protected set; }

    /// <summary>The room to go to, -1 for none.</summary>
    public int ChangeRoom { get; protected set; } = -1;

    /// <summary>The scene to go to.</summary>
    public string ChangeScene { get; protected set; }

    public bool IsChangeScene => !string.IsNullOrEmpty(ChangeScene);

    public void SetActive(bool value) => Object.Active = value;

    public void Open() => ResourceLoad();

    public void Close()
    {
        ResourceDelete();
        Qv.Graphic.Clear();
        Qv.Memory.Clear();
    }

    protected override void OnStart()
    {
        task_ = new(UpdateMain, Qv.Priority.USER_SCENE_MAIN);
        Forget();
        SetActive(false);
        Init();
    }

    protected override void OnDestroy()
    {
        Forget();
        task_?.Clear();
        ResourceDelete();
        Quit();
    }

    public abstract void Init();

    public abstract void Quit();

    public abstract void UpdateMain();

    public abstract void ResourceLoad();

    public abstract void ResourceDelete();

    public abstract void DispStart();

    public abstract void DispEnd();

    public abstract void UpdateStart();

    public abstract void UpdateEnd();

    public virtual void ReturnEnd() { }

    void Forget()
    {
        IsActive = false;
        ChangeRoom = -1;
        ChangeScene = null!;
    }
}
