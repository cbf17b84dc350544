using TestHost;

namespace Engine.Tests.Ui;

/// <summary>Text entry, toggles and which of two elements gets a touch.</summary>
public sealed class FieldTests : IDisposable
{
    readonly EngineHost host = new();
    readonly List<string> ended = [];

    public void Dispose() => host.Dispose();

    static T Place<T>(string name, float x, int order = 0) where T : UiElement, new()
    {
        var canvas = new SceneObject("Canvas of " + name);
        canvas.Add<Canvas>().Order = order;
        return new SceneObject(name, canvas) { LocalPosition = new(x, 0, 0), Size = new(100, 100) }.Add<T>();
    }

    TextField Field()
    {
        var field = Place<TextField>("Field", 0);
        field.EditEnded += ended.Add;
        return field;
    }

    [Fact]
    public void TypingComposingAndLeavingTheField()
    {
        var field = Field();
        field.Text = "大吟";
        host.Type("lost");
        host.Tap(960, 540);
        Assert.True(field.Active);
        host.Type("醸\n🍶x");
        Assert.Equal("大吟醸🍶x", field.Text);
        var keys = TextInput.Target;
        keys.Press(TextKey.Backspace);
        keys.Press(TextKey.Backspace);
        keys.Press(TextKey.Left);
        keys.Compose("じょ", 2);
        Assert.Equal(("大吟じょ醸", "大吟醸"), (field.Shown, field.Text));
        host.Tap(100, 100);
        Assert.False(field.Active);
        Assert.Equal(["大吟じょ醸"], ended);
        field.Secret = true;
        Assert.Equal("●●●●●", field.Shown);
    }

    [Fact]
    public void EnterKeepsAndEscapeTakesBack()
    {
        var field = Field();
        field.MaxLength = 4;
        field.Activate();
        host.Type("abcdef");
        TextInput.Target.Press(TextKey.Enter);
        field.Activate();
        TextInput.Target.Press(TextKey.Home);
        TextInput.Target.Press(TextKey.Delete);
        Assert.Equal("bcd", field.Text);
        host.Back();
        Assert.Equal(["abcd", "abcd"], ended);
        Assert.Null(TextInput.Target);
        field.MultiLine = true;
        field.MaxLength = 0;
        field.Activate();
        TextInput.Target.Press(TextKey.Enter);
        host.Type("xy");
        TextInput.Target.Press(TextKey.Up);
        host.Type("-");
        Assert.Equal("-abcd\nxy", field.Text);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = new SceneObject().Add<ToggleGroup>();
        var one = Place<Toggle>("One", -200);
        var two = Place<Toggle>("Two", 200);
        one.Group = group;
        two.Group = group;
        one.On = true;
        var changes = new List<string>();
        one.Changed += on => changes.Add($"one {on}");
        two.Changed += on => changes.Add($"two {on}");
        host.Tap(760, 540).Tap(1160, 540);
        Assert.Equal(["one False", "two True"], changes);
        group.AllowNone = true;
        host.Tap(1160, 540);
        Assert.False(one.On || two.On);
    }

    [Fact]
    public void TheHigherCanvasAndALaterSiblingComeFirst()
    {
        var clicked = "";
        foreach (var (name, order) in new[] { ("high", 2), ("low", 1), ("low later", 1) })
        {
            var button = Place<Button>(name, 0, order);
            button.Clicked += () => clicked = name;
        }
        host.Tap(960, 540);
        Assert.Equal("high", clicked);
        Scenes.Roots[0].Active = false;
        host.Tap(960, 540);
        Assert.Equal("low later", clicked);
        host.Platform.Resize(1920, 1200);
        host.Tap(960, 540);
        host.Tap(960, 660);
        Assert.Equal("low later", clicked);
    }
}
