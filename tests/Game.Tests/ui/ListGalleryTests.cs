using Engine;
using QvUtil;

namespace Game.Tests.Ui;

/// <summary>Lists of icons as screens will show them; the pictures are kept.</summary>
public sealed class ListGalleryTests
{
    const int Count = 1000;

    sealed class Charas : ScrollViewVerticalIconBase
    {
        public override void ApplyListData(Item ui, int index) =>
            IconUtil.SetCharaIcon(ui.AeElement.Ae, ui.AeElement.Atlas, index + 1, skill: index % 5 == 4);
    }

    sealed class Foods : ScrollViewVerticalIconBase
    {
        public override void ApplyListData(Item ui, int index) =>
            IconUtil.SetFoodsIcon(ui.AeElement.Ae, ui.AeElement.Atlas, uid: index + 1);
    }

    sealed class Sakes : ScrollViewHorizontalListBase
    {
        public override void ApplyListData(AeScrollElement uiObject, int index) =>
            IconUtil.SetSakeIcon(uiObject.Ae, uiObject.Atlas, MasterData.Sake.GetIndex(index % MasterData.Sake.Count).id, index);
    }

    static void FillHoldings()
    {
        var ids = MasterData.Chara.Values;
        var skill = MasterData.GenericSkill.GetIndex(0).id;
        UserData.Chara.SetData([.. Enumerable.Range(0, Count).Select(i => new Network.Api.CommonCharaResultData
        {
            uid = i + 1, cid = ids[i % ids.Length].id, rank = 1 + i % 2, lv = 1 + i % 99, elm = 1 + i % 5, skin = 1,
            isnew = i % 7 == 0, fav = i % 6 == 0, str = i % 100, gs1 = skill, gsl1 = 1 + i % 3,
        })]);
        var foods = MasterData.Foods.Values;
        UserData.Foods.SetData([.. Enumerable.Range(0, Count)
            .Select(i => new Network.Api.CommonFoodResultData
            {
                uid = i + 1,
                fid = foods[i % foods.Length].id,
                lv = 1 + i % 50,
                isnew = i % 9 == 0,
            })]);
    }

    static T Make<T>(UiHost host, Id.Ae cell, Id.Atlas parts, int columns, float w, float h) where T : ScrollViewVerticalListBase, new()
    {
        var list = ScrollViewVerticalListBase.Build<T>(new("List"), 6, columns, new(w, h));
        list.Initialize(cell, Loader.Atlas.LoadAsync(parts));
        Show(host, list);
        return list;
    }

    static void Show<TLine>(UiHost host, ScrollListBase<TLine> list) where TLine : class, IScrollLine
    {
        list.CurrentItemNum = Count;
        var frame = Framework.Ae.Player(Framework.Ae.File(
            1, Framework.Ae.Box("Area", Formats.AnimationLayerKind.Sprite, "", 0, 0, 1720, 820)));
        frame.UpdatePos();
        list.SetArea(frame[0]);
        host.Draw(() =>
        {
            Qv.Fig.Square.Disp(0, 0, 1920, 1080, new(0x6A4B6AFF));
            Qv.Fig.Square.Disp(0, 0, 1720, 820, new(0xFBEFDDFF));
            list.Disp();
        });
        host.Until(() => list.Ready && !Loader.System.Loading);
        host.Step(20);
    }

    [Fact]
    public void AThousandCharacters()
    {
        using var host = new UiHost();
        FillHoldings();
        var list = Make<Charas>(host, Id.Ae.CharacterIcon192, Id.Atlas.CharacterIcon, 8, 205, 225);
        host.Keep("list-characters");
        list.ScrollRect.Velocity = new(0, 3000);
        host.Step(20);
        host.Keep("list-characters-scrolled");

        // Once every text has been made, nothing new is.
        Fly(host, list);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Fly(host, list);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    static void Fly(UiHost host, Charas list)
    {
        for (var way = 0; way < 4; way++)
        {
            list.ScrollRect.Velocity = new(0, way % 2 == 0 ? 40000 : -40000);
            host.Step(30);
        }
    }

    [Fact]
    public void AThousandDishes()
    {
        using var host = new UiHost();
        FillHoldings();
        Make<Foods>(host, Id.Ae.MaterialIconSmallName160, Id.Atlas.MaterialIcon, 9, 185, 220);
        host.Keep("list-dishes");
    }

    [Fact]
    public void AThousandBottlesSideways()
    {
        using var host = new UiHost();
        var root = new SceneObject("List");
        var list = root.Add<Sakes>();
        list.ScrollRect = root.Add<ScrollArea>();
        list.ScrollRect.Content = new("Content", root);
        for (var i = 0; i < 9; i++) list.LineObject.Add(new("Column", list.ScrollRect.Content));
        list.MaxRawNum = 3;
        list.ElementSize = new(200, 260);
        list.Element = new SceneObject("Element", root) { Active = false }.Add<AeScrollElement>();
        list.Initialize(Id.Ae.MaterialIconSmallName192, Loader.Atlas.LoadAsync(Id.Atlas.MaterialIcon));
        list.ScrollEventSystem(true);
        Show(host, list);
        host.Drag(1500, 540, 1000, 540);
        host.Keep("list-sideways", 10);
    }
}
