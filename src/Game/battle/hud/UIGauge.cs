/// <summary>Draws the hit point gauges of the units.</summary>
public sealed class UIGauge
{
    public void Disp(float x, float y, float rate, UnitForce force, Id.ELEMENT elm) { }
}
