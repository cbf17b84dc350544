/// <summary>Challenges (missions).</summary>
public sealed class MasterChallenges : MasterBase<MasterChallenges.Items>
{
    protected override Items[] Master => MasterData.Datas.Challenges;

    public sealed class Items : IMasterItem
    {
        public string title = "";
        public int id;
        public string text = "";
        public Id.ITEM_TYPES item_type_id;
        public int item_id, quantity, reward_param_1, reward_param_2, reward_param_3;
        public Id.CHALLENGE_PERIOD_TYPES period_type;
        public Id.CHALLENGE_ACTION_TYPES action_type;
        public int goal;
        public int param_1; // supplies: the master id whose held quantity counts
        public int param_2, param_3, disp_trigger_id, count_trigger_id, function_type;
        public string function_value = ""; // jump offered from the list; "None": no jump
        public int event_id;
        public int story_id; // tab of the challenge screen

        public int MasterId => id;
    }
}
