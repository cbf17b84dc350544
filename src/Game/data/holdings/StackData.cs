/// <summary>
/// A stack of equal things. The server tells its total; only what was just spent or given is counted here in between.
/// </summary>
public abstract class StackData : HoldDataBase
{
    public long UID { get; set; }
    public int Quantity { get; set; }
    public bool IsNew { get; set; }

    /// <summary>What is shown: the stack itself may hold more.</summary>
    public abstract int DispQuantity { get; }

    public void Add(int amount) => Quantity = GameCalc.AddCapped(Quantity, amount);

    public void Reduce(int amount) => Quantity -= amount;
}
