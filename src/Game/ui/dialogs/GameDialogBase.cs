/// <summary>An entry of the dialog stack. Making one puts it on top.</summary>
public class GameDialogBase
{
    public GameDialogBase() => GameDialog.StartWindow(this);

    public bool Done { get; protected set; }

    public virtual void Update() => Done = true;

    public virtual void Disp() { }

    public virtual void Delete() { }
}
