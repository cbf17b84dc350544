using Network;

/// <summary>Presents the one character of a single summon: the performance, then its result.</summary>
public sealed class UISummonSingle : UISummonPresentation
{
    public enum State
    {
        None,
        Action,
        FadeOut,
    }

    State state_;

    /// <summary>What is presented; set before the screen opens.</summary>
    public static CharaData Chara { get; set; }

    public static bool IsNew { get; set; }

    public static int RerollCnt { get; set; }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Gacha, Id.Atlas.CharacterSummonAction_Gacha);
        performance_ = new(ae_);
    }

    public override void DispIn()
    {
        Perform([Chara]);
        state_ = State.Action;
    }

    public override void UpdateUI()
    {
        if (state_ == State.Action && performance_.Update()) state_ = State.FadeOut;
        else if (state_ == State.FadeOut && !Qv.Fade.Check) ShowResult();
    }

    public override void DispOut() => ae_.Stop();

    public override void Clear()
    {
        Chara = null!;
        IsNew = false;
        RerollCnt = 0;
    }

    void ShowResult()
    {
        state_ = State.None;
        performance_.End();

        // Nothing stands behind the dialog, so the screen stays covered until the server has answered.
        DialogSummonResult.Instance.FadeEnd = false;
        DialogSummonResult.OpenResult(Chara, IsNew, RerollCnt, () => Fix([Chara], Fixed));
    }

    void Fixed()
    {
        if (!UserData.Tutorial.FirstEnd) CompleteTutorialStep();
        Leave();
    }

    /// <summary>The tutorial's first friend becomes the leader.</summary>
    static void CompleteTutorialStep()
    {
        var tutorial = UserData.Tutorial;
        if (tutorial.Check((int)Id.TUTORIAL_FLAGS.CHARA_SUMMON_01_DECIDE))
        {
            tutorial.Complete((int)Id.TUTORIAL_FLAGS.CHARA_SUMMON_02_DECIDE);
            return;
        }
        tutorial.Complete((int)Id.TUTORIAL_FLAGS.CHARA_SUMMON_01_DECIDE);
        CallApi.TutorialTeamsSave(Chara.UID, null);
    }
}
