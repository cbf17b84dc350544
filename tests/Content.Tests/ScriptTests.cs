/*
 * Writes short scripts into a temporary project, runs build steps on them and checks either the
 * compiled bytes or the one fault that comes back. Project supplies the ids, tables, texts and
 * command list for script compiling; the staging and speech tests add or replace sources to suit
 * their steps. TestProject.Build gives faults as path, line, name and message, and the
 * expectations begin at the line. A null expectation means that no step may complain.
 */
using Content.Scripts;

namespace ContentTests;

public class ScriptTests
{
    /// <summary>
    /// The caller disposes the project, which deletes its folder. The script's path decides where
    /// the result lies: script/Test/One.txt becomes items/Bytes/Test/One.bytes.
    /// </summary>
    static TestProject Project(string script) =>
        new TestProject().Copy("content/ids.txt", "content/enums.txt", "content/table", "content/text", "content/script/commands.txt")
            .Write("content/script/Test/One.txt", script);

    [Fact]
    public void AScriptBecomesItsCommands()
    {
        using var project = Project("# greeting\nagain:\nFlagCheck FIRST_END end\nTalkText 酒 と\\nA\nChoicesSet\n  A > again\n  B > end\nend:\nSoundBgmStop\n");
        Assert.Empty(project.Build(new ScriptStep()));
        var file = new Qv.BinaryReader(File.ReadAllBytes(project.Result("items/Bytes/Test/One.bytes")));
        // Reading starts at byte 4 with a 0, so the 16 of FlagCheck stands at byte 8. That is
        // where the label "again" points.
        file.Pos = 4;
        Assert.Equal((0, 16, 401), (file.GetInt(), file.GetInt(), file.GetInt()));
        var end = file.GetInt();
        Assert.Equal((32, "酒 と\nA", 30), (file.GetInt(), file.GetString(), file.GetInt()));
        var block = file.Pos;
        // Minus binds tighter than the bar: the low bits hold the distance in bytes from this
        // number to the label "end", and bit 30 is set on top.
        Assert.Equal(0x40000000 | end - block, file.GetInt());
        // Jump targets count from the start of the file: A leads back to byte 8 and B to the
        // command after the block. The 0 closes the list of choices.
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
        // Single also fails if one mistake is reported twice or brings a second fault with it.
        Assert.StartsWith("content/script/Test/One.txt" + expected, project.Build(new ScriptStep()).Single());
    }

    [Theory]
    [InlineData("TalkName 0 0\nTalkText 一行目\\n二行目\nSpineCharaFocus -1 0\nAeAreaTap Event Event TalkFrame", null)]
    [InlineData("TalkText 一\\n二\\n三", "(1) staging: the text has")]
    [InlineData("Wait 1\nTutorialText あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむ", "(2) staging: the text is")]
    [InlineData("a:\nChoicesSet\n  あいうえおかきくけこさしすせそたち > a", "(3) staging: the text is")]
    [InlineData("AeAreaEdge Event Event Nothing", "(1) staging: Event has no layer Nothing")]
    [InlineData("SpineCharaLoad 1001 2", "(1) staging: 1001 has no skin 2")]
    [InlineData("SpineCharaAnimation 1001 1 DANCE", "(1) staging: figures have no movement DANCE")]
    public void WhatCannotBeShownIsRefused(string script, string expected)
    {
        // Event has just the layers TalkFrame and CharaTalk, so a tap on TalkFrame passes and an
        // edge round Nothing is refused.
        using var project = Project(script)
            .Copy("content/font", "content/palette.txt", "content/chara", "content/layout/styles.txt")
            .Write("content/layout/Event.txt", "ae Event\nTalkFrame area 100x100\nCharaTalk text 44l")
            .Write("content/layout/EventChoice.txt", "ae EventChoice\nWhiteText_4 text 38c");
        // The faults of all three steps arrive in one list. A script that doesn't compile, or a
        // faulty layout, therefore can't pass for a staging fault.
        var faults = project.Build(new ScriptStep(), new Content.Layouts.LayoutStep(), new StagingStep());
        if (expected == null) Assert.Empty(faults);
        else Assert.StartsWith("content/script/Test/One.txt" + expected, faults.Single());
    }

    [Theory]
    [InlineData("TalkName 1 0\nTalkText 蔵元さん、おれのなかまがたおれた\nTalkName 0 0\nTalkText わしも蔵元じゃ", null)]
    [InlineData("TalkName 1 0\nTalkText 行くぞ\nTalkText なあ蔵元、来い", "(3) speech: 1 doesn't say 蔵元; ")]
    [InlineData("TalkName 2 0\nTalkText 荷物は、おれが持つ", "(2) speech: 2 doesn't say おれ; ")]
    [InlineData("TutorialText わしが案内しよう", "(1) speech: didi doesn't say わし; ")]
    [InlineData("TalkName 3 0\nTalkText やあ", "(2) speech: 3 has no line")]
    public void NobodySpeaksLikeSomebodyElse(string script, string expected)
    {
        // Speaker 1 has the words おれ and 蔵元さん, speaker 2 has わし and 蔵元. So 1 may say 蔵元さん although
        // 蔵元 is part of it, but not 蔵元 alone. Speaker 3 has no line here and is refused, while 0
        // has none either and passes. A TutorialText is judged by the line of didi.
        using var project = new TestProject()
            .Write("content/chara/speech.txt", "# ID NAME WORD ...\n1 た おれ 蔵元さん\n2 は わし 蔵元\ndidi て ぼく\n")
            .Write("content/table/Voice.tsv", "id:int\tchara:int\ttext:text\n1\t2\tわしじゃ")
            .Write("content/script/Test/One.txt", script);
        var faults = project.Build(new SpeechStep());
        if (expected == null) Assert.Empty(faults);
        else Assert.StartsWith("content/script/Test/One.txt" + expected, faults.Single());
    }
}
