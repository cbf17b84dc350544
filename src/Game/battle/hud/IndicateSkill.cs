using System.Numerics;
using QvUtil;
using Layers = AeId.BattleSkillFrame;

/// <summary>Names a unit and the skill that it starts. It plays in real time, through the close-up's pause.</summary>
public sealed class IndicateSkill() : IndicateBase(Id.Ae.BattleSkillFrame)
{
    const float HeadHeight = 150, BodyWidth = 64, FrameWidth = 390;

    /// <summary>Just below the HUD.</summary>
    const float HighestY = 280;

    /// <summary>The frame has gone wholly aside when it would stand so far above the highest place.</summary>
    const float AsideAfter = 50;

    public void Start(Unit unit) => Start(unit, new(0, HeadHeight * unit.SpineTrans.LocalScale.Y), new(0, 80));

    /// <summary>
    /// Above the head, or at the left of the figure where that would be above the screen: of a boss, and in a close-up.
    /// </summary>
    protected override Vector2 OnScreen(Vector3 world)
    {
        var place = base.OnScreen(world);
        if (place.Y <= HighestY) return place;

        var side = base.OnScreen(world - Vector3.UnitX * BodyWidth * unit_.SpineTrans.LocalScale.Y);
        var aside = Math.Min((place.Y - HighestY) / AsideAfter, 1);
        return new(place.X + (side.X - FrameWidth / 2 - place.X) * aside, HighestY);
    }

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
