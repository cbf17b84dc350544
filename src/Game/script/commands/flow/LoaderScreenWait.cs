namespace Script;

/// <summary>Waits while the cover between scenes comes or goes.</summary>
public sealed class LoaderScreenWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) => !LoaderScreen.IsBusy;
}
