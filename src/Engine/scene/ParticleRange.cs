namespace Engine;

/// <summary>
/// A number that is random between two at birth, and may change over the life to a random one between two others.
/// </summary>
public record struct ParticleRange(float From, float To, float EndFrom, float EndTo)
{
    public ParticleRange(float value) : this(value, value, value, value) { }
}
