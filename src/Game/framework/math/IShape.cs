namespace Qv;

/// <summary>An area that a point can lie in.</summary>
public interface IShape
{
    bool CheckHit(float x, float y);
}
