using System.Numerics;

namespace Engine;

/// <summary>
/// Immediate drawing inside a camera's <see cref="Camera.AfterRender"/>. Quads are collected and sent in one upload a
/// frame.
/// </summary>
public static class Graphics
{
    static readonly NativeList<Vertex> vertices = new(16384);
    static readonly NativeList<uint> indices = new(4096);
    static DrawCommand[] commands = new DrawCommand[256];
    static DrawView[] views = new DrawView[16];
    static int commandCount, viewCount, passChanges;
    static DrawState state;

    /// <summary>The command and the vertex with which the last fading picture begins.</summary>
    static int fadeCommand, fadeVertex;

    /// <summary>
    /// True while a camera draws. Vertices then join the last command if it is of the kind <see cref="open"/>.
    /// </summary>
    static bool drawing;
    static DrawKind open;

    /// <summary>Skips pixels that are hidden or unchanged. Off only to compare frames and to measure.</summary>
    public static bool SavesPixels { get; set; } = true;

    /// <summary>The draw calls of the last frame.</summary>
    public static int DrawCalls { get; internal set; }

    /// <summary>How often the last frame changed the shader pass.</summary>
    public static int PassChanges { get; internal set; }

    /// <summary>Sets shader, textures and pass for what follows. Equal neighbours share one draw call.</summary>
    public static void SetPass(Material material, int pass)
    {
        var next = new DrawState
        {
            Pass = material.Pass(pass),
            Main = material.MainTexture,
            Alpha = material.AlphaTexture,
            Tint = material.Tint,
            Highlight = material.Highlight,
        };
        if (next.Matches(state)) return;
        state = next;
        open = DrawKind.View;
        passChanges++;
    }

    /// <summary>
    /// Room for <paramref name="count"/> quads, four corners each, to be filled at once; valid until the next call.
    /// </summary>
    public static Span<Vertex> Quads(int count = 1) => Add(DrawKind.Quads, count * 4);

    /// <summary>Room for lines, two ends each.</summary>
    public static Span<Vertex> Lines(int count = 1) => Add(DrawKind.Lines, count * 2);

    /// <summary>Draws a mesh with the current pass; <paramref name="shift"/> is added to its u.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 transform, float shift = 0)
    {
        // The search for hidden pixels understands quads only.
        if (mesh.VertexCount == 4 && mesh.Triangles.AsSpan(0, mesh.TriangleIndexCount) is [0, 1, 2, 0, 2, 3])
        {
            Place(mesh, transform, shift, Quads());
            return;
        }

        Open(DrawKind.Triangles, indices.Count);
        commands[commandCount - 1].Count += mesh.TriangleIndexCount;
        var first = (uint)vertices.Count;
        Place(mesh, transform, shift, vertices.Add(mesh.VertexCount));
        var order = indices.Add(mesh.TriangleIndexCount);
        for (var i = 0; i < order.Length; i++)
        {
            var index = mesh.Triangles[i];
            order[i] = index < mesh.VertexCount
                ? first + index
                : throw new ArgumentException($"Triangle corner {index} of a mesh with {mesh.VertexCount} vertices.");
        }
    }

    /// <summary>Clears the depth of the running camera; colours stay.</summary>
    public static void ClearDepth()
    {
        CheckDrawing();
        AddCommand() = new DrawCommand { Kind = DrawKind.ClearDepth, Depth = 1 };
        open = DrawKind.View;
    }

    /// <summary>
    /// Makes one picture of everything drawn up to <see cref="EndFade"/>. Draw it opaque: its parts then cover each
    /// other while the whole lets the background through.
    /// </summary>
    internal static void BeginFade()
    {
        CheckDrawing();
        (fadeCommand, fadeVertex) = (commandCount, vertices.Count);
        AddCommand() = new DrawCommand { Kind = DrawKind.Keep };
        open = DrawKind.View;
    }

    /// <summary>Draws the background over the picture again, as strongly as this alpha leaves it visible.</summary>
    internal static void EndFade(float alpha)
    {
        var (low, high) = PlaceOnScreen(vertices.All[fadeVertex..]);
        if (low.X >= high.X || low.Y >= high.Y) return;
        ref var keep = ref commands[fadeCommand];
        (keep.First, keep.Count) = (vertices.Count, 4);
        AddCommand() = new DrawCommand
        {
            Kind = DrawKind.Veil,
            First = vertices.Count,
            Count = 4,
            State = new() { Pass = Shaders.Veil, Tint = Color.White },
        };
        open = DrawKind.View;
        var corners = vertices.Add(4);
        var color = (Color.White with { A = 1 - alpha }).Packed;
        var up = FrameCopy.HasTopFirst ? -1 : 1;
        Place(ref corners[0], low.X, low.Y);
        Place(ref corners[1], high.X, low.Y);
        Place(ref corners[2], high.X, high.Y);
        Place(ref corners[3], low.X, high.Y);

        void Place(ref Vertex corner, float x, float y) => corner.Set(x, y, 0, (1 + x) / 2, (1 + up * y) / 2, color);
    }

    /// <summary>Begins a frame.</summary>
    internal static void Begin()
    {
        vertices.Clear();
        indices.Clear();
        commandCount = viewCount = passChanges = 0;
    }

    /// <summary>Collects all that one camera shows.</summary>
    internal static void Draw(Camera camera)
    {
        if (viewCount == views.Length) Array.Resize(ref views, viewCount * 2);
        views[viewCount] = new DrawView
        {
            ViewProjection = camera.ViewProjection,
            Clear = camera.Clear,
            Background = camera.Background,
        };
        AddCommand() = new DrawCommand { Kind = DrawKind.View, First = viewCount++ };
        state = default;
        open = DrawKind.View;
        drawing = true;
        try
        {
            var seen = SceneLoop.Seen(camera);
            for (var i = 0; i < seen.Count; i++) seen[i].Render(camera);
            camera.DrawAfter();
        }
        finally
        {
            drawing = false;
            open = DrawKind.View;
        }
    }

    /// <summary>Sends the frame to the GPU.</summary>
    internal static void End()
    {
        var list = commands.AsSpan(0, commandCount);
        DrawCalls = Gpu.IsSoftware && SavesPixels
            ? PaintSparingly(list)
            : Painter.Paint(list, views, vertices, indices);
        PassChanges = passChanges;
        // An old frame must not keep textures in memory.
        Array.Clear(commands, 0, commandCount);
        state = default;
        TextureMemory.Collect();
    }

    /// <summary>Draws only what has changed and can be seen. Returns the number of draw calls.</summary>
    static int PaintSparingly(ReadOnlySpan<DrawCommand> list)
    {
        var used = views.AsSpan(0, viewCount);
        CellGrid.FitWindow();
        var still = StillCells.Find(list, used, vertices.All);
        var calls = Painter.Paint(Overdraw.Cull(list, used, vertices, still), used, vertices, indices);
        Overdraw.Forget();
        StillCells.Fill();
        return calls;
    }

    static Span<Vertex> Add(DrawKind kind, int count)
    {
        Open(kind, vertices.Count);
        commands[commandCount - 1].Count += count;
        return vertices.Add(count);
    }

    /// <summary>Extends the last command when nothing has changed since, else begins a new one.</summary>
    static void Open(DrawKind kind, int first)
    {
        if (open == kind) return;
        CheckDrawing();
        if (state.Pass == null) throw new InvalidOperationException("Set a pass before drawing.");
        AddCommand() = new DrawCommand { Kind = kind, First = first, State = state };
        open = kind;
    }

    static void CheckDrawing()
    {
        if (!drawing) throw new InvalidOperationException("Draw inside a camera's AfterRender or a renderer.");
    }

    static ref DrawCommand AddCommand()
    {
        if (commandCount == commands.Length) Array.Resize(ref commands, commandCount * 2);
        return ref commands[commandCount++];
    }

    /// <summary>The rectangle around some vertices, as far as the running camera sees it: from -1 to 1.</summary>
    static (Vector2 Low, Vector2 High) PlaceOnScreen(ReadOnlySpan<Vertex> corners)
    {
        var (low, high) = (Vector2.One, -Vector2.One);
        ref readonly var viewProjection = ref views[viewCount - 1].ViewProjection;
        foreach (ref readonly var corner in corners)
        {
            var clip = Vector4.Transform(new Vector3(corner.X, corner.Y, corner.Z), viewProjection);
            var place = new Vector2(clip.X, clip.Y) / clip.W;
            low = Vector2.Min(low, place);
            high = Vector2.Max(high, place);
        }
        return (Vector2.Max(low, -Vector2.One), Vector2.Min(high, Vector2.One));
    }

    static void Place(Mesh mesh, in Matrix4x4 transform, float shift, Span<Vertex> to)
    {
        mesh.Vertices.AsSpan(0, mesh.VertexCount).CopyTo(to);
        if (!transform.IsIdentity) Transform(to, transform);
        if (shift != 0)
            foreach (ref var corner in to) corner.U += shift;
    }

    static void Transform(Span<Vertex> corners, in Matrix4x4 transform)
    {
        foreach (ref var corner in corners)
        {
            var place = Vector3.Transform(new Vector3(corner.X, corner.Y, corner.Z), transform);
            corner.X = place.X;
            corner.Y = place.Y;
            corner.Z = place.Z;
        }
    }
}
