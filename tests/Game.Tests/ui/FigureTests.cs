using System.Numerics;
using Engine;
using Qv;

namespace Game.Tests.Ui;

/// <summary>Figures out of the pool, and the holder that changes them.</summary>
public sealed class FigureTests : IDisposable
{
    readonly UiHost host = new();
    readonly string first = ResourcePath.CharaToBoardPrefab(1001, 1), second = ResourcePath.CharaToBoardPrefab(1002, 1);

    public void Dispose() => host.Dispose();

    SpineObject Get(string name)
    {
        var figure = SpinePool.Get<SpineObject>(name);
        host.Until(() => figure.Ready);
        return figure;
    }

    [Fact]
    public void FiguresAreUsedAgain()
    {
        SpineObject one = SpinePool.Get<SpineObject>(first), other = SpinePool.Get<SpineObject>(first);
        Assert.False(one.Ready || one.IsEndAnimation == false);
        host.Until(() => one.Ready || other.Ready);
        Assert.True(one.Ready && other.Ready && one.GameObj != other.GameObj);

        one.SetAnimation("ATTACK");
        one.Col = new Color(1, 0, 0, .5f);
        one.Alpha = .2f;
        Assert.Equal(.5f, one.Col.A);
        one.FlipX = true;
        one.Visible = false;
        one.SortingOrder = 5;
        one.GameObj!.LocalPosition = Vector3.One;
        one.EventFunc = (_, _) => Assert.Fail("an event of somebody else's figure");
        var seen = one.GameObj;
        SpinePool.Release(one);
        Assert.False(seen.Visible);
        Assert.Same(one, SpinePool.Get<SpineObject>(first));
        Assert.Equal((seen, true, Color.White, 1f, false, true, SpineObject.DEFAULT_ORDER, Vector3.Zero, true),
            (one.GameObj, seen.Visible, one.Col, one.Alpha, one.FlipX, one.Visible, one.SortingOrder,
                seen.LocalPosition, one.IsEndAnimation));
        one.SetAnimation("ATTACK");
        host.Step(40);
        Assert.True(one.CheckAnimation("ATTACK") && one.IsEndAnimation);

        // The last one takes its template along.
        SpinePool.Clear(one);
        SpinePool.Clear(other);
        host.Step();
        Assert.True(seen.Destroyed);
        Assert.True(Get(first).Ready);
    }

    [Fact]
    public void WhatIsGivenBackOnItsWayNeverAppears()
    {
        var kept = SpinePool.Get<SpineObject>(first);
        var dropped = SpinePool.Get<SpineObject>(first);
        SpinePool.Release(dropped);
        host.Until(() => kept.Ready).Step(3);
        Assert.False(dropped.Ready);
        var cleared = SpinePool.Get<SpineObject>(second);
        SpinePool.Clear();
        host.Until(() => !global::Loader.System.Loading).Step(3);
        Assert.False(cleared.Ready || kept.Ready);
        SpinePool.Release(kept); // its owner learns late
        Assert.Null(Scenes.FindFirst<Figure>());
    }

    /// <summary>Red behind, the figure, blue in front over its left half.</summary>
    [Fact]
    public void AFigureStandsBetweenTwoLayersAndIsTapped()
    {
        var figure = Get(ResourcePath.CharaToHomePrefab(1001, 1));
        figure.GameObj!.LocalPosition = new(0, -300, 0);
        figure.GameObj.LocalScale = new(.4f);
        SpineCamera.Instance.Set(figure.GameObj, Layer.MAIN_SPINE);
        var behind = new Rect(-960, -540, 1920, 1080);
        var before = new Rect(-960, -540, 960, 1080);
        var taps = 0;
        host.Draw(() =>
        {
            Fig.Square.Disp(behind, new ColorEx(255, 0, 0, 255));
            Graphic.SetLayer(Layer.MAIN2);
            Fig.Square.Disp(before, new ColorEx(0, 0, 255, 255));
            Graphic.SetLayer(Layer.MAIN);
            taps += figure.Tap ? 1 : 0;
        });
        var picture = host.TakePicture();
        Assert.Equal(960 * 1080, picture.Count(0, 0, 960, 1080, color => color == 0x0000FF));
        Assert.Equal((0xFF0000, 0xFF0000), (picture.At(1900, 540), picture.At(1000, 1060)));
        Assert.InRange(picture.Count(960, 0, 1920, 1080, color => color != 0xFF0000), 40_000, 200_000);
        host.Tap(960, 500);
        host.Tap(1900, 500);
        Assert.Equal(1, taps);
        SpineCamera.Instance.Visible(false, Layer.MAIN_SPINE);
        host.Step(30); // the answers to the touches fade
        Assert.Equal(960 * 1080, host.TakePicture().Count(960, 0, 1920, 1080, color => color == 0xFF0000));

        // The cameras go with their scene.
        var cameras = SpineCamera.Instance;
        Scenes.Load("Next");
        Assert.NotSame(cameras, SpineCamera.Instance);
    }

    [Fact]
    public void AHolderChangesItsFigureWithoutAFlash()
    {
        var holder = new ReplaceableObject();
        var begun = 0;
        Assert.True(holder.LoadChara<SpineObject>(first));
        Assert.False(holder.LoadChara<SpineObject>(first));
        holder.Visible = true;
        Assert.False(holder.Visible);
        host.Until(() => holder.Ready);
        var old = holder.Spine;
        Assert.Equal((0f, Vector3.One), (old!.Alpha, old.GameObj!.LocalScale));
        host.Step(4);
        Assert.Equal(1, old.Alpha);
        old.GameObj.LocalPosition = new(100, 0, 0);

        // Changed twice at once: only the last one comes, in the place of the first.
        holder.InitFunc = _ => begun++;
        Assert.True(holder.LoadChara<SpineObject>(second));
        var passed = holder.Spine;
        Assert.True(holder.LoadChara<SpineObject>(ResourcePath.CharaToBoardPrefab(1003, 1)));
        host.Until(() => holder.Spine!.Alpha > 0 && holder.Ready);
        host.Until(() => holder.Spine!.Alpha == 1);
        Assert.Equal(
            (1, 100f, false, false),
            (begun, holder.Spine!.GameObj!.LocalPosition.X, passed!.Ready, old.GameObj.Visible));

        holder.FadeOut(.1f);
        host.Step(2);
        Assert.True(holder.Visible && holder.Spine.Alpha is > 0 and < 1);
        host.Step(3);
        Assert.False(holder.Visible);
        holder.FadeIn(0);
        host.Step();
        Assert.True(holder.Visible && holder.Spine.Alpha == 1);

        // A figure that waits in the pool comes clear, not full.
        Assert.True(holder.LoadChara<SpineObject>(first));
        Assert.Equal((old, 0f), (holder.Spine, old.Alpha));
        Assert.False(holder.LoadChara<SpineObject>("nobody"));
        Assert.Null(holder.Spine);
        holder.Delete();
    }

    /// <summary>They hang on their bone, fade with the figure and begin anew at its event.</summary>
    [Fact]
    public void EffectsHangOnBones()
    {
        var root = new SceneObject("Figure");
        root.Add<Figure>().Data = new(new()
        {
            Bones = [new() { Name = "Hand", X = 30, Y = 40 }],
            Movements =
            [
                new()
                {
                    Name = "WAVE",
                    Seconds = 1,
                    Events =
                    [
                        new() { Time = .5f, Name = "Hand", Value = "action" },
                        new() { Time = .8f, Name = "Hand", Value = "nothing" },
                    ],
                },
            ],
        });
        SpineBoneEffect.Add(
            root,
            [new() { Bone = "Hand", Effect = "none of this name", Scale = 2, X = 5, Turns = true, Hidden = true, SortingLayer = "Back" }]);
        var effects = root.Get<SpineBoneEffect>();
        Assert.True(effects!.BoneEffecDatatList is [{ ApplyQuaternion: true, Active: false, SortingLayer: "Back" }]);
        var figure = new SpineObject();
        figure.Init(root, 0);
        host.Until(() => effects.Ready);
        var effect = root.Children.Single();
        var particles = effect.Add<Particles>();
        particles.Settings = new(new() { Burst = 1, Life = new(9), Duration = 9 });
        particles.Loop = false;
        root.LocalPosition = new(100, 0, 0);
        host.Step(2);
        Assert.Equal((new Vector3(135, 40, 0), new Vector3(2), 1), (effect.Position, effect.LocalScale, particles.Count));
        var events = new List<string>();
        figure.EventFunc = (name, text) => events.Add(name + " " + text);
        figure.SetAnimation("WAVE");
        particles.Settings.Emitter.Burst = 3;
        host.Step(28);
        Assert.Equal(("Hand action Hand nothing", 3), (string.Join(' ', events), particles.Count));
        figure.Visible = false;
        host.Step();
        Assert.False(effect.Visible);
        root.Destroy();
        host.Step();
        Assert.True(effect.Destroyed && !effects.Ready);
    }

    [Fact]
    public void PartsOfAnEffectScatterAlike()
    {
        var effect = new SceneObject("Effect");
        var group = effect.Add<RandomSeedGroup>();
        group.Particles = [.. Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}", effect))];
        var parts = group.Particles.Select(part => part.Add<Particles>()).ToArray();
        var seeds = new HashSet<uint>();
        for (var i = 0; i < 9; i++)
        {
            effect.Active = false;
            effect.Active = true;
            Assert.All(parts, part => Assert.Equal(group.GlobalRandomSeed, part.Seed));
            seeds.Add(group.GlobalRandomSeed);
        }
        Assert.True(seeds.Count > 1 && seeds.All(seed => seed is > 0 and < 999));
    }

    [Fact]
    public void ATemplateCanGiveItsEmittersOneSeed()
    {
        Formats.TemplateFile.Part Emitter(string name) =>
            new() { Name = name, Kind = Formats.TemplateFile.PartKind.Particles, Particles = new() };
        var file = new Formats.TemplateFile { SharedSeed = true, Parts = [Emitter("One"), Emitter("Other")] };
        var effect = Qvam.Templates.Make("Effect", Formats.TemplateFile.Read(file.Write())).Create();
        host.Step();
        Assert.NotEqual(0u, Assert.Single(effect.Children.Select(part => part.Get<Particles>()!.Seed).Distinct()));
    }
}
