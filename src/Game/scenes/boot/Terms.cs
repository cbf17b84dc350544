using QvUtil;

/// <summary>The notice before the title, long enough to be read; the local save loads behind it.</summary>
public sealed class Terms : Qv.BaseScene
{
    enum STATE
    {
        NONE,
        IN,
        MAIN,
        OUT,
        EXIT,
    }

    const float TERMS_TIME = 2, Cover = .5f;

    STATE state_;
    Qv.AePlayer ae_;
    Qv.Atlas atlas_;
    float time_ = TERMS_TIME;

    protected override void OnStart()
    {
        atlas_ = Loader.PkgAtlas.Load(Id.PkgAtlas.Terms);
        ae_ = Loader.PkgAePlayer.Load(Id.PkgAe.Terms, atlas_);
        ae_.Play(Qv.Priority.USER_SCENE_MAIN);
        ae_[AeId.Terms.TermsText].String = UserText.Get(Id.USER_TEXT.TITLE_TERMS_MESSAGE);
        Qv.Fade.In(Cover);
        state_ = STATE.IN;
    }

    public override void UpdateMain()
    {
        switch (state_)
        {
            case STATE.IN when !Qv.Fade.Check:
                state_ = STATE.MAIN;
                break;
            case STATE.MAIN:
                Wait();
                break;
            case STATE.OUT when !Qv.Fade.Check:
                state_ = STATE.EXIT;
                break;
            case STATE.EXIT:
                GameManager.LoadScene("Title");
                state_ = STATE.NONE;
                break;
        }
    }

    protected override void OnDestroy()
    {
        ae_.SafeDelete();
        atlas_.SafeDelete();
    }

    void Wait()
    {
        if (StartUp.SDLoad.Active) StartUp.SDLoad.Update();
        time_ -= Engine.Time.Delta;
        if (StartUp.SDLoad.Active || time_ >= 0) return;
        Qv.Fade.Out(Cover);
        state_ = STATE.OUT;
    }
}
