/// <summary>The battle's HUD.</summary>
public sealed class UIBattle
{
    public bool Ready { get; private set; }
    public bool IsAuto { get; set; }

    public void Main() { }
}
