namespace Popup;

/// <summary>Base of every message window. Making one queues it.</summary>
public class BaseWindow
{
    public bool Done { get; protected set; }

    /// <summary>The game can't go on without its answer, so a running script does not lock it.</summary>
    public bool Urgent { get; set; }

    public Id.PkgSe SeIn = Id.PkgSe.SE007_sys_dialog_open;
    public Id.PkgSe SeOut = Id.PkgSe.SE008_sys_dialog_close;
    public Id.PkgSe SeYes = Id.PkgSe.SE002_sys_decide;
    public Id.PkgSe SeNo = Id.PkgSe.SE003_sys_cancel;

    /// <summary>The window that waits behind this one.</summary>
    public BaseWindow? Next;

    public virtual void Update() => Done = true;

    public virtual void Disp() { }

    public virtual void Delete() { }

    protected static void PlaySe(Id.PkgSe se)
    {
        if (se >= 0) Sound.Se.Play(se, 1, false, 0, 128);
    }
}
