/// <summary>Marks for the author of a script.</summary>
public enum ScriptCheckPoint
{
    Point01,
    Point02,
    Point03,
    Point04,
    Point05,
    Max,
}
