/// <summary>Banner pictures.</summary>
public sealed class MasterBanner : MasterBase<MasterBanner.Items>
{
    protected override Items[] Master => MasterData.Datas.Banner;

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.Atlas image_path;

        /// <summary>
        /// Create indexes the rows by this id and refuses the table when two rows share it.
        /// </summary>
        public int MasterId => id;
    }
}
