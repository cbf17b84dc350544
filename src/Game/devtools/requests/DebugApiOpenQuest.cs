/*
 * Sends one quest id to debug_battle/open_quest; the reply type has three int arrays, so fields
 * and places can come back along with quests.
 */
namespace Network;

/// <summary>Opens a quest.</summary>
public sealed class DebugApiOpenQuest : DebugApi<DebugApiOpenQuest.ResultData>
{
    public const string method = "debug_battle/open_quest";

    public DebugApiOpenQuest(int questId) : base(method, new SendData { quest_id = questId }) { }

    [WireRecord] public sealed class SendData { public int quest_id; }

    [WireRecord]
    public sealed class ResultData : ResultBodyBase
    {
        public int[] fields;
        public int[] places;
        public int[] quests;
    }
}
