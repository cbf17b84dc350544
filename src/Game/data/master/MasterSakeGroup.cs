/// <summary>Groups of sake (the summon targets).</summary>
public sealed class MasterSakeGroup : MasterBase<MasterSakeGroup.Items>
{
    protected override Items[] Master => MasterData.Datas.SakeGroup;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id, sort_id;
        public Id.Atlas status_banner, select_banner;
        public int top_spine, top_skin; // MasterChara id and skin of the figure on the summon top
        public Id.Atlas top_tex;
        public int tag1, tag2, tag3, tag4;
        public int visible_flag; // 1: listed even while none is held

        public int MasterId => id;
    }
}
