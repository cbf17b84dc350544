namespace Script;

/// <summary>Names the speaker. An id that no character has takes the name away.</summary>
public sealed class TalkName : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var chara = reader.GetInt();

        // The second operand has no meaning.
        reader.GetInt();
        var name = MasterData.Chara.Find(chara)?.name ?? EventScript.TalkWindow.NoName;
        EventScript.TalkWindow.SetName(name);
    }
}
