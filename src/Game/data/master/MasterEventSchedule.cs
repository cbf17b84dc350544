/// <summary>Time windows of events, banners, bonuses and shop rows.</summary>
public sealed class MasterEventSchedule : MasterBase<MasterEventSchedule.Items>
{
    protected override Items[] Master => MasterData.Datas.EventSchedule;

    /// <summary>Whether the event runs now. An id without a schedule always does.</summary>
    public bool Runs(int id) => !ContainsKey(id) || this[id].IsActive;

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = "";
        public string start_at = "", finish_at = ""; // yyyy-MM-dd HH:mm:ss
        public int day_of_week;

        public int MasterId => id;

        DateTime start_, finish_;

        public DateTime Start => start_ == default ? start_ = GameUtil.ToDateTime(start_at) : start_;
        public DateTime Finish => finish_ == default ? finish_ = GameUtil.ToDateTime(finish_at) : finish_;

        public bool IsActive => IsActiveAt(GameUtil.NowTime);

        /// <summary>What remains of it; zero when it is over.</summary>
        public TimeSpan RestTime => new(Math.Max((Finish - GameUtil.NowTime).Ticks, 0));

        public bool IsActiveAt(DateTime now) => Start < now && now < Finish;
    }
}
