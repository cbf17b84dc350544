using System.Numerics;
using Engine;
using QvUtil;

/// <summary>
/// The strip of the board that the enemies have taken; its border follows the one that has come furthest.
/// </summary>
public sealed class EnemyLine : Component
{
    public enum State
    {
        None,
        Idle,
        FadeIn,
        FadeOut,
        Main,
    }

    /// <summary>How many cells the border moves in one frame at normal speed.</summary>
    const float DELTA_X = .033f;

    /// <summary>The strip's width and height in cells.</summary>
    const float Length = 20, AreaLength = 7;

    /// <summary>Cells from the strip's right end to the entry cells.</summary>
    const float Offset = 6.5f;

    BattleCore battle_;
    Qv.Prefab prefab_;
    FadeObj fade_;
    Renderer render_;
    State state_;
    float border_;

    public static EnemyLine Create() => Qv.EngineEx.Create<EnemyLine>();

    protected override void OnCreate() => fade_ = Object.Add<FadeObj>();

    public void Load() => prefab_ = Loader.Prefab.LoadAsync(Id.Prefab.Effect_Board_Ef_Bo_EnemyArea01);

    /// <summary>Lays the strip on the board, hidden.</summary>
    public void Init(BattleCore battle)
    {
        battle_ = battle;
        var area = prefab_.GetObject(false);
        area.SetParent(Object, false);
        area.LocalPosition = Vector3.Zero;
        area.LocalScale = new(Length, AreaLength, 1);
        render_ = area.Get<Renderer>()!;

        Object.SetParent(battle.GridField.Parent.Object, false);
        Object.LocalPosition = new(AreaLength / 2 - GridField.LeaderGridOffset - GridField.LeaderGridScaleX / 2, -3, 0);
        fade_.Init(true);
        Hide();
    }

    public void FadeIn(float fade_time)
    {
        Object.Active = true;
        fade_.FadeIn(fade_time);
        state_ = State.FadeIn;
    }

    public void FadeOut(float fade_time)
    {
        // It is hidden already. The fader would stand still on an inactive object, at full strength.
        if (!Object.Active) return;
        fade_.FadeOut(fade_time);
        state_ = State.FadeOut;
    }

    /// <summary>Puts the border back to the entry cells.</summary>
    public void Clear() => SetBorder(0);

    public void UpdateMain()
    {
        switch (state_)
        {
            case State.Main:
                var step = Time.Scale * DELTA_X;
                SetBorder(Math.Clamp(battle_.EnemyFactory.GetEnemyInvasionX(), border_ - step, border_ + step));
                break;
            case State.FadeIn when !fade_.Fade:
                state_ = State.Main;
                break;
            case State.FadeOut when !fade_.Fade:
                Hide();
                break;
        }
    }

    void Hide()
    {
        Object.Active = false;
        Clear();
        state_ = State.Idle;
    }

    void SetBorder(float border)
    {
        border_ = border;

        // The fader has given the renderer a copy of its material. That copy is drawn, so the border is set there.
        render_.OwnMaterial!.SetFloat("_BorderLine", 1 - Math.Clamp((border + Offset) / Length, 0, 1));
    }
}
