/// <summary>The rewards that a quest is known for, as its row and the sortie panel show them.</summary>
static class SpecialRewards
{
    public const int Places = 3;

    /// <summary>Ids of <see cref="MasterQuestReward"/>, in the order of the table.</summary>
    public static int[] Of(int quest_id) =>
        [.. MasterData.QuestReward.Values.Where(row => row.quest == quest_id && row.specialty == 1)
            .Select(row => row.id)
            .Take(Places)];

    /// <summary>Puts each reward's icon into its layer of the host; icons without a reward stop.</summary>
    public static void Show(int[] rewards, Qv.AePlayer host, int[] layers, Qv.AePlayer[] icons, Qv.Atlas atlas)
    {
        for (var i = 0; i < Places; i++)
        {
            host[layers[i]].AePlayer = i < rewards.Length ? icons[i] : null;
            icons[i].Stop();
            if (i >= rewards.Length) continue;
            IconUtil.SetQuestRewardIcon(icons[i], atlas, rewards[i], secret: false, is_spe: true);
            icons[i].Play();
        }
    }

    /// <summary>The reward whose icon is held down, or -1.</summary>
    public static int LongTapped(int[] rewards, Qv.AePlayer[] icons)
    {
        for (var i = 0; i < rewards.Length; i++)
            if (icons[i][AeId.MaterialIcon.Plate].LongTap) return rewards[i];
        return -1;
    }
}
