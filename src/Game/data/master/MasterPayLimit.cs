/// <summary>Monthly payment caps by age band.</summary>
public sealed class MasterPayLimit : MasterBase<MasterPayLimit.Items>
{
    protected override Items[] Master => MasterData.Datas.PayLimit;

    /// <summary>Whether somebody of that age may have paid that much this month, the new payment included.</summary>
    public bool CheckPay(int age, int pay) => Get(age) is { } band && (band.pay_max == 0 || pay < band.pay_max);

    /// <summary>The band of the age, or null.</summary>
    public Items? Get(int age)
    {
        for (var i = ById.Length - 1; i >= 0; i--) if (ById[i].age_min <= age) return ById[i];
        return null;
    }

    public sealed class Items : IMasterItem
    {
        public int id;
        public string name = ""; // label of the age band
        public int age_min;
        public int pay_max; // the month's total with the new payment must stay below it; 0: no cap

        public int MasterId => id;
    }
}
