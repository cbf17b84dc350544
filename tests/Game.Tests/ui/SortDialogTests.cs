/*
 * Opens the sort dialogs on a UiHost, taps their layers by name and checks what SortUtil then
 * holds. Open shows a dialog and waits until it is main, Tap presses layers, and the end callback
 * sets ended, after which Cancel and GetData tell the outcome. SortUtil and Storage are static, so
 * the constructor empties the one and points the other at a temporary folder that Dispose deletes.
 */
using Engine;
using static SortUtil;
using Layers = AeId.Sort;

namespace Game.Tests.Ui;

/// <summary>The seven sort dialogs, by what the player taps.</summary>
public sealed class SortDialogTests : IDisposable
{
    readonly UiHost host = new();
    readonly string folder = Directory.CreateTempSubdirectory("sort").FullName;
    bool ended;

    public SortDialogTests()
    {
        Storage.DataFolder = folder;
        SortUtil.Load([]);
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void EveryKindHasItsOwn()
    {
        Show<DialogSortChara>(eList.CharaSell, new() { SortType = eSortType.Combat, Filter = 1 << 1 | 1 << 9 });
        Show<DialogSortCard>(eList.CardList, new() { SortType = eSortType.Level });
        Show<DialogSortFood>(eList.FoodCreate, new() { SortType = eSortType.Men, Filter = 1 << 6 });
        Show<DialogSortArms>(eList.ArmsTeam, new() { SortType = eSortType.CoolTime });
        Show<DialogSortMaterial>(eList.MaterialWarehouse, new() { SortType = eSortType.MaterialType });
        Show<DialogSortSake>(eList.SakeWarehouse, new() { SortType = eSortType.Quantity });
        Show<DialogSortItem>(eList.ItemWarehouse, new() { OrderType = eOrderType.Descending });
        // None opens no dialog and doesn't call back, so ended is cleared by hand here instead of
        // in Open.
        ended = false;
        SortUtil.Open(eList.None, () => ended = true);
        Assert.Equal((false, false), (GameDialog.Active, ended));
    }

    void Show<T>(eList list, SortData data) where T : DialogSort<T>, new()
    {
        // GetData gives the key that Update files the data under, and also makes the list known:
        // Update ignores a key that isn't there yet.
        data.Key = GetData(list).Key;
        Update(data);
        Open<T>(list);
        host.Keep("sort-" + typeof(T).Name);
        Tap<T>(nameof(Layers.CloseButton));
        host.Until(() => ended);
        Assert.True(Cancel);
        Assert.Equal(data, GetData(list));
    }

    void Open<T>(eList list) where T : DialogSort<T>, new()
    {
        // Cleared before the dialog opens, or the next wait for ended would pass at once on the
        // end of the previous one.
        ended = false;
        SortUtil.Open(list, () => ended = true);
        host.Until(() => DialogBase<T>.Instance.IsMain);
        host.Step(2);
    }

    // By the name of a layer, of the frame or of the kind's own animation.
    void Tap<T>(params string[] layers) where T : DialogSort<T>, new()
    {
        var ae = DialogBase<T>.Instance.Ae;
        foreach (var layer in layers)
            host.Tap(ae.CheckLayerName(layer) ? ae[layer] : ae[Layers.SortPos].AePlayer![layer]);
    }

    /// <summary>
    /// Filter bits add up: red and blue give 1 + 2 and rarity 5 gives 1 &lt;&lt; 9, together 515. A
    /// second tap takes a bit out again, so red, green, red leaves green's 1 &lt;&lt; 2 = 4.
    /// </summary>
    [Theory]
    [InlineData("", eSortType.ID, eOrderType.Descending, 0)]
    [InlineData("StrengthTapArea LevelTapArea", eSortType.Level, eOrderType.Descending, 0)]
    [InlineData("GetTapArea UpTapArea", eSortType.Combat, eOrderType.Ascending, 0)]
    [InlineData("UpTapArea DownTapArea PriorityColorRed PriorityColorBlue PriorityRerity5", eSortType.ID, eOrderType.Descending, 515)]
    [InlineData("PriorityColorRed PriorityColorGreen PriorityColorRed", eSortType.ID, eOrderType.Descending, 4)]
    public void ADecisionIsKeptOverARestart(string taps, eSortType type, eOrderType order, int filter)
    {
        Open<DialogSortChara>(eList.CharaList);
        Tap<DialogSortChara>(taps.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // The taps so far have changed only the dialog's own choice; the stored data waits for the
        // decision.
        Assert.Equal(eSortType.ID, GetData(eList.CharaList).SortType);
        Tap<DialogSortChara>(nameof(Layers.DecisionButton));
        host.Until(() => ended);
        Assert.False(Cancel);
        // With SortUtil emptied, the choice that GetData returns below must have come back through
        // SaveLoad.Load.
        SortUtil.Load([]);
        SaveLoad.Load();
        Assert.Equal(new SortData { Key = "CharaList", SortType = type, OrderType = order, Filter = filter }, GetData(eList.CharaList));

        // The dialog opens with it, and a reset counts at once.
        Open<DialogSortChara>(eList.CharaList);
        Tap<DialogSortChara>(nameof(Layers.DecisionButton));
        host.Until(() => ended);
        Assert.Equal(type, GetData(eList.CharaList).SortType);
        Open<DialogSortChara>(eList.CharaList);
        // Closing still reports Cancel, though the reset has already put the stored type, order
        // and filter back.
        Tap<DialogSortChara>(nameof(Layers.ResetButton), nameof(Layers.CloseButton));
        host.Until(() => ended);
        Assert.Equal((true, new SortData { Key = "CharaList", OrderType = eOrderType.Descending }), (Cancel, GetData(eList.CharaList)));
    }

    [Fact]
    public void WhatADialogDoesNotOfferStays()
    {
        // Rarity 2 adds bit 6, while the stored type and the order 7 must survive the decision.
        Update(GetData(eList.CardList) with { SortType = eSortType.Str, OrderType = (eOrderType)7 });
        Open<DialogSortCard>(eList.CardList);
        Tap<DialogSortCard>("PriorityRerity2", nameof(Layers.DecisionButton));
        host.Until(() => ended);
        Assert.Equal(
            new SortData { Key = "CardList", SortType = eSortType.Str, OrderType = (eOrderType)7, Filter = 1 << 6 },
            GetData(eList.CardList));
    }
}
