namespace Server;

/// <summary>How often something was bought: ever, and today.</summary>
public sealed class Purchase
{
    public int Ever { get; set; }
    public int Today { get; set; }
}
