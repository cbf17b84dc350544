/*
 * Plays through a dish picker that allows two choices, and checks that the choice belongs to the
 * uids of the dishes and not to their places in the grid. The nested dialog supplies the entries
 * and the limit; the test opens it in a game at home, taps, sorts and withdraws a dish, and reads
 * the result from the grid's data, the visible layers and finally the dialog's SelectUids. The
 * steps build on each other, so their order matters.
 */
using Game.Tests.Items;
using static PlayHost.KitchenVisit;
using Status = IconEntry.eStatus;

namespace Game.Tests.Ui;

public sealed class GridTests
{
    /// <summary>Offers all dishes but those of <see cref="Withdrawn"/>, two at a time.</summary>
    sealed class TwoDishes() : DialogGridPicker<TwoDishes, ScrollItemIcon, ScrollItemIcon.IconData>(
        Id.Atlas.CookingScene, AtlasId.CookingScene.CookingBg, Id.SYSTEM_TEXT.FOOD_MENU_NO_LIST)
    {
        /// <summary>
        /// Read when Entries runs, so a change shows only once the list is built again; the test
        /// gets that by sorting.
        /// </summary>
        public long Withdrawn { get; set; }

        protected override SortUtil.eList SortList => SortUtil.eList.FoodSell;

        public override void DispIn()
        {
            Grid.SelectType = ScrollItemIcon.eSelectType.Multiple;
            Grid.SelectMaxNum = 2;
            base.DispIn();
        }

        protected override ScrollItemIcon LoadGrid() => ScrollItemIcon.Large();

        protected override List<ScrollItemIcon.IconData> Entries(SortUtil.SortData sort) =>
        [
            .. SortUtil.FoodSort(sort)
                .Where(food => food.UID != Withdrawn)
                .Select(food => new ScrollItemIcon.IconData(food.UID, Id.ITEM_TYPES.FOOD)),
        ];
    }

    [Fact]
    public void AGridOfTwoKeepsItsChoiceByUidAndGreysTheRest()
    {
        using var game = GameHost.AtHome(with: account => account.AllFoods());
        TwoDishes.StaticOpen();
        game.TapEntry(3, Cell).TapEntry(0, Cell).TapEntry(1, Cell).Picture("GridFull");
        var grid = ScrollItemIcon.Large();
        long[] uids = [.. grid.IconDataList.Select(entry => entry.UID)];
        // The third tap, on entry 1, changes nothing because two are chosen. The uids stand in the
        // order of tapping, not of the grid.
        Assert.Equal([uids[3], uids[0]], grid.SelectUids);
        Assert.Equal((2, 10), (Shown.All("Select").Length, Shown.All("Unselectable").Length));

        // A greyed cell still explains itself, and is no longer new as soon as it does.
        game.LongPressEntry(1, Cell).Layer("CloseButton");
        Assert.Equal(11, Shown.All("New").Length);
        // Tapping a chosen entry releases it, which leaves room for one more and lifts the grey
        // from all others.
        game.CloseBy("CloseButton").TapEntry(3, Cell).Wait(.1f);
        Assert.False(Shows("Unselectable"));

        game.TapEntry(5, Cell).Sort("StrengthTapArea");
        Assert.Equal([uids[0], uids[5]], grid.SelectUids);
        Assert.Equal(
            [uids[0], uids[5]],
            grid.IconDataList.Where(entry => entry.Status == Status.Select).Select(entry => entry.UID).Order());
        Assert.Equal(10, Shown.All("Unselectable").Length);

        // A chosen dish that is missing from the rebuilt list drops out of the choice too, so the
        // count falls to 1 of 2.
        TwoDishes.Instance.Withdrawn = uids[0];
        game.Sort("MentalTapArea");
        Assert.Equal(["1", "2"], Texts("CountLeft", "CountRight"));
        Assert.False(Shows("Unselectable"));
        game.CloseBy("DecisionButton");
        Assert.Equal([uids[5]], TwoDishes.Instance.SelectUids);
    }
}
