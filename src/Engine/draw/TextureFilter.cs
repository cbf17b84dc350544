namespace Engine;

public enum TextureFilter
{
    Linear,
    Nearest,
}
