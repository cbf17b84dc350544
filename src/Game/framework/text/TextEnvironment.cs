using System.Numerics;

namespace Qv;

public static partial class Text
{
    /// <summary>A style of texts, shared by all that are drawn with it.</summary>
    public sealed class Environment
    {
        /// <summary>Height of a line in virtual units.</summary>
        public int FontSize;

        /// <summary>Lines stand left (0), centred (1) or right (2) in their block.</summary>
        public int Alignment;

        /// <summary>
        /// The point of the block that lies at the given place: -1 left or below, 0 the middle, 1 right or above.
        /// </summary>
        public float PivotX, PivotY;

        /// <summary>Places of the outline's copies around the text; null for no outline.</summary>
        public Vector2[]? EdgeTable;

        /// <summary>Colour of the outline; it is as transparent as the text.</summary>
        public ColorEx EdgeCol;

        /// <summary>From top to bottom, multiplied with the text's colour; colour escapes don't count then.</summary>
        public bool ApplyGradient;

        public ColorEx GradientTop, GradientBottom;

        /// <summary>Extra space between lines.</summary>
        public float SpacingY;

        /// <summary>
        /// "#RRGGBB" changes the colour and "#r" changes it back; otherwise '#' is a character like any other.
        /// </summary>
        public bool EscapeSequence;

        Engine.Font? font_;

        public Environment(int size, int alignment, float pivot_x, float pivot_y, bool escapes)
        {
            Init(size, alignment, pivot_x, pivot_y);
            EscapeSequence = escapes;
        }

        public Environment(int size, int alignment, float pivot_x, float pivot_y, Vector2[] edges)
        {
            Init(size, alignment, pivot_x, pivot_y);
            EdgeTable = edges;
            EdgeCol = ColorEx.Black;
        }

        public Environment(int size, int alignment, float pivot_x, float pivot_y, float edge)
        {
            Init(size, alignment, pivot_x, pivot_y);
            SetEdge(edge, ColorEx.Black);
        }

        /// <summary>Share of the font size that lies below the baseline.</summary>
        public float FontRate { get; private set; }

        /// <summary>
        /// Null as long as the default style's font is used; setting null takes the font that is always there.
        /// </summary>
        public Engine.Font? Font
        {
            get => font_;
            set
            {
                font_ = value ?? Engine.Font.Default;
                FontRate = (font_.Size - font_.Ascent) / font_.Size;
            }
        }

        /// <summary>The style that supplies the font.</summary>
        internal Environment FontSource => font_ != null ? this : Default;

        public void Init(int size, int alignment, float pivot_x, float pivot_y)
        {
            FontSize = size;
            Alignment = alignment;
            PivotX = pivot_x;
            PivotY = pivot_y;
            EdgeTable = null!;
            ApplyGradient = false;
            SpacingY = 0;
            EscapeSequence = true;
        }

        /// <summary>An outline of eight copies around the text.</summary>
        public void SetEdge(float width, ColorEx color)
        {
            var a = width * .70710677f;
            EdgeTable =
            [
                new(0, width), new(a, a), new(width, 0), new(a, -a), new(0, -width), new(-a, -a), new(-width, 0),
                new(-a, a),
            ];
            EdgeCol = color;
        }
    }
}
