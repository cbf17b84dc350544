using Game.Tests.Framework;

namespace Game.Tests.Ui;

/// <summary>The road of a screen: load, in, main, out.</summary>
public sealed class ScreenTests : IDisposable
{
    readonly FrameworkHost host = new(192, 108);
    readonly List<string> told = [];

    public void Dispose() => host.Dispose();

    /// <summary>Writes down what it is asked to do.</summary>
    sealed class Screen : UIBaseInOut
    {
        public List<string> Told = null!;
        public int Loads;

        public override void Load()
        {
            base.Load();
            Loads++;
            ae_ = Qv.AePlayer.Create();
            atlas_ = Screens.Atlas();
        }

        /// <summary>The animation arrives.</summary>
        public void Arrive() => ae_.SetData(Screens.File(), atlas_);

        public override void Init() => Told.Add("init");

        public override void UpdateUI()
        {
            if (Told.LastOrDefault() != "main") Told.Add("main");
        }

        public override void Clear() => Told.Add("clear");

        public override void End() => Told.Add("end");
    }

    Screen Make()
    {
        var screen = UIBase.Create<Screen>();
        screen.Told = told;
        Run(screen);
        return screen;
    }

    void Run(UIBase screen) => host.Draw(() =>
    {
        screen.UpdateMain();
        screen.Disp();
    });

    string Told()
    {
        var all = string.Join(' ', told);
        told.Clear();
        return all;
    }

    sealed class Tidy : UIBaseInOut
    {
        public bool Tidied;

        public override void DispOut()
        {
            base.DispOut();
            Tidied = true;
        }
    }

    [Fact]
    public void AScreenWithoutAPictureCleansUpToo()
    {
        var screen = UIBase.Create<Tidy>();
        screen.Close();
        screen.UpdateMain();
        Assert.True(screen.Tidied && screen.IsEnd);
    }

    [Fact]
    public void ItOpensWhenLoadedAndEndsInOrder()
    {
        var screen = Make();
        screen.Load();
        screen.Open(() => told.Add("in"));
        host.Step(5);
        Assert.Equal(("", 1), (Told(), screen.Loads));
        screen.Arrive();
        host.Step(5);
        Assert.Equal(("init", false), (Told(), screen.IsMain));
        host.Step(10);
        Assert.Equal("in main", Told());
        screen.Close(() => told.Add(screen.IsEnd ? "out" : "too early"));
        host.Step(5);
        Assert.Equal((true, ""), (screen.Ae.Active, Told()));
        host.Step(10);
        Assert.Equal("clear out end", Told());
        Assert.False(screen.Ae.Active);

        // What is still loaded is not set up again; what was deleted is.
        screen.Open();
        host.Step(15);
        Assert.Equal("main", Told());
        screen.Delete();
        screen.Open();
        screen.Arrive();
        host.Step(15);
        Assert.Equal(("init main", 2), (Told(), screen.Loads));
    }

    [Fact]
    public void OpeningAndClosingInterruptEachOther()
    {
        var screen = Make();
        screen.Open(() => told.Add("in"));
        screen.Arrive();
        host.Step(4);
        screen.Close(() => told.Add("out"));
        host.Step(4);
        screen.Open();
        host.Step(20);
        Assert.Equal("init main", Told());
    }

    /// <summary>Nothing that never comes may hold a screen open.</summary>
    [Fact]
    public void AScreenWithoutAPictureClosesAtOnce()
    {
        var screen = Make();
        screen.Close(() => told.Add("out"));
        host.Step();
        Assert.Equal("clear out end", Told());
        screen.Open();
        screen.Close();
        host.Step();
        Assert.Equal("clear end", Told());
        screen.Open();
        screen.Arrive();
        host.Step(20);
        screen.Delete();
        screen.Close();
        host.Step();
        Assert.Equal("init main clear end", Told());

        var dummy = UIBase.Create<UIBaseDummy>();
        Run(dummy);
        dummy.Open(() => told.Add("in"));
        host.Step();
        Assert.Equal(("in", true), (Told(), dummy.IsMain));
    }

    sealed class Bar : UIBaseMove
    {
        public override void Load()
        {
            base.Load();
            (ae_, atlas_) = Screens.Load();
        }
    }

    [Fact]
    public void ABarSlidesToItsPlaceAndBack()
    {
        var bar = UIBase.Create<Bar>();
        Run(bar);
        bar.Moveing = true;
        bar.SetPosition(0, 200, 0, 0);
        bar.Open();
        host.Step();
        Assert.Equal(200, bar.Ae.Y);
        host.Step(2);
        Assert.Equal(200 * MathF.Pow(1 - 8 / 30f, 2), bar.Ae.Y, 1e-2f);
        Assert.True(bar.Ae.Active);
        host.Until(() => bar.IsMain, 20);
        Assert.Equal(0, bar.Ae.Y);
        bar.Close();
        host.Step(3);
        Assert.True(bar.Ae.Active && bar.Ae.Y is > 50 and < 200);
        host.Until(() => bar.IsEnd, 20);
        Assert.Equal((200, false), (bar.Ae.Y, bar.Ae.Active));

        bar.Moveing = false;
        bar.Open();
        host.Step();
        Assert.Equal((0, true), (bar.Ae.Y, bar.IsMain));
        Engine.Time.Scale = 100; // a step longer than the way
        bar.Moveing = true;
        bar.Close();
        host.Step();
        Assert.Equal(200, bar.Ae.Y);
        Engine.Time.Scale = 1;
    }

    sealed class Veil : UIBaseFade
    {
        public override void Load()
        {
            base.Load();
            (ae_, atlas_) = Screens.Load();
        }
    }

    [Fact]
    public void AFadingScreenEndsStoppedAndOpaque()
    {
        var veil = UIBase.Create<Veil>();
        Run(veil);
        veil.FadeTime = .2f;
        veil.Open();
        host.Step();
        Assert.Equal(0, veil.Ae.Alpha);
        host.Step(3);
        Assert.Equal(.5f, veil.Ae.Alpha, 1e-3f);
        host.Until(() => veil.IsMain, 5);
        veil.Close();
        host.Step(3);
        Assert.Equal(.5f, veil.Ae.Alpha, 1e-3f);
        host.Until(() => veil.IsEnd, 5);
        Assert.Equal((1, false), (veil.Ae.Alpha, veil.Ae.Active));
    }
}
