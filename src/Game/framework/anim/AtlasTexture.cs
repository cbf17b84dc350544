namespace Qv;

public sealed partial class Atlas
{
    /// <summary>One sprite: a part of the atlas texture and its place in the sprite's full box.</summary>
    public sealed class Texture
    {
        public Engine.Texture? Tex, TexA;

        /// <summary>Size of the full box.</summary>
        public float W, H;

        /// <summary>The part of the box that the picture covers, as fractions; 0 is left or below.</summary>
        public float X0, Y0, X1, Y1;

        /// <summary>Texture coordinates of that part.</summary>
        public Position4 Uv;

        /// <summary>The share of the part's width, in its middle, that repeats one column of the texture.</summary>
        public float Folded;

        /// <summary>The picture's corners when the full box lies at this place.</summary>
        public Position4 Trim(float x, float y, float w, float h)
        {
            float left = x + X0 * w, right = x + X1 * w, bottom = y + Y0 * h, top = y + Y1 * h;
            return new(left, bottom, right, bottom, right, top, left, top);
        }
    }
}
