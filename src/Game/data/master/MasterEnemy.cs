/// <summary>Enemies.</summary>
public sealed class MasterEnemy : MasterBase<MasterEnemy.Items>
{
    protected override Items[] Master => MasterData.Datas.Enemy;

    public sealed class Items : IMasterItem
    {
        public string name = "";
        public int id;
        public Id.Prefab spine;
        public Id.RANGE_TYPE range_type;
        public Id.ELEMENT element;
        public float scale;
        public int hp_0, hp_100, atk_0, atk_100, skill_0, skill_100, def_0, def_100; // at level 0 and level 100
        public int unique_skill; // 0 for none
        public int unique_skill_rate; // chance in percent
        public int generic_skill_1, generic_skill_2; // 0 for none
        public float attack_speed, move;
        public int action, weight_front, weight_back, weight_up, weight_down;

        public int MasterId => id;

        public int Hp(int lv, int quest_id) => At(hp_0, hp_100, lv, quest_id);
        public int Atk(int lv, int quest_id) => At(atk_0, atk_100, lv, quest_id);
        public int SkillPower(int lv, int quest_id) => At(skill_0, skill_100, lv, quest_id);
        public int Def(int lv, int quest_id) => At(def_0, def_100, lv, quest_id);

        /// <summary>
        /// Takes the value that GameCalc.LvParam gives for the level between the two columns, with
        /// 100 as the top level, and scales it by the quest's rank_mag.
        /// </summary>
        static int At(int from, int to, int lv, int quest_id)
        {
            // A quest id without a row counts as factor 1, which leaves the enemy unscaled; a row
            // whose rank_mag is 0 makes the result 0.
            var factor = MasterData.Quest.Find(quest_id)?.rank_mag ?? 1f;
            // Rounds down only after scaling: a level value of 101 with rank_mag 1.5 is 151.5 and
            // gives 151.
            return (int)MathF.Floor(factor * GameCalc.LvParam(from, to, lv, 100));
        }
    }
}
