/// <summary>Visual and sound set of an attack or skill.</summary>
public sealed class MasterAction : MasterBase<MasterAction.Items>
{
    protected override Items[] Master => MasterData.Datas.Action;

    public sealed class Items : IMasterItem
    {
        public int id, effect_attack, effect_bullet, effect_hit;
        public float hit_time; // seconds from the start to the hit
        public Id.LOCATE_TYPE hit_location;
        public int se, hit_se;

        public int MasterId => id;
    }
}
