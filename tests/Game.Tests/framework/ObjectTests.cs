using Engine;
using Qv;
using QvUtil;

namespace Game.Tests.Framework;

public sealed class ObjectTests : IDisposable
{
    readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void ParticlesFade()
    {
        var item = new SceneObject("effect");
        item.Add<Particles>().Settings =
            new(new() { Burst = 1, Life = new(9), Size = new(200) }) { Texture = TestPictures.Plain(0xFFFFFFFF) };
        item.Layer = (int)Layer.MAIN;
        var fade = item.Add<FadeObj>();
        fade.Init(true);
        host.Step(2);
        Assert.Equal(0xFFFFFF, host.TakePicture().At(960, 540));
        fade.Alpha = .5f;
        Assert.InRange(host.TakePicture().At(960, 540) & 0xFF, 0x7E, 0x81);
    }

    [Fact]
    public void ALayersCameraStaysWhereItIsWhenTheWindowIsResized()
    {
        var camera = Graphic.GetLayer(Layer.BACK).Object;
        camera.LocalPosition += new System.Numerics.Vector3(300, -200, 100);
        var place = camera.LocalPosition;
        host.Platform.Resize(1024, 768);
        Assert.Equal(place, camera.LocalPosition);
    }

    sealed class Counted : DrawObject
    {
        public int Draws;

        public override void Draw() => Assert.Equal(1, ++Draws);
    }

    [Fact]
    public void ARequestThatIsQueuedTwiceIsDrawnOnce()
    {
        Counted one = new(), other = new();
        host.Draw(() => Array.ForEach([one, other, one, one], request => request.Disp())).Step().TakePicture();
        Assert.Equal((1, 1), (one.Draws, other.Draws));
    }

    [Fact]
    public void ReturnedCopiesAreHandedOutAgainLastFirst()
    {
        var prefab = Prefab.Create();
        Assert.False(prefab.Ready);
        prefab.SetPrefab(new Template("Piece", _ => { }));
        SceneObject a = prefab.GetObject(true), b = prefab.GetObject(false);
        Assert.Equal((host.Root, null), (a.Parent, b.Parent));

        prefab.ReturnObject(a);
        prefab.ReturnObject(b);
        Assert.False(a.Visible);
        Assert.Equal(b, prefab.GetObject(true));
        Assert.Equal(host.Root, b.Parent);
        Assert.Equal(a, prefab.GetObject(false));
        Assert.True(a.Visible);
        Assert.Null(a.Parent);

        prefab.ReturnObject(a);
        prefab.Delete();
        host.Step();
        Assert.Equal((true, false), (a.Destroyed, b.Destroyed));
        prefab.ReturnObject(a); // gone already
    }

    [Fact]
    public void PartsAreFoundByNameAtAnyDepth()
    {
        var list = new SceneObject("List");
        var first = new SceneObject("First", list);
        var scroll = new SceneObject("Scroll", new SceneObject("Frame", first));
        _ = new SceneObject("Last", list);
        Assert.Equal(scroll, FindUtil.ChildObject(list, "Scroll"));
        Assert.Equal(scroll, EngineEx.FindChild(list, "Scroll"));
        Assert.Equal(scroll, FindUtil.ChildObject(list, "First/Frame/Scroll"));
        Assert.Null(FindUtil.ChildObject(list, "Missing"));
        Assert.Null(FindUtil.ChildObject(null, "Scroll"));
        FindUtil.AsFirstSibling(first);
        Assert.Equal(first, list.Children[^1]);
    }

    [Theory]
    [InlineData(5, 1, 375 / 900f)] // the item lies 425 to 475 above the lower end of 1000
    [InlineData(5, .5f, 400 / 900f)]
    [InlineData(5, 0, 425 / 900f)]
    [InlineData(0, .5f, 1)]
    [InlineData(9, 1, 0)]
    public void AListScrollsToOneOfItsItems(int index, float align, float place)
    {
        var list = new SceneObject("list") { Size = new(100, 100) }.Add<ScrollArea>();
        list.Content = new("content", list.Object) { Size = new(100, 100) };
        var item = new SceneObject("item", list.Content) { Size = new(100, 50) };
        Assert.Equal(0, list.ScrollToBeTop(item));
        list.Content.Size = new(100, 1000);
        item.LocalPosition = new(0, 450 - 100 * index, 0);
        Assert.Equal(place, list.ScrollToCore(item, align), 1e-4f);
        Assert.Equal(place, list.Normalized.Y, 1e-4f);
    }

    [Fact]
    public void AnObjectFadesByTheColoursOfItsMaterials()
    {
        var item = new SceneObject("item");
        var renderer = new SceneObject("part", item).Add<MeshRenderer>();
        renderer.SharedMaterial = new Material("Sprite");
        renderer.SharedMaterial.SetColor("_TintColor", new Color(1, .5f, 0, .8f));
        var fade = item.Add<FadeObj>();
        fade.Init(true);
        float Alpha() => renderer.OwnMaterial!.GetColor("_TintColor").A;

        fade.FadeIn(.5f);
        Assert.Equal(0, Alpha());
        host.Step(5);
        Assert.Equal(.8f / 3, Alpha(), 1e-4f);
        Time.Scale = 0;
        host.Step(100);
        Assert.True(fade.Fade);
        Time.Scale = 1;
        host.Step(11);
        Assert.Equal((false, .8f), (fade.Fade, Alpha()));
        fade.Alpha = .5f;
        Assert.Equal(.4f, Alpha());
        fade.Alpha = 1.3f;
        Assert.Equal(new Color(1, .5f, 0, .8f), renderer.OwnMaterial!.GetColor("_TintColor"));
        Assert.Equal(.8f, renderer.SharedMaterial.GetColor("_TintColor").A);
    }
}
