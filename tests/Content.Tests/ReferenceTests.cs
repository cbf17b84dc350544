/*
 * Packs sheets and compiles layouts from the reference folder and compares counts and sizes with
 * recorded numbers, so a change in packing, compiling or the file format shows as a different
 * figure. Sheets, layouts and palette come from work_, which is rooted in that folder, while the
 * painter gets a Work of the real project. Both theories read palette and atlas plan again for
 * each case.
 */
using Content;
using Content.Layouts;
using Content.Pictures;

namespace ContentTests;

/// <summary>The first sources of the game, kept as they were, with the sizes that they are known to give.</summary>
public class ReferenceTests
{
    static readonly Workspace Project = new(Workspace.FindRoot(AppContext.BaseDirectory));
    readonly Work work_ = new(new Workspace(Project.Full("tests/Content.Tests/reference")));

    [Theory]
    [InlineData("BattleField", 7, 4096, 1652)]
    [InlineData("BattleUi", 24, 2048, 840)]
    [InlineData("Common", 23, 2048, 864)]
    [InlineData("Enemy", 5, 1024, 424)]
    [InlineData("Food", 6, 512, 320)]
    [InlineData("HomeDusk", 1, 2048, 1084)]
    [InlineData("HomeFrame", 22, 2048, 492)]
    [InlineData("MainMenu", 15, 2048, 428)]
    public void ASheetGivesAnAtlasOfKnownSize(string name, int sprites, int width, int height)
    {
        var drawings = AtlasPlan.Read(work_).Drawings(work_, name, Palette.Read(work_));
        var atlas = AtlasPacker.Pack(Painter.Of(new(Project)).Draw(drawings));
        Assert.Equal((sprites, width, height), (atlas.Sprites.Length, atlas.Width, atlas.Height));
    }

    [Theory]
    [InlineData("HomeMenu", 12, 12, 978)]
    [InlineData("MainMenu", 38, 31, 2837)]
    [InlineData("PlayerHeader", 26, 24, 1927)]
    [InlineData("SideMenu", 16, 16, 1384)]
    [InlineData("SysWindow_01", 15, 101, 3725)]
    [InlineData("Ticker", 2, 2, 179)]
    public void ALayoutGivesAnAnimationOfKnownSize(string name, int layers, int keys, int size)
    {
        var palette = Palette.Read(work_);
        var file = LayoutCompiler.Compile(work_, $"content/layout/{name}.txt", palette, AtlasPlan.Read(work_).Table(work_, palette));
        // Compile collects faults in work_ and still returns a file, so an empty list has to be
        // shown before the sizes mean anything.
        Assert.Empty(work_.Errors);
        Assert.Equal((layers, keys, size), (file.Layers.Length, file.Layers.Sum(layer => layer.Keys.Length), file.Write().Length));
        // Counts say nothing about names, so two are pinned: a written one, and one that consists
        // of an underscore and the layer's index, 5.
        if (name == "MainMenu") Assert.Equal(("OrganizationButtonActive", "_5"), (file.Layers[33].Name, file.Layers[5].Name));
    }
}
