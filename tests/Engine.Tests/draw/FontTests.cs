using TestHost;

namespace Engine.Tests;

public class FontTests
{
    [Fact]
    public void EveryCharacterOfTheGameHasAGlyph()
    {
        using var host = new EngineHost();
        var font = Stage.LoadFont();
        foreach (var character in "あがぱアガパー酒蔵麹、。「」！？ＡＢ１２ABab12%+→★♪")
        {
            Assert.True(font.TryGet(character, 40, out var glyph), character.ToString());
            Assert.True(glyph is { Width: > 0, Height: > 0, Advance: > 0 } && glyph.V0 != glyph.V2, character.ToString());
        }

        Assert.True(font.TryGet('\u3000', 40, out var blank));
        Assert.Equal((0, 40), (blank.Width, blank.Advance));
        Assert.False(font.TryGet('\uE123', 40, out var box));
        Assert.True(box is { Width: > 0, Advance: > 0 });
    }

    [Fact]
    public void GlyphsMoveWhenTheyNeedMoreRoomOrAnotherScaleAndAreFoundAgain()
    {
        using var host = new EngineHost();
        var font = Stage.LoadFont();
        var rebuilt = 0;
        void Count(Font moved) => rebuilt += moved == font ? 1 : 0;
        Font.Rebuilt += Count;
        try
        {
            font.TryGet('酒', 40, out var first);
            // More than the first sheet holds, then more than any.
            font.Request(string.Concat(Enumerable.Range(0x4E00, 200).Select(code => (char)code)), 200);
            Assert.Equal((1, 4096), (rebuilt, font.Texture.Width));
            font.Request(string.Concat(Enumerable.Range(0x5000, 600).Select(code => (char)code)), 200);
            Assert.Equal((2, 4096), (rebuilt, font.Texture.Width));

            host.Platform.Resize(3840, 2160);
            font.Request("酒", 40);
            Assert.Equal(3, rebuilt);
            font.TryGet('酒', 40, out var large);
            Assert.Equal(first.Advance, large.Advance);
            Assert.Equal(first.Width, large.Width, 2f);
            Assert.Equal(2 * first.Width, (large.U1 - large.U0) * font.Texture.Width, 4f);
        }
        finally
        {
            Font.Rebuilt -= Count;
        }
    }

    [Fact]
    public void NothingOfEarlierGlyphsIsLeftOnceTheSheetWasFull()
    {
        using var host = new EngineHost();
        var font = Stage.LoadFont();
        var material = new Material("Qv/QvText");
        Stage.Layer(0, () =>
        {
            material.MainTexture = font.Texture;
            Graphics.SetPass(material, 0);
            Stage.Text(font, "酒", 200, 0, 0, 0xFFFFFFFF);
        }, ClearFlags.ColorAndDepth);
        var before = host.TakePicture().Rgba;
        foreach (var first in new[] { 0x4E00, 0x5000 })
            font.Request(string.Concat(Enumerable.Range(first, 400).Select(code => (char)code)), 200);
        Assert.Equal(before, host.TakePicture().Rgba);
    }

    [Fact]
    public void TheFallbackStepsInWhereTheFontLacksACharacter()
    {
        var root = Resources.Root;
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "Font"));
            File.Copy(Stage.FontFile("MPLUSRounded1c_900Black.ttf"), Path.Combine(folder.FullName, "Font", "MPLUSRounded1c.ttf"));
            Resources.Root = folder.FullName;
            Assert.True(Stage.LoadFont().TryGet('Ř', 40, out var glyph));
            Assert.True(glyph.Width > 0);
        }
        finally
        {
            Resources.Root = root;
            folder.Delete(true);
        }
    }
}
