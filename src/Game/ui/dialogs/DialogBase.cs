/// <summary>
/// A dialog with exactly one instance, opened over the scene by <see cref="StaticOpen"/>. It leaves what the player
/// chose in its own fields and closes itself; the caller reads them when it hears of the end.
/// </summary>
public class DialogBase<T> : UIBaseInOut, IPopup where T : DialogBase<T>, new()
{
    static T? instance_;

    /// <summary>The single instance, created on first use in each scene.</summary>
    public static T Instance => instance_ is { Destroyed: false } ? instance_ : instance_ = Create<T>();

    /// <summary>True once it has closed or was deleted.</summary>
    public bool Done { get; protected set; }

    public Qv.AePlayer FilterAe { get; set; }

    public override Id.PkgSe InSe => Id.PkgSe.SE007_sys_dialog_open;

    public override Id.PkgSe OutSe => Id.PkgSe.SE008_sys_dialog_close;

    /// <summary>
    /// Opens the dialog; the action runs once, after it has closed. Dialogs are drawn on MAIN3, detail popups on TOP.
    /// </summary>
    public static void StaticOpen(Action? OnEnd = null, Qv.Layer layer = Qv.Layer.MAIN3) =>
        PopupWrapper.GameDialog(Instance, OnEnd, layer);

    public virtual void DialogOpen()
    {
        Done = false;
        Open();
    }

    public virtual void DialogUpdate() => UpdateMain();

    void IPopup.Disp() => Draw();

    public override void DispIn()
    {
        base.DispIn();
        Receiver.Cover();
    }

    public override void Delete()
    {
        base.Delete();
        if (instance_ == this) instance_ = null;
        Done = true;
    }

    public override void End() => Done = true;
}
