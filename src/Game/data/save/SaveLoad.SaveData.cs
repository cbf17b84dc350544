public static partial class SaveLoad
{
    /// <summary>The values of the save.</summary>
    public sealed class SaveData
    {
        public string Project;

        /// <summary>Version of the downloaded resources that the last check confirmed.</summary>
        public string ResVer;

        /// <summary>22 for Japanese texts, anything else for English ones.</summary>
        public int Language = 22;

        /// <summary>Zoom of the figure on the home screen.</summary>
        public float PinchScale = StartZoom;

        public List<BannerManager.BannerData> BannerLog = [];

        /// <summary>When home last opened the notices by itself, in ticks.</summary>
        public long InfoTime;

        public List<SortUtil.SortData> SortData = [];
        public GameCalc.GameSpeed BattleSpeed = GameCalc.GameSpeed.Normal;
        public bool BattleAuto;

        /// <summary>Where the last quest was, -1 before the first.</summary>
        public int LastFieldId = -1, LastRegionId = -1;

        /// <summary>The team last shown before a quest.</summary>
        public int LastDeckNo;

        /// <summary>The last choices in the dialogs of the recommended team and of the rewards.</summary>
        public bool RecommendLeaderChange = true, SelectRewardCheck;

        public OptionData Option = new();

        /// <summary>
        /// The player has finished the first tutorial, here or elsewhere, or made a transfer code here. Until then the
        /// title offers neither a transfer nor a cleared cache.
        /// </summary>
        public bool TutorialFlag;
    }
}
