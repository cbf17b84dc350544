namespace Script;

/// <summary>Goes on at another place when the player holds a tutorial flag.</summary>
public sealed class FlagCheck : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var flag = reader.GetInt();
        var position = reader.GetInt();
        if (UserData.Tutorial.Check(flag)) reader.Pos = position;
    }
}
