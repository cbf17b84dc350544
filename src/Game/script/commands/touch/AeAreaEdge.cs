namespace Script;

/// <summary>As <see cref="AeAreaTap"/>, but starts at once. It too waits for a tap, whatever its name says.</summary>
public sealed class AeAreaEdge : CommandBase
{
    public override void Start(Qv.BinaryReader reader) =>
        EventScript.TouchAe.Start((Id.Ae)reader.GetInt(), (Id.Atlas)reader.GetInt(), reader.GetString(), EventScript.eCheckType.Tap);

    public override bool Update(Qv.BinaryReader reader) => EventScript.TouchAe.Tap;
}
