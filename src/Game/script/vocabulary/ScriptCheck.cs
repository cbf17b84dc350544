/// <summary>The word that begins a block of choices: a bit that marks it, and the bits of its length.</summary>
public enum ScriptCheck
{
    BRACKET = 0x40000000,
    BRACKET_DATA = 0x3FFFFFFF,
}
