using QvUtil;
using Layers = AeId.BattlePopStatus;

/// <summary>The word of a buff, rising over its unit.</summary>
public sealed class IndicateText() : IndicateBase(Id.Ae.BattlePopStatus)
{
    string text_;

    public void Start(Unit unit, string text)
    {
        text_ = text;
        Start(unit, OnBody(unit), new(0, 100));
    }

    public bool Says(Unit unit, string text) => unit == unit_ && text == text_;

    protected override void Init()
    {
        ae_[Layers.PopText].String = text_;
        ae_.PlayAndHold(Layers.Normal);
    }
}
