/// <summary>The tutorial's masks.</summary>
public enum ScriptButtonFilter
{
    Button1,
    Button2,
    Button3,
    Button4,
    Button5,
    Button6,
    Button7,
    Max,
}
