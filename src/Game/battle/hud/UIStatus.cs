using QvUtil;
using Layers = AeId.BattleSkillFrame;

/// <summary>Names the ally whose cell was tapped, with its hit points. Any other tap puts the panel away.</summary>
public sealed class UIStatus(Qv.Atlas atlas, GridField grid) : ISafeDelete
{
    /// <summary>
    /// Between the leader's cell and the sake tub. The layout draws above this point, to leave room for a unit's head.
    /// </summary>
    const float X = -700, Y = -320;

    readonly Qv.AePlayer ae_ = Loader.AePlayer.LoadAsync(Id.Ae.BattleSkillFrame, atlas);
    UnitAlly? ally_;
    int shown_hp_;

    public void Init()
    {
        (ae_.X, ae_.Y) = (X, Y);
        ae_.UnscaleTime = true;
    }

    public void Main()
    {
        if (GameUtil.DisplayTap)
        {
            if (grid.GetPushGrid(true, false)?.Ally is { } tapped && tapped != ally_) Open(tapped);
            else Close();
        }
        if (ally_ == null) return;

        // The ally has fallen, or another one has taken its place.
        if (ally_.CurrentGrid?.Ally != ally_) Close();
        else if (ally_.NowHp != shown_hp_) ShowHp(ally_);
    }

    public void Close()
    {
        ally_ = null;
        ae_.Stop();
    }

    public void Disp() => ae_.Disp();

    public void Delete() => ae_.SafeDelete();

    void Open(UnitAlly ally)
    {
        ally_ = ally;
        ae_[Layers.SkillChara].String = ally.Name;
        ae_[Layers.SkillFrameChara].Texture = ally.SkillFrame[0];
        ShowHp(ally);
        ae_.PlayAndHold(Layers.In);
    }

    void ShowHp(UnitAlly ally)
    {
        shown_hp_ = ally.NowHp;
        ae_[Layers.SkillName].String = MasterData.TextSystem.Format(
            Id.SYSTEM_TEXT.COMMON_FRACTION, shown_hp_, ally.Hp);
    }
}
