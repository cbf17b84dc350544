/// <summary>Stands in for a sub-screen: always ready, and shows nothing.</summary>
public class UIBaseDummy : UIBaseHome
{
    public override bool Ready => true;
}
