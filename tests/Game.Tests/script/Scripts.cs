using System.Reflection;
using EventScript;
using static PlayHost.Reading;
using Player = Script.Player;

namespace Game.Tests.Stories;

/// <summary>Writes small scripts, plays them, and touches what a script shows.</summary>
static class Scripts
{
    /// <summary>Names the place of the next command.</summary>
    public sealed record Label(string Name);

    /// <summary>An operand that leads to a label.</summary>
    public sealed record To(string Name);

    /// <summary>The operand of ChoicesSet.</summary>
    public sealed record Block(params (string Caption, string Label)[] Choices);

    /// <summary>The tasks that belong to a script or its parts.</summary>
    public static int Tasks
    {
        get
        {
            const BindingFlags Any = BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;
            var next = typeof(Qv.Task).GetField("next_", Any);
            var head = typeof(Qv.Task).GetField("entry_", Any)!.GetValue(null);
            var count = 0;
            for (var task = next!.GetValue(head); task != head; task = next.GetValue(task))
                if ((((Qv.Task)task!)!).Priority.ToString().Contains("SCRIPT")) count++;
            return count;
        }
    }

    /// <summary>A file of these commands, operands and labels.</summary>
    public static byte[] Write(params object[] words)
    {
        var labels = new Dictionary<string, int>();

        // The first pass finds the labels.
        Pass();
        return Pass();

        byte[] Pass()
        {
            var file = new Qv.BinaryBuilder();
            file.Add(1);
            file.Add(0);
            foreach (var word in words) Add(file, word, labels);
            return file.GetArray();
        }
    }

    public static GameHost Play(this GameHost game, params object[] words) => game.PlayFile(Write(words));

    public static GameHost PlayFile(this GameHost game, byte[] file, Action? ended = null)
    {
        Player.Start(new Qv.BinaryReader(file), "Small", ended);
        return game;
    }

    public static GameHost UntilEnd(this GameHost game) =>
        game.Until(() => !Player.Active, 900, "the script has ended");

    public static GameHost UntilLine(this GameHost game) => game.Until(() => LineWaits, "a line waits for its tap");

    public static GameHost TapSkip(this GameHost game) => game.Tap(Skip.Ae![AeId.EventSkipButton.SkipButton]);

    public static void AssertNothingLeft()
    {
        Assert.False(Player.Active);
        Assert.Equal(0, Tasks);
        Assert.Empty(Character.CharaDic);
        Assert.False(Qv.Fade.Displaying);
        Assert.True(Engine.Input.ToolkitEnabled);
    }

    static void Add(Qv.BinaryBuilder file, object word, Dictionary<string, int> labels)
    {
        switch (word)
        {
            case Label label:
                labels[label.Name] = file.Size;
                break;
            case To to:
                file.Add(labels.GetValueOrDefault(to.Name));
                break;
            case string text:
                file.Add(text);
                break;
            case Block block:
                file.Add((int)ScriptCheck.BRACKET | 8 + block.Choices.Sum(choice => 2 * choice.Caption.Length + 6));
                foreach (var (caption, label) in block.Choices)
                {
                    file.Add(caption);
                    file.Add(labels.GetValueOrDefault(label));
                }
                file.Add(0);
                break;
            default:
                file.Add(Convert.ToInt32(word));
                break;
        }
    }
}
