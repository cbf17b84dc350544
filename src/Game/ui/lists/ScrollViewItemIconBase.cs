using Layers = AeId.MaterialIcon;

/// <summary>Draws a grid of held goods: arms, materials, sake, dishes, items and cards.</summary>
public abstract class ScrollViewItemIconBase : IconGrid<ScrollViewItemIconBase.IconData>
{
    public sealed class IconData(long uid, Id.ITEM_TYPES type, IconEntry.eStatus status = IconEntry.eStatus.Enabled)
        : IconEntry(status)
    {
        public override long UID => uid;

        public Id.ITEM_TYPES ItemType => type;

        /// <summary>The place of its kind in the master data's order; 0 for sake and cards.</summary>
        public int SortId => type switch
        {
            Id.ITEM_TYPES.ARMS => UserData.Arms[uid].Mst.sort_id,
            Id.ITEM_TYPES.MATERIAL => UserData.Material[uid].Mst.sort_id,
            Id.ITEM_TYPES.FOOD => UserData.Foods[uid].Mst.sort_id,
            Id.ITEM_TYPES.ITEM => UserData.Item[uid].Mst.sort_id,
            _ => 0,
        };
    }

    protected ScrollViewItemIconBase()
    {
        TapLayerId = Layers.Plate;
        IconLayerId = Layers.Material;
    }

    public override void UpdateScrollIcon(IconData data, Item item)
    {
        var cell = item.AeElement.Ae;
        if (!IconUtil.SetHeldIcon(cell, item.AeElement.Atlas, data.ItemType, data.UID, IconParam)) return;
        IconUtil.ShowChosen(cell, data.Status == IconEntry.eStatus.Select);
        cell[Layers.Unselectable].Visible = data.IsGrey;
    }
}
