/*
 * Compiles layouts given as text inside a temporary project, for tests that want bytes or faults
 * without the real content. The constructor writes the palette, styles and sheet, and Write adds
 * to them or replaces them. Compile makes a new Work and reads all of them again, so a change made
 * before the call counts.
 */
using Content;
using Content.Layouts;
using Content.Pictures;

namespace ContentTests;

/// <summary>A small project with a palette, a movement and a few sprites.</summary>
public sealed class Sources : IDisposable
{
    /// <summary>
    /// The literal isn't interpolated, so $ink and $n reach the sheet as they stand. N$n yields N00
    /// to N11, the twelve sprites that a number layer needs.
    /// </summary>
    public const string Shapes = """
        <svg xmlns="http://www.w3.org/2000/svg">
        <symbol id="Dot" viewBox="0 0 8 4"><rect width="8" height="4" fill="$ink"/></symbol>
        <symbol id="N$n" viewBox="0 0 6 8" data-each="n=00 | n=01 | n=02 | n=03 | n=04 | n=05 | n=06 | n=07 | n=08 | n=09 | n=10 | n=11"><rect width="6" height="8"/></symbol>
        </svg>
        """;

    readonly TestProject project_ = new();

    public Sources()
    {
        Write("content/palette.txt", "ink = #4a2b3a\nwhite = #ffffff\n");
        Write("content/layout/styles.txt", "fx slide In 0..2 x -4>0 lin\n");
        Write("content/ui/Shapes.svg", Shapes);
    }

    public Workspace Workspace => new(project_.Root);

    public void Write(string path, string text) => project_.Write(path, text);

    /// <summary>The file of a layout and the faults found in it.</summary>
    public (byte[] Bytes, string Faults) Compile(string name, string text)
    {
        Write($"content/layout/{name}.txt", text);
        var work = new Work(Workspace);
        var palette = Palette.Read(work);
        var file = LayoutCompiler.Compile(work, $"content/layout/{name}.txt", palette, AtlasPlan.Read(work).Table(work, palette));
        // Collected faults are returned beside the file; a SourceError thrown while reading, as
        // for a bad style, leaves the method instead.
        return (file.Write(), string.Join('\n', work.Errors.Select(e => $"{Path.GetFileName(e.Path)}({e.Line}) {e.Name}: {e.Message}")));
    }

    public void Dispose() => project_.Dispose();
}
