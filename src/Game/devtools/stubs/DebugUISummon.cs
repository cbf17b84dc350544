using Engine;

public sealed class DebugUISummon : Component
{
    public Qv.AeLayer Rarity, Name, Num, MultiNum;
    public Button Single, Multi, Left, Right, SakeSelect;
}
