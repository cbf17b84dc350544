using Names = AeId.FieldStageCell;

/// <summary>The plays left today, as quest rows and event banners show them in layers of the same names.</summary>
static class PlayCount
{
    static readonly string[] layers_ =
    [
        nameof(Names.ChallengeCountPlate), nameof(Names.ChallengeCountText),
        nameof(Names.ChallengeCountLeft), nameof(Names.Slash), nameof(Names.ChallengeCountRight),
    ];

    /// <summary>When the plays come back by themselves.</summary>
    public static string RecoveryText => GameUtil.GetRemainTimeRecover(GameUtil.DateUpdateTime - GameUtil.NowTime);

    /// <param name="limit">Null hides the count.</param>
    /// <param name="recovers">The plus button shows while a play is missing.</param>
    public static void Show(Qv.AePlayer ae, MasterQuestLimit.Items? limit, bool recovers)
    {
        foreach (var layer in layers_) ae[layer].Visible = limit != null;
        ae[nameof(Names.PlusButton)].Visible = false;
        if (limit == null) return;
        var left = UserData.Quest.GetLimit(limit.id);
        ae[nameof(Names.ChallengeCountText)].String = MasterData.TextSystem[Id.SYSTEM_TEXT.FIELD_QUEST_COUNT];
        ae[nameof(Names.ChallengeCountLeft)].String = left.ToString();
        ae[nameof(Names.ChallengeCountRight)].String = limit.day_limit.ToString();
        ae[nameof(Names.PlusButton)].Visible = recovers && left < limit.day_limit;
    }
}
