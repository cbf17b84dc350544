/// <summary>Buffs and debuffs that skills, arms and cards apply.</summary>
public sealed class MasterBuff : MasterBase<MasterBuff.Items>
{
    protected override Items[] Master => MasterData.Datas.Buff;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public Id.BUFF_TYPE type;
        public int opt1, opt2;
        public int add_max; // upper bound of the stacked value
        public Id.REMOVE_TYPE remove_cond; // how the value decays
        public int reduce; // taken off each second, or the percentage kept
        public Id.TRIGGER_TYPE trigger;
        public int trigger_param; // the measure of the trigger is compared with this
        public Id.OPERATOR_TYPE operator_type;
        public int pri;
        public string text = "";

        public int MasterId => id;
    }
}
