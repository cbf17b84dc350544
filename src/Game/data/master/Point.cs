/// <summary>A cell or an offset on the battle board.</summary>
public struct Point
{
    public int x, y;
}
