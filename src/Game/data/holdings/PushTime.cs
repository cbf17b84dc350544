/// <summary>Delays of notices.</summary>
static class PushTime
{
    /// <summary>Whole seconds from now, 0 for the past.</summary>
    public static int SecondsUntil(DateTime time) =>
        (int)Math.Clamp((time - GameUtil.NowTime).TotalSeconds, 0, int.MaxValue);
}
