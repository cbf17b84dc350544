namespace Script;

/// <summary>
/// One kind of command. Its single instance serves every use, so <see cref="Start"/> sets all its fields anew.
/// </summary>
public class CommandBase
{
    /// <summary>No request is on its way, and none waits for the player's answer.</summary>
    protected static bool RequestsDone => !Network.System.Active && !Network.System.Error;

    /// <summary>Reads the operands and starts the effect.</summary>
    public virtual void Start(Qv.BinaryReader reader) { }

    /// <summary>
    /// In the frame of the start and in each one after it, until it answers that the command is done.
    /// </summary>
    public virtual bool Update(Qv.BinaryReader reader) => true;
}
