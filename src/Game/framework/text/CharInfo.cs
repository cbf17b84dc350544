/*
 * Keeps the corners and texture places of one glyph, as an element of the array that DrawText
 * shares among its texts. Set places the corners relative to the pen, Move and Transform then
 * change them in place, and Fill writes them out as four vertices. SetUv can also run alone later,
 * since it renews the texture places and leaves the corners untouched.
 */
using System.Numerics;

namespace Qv;

public static partial class Text
{
    /// <summary>One glyph of a text: its corners, their places in the font texture, and its colour.</summary>
    struct CharInfo
    {
        public ColorEx Col;

        /// <summary>Number of its line, from 0.</summary>
        public int Line;

        char Ch;
        Vector3 BottomLeft, BottomRight, TopRight, TopLeft;
        Vector2 UvBottomLeft, UvBottomRight, UvTopRight, UvTopLeft;

        /// <summary>Sets the character with its pen position and answers how far the pen moves on.</summary>
        public float Set(Engine.Font font, char ch, int size, float x, float y, int line, ColorEx color)
        {
            // Has to come before SetUv, which looks the glyph up by this character.
            Ch = ch;
            Line = line;
            Col = color;
            var glyph = SetUv(font, size);
            // The glyph's box is offset from the pen: with x = 100, MinX = 2 and Width = 30 it
            // reaches from 102 to 132, whatever the advance is.
            float left = x + glyph.MinX, right = left + glyph.Width, bottom = y + glyph.MinY,
                top = bottom + glyph.Height;
            BottomLeft = new(left, bottom, 0);
            BottomRight = new(right, bottom, 0);
            TopRight = new(right, top, 0);
            TopLeft = new(left, top, 0);
            return glyph.Advance;
        }

        public Engine.Glyph SetUv(Engine.Font font, int size)
        {
            font.TryGet(Ch, size, out var glyph);
            UvBottomLeft = new(glyph.U0, glyph.V0);
            UvBottomRight = new(glyph.U1, glyph.V1);
            UvTopRight = new(glyph.U2, glyph.V2);
            UvTopLeft = new(glyph.U3, glyph.V3);
            return glyph;
        }

        public void Move(float x, float y)
        {
            var by = new Vector3(x, y, 0);
            BottomLeft += by;
            BottomRight += by;
            TopRight += by;
            TopLeft += by;
        }

        public void Transform(in Matrix4x4 matrix)
        {
            BottomLeft = Vector3.Transform(BottomLeft, matrix);
            BottomRight = Vector3.Transform(BottomRight, matrix);
            TopRight = Vector3.Transform(TopRight, matrix);
            TopLeft = Vector3.Transform(TopLeft, matrix);
        }

        /// <summary>Writes the glyph's quad, moved aside for an outline.</summary>
        public readonly void Fill(Span<Engine.Vertex> quad, Vector2 by, ColorEx top, ColorEx bottom)
        {
            // The corners run from the bottom left to the right, up and back to the left. Index 3
            // goes first, so a span of fewer than four vertices throws before anything is written.
            Set(out quad[3], TopLeft, by, UvTopLeft, top);
            Set(out quad[0], BottomLeft, by, UvBottomLeft, bottom);
            Set(out quad[1], BottomRight, by, UvBottomRight, bottom);
            Set(out quad[2], TopRight, by, UvTopRight, top);
        }

        static void Set(out Engine.Vertex vertex, Vector3 at, Vector2 by, Vector2 uv, ColorEx color) =>
            vertex = new() { X = at.X + by.X, Y = at.Y + by.Y, Z = at.Z, U = uv.X, V = uv.Y, Color = color.v };
    }
}
