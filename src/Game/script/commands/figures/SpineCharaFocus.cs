namespace Script;

/// <summary>Lights one figure and turns the others grey. The character -1 lights them all.</summary>
public sealed class SpineCharaFocus : CommandBase
{
    const int Everybody = -1;
    const float Grey = .5f;

    public override void Start(Qv.BinaryReader reader)
    {
        var chara = reader.GetInt();
        var speaker = EventScript.Character.Find(EventScript.Character.NameOf(chara, reader.GetInt()));
        if (speaker == null && chara != Everybody) return;

        foreach (var figure in EventScript.Character.CharaDic.Values)
        {
            var light = chara == Everybody || figure == speaker ? 1 : Grey;
            figure.Color(light, light, light, 1);
        }
    }
}
