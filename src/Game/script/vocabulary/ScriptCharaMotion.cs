/// <summary>Kinds of movement.</summary>
public enum ScriptCharaMotion
{
    Scene2,
}
