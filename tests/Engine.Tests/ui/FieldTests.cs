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
        keys!.Press(TextKey.Backspace);
        keys.Press(TextKey.Backspace);
        keys.Press(TextKey.Left);
        keys.Compose("じょ", 0, 0);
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
        TextInput.Target!.Press(TextKey.Enter);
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
        TextInput.Target!.Press(TextKey.Enter);
        host.Type("xy");
        TextInput.Target.Press(TextKey.Up);
        host.Type("-");
        Assert.Equal("-abcd\nxy", field.Text);
    }

    /// <summary>Ten units a character, from the field's left edge.</summary>
    [Fact]
    public void ClicksPlaceTheCaretAndSelectedTextIsReplaced()
    {
        var field = Field();
        field.PlaceAt = x => (int)MathF.Round((x + 50) / 10);
        field.Text = "はなこさん";
        field.Activate();
        host.Tap(930, 540).Type("-");
        Assert.Equal("はな-こさん", field.Text);

        host.Drag(912, 540, 930, 540);
        Assert.Equal((0, 2, "はな"), (field.Selection.From, field.Selection.To, field.Selected));
        var keys = TextInput.Target;
        keys!.Press(TextKey.Right, select: true);
        Assert.Equal("はな-", field.Selected);
        field.MaxLength = 6;
        host.Type("花子様、");
        Assert.Equal("花子様こさん", field.Text);

        host.Platform.SelectAll();
        keys.Press(TextKey.Left);
        host.Type("x").Platform.SelectAll();
        keys.Compose("は", 0, 0);
        Assert.Equal(("", "は"), (field.Text, field.Shown));
        keys.Insert("葉");
        field.Secret = true;
        host.Platform.SelectAll();
        Assert.Equal(("", "葉"), (field.Selected, field.Text));
        host.Platform.PressTab();
        Assert.Equal((false, true, "葉"), (field.Active, field.Tabbed, ended.Single()));
    }

    /// <summary>With Ctrl held. Japanese has no blanks, but its scripts change.</summary>
    [Theory]
    [InlineData("one two  three", nameof(TextKey.Backspace), "one two  ")]
    [InlineData("one two  ", nameof(TextKey.Backspace), "one ")]
    [InlineData("花の蔵、ハナコ", nameof(TextKey.Backspace), "花の蔵、")]
    [InlineData("花の蔵、", nameof(TextKey.Backspace), "花の蔵")]
    [InlineData("one two", nameof(TextKey.Left), "one -two")]
    [InlineData("one two", nameof(TextKey.Home), "-one two")]
    public void KeysGoByWords(string text, string key, string left)
    {
        var field = Field();
        field.Text = text;
        field.Activate();
        TextInput.Target!.Press(Enum.Parse<TextKey>(key), far: true);
        if (key != nameof(TextKey.Backspace)) host.Type("-");
        Assert.Equal(left, field.Text);

        field.Text = "one two";
        TextInput.Target.Press(TextKey.Home, far: true);
        TextInput.Target.Press(TextKey.Right, select: true, far: true);
        Assert.Equal("one ", field.Selected);
        TextInput.Target.Press(TextKey.Left);
        TextInput.Target.Press(TextKey.Delete, far: true);
        Assert.Equal("two", field.Text);
    }

    [Fact]
    public void APastedCodeLosesItsBlanksAndNotItsEnd()
    {
        var field = Field();
        field.MaxLength = 4;
        field.Activate();
        TextInput.Target!.Paste("\u200B ABCD\n");
        Assert.Equal("ABCD", field.Text);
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
        // Not as a double click, which is meant for the first button.
        host.Step(12);
        host.Tap(960, 540);
        Assert.Equal("low later", clicked);
        host.Platform.Resize(1920, 1200);
        host.Tap(960, 540);
        host.Tap(960, 660);
        Assert.Equal("low later", clicked);
    }
}
