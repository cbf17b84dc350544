/*
 * Turns a string into glyphs and later into quads. Set lets PlaceGlyphs append the glyphs to an
 * array shared by all texts, then moves them by alignment, pivot and matrix; Draw only reads them.
 * Each text remembers its range in that array, so after Rewind the old ranges are no longer valid
 * and every text needs a new Set. The line table is scratch space for a single Set.
 */
using System.Numerics;

namespace Qv;

public static partial class Text
{
    /// <summary>One text of this frame, laid out glyph by glyph.</summary>
    public sealed class DrawText : DrawObject
    {
        const int EscapeLength = 6;

        /// <summary>The glyphs of all texts of this frame, and how many there are.</summary>
        static CharInfo[] chars_ = new CharInfo[256];
        static int use_;

        /// <summary>Width of each line, then its offset.</summary>
        static float[] line_data_ = new float[Define.TEXT_LINE_MAX];

        ReadOnlyMemory<char> Str;
        ColorEx col_;
        Environment environment_;
        Engine.Font font_;

        /// <summary>First glyph, and the one behind the last.</summary>
        int start_, end_;

        /// <summary>Glyphs have colours of their own.</summary>
        bool change_color_;

        int pass_;

        internal static void Rewind() => use_ = 0;

        internal void Forget() => font_ = null!;

        /// <summary>Lays the text out. Without <paramref name="turned"/> the matrix only moves it.</summary>
        public void Set(ReadOnlyMemory<char> str, in Matrix4x4 matrix, bool turned, ColorEx col, Environment env)
        {
            Str = str;
            col_ = col;
            environment_ = env;
            pass_ = Graphic.AddPass;
            font_ = env.FontSource.Font!;
            // The range stays empty until the glyphs are placed, so a SetUv in the meantime
            // touches no glyph of another text.
            start_ = end_ = use_;
            // Asks for all characters at once, before PlaceGlyphs reads their measures one by one.
            Request();
            var (width, lines) = PlaceGlyphs();
            end_ = use_;
            Align(width, lines);
            // PivotX runs from -1 to 1: a block 200 wide starts at 0, -100 or -200 for -1, 0 and
            // 1.
            var x = width * (env.PivotX + 1) * -.5f;
            // The last line has no spacing below it: two lines of size 40 with spacing 10 are 90
            // high. PivotY 1 then gives -40, 0 gives 5 and -1 gives 50.
            var y = ((env.SpacingY + env.FontSize) * lines - env.SpacingY) * (env.PivotY - 1) * -.5f - env.FontSize;
            foreach (ref var glyph in Glyphs)
            {
                glyph.Move(x + line_data_[glyph.Line], y);
                if (turned) glyph.Transform(matrix);
                else glyph.Move(matrix.M41, matrix.M42);
            }
        }

        internal void Request() => font_.Request(Str.Span, environment_.FontSize);

        /// <summary>Reads the places in the font texture again.</summary>
        internal void SetUv()
        {
            foreach (ref var glyph in Glyphs) glyph.SetUv(font_, environment_.FontSize);
        }

        Span<CharInfo> Glyphs => chars_.AsSpan(start_, end_ - start_);

        /// <summary>
        /// Sets the glyphs one after the other from 0 0 on, and answers the widest line and the number of lines.
        /// </summary>
        (float Width, int Lines) PlaceGlyphs()
        {
            float x = 0, y = 0, widest = 0, baseline = environment_.FontSize * environment_.FontSource.FontRate;
            int line = 0, escape = 0;
            var color = col_;
            change_color_ = false;
            foreach (var ch in Str.Span)
            {
                if (ch is '\r' or '\n')
                {
                    // Either character ends a line by itself, and an empty line is recorded with
                    // width 0.
                    EndLine(line++, x);
                    widest = MathF.Max(widest, x);
                    x = 0;
                    y -= environment_.SpacingY + environment_.FontSize;
                }
                else if (escape > 0)
                {
                    // The letter r ends the escape early and brings back the text's own colour.
                    escape = ch == 'r' ? 0 : escape - 1;
                    // Each digit pushes the colour four bits up. After #FF8000 the lower 24 bits
                    // are FF8000; the shift by eight below drops what is left of the old colour
                    // and makes room for the text's alpha, so alpha FF gives FF8000FF.
                    color = ch == 'r' ? col_ : color.v << 4 | NumberText.HexDigit(ch);
                    if (ch != 'r' && escape == 0) color = color.v << 8 | col_.a;
                }
                else if (ch == '#' && environment_.EscapeSequence)
                {
                    change_color_ = true;
                    escape = EscapeLength;
                }
                else
                {
                    // Resizing replaces the array, so a span taken from Glyphs earlier would still
                    // point to the old one.
                    if (use_ == chars_.Length) Array.Resize(ref chars_, 2 * use_);
                    x += chars_[use_++].Set(font_, ch, environment_.FontSize, x, y + baseline, line, color);
                }
            }
            // The last line has no break behind it and is closed here; an empty text therefore
            // counts as one line.
            EndLine(line, x);
            return (MathF.Max(widest, x), line + 1);
        }

        static void EndLine(int line, float width)
        {
            // Lines arrive in order, one at a time, so doubling at the first index past the end is
            // enough.
            if (line == line_data_.Length) Array.Resize(ref line_data_, 2 * line);
            line_data_[line] = width;
        }

        /// <summary>Turns the widths of the lines into their offsets in the block.</summary>
        void Align(float width, int lines)
        {
            // Alignment 0, 1 and 2 mean left, centre and right: a line of 200 in a block of 300
            // moves by 0, 50 or 100.
            var share = environment_.Alignment * .5f;
            foreach (ref var line in line_data_.AsSpan(0, lines)) line = (width - line) * share;
        }

        public override void Draw()
        {
            if (start_ == end_) return;
            SetMaterial(Graphic.MatText, font_.Texture, pass_);
            var glyphs = Glyphs;
            // The outline goes first, so that the glyphs themselves come to lie over it.
            if (environment_.EdgeTable is { } edges) DrawEdges(glyphs, edges);
            var (top, bottom) = environment_.ApplyGradient
                ? (col_ * environment_.GradientTop, col_ * environment_.GradientBottom)
                : (col_, col_);
            // A gradient takes precedence over the colours set by escapes.
            var own = change_color_ && !environment_.ApplyGradient;
            var quads = Engine.Graphics.Quads(glyphs.Length);
            for (var i = 0; i < glyphs.Length; i++)
            {
                ref readonly var glyph = ref glyphs[i];
                if (own) top = bottom = glyph.Col;
                glyph.Fill(quads.Slice(4 * i, 4), Vector2.Zero, top, bottom);
            }
        }

        void DrawEdges(Span<CharInfo> glyphs, Vector2[] edges)
        {
            // The outline takes the text's alpha, so both fade together.
            var color = environment_.EdgeCol with { a = col_.a };
            // One quad for each pair of glyph and offset: 10 glyphs with 8 offsets need 80. The
            // span moves on by four vertices after each.
            var quads = Engine.Graphics.Quads(glyphs.Length * edges.Length);
            foreach (ref readonly var glyph in glyphs)
                foreach (var edge in edges)
                {
                    glyph.Fill(quads, edge, color, color);
                    quads = quads[4..];
                }
        }
    }
}
