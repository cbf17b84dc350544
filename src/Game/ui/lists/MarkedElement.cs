using QvUtil;

/// <summary>An entry of a list whose cell takes touches on one layer, and shows another while it is chosen.</summary>
public abstract class MarkedElement(int touchLayer, int markLayer) : IElementBase
{
    public override bool Edge => Ready && Ae[touchLayer].Edge;

    public override bool Tap => Ready && Ae[touchLayer].Tap;

    public override bool LongTap => Ready && Ae[touchLayer].LongTap;

    public override bool Select
    {
        set
        {
            base.Select = value;
            if (Ready) ShowMark(value);
        }
    }

    protected virtual void ShowMark(bool chosen) => Ae[markLayer].Visible = chosen;
}
