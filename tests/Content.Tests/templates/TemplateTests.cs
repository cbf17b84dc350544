using Content;
using Content.Pictures;
using Content.Templates;

namespace ContentTests;

public sealed class TemplateTests : IDisposable
{
    readonly Sources sources_ = new();

    public void Dispose() => sources_.Dispose();

    List<TemplateSource.Template> Read(string text)
    {
        sources_.Write("content/object/o.txt", text);
        var work = new Work(sources_.Workspace);
        return TemplateSource.Read(work, "content/object/o.txt", Palette.Read(work));
    }

    [Fact]
    public void PartsAndVariantsAreReadAsWritten()
    {
        var templates = Read("""
            object Effect/Hit$n atlas Shapes each n=1 c=ink | n=2 c=white
            burst  Sparks Dot 0 80 count=8 life=.25..0.45 size=40..60>0 speed=260 area=80x10 fall=600 c=$c>white blend=plus
            quad   Quad   Dot 1 2 3 size=220x240 tint
            touch  220x240
            """);
        Assert.Equal(["Effect/Hit1", "Effect/Hit2"], templates.Select(template => template.Path));
        var sparks = templates[1].Parts[0];
        var quad = templates[0].Parts[1];
        var touch = templates[0].Parts[2];
        Assert.Equal(
            (8, 600f, 40f, 5f, true, 0xffffffff),
            (sparks.Particles.Burst, sparks.Particles.Fall, sparks.Particles.AreaX, sparks.Particles.AreaY,
                sparks.Particles.Additive, sparks.Particles.StartColor));
        Assert.Equal(
            (40f, 60f, 0f, 0f),
            (sparks.Particles.Size.From, sparks.Particles.Size.To, sparks.Particles.Size.EndFrom, sparks.Particles.Size.EndTo));
        Assert.Equal(
            (.25f, .45f, .25f, .45f),
            (sparks.Particles.Life.From, sparks.Particles.Life.To, sparks.Particles.Life.EndFrom, sparks.Particles.Life.EndTo));
        Assert.Equal((1f, 2f, 3f, 220f, 240f, true), (quad.X, quad.Y, quad.Z, quad.Width, quad.Height, quad.Tint));
        Assert.Equal((220f, 240f), (touch.Width, touch.Height));
    }

    [Fact]
    public void PartsSortLikeTheirObjectUnlessTheySayOtherwise()
    {
        var template = Assert.Single(Read("""
            object Grid/Cell atlas Shapes scale=2x3 layer=Back order=-5 each order=1
            quad  . Dot repeat span=3x1 slide=_Time*-2
            burst Late Dot delay=.5 order=7
            """));
        var quad = template.Parts[0];
        var late = template.Parts[1];
        Assert.Equal(((2f, 3f), "Back", -5, 7), (template.Scale, late.SortingLayer, quad.SortingOrder, late.SortingOrder));
        Assert.Equal((true, 3f, "_Time", -2f, .5f), (quad.Whole, quad.SpanX, quad.Slide, quad.SlideFactor, late.Particles.Delay));
    }

    [Fact]
    public void AWholePictureKeepsItsPlaceInATextureOfItsBox()
    {
        // One opaque pixel in the top row of a box of 4 x 3; a texture begins with its lowest row, a pixel with its alpha.
        var file = AtlasPacker.Whole(new("Dot", 4, 3, 1, 0, 1, 1, [9, 9, 9, 255]));
        Assert.Equal((4, 3), (file.Width, file.Height));
        Assert.Equal([2 * 4 + 1], Enumerable.Range(0, 12).Where(pixel => file.Pixels[pixel * 4] != 0));
    }

    [Theory]
    [InlineData("object A atlas Shapes\nquad X Dot span=2x1", 2, "quad has no option span")]
    [InlineData("object A atlas Shapes\nboom X Dot", 2, "a part is a burst")]
    [InlineData("object A atlas Shapes\nburst X Dot spin=3", 2, "burst has no option spin")]
    [InlineData("object A atlas Shapes\nburst X Dot c=$red", 2, "no colour and no variant value is called red")]
    [InlineData("burst X Dot", 1, "an object comes first")]
    public void AFaultyLineIsNamedWithItsReason(string text, int line, string reason)
    {
        var error = Assert.Throws<SourceError>(() => Read(text));
        Assert.Equal(line, error.Line);
        Assert.StartsWith(reason, error.Message);
    }
}
