namespace Script;

/// <summary>Ends the first tutorial: logs in again and begins with a fresh home, which ends the script.</summary>
public sealed class TutorialFullInstall : CommandBase
{
    public override void Start(Qv.BinaryReader reader) => Home.TutorialFullInstall();
}
