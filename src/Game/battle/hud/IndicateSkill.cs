using QvUtil;
using Layers = AeId.BattleSkillFrame;

/// <summary>Names a unit and the skill that it starts. It plays in real time, through the close-up's pause.</summary>
public sealed class IndicateSkill() : IndicateBase(Id.Ae.BattleSkillFrame)
{
    const float HeadHeight = 150;

    /// <summary>Just below the HUD. Above the head of a boss the frame would leave the screen.</summary>
    protected override float HighestY => 280;

    public void Start(Unit unit) => Start(unit, new(0, HeadHeight * unit.SpineTrans.LocalScale.Y), new(0, 80));

    protected override void Init()
    {
        if (unit_.Destroyed || unit_.IsDead)
        {
            IsEnd = true;
            return;
        }
        var ally = unit_ as UnitAlly;
        var skill = ally?.Chara.UniqueSkill ?? MasterData.UniqueSkill[((UnitEnemy)unit_).EnemyData.unique_skill];
        ae_[Layers.SkillFrameChara].Texture = ally?.SkillFrame[0];
        ae_[Layers.SkillChara].String = unit_.Name;
        ae_[Layers.SkillName].String = skill.name;
        ae_.UnscaleTime = true;
        ae_.PlayOnce();
    }
}
