using Engine;
using Qv;
using TestHost;
using Font = Engine.Font;
using Math = System.Math;

namespace Game.Tests.Framework;

/// <summary>A unit is a pixel here; the middle of the screen lies at 960 540.</summary>
public sealed class TextTests : IDisposable
{
    const int Size = 80;

    readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>Where the ink of "HH" lies, on the first or second of two lines, the other one being "HHHH".</summary>
    [Theory]
    [InlineData(0, -1, 1, 0)]
    [InlineData(1, -1, 1, 0)]
    [InlineData(2, -1, 1, 0)]
    [InlineData(0, 0, 1, 0)]
    [InlineData(1, 1, 0, 0)]
    [InlineData(1, 0, -1, 0)]
    [InlineData(2, 1, -1, 30)]
    public void LinesAndBlocksAreAligned(int alignment, float pivotX, float pivotY, float spacing)
    {
        var style = new Text.Environment(Size, alignment, pivotX, pivotY, false) { SpacingY = spacing };
        host.Draw(() => Text.Disp("HH\nHHHH", 100, 50, style));
        var picture = host.TakePicture();
        var font = Text.Font;
        font.TryGet('H', Size, out var glyph);
        float width = 4 * glyph.Advance, height = 2 * Size + spacing;
        var left = 960 + 100 - width * (pivotX + 1) / 2;
        var top = 540 + 50 + height * (1 - pivotY) / 2;
        var first = left + width / 2 * (alignment / 2f);
        var (inkLeft, inkBottom, inkRight, inkTop) = Ink(picture, (int)(top - Size), (int)top);
        Assert.Equal(first + glyph.MinX + 1, inkLeft, 2f);
        Assert.Equal(first + glyph.Advance + glyph.MinX + glyph.Width - 1, inkRight, 2f);
        // Capitals stand in the middle of their line.
        Assert.Equal(top - Size / 2f, (inkTop + inkBottom) / 2f, 3f);
        (inkLeft, inkBottom, inkRight, inkTop) = Ink(picture, (int)(top - height), (int)(top - Size - spacing));
        Assert.Equal(left + glyph.MinX + 1, inkLeft, 2f);
        Assert.Equal(top - Size - spacing - Size / 2f, (inkTop + inkBottom) / 2f, 3f);
    }

    [Fact]
    public void AnEscapeColoursWhatFollows()
    {
        var plain = new Text.Environment(Size, 0, -1, 0, false);
        var coloured = new Text.Environment(Size, 0, -1, 0, true);
        host.Draw(() =>
        {
            Text.Disp("#FF0000HH#rHH", -900, 300, coloured);
            Text.Disp("#FF0000HH#rHH", -900, 200, plain);
            Text.Disp("#12rHH#GG0000H", -900, 100, coloured);
            Text.Disp("#00F\nF00H", -900, 0, coloured);
        });
        var picture = host.TakePicture();
        Text.Font.TryGet('H', Size, out var glyph);
        var half = 60 + (int)(2 * glyph.Advance);
        Assert.True(picture.Count(60, 800, half, 880, color => color == 0xFF0000) > 500);
        Assert.Equal(0, picture.Count(half, 800, 1900, 880, color => color == 0xFF0000));
        Assert.True(picture.Count(half, 800, 1900, 880, color => color == 0xFFFFFF) > 500);
        Assert.Equal(0, picture.Count(60, 700, 1900, 780, color => color == 0xFF0000));
        Assert.True(Ink(picture, 700, 780).Right > Ink(picture, 800, 880).Right + 200);
        // Two white characters and an invisible black one.
        Assert.InRange(Ink(picture, 600, 680).Right, half - 2 * Size / 3, half);
        Assert.True(picture.Count(60, 460, 1900, 540, color => color == 0x00FF00) > 200);
    }

    [Fact]
    public void AQuarterTurnIsClockwise()
    {
        host.Draw(() => Text.Disp("HHHH", 0, 0, new Text.Environment(Size, 0, -1, 0, false), 1, 1, 0x4000));
        var (left, bottom, right, top) = Ink(host.TakePicture(), 0, 1080);
        Assert.InRange(top, 520, 540);
        Assert.InRange(top - bottom, 180, 300);
        Assert.Equal(960, (left + right) / 2f, 3f);
    }

    /// <summary>When the font's texture is full, what was laid out before must find its glyphs again, in every size.</summary>
    [Fact]
    public void TextsSurviveAFullFontTexture()
    {
        var small = new Text.Environment(40, 1, 0, 0, false);
        var large = new Text.Environment(90, 1, 0, 0, false);
        var crowd = false;
        var next = 0x4E00;
        host.Draw(() =>
        {
            Text.Disp("純米大吟醸", 0, 300, small);
            Text.Disp("山廃仕込", 0, 400, large);
            if (!crowd) return;
            var many = string.Concat(Enumerable.Range(next, 250).Select(code => (char)code));
            next += 250;
            Graphic.SetLayer(Layer.TOP); // there is no such layer: laid out, not drawn
            Text.Disp(many, 0, 0, large);
            Graphic.SetLayer(Layer.MAIN);
        });
        var before = host.TakePicture();
        var rebuilt = 0;
        void Count(Font _) => rebuilt++;
        Font.Rebuilt += Count;
        crowd = true;
        for (var i = 0; i < 8; i++)
            Assert.Equal(before.Rgba, host.TakePicture().Rgba);
        Font.Rebuilt -= Count;
        Assert.True(rebuilt > 0);
    }

    [Fact]
    public void TextsOfAnyLengthAndKindAreLaidOut()
    {
        var lines = string.Concat(Enumerable.Repeat("H\r\n", 60));
        host.Draw(() =>
        {
            Text.Disp("", 0, 0);
            Text.Disp(null!, 0, 0);
            Text.Disp(lines, 0, 0, new Text.Environment(10, 0, 0, 1, false));
        });
        var (_, bottom, _, top) = Ink(host.TakePicture(), 0, 1080);
        // Carriage return and line feed break a line each; the lowest lines lie below the window.
        Assert.InRange(top, 530, 540);
        Assert.InRange(bottom, 0, 20);
    }

    /// <summary>Outline, gradient, mask and Japanese; kept as a picture to look at.</summary>
    [Fact]
    public void StylesLookLikeThemselves()
    {
        var outline = new Text.Environment(96, 1, 0, 0, 6f);
        var gradient = new Text.Environment(96, 1, 0, 0, 5f)
        {
            ApplyGradient = true,
            GradientTop = 0xFFF2A0FF,
            GradientBottom = 0xFF7A30FF,
            EdgeCol = 0x5A2410FF,
        };
        var mask = new Mask();
        var diamond = TestPictures.Diamond();
        host.Draw(() =>
        {
            Fig.Square.Disp(0, 0, 1920, 1080, 0x3C6E8FFF);
            Text.Disp("純米大吟醸「#FFD040月の雫#r」", 0, 330, outline);
            Text.Disp("いざ、#00FF00出陣！", 0, 170, gradient);
            Text.Disp("Level 99 / あいうえお", -400, 0, ColorEx.Alpha(.5f), outline, .5f, .5f);
            Text.Disp("かたむき", 500, 0, outline, 1, 1, -0x800);
            mask.Start();
            mask.Clear();
            mask.Disp(diamond, 0, -250, 900, 400, false);
            Fig.Square.Disp(0, -250, 10, 400, 0x00000040);
            Text.Disp("ひし形の中だけに見える文字", 0, -250, outline);
            mask.End();
        });
        var picture = host.TakePicture();
        picture.Save(Path.Combine(AppContext.BaseDirectory, "pictures", "text styles.png"));
        Assert.Equal(0, picture.Count(0, 240, 500, 340, color => color == 0xFFFFFF));
        Assert.True(picture.Count(700, 240, 1200, 340, color => color == 0xFFFFFF) > 500);
    }

    /// <summary>Left, bottom, right and top of what is not black between two heights.</summary>
    static (float Left, float Bottom, float Right, float Top) Ink(Picture picture, int from, int to)
    {
        int left = picture.Width, right = 0, bottom = to, top = from;
        for (var y = Math.Max(from, 0); y < Math.Min(to, picture.Height); y++)
            for (var x = 0; x < picture.Width; x++)
            {
                if ((picture.At(x, y) & 0xFF) + (picture.At(x, y) >> 16) < 0x80) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                bottom = Math.Min(bottom, y);
                top = Math.Max(top, y + 1);
            }
        return (left, bottom, right, top);
    }
}
