/// <summary>Base of the screens behind the character list; they lead back to where the player came from.</summary>
public abstract class UICharaGrowth : UIBaseWorkshop
{
    /// <summary>A dialog, a window or a request is under way: the screen answers no taps.</summary>
    protected bool Waiting { get; set; }

    public override void DispIn()
    {
        base.DispIn();
        Waiting = false;
    }

    public override void DispOut()
    {
        base.DispOut();
        UserData.Chara.NewFlagDownApi();
    }

    protected override void UpdateWork()
    {
        if (Waiting) return;
        if (Cancelled(ReturnButton.Tap)) GoBack();
        else TakeTaps();
    }

    protected abstract void TakeTaps();

    protected virtual void Resume() => Waiting = false;

    void GoBack()
    {
        Waiting = true;
        LeaveFor(LastList(otherwise: Home.SubScene.CharaList), on_stay: Resume);
    }
}
