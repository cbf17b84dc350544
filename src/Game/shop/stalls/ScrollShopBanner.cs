using Layers = AeId.ItemShopBanner;

/// <summary>Line-ups as a list of banners, one of which is marked.</summary>
public sealed class ScrollShopBanner : RowList<ScrollShopBanner.RecodeData>
{
    /// <param name="id">Of a <see cref="MasterShopList"/> row.</param>
    /// <param name="select">It is the marked one.</param>
    public sealed class RecodeData(int id, bool select)
    {
        public int ID => id;

        public bool Select { get; set; } = select;
    }

    protected override (int, eTapState)[] TapLayers { get; } = [(Layers.BannerPos, eTapState.Tap)];

    /// <summary>Fills a cell with the banner of a line-up.</summary>
    public static void Draw(Qv.AePlayer cell, int lineUp, bool marked)
    {
        cell[Layers.BannerSelect].Visible = marked;
        var known = MasterData.ShopList.ContainsKey(lineUp);
        IconUtil.SetBanner(cell[Layers.BannerPos], known ? MasterData.ShopList[lineUp].banner_id : -1);
    }

    /// <summary>Moves the mark to the row that was tapped.</summary>
    public void SelectFrame()
    {
        if (SelectRecode == null) return;
        foreach (var row in RecodeDataList) row.Select = row == SelectRecode;
    }

    protected override void Draw(RecodeData row, Qv.AePlayer cell, Qv.Atlas atlas) => Draw(cell, row.ID, row.Select);
}
