/// <summary>The leader's arms as cards to drag onto the board.</summary>
public sealed class BattleArms
{
    public bool Enable { get; set; }

    /// <summary>Arms are being used; the board waits meanwhile.</summary>
    public bool IsArmsActive { get; set; }

    public void Main() { }

    public void Stop() => Enable = false;
}
