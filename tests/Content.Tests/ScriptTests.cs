using Content.Scripts;

namespace ContentTests;

public class ScriptTests
{
    static TestProject Project(string script) =>
        new TestProject().Copy("content/ids.txt", "content/enums.txt", "content/table", "content/text", "content/script/commands.txt").Write("content/script/Test/One.txt", script);

    [Fact]
    public void AScriptBecomesItsCommands()
    {
        using var project = Project("# greeting\nagain:\nFlagCheck FIRST_END end\nTalkText 酒 と\\nA\nChoicesSet\n  A > again\n  B > end\nend:\nSoundBgmStop\n");
        Assert.Empty(project.Build(new ScriptStep()));
        var file = new Qv.BinaryReader(File.ReadAllBytes(project.Result("items/Bytes/Test/One.bytes")));
        file.Pos = 4;
        Assert.Equal((0, 16, 401), (file.GetInt(), file.GetInt(), file.GetInt()));
        var end = file.GetInt();
        Assert.Equal((32, "酒 と\nA", 30), (file.GetInt(), file.GetString(), file.GetInt()));
        var block = file.Pos;
        Assert.Equal(0x40000000 | end - block, file.GetInt());
        Assert.Equal(("A", 8, "B", end, 0), (file.GetString(), file.GetInt(), file.GetString(), file.GetInt(), file.GetInt()));
        Assert.Equal((end, 11, 0), (file.Pos, file.GetInt(), file.Left));
    }

    [Theory]
    [InlineData("Wait 1\nWhistle", "(2) command: there is no command Whistle")]
    [InlineData("Wait", "(1) operand: Wait has 1 operands")]
    [InlineData("Wait 1 2", "(1) operand: \"2\" is too much")]
    [InlineData("Wait soon", "(1) operand: \"soon\" is no int")]
    [InlineData("SoundBgmPlay no_such_tune", "(1) operand: there is no asset \"no_such_tune\" in Bgm")]
    [InlineData("Jump home", "(1) label: there is no label home")]
    [InlineData("a:\na:", "(2) label: a stands here a second time")]
    [InlineData("# nothing", "(1) command")]
    public void AFaultIsNamed(string script, string expected)
    {
        using var project = Project(script);
        Assert.StartsWith("content/script/Test/One.txt" + expected, project.Build(new ScriptStep()).Single());
    }
}
