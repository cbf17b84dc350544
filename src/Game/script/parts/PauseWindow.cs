namespace EventScript;

/// <summary>The shell of a dialog for a paused script. It has no content, and nothing opens it.</summary>
public sealed class PauseWindow : DialogBase<PauseWindow>
{
    public enum eStep
    {
        None,
        Start,
        Main,
    }

    eStep step_;

    public override void UpdateUI()
    {
        if (step_ == eStep.Start) step_ = eStep.None;
    }

    public override void Load()
    {
        base.Load();
        step_ = eStep.Start;
    }

    public override void Disp()
    {
        if (Ready) Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }
}
