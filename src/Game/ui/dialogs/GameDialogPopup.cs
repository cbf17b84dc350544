/// <summary>Opens a dialog on the stack and stays there until it is done.</summary>
public sealed class GameDialogPopup : GameDialogBase
{
    enum State
    {
        None,
        Main,
    }

    readonly Qv.Layer layer_;
    IPopup ui_;
    State state_;

    public GameDialogPopup(IPopup ui, Qv.Layer layer)
    {
        ui_ = ui;
        layer_ = layer;
        ui.DialogOpen();
        state_ = State.Main;
    }

    public override void Update()
    {
        if (state_ == State.None) return;
        if (!ui_.Done)
        {
            ui_.DialogUpdate();
            return;
        }
        state_ = State.None;
        Done = true;
    }

    public override void Disp()
    {
        Qv.Graphic.SetLayer(layer_);
        ui_.Disp();
    }

    public override void Delete() => ui_ = null!;
}
