using Engine;

namespace QvUtil;

/// <summary>The scrolled content of a list; as high as all its lines.</summary>
public class AeScrollRect : Component
{
    public void SetSize(float height) => Object.Size = new(Object.Size.X, height);
}
