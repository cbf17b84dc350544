using Layers = AeId.CharacterIcon192;

/// <summary>Draws a grid of held characters, with the badges that its owner asks for.</summary>
public abstract class ScrollViewCharaIconBase : IconGrid<ScrollViewCharaIconBase.IconData>
{
    public sealed class IconData(IconEntry.eStatus status = IconEntry.eStatus.Enabled) : IconEntry(status)
    {
        /// <summary>The held record or a copy of it; cells are always drawn from the held one.</summary>
        public CharaData Chara { get; set; }

        public override long UID => Chara.UID;
    }

    protected ScrollViewCharaIconBase()
    {
        TapLayerId = Layers.Plate;
        IconLayerId = Layers.Chara;
        IconReset();
    }

    /// <summary>Icons show the generic skills.</summary>
    public bool SkillInfoDisp { get; set; }

    /// <summary>Icons warn where giving the character away would be a loss.</summary>
    public bool AlertDisp { get; set; }

    /// <summary>Icons show how much each character likes the dish <see cref="FavoriteFoodId"/>.</summary>
    public bool FavoriteFoodDisp { get; set; }

    public int FavoriteFoodId { get; set; }

    /// <summary>No badges, and the level under each picture.</summary>
    public void IconReset()
    {
        SkillInfoDisp = AlertDisp = FavoriteFoodDisp = false;
        FavoriteFoodId = -1;
        IconParam = IconUtil.IconParam.Lv;
    }

    public override void UpdateScrollIcon(IconData data, Item item)
    {
        if (!UserData.Chara.ContainsKey(data.UID)) return;
        var cell = item.AeElement.Ae;
        IconUtil.SetCharaIcon(
            cell,
            item.AeElement.Atlas,
            data.UID,
            IconParam,
            SkillInfoDisp,
            AlertDisp,
            FavoriteFoodDisp,
            FavoriteFoodId);
        IconUtil.ShowCharaChosen(cell, data.Status == IconEntry.eStatus.Select);
        cell[Layers.UnSelectable].Visible = data.IsGrey;
    }
}
