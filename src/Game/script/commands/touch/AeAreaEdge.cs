namespace Script;

/// <summary>As <see cref="AeAreaTap"/>, but starts at once. It too waits for a tap, whatever its name says.</summary>
public sealed class AeAreaEdge : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var ae = (Id.Ae)reader.GetInt();
        var atlas = (Id.Atlas)reader.GetInt();
        var layer = reader.GetString();
        EventScript.TouchAe.Start(ae, atlas, layer, EventScript.eCheckType.Tap);
    }

    public override bool Update(Qv.BinaryReader reader) => EventScript.TouchAe.Tap;
}
