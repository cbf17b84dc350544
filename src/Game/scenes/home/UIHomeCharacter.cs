using System.Numerics;

/// <summary>
/// The leader of the first team as a figure in the home scene. It can be zoomed with two fingers, and fades when
/// another one takes its place.
/// </summary>
public sealed class UIHomeCharacter : Engine.Component
{
    enum State
    {
        None,
        Main,
        Move,

        /// <summary>The figure before fades out.</summary>
        ChangeStart,
        ChangeLoad,
        SilentLoad,
        Fade,
    }

    /// <summary>Where it stands.</summary>
    public enum Position
    {
        None,
        Center,
        Left,
        Detail,
    }

    const float DEF_X = -250, DEF_Y = -200, DEF_SCALE = .5f;
    const float PINCH_SCALE_MIN = .3f, PINCH_WEIGHT = .5f;
    const float DETAIL_X1 = -620, DETAIL_X2 = -420, DETAIL_X3 = -800, DETAIL_Y = -450, DETAIL_SCALE = .4f;

    /// <summary>The feet stay on the yard: a smaller figure stands a little farther away.</summary>
    const float CALC_CONSTANT_A = -210, CALC_CONSTANT_B = 277;

    /// <summary>Share of the way travelled in a second, and the distance from which it has arrived.</summary>
    const float EASING = 6, Near = 5;

    /// <summary>Seconds.</summary>
    const float FADE_TIME = .2f;

    static readonly float[] left_pos_x_ = [DETAIL_X1, DETAIL_X2, DETAIL_X3];

    /// <summary>Zoom of the player's choice; the local save keeps it.</summary>
    public static float PinchScale { get => SaveLoad.Data.PinchScale; set => SaveLoad.Data.PinchScale = value; }

    Qv.Task task_;
    TapObject? spine_;
    State state_;
    Position pos_ = Position.Center;
    Vector3 target_pos_;
    float target_scale_;
    MasterChara.Items? mst_;
    int left_pos_no_;
    long chara_uid_ = -1;
    AlphaFade fade_, show_;

    /// <summary>The opacity with which it changes, and the one with which it comes and goes.</summary>
    float alpha_ = 1, shown_;

    string? prefab_name_;
    bool load_, visible_;
    Qv.Layer layer_ = Qv.Layer.BACK_SPINE;

    /// <summary>Another character is on its way.</summary>
    public bool IsChangeLeader { get; set; }

    public bool Ready => load_ && spine_ is { Ready: true };

    /// <summary>It comes and goes with a fade, as home does.</summary>
    public bool Visible
    {
        get => visible_;
        set
        {
            if (visible_ == value) return;
            visible_ = value;
            show_ = new(value ? 1 : 0, FADE_TIME);
        }
    }

    public static UIHomeCharacter Create() => Qv.EngineEx.Create<UIHomeCharacter>();

    /// <summary>
    /// Shows another character; <paramref name="silent"/> without fades, while something else covers the figure.
    /// </summary>
    public void LoadChara(long chara_uid, bool silent)
    {
        var last = chara_uid_;
        chara_uid_ = chara_uid;
        load_ = false;
        IsChangeLeader = true;
        if (UserData.Chara.ContainsKey(chara_uid)) mst_ = UserData.Chara[chara_uid].Mst;
        if (silent) Exchange(State.SilentLoad);
        else if (last < 0) LoadFigure(State.ChangeLoad);
        else
        {
            FadeOut(FADE_TIME);
            state_ = State.ChangeStart;
        }
    }

    /// <summary>Goes to its place on a screen, or away.</summary>
    public void MovePosition(Position pos)
    {
        Visible = pos != Position.None;
        if (pos == pos_) return;
        pos_ = pos;
        if (pos == Position.Center) MoveTo(CenterPosition, CenterScale);
        else if (pos == Position.Left) MoveTo(new(left_pos_x_[left_pos_no_], DEF_Y, 0), DEF_SCALE);
        else if (pos == Position.Detail) MoveDetail();
    }

    public void MoveDetail() => MoveTo(new(DETAIL_X1, DETAIL_Y, 0), DETAIL_SCALE);

    /// <summary>Follows two fingers that move apart or together; true while they do.</summary>
    public bool CharaPinch()
    {
        if (!Ready || state_ != State.Main || !Qv.Touch.Pinch.Check) return false;
        // The finger that stays longer taps nothing.
        Qv.Touch.Take(0);
        PinchScale = Clamped(PinchScale * (1 + (Qv.Touch.Pinch.Scale - 1) * PINCH_WEIGHT));
        target_pos_ = CenterPosition;
        target_scale_ = CenterScale;
        Place();
        return true;
    }

    /// <summary>Moves when it is tapped, and answers whether it was.</summary>
    public bool CharaTap()
    {
        if (!Ready || state_ != State.Main || !spine_!.Tap) return false;
        spine_.SetAnimation(Engine.Rng.Looks.Range(0, 2) == 0 ? "ACTION1" : "ACTION2");
        spine_.AddAnimation("IDLE", true);
        return true;
    }

    public void CharaFade(bool on)
    {
        var target = on ? 1 : 0;
        if (state_ != State.Main || spine_ == null || alpha_ == target) return;
        fade_ = new(target, FADE_TIME);
        state_ = State.Fade;
    }

    public void FadeIn(float fade_time) => fade_ = new(1, fade_time);

    public void FadeOut(float fade_time) => fade_ = new(0, fade_time);

    /// <summary>Shows the figure on that layer.</summary>
    public void SetLayer(Qv.Layer layer)
    {
        layer_ = layer;
        if (spine_ is { Ready: true }) SpineCamera.Instance.Set(spine_.GameObj!, layer);
    }

    /// <summary>Brings the figure's bones to their places without a step.</summary>
    public void UpdatePos() => spine_?.SkeletonAnim?.Advance(0);

    protected override void OnCreate()
    {
        PinchScale = Clamped(PinchScale);
        target_pos_ = CenterPosition;
        target_scale_ = CenterScale;
        task_ = new(UpdateMain, Qv.Priority.USER_SCENE_MAIN);
    }

    protected override void OnDestroy()
    {
        if (prefab_name_ != null) SpinePool.Clear(prefab_name_);
        task_.Clear();
    }

    Vector3 CenterPosition =>
        new(DEF_X + (mst_?.home_spine_offset_x ?? 0),
            CALC_CONSTANT_A * PinchScale - CALC_CONSTANT_B + (mst_?.home_spine_offset_y ?? 0), 0);

    float CenterScale => PinchScale * (mst_?.home_spine_scale ?? 1);

    static float Clamped(float scale) => float.IsNaN(scale) ? DEF_SCALE : Math.Clamp(scale, PINCH_SCALE_MIN, DEF_SCALE);

    void MoveTo(Vector3 place, float scale)
    {
        target_pos_ = place;
        target_scale_ = scale;
        // While another character is on its way, it begins at the new place.
        if (state_ == State.Main) state_ = State.Move;
    }

    void UpdateMain()
    {
        if (!show_.Done)
        {
            shown_ = show_.Step(shown_);
            Shade();
        }
        switch (state_)
        {
            case State.Move when IsArrival():
                state_ = State.Main;
                break;
            case State.ChangeStart when FadeStep():
                Exchange(State.ChangeLoad);
                break;
            case State.ChangeLoad when spine_!.Ready:
                alpha_ = 0;
                InitChara();
                FadeIn(FADE_TIME);
                state_ = State.Fade;
                break;
            case State.SilentLoad when spine_!.Ready:
                alpha_ = 1;
                InitChara();
                IsChangeLeader = false;
                state_ = State.Main;
                break;
            case State.Fade when FadeStep():
                IsChangeLeader = false;
                // It may have been sent elsewhere meanwhile.
                state_ = State.Move;
                break;
        }
    }

    /// <summary>Gives the figure before back for good, and loads the new one.</summary>
    void Exchange(State next)
    {
        // Only its own figure: a screen that goes may still show the same character.
        if (spine_ != null) SpinePool.Clear(spine_);
        Qv.Graphic.Clear();
        Qv.Memory.Clear();
        LoadFigure(next);
    }

    void LoadFigure(State next)
    {
        left_pos_no_ = mst_?.home_pos_x ?? 0;
        prefab_name_ = UserData.Chara[chara_uid_].HomePrefab;
        spine_ = SpinePool.Get<TapObject>(prefab_name_);
        spine_.SetTapRange(1800, 1900, 935);
        state_ = next;
    }

    void InitChara()
    {
        load_ = true;
        // The place was meant for the character before.
        if (pos_ is Position.None or Position.Center)
        {
            target_pos_ = CenterPosition;
            target_scale_ = CenterScale;
        }
        Place();
        spine_!.SetAnimation("IDLE", true);
        Shade();
        SpineCamera.Instance.Set(spine_.GameObj!, layer_);
    }

    void Place()
    {
        spine_!.Trans.LocalPosition = target_pos_;
        spine_.Trans.LocalScale = new(target_scale_);
    }

    /// <summary>One step towards the target; true once it is there.</summary>
    bool IsArrival()
    {
        if (spine_ is not { Ready: true }) return true;
        var figure = spine_.Trans;
        var step = Math.Min(EASING * Engine.Time.Delta, 1);
        var way = target_pos_ - figure.LocalPosition;
        if (way.Length() < Near)
        {
            Place();
            return true;
        }
        figure.LocalPosition += way * step;
        figure.LocalScale += new Vector3(target_scale_ - figure.LocalScale.X) * step;
        return false;
    }

    bool FadeStep()
    {
        if (spine_ is not { Ready: true }) return true;
        alpha_ = fade_.Step(alpha_);
        Shade();
        return fade_.Done;
    }

    void Shade()
    {
        if (spine_ is not { Ready: true }) return;
        spine_.Visible = shown_ > 0;
        spine_.Alpha = alpha_ * shown_;
    }
}
