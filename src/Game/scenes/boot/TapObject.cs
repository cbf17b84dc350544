/// <summary>A figure that is touched in a box of its own instead of its whole outline.</summary>
public class TapObject : SpineObject
{
    float size_width_, size_hight_, center_y_;

    public override bool Tap =>
        Ready && Qv.Touch.CheckTap(Trans.LocalPosition.X, Trans.LocalPosition.Y + center_y_ * Trans.LocalScale.Y,
            size_width_ * Trans.LocalScale.X, size_hight_ * Trans.LocalScale.Y, 0, this);

    /// <summary>In the figure's own units, around a point above its feet.</summary>
    public void SetTapRange(float size_width, float size_hight, float center_y)
    {
        size_width_ = size_width;
        size_hight_ = size_hight;
        center_y_ = center_y;
    }
}
