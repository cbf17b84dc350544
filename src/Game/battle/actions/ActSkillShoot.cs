using Engine;

/// <summary>
/// A unique skill that is shot along the row. Its range and its effects lie around the nearest opponent there.
/// </summary>
public sealed class ActSkillShoot(Unit unit, BattleCore battle, MasterUniqueSkill.Items row)
    : ActSkill(unit, battle, row)
{
    static readonly (int x, int y) Nowhere = (-1, -1);

    (int x, int y) skill_pos_ = Nowhere;

    public override SceneObject? BulletTrans => Field.GetGrid(skill_pos_.x, skill_pos_.y, true, false)?.Object;

    protected override (int x, int y)? AimPos => skill_pos_;

    protected override Id.RANGE_TYPE Sight => Id.RANGE_TYPE.STRAIGHT_INF;

    public override void Start()
    {
        base.Start();
        var nearest = FindNearest(Sight, Actor.TargetForce);
        skill_pos_ = nearest?.GridPos ?? Nowhere;
        target_single_ = nearest ?? target_single_;
    }
}
