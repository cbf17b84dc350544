/// <summary>Kinds of effect.</summary>
public enum ScriptEffect
{
    EFFECT_EVOLUTION,
}
