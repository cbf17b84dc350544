using Network;
using QvUtil;

/// <summary>
/// Base of the two screens that present a summon. They come and go under a cover, without a movement of their own.
/// </summary>
public abstract class UISummonPresentation : UIBaseInOut
{
    protected SummonPerformance performance_;

    public override void DispLoop() { }

    protected void Perform(CharaData[] charas)
    {
        ReturnButton.Visible = false;
        // The cover lifts in this very frame, and behind the performance stands the room of the screen before.
        presence_.Arrive();
        performance_.Play(charas);
    }

    /// <summary>Makes the individual values final.</summary>
    protected static void Fix(CharaData[] charas, Action on_end) =>
        WebUtility.Connect(new ApiIndividualValueFix(Array.ConvertAll(charas, chara => chara.UID)), _ => on_end());

    /// <summary>Reveals the screen that the summon came from; after a resumed one that is the list.</summary>
    protected void Leave()
    {
        LoaderScreen.In(LoaderScreen.Mode.None, SakeBrewing.FadeTime);
        var next = UISummonTop.SelectGroupId > 0 ? SakeBrewing.SubScene.SummonTop : SakeBrewing.SubScene.SakeList;
        this.ChangeSubScene((int)next, -1);
    }
}
