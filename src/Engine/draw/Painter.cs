using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Gpu;

namespace Engine;

/// <summary>Replays a frame's draw list on the GPU: one upload, then one draw call for each command.</summary>
internal static unsafe class Painter
{
    /// <summary>What was on the screen before a fading picture was drawn over it.</summary>
    static readonly FrameCopy background = new();

    static uint array, vertexBuffer, indexBuffer, quadBuffer;
    static int quadCapacity, viewNumber;

    /// <summary>The GPU's settings as last sent, so that only differences are sent.</summary>
    static ShaderPass? lastPass;
    static readonly Texture[] lastTextures = new Texture[2];

    /// <summary>A clear of the depth waits until something reads the depth. Most clears are never needed.</summary>
    static float? depthToClear;

    /// <summary>Returns the number of draw calls.</summary>
    public static int Paint(
        ReadOnlySpan<DrawCommand> commands,
        ReadOnlySpan<DrawView> views,
        NativeList<Vertex> vertices,
        NativeList<uint> indices)
    {
        if (array == 0) Create();
        DeleteDropped();
        lastPass = null;
        Array.Clear(lastTextures);
        Gl.BindVertexArray(array);
        Gl.BindBuffer(GLEnum.ArrayBuffer, vertexBuffer);
        Gl.BufferData(
            GLEnum.ArrayBuffer, (nuint)(vertices.Count * sizeof(Vertex)), vertices.Pointer, GLEnum.StreamDraw);
        if (indices.Count > 0)
        {
            Gl.BindBuffer(GLEnum.ElementArrayBuffer, indexBuffer);
            Gl.BufferData(
                GLEnum.ElementArrayBuffer, (nuint)(indices.Count * sizeof(uint)), indices.Pointer, GLEnum.StreamDraw);
        }

        Gl.Viewport(0, 0, (uint)Window.Width, (uint)Window.Height);
        Clear(ClearFlags.ColorAndDepth, Color.Black);
        var calls = 0;
        var view = 0;
        foreach (ref readonly var command in commands)
        {
            if (command.Kind == DrawKind.View)
            {
                view = command.First;
                viewNumber++;
                Clear(views[view].Clear, views[view].Background);
            }
            else if (command.Kind == DrawKind.ClearDepth)
            {
                Clear(ClearFlags.Depth, default, command.Depth);
            }
            else if (command.Kind == DrawKind.Keep)
            {
                KeepBackground(vertices.All.Slice(command.First, command.Count));
            }
            else if (Prepare(command.State, views[view]))
            {
                if (command.Kind == DrawKind.Veil) BindBackground();
                Draw(command);
                calls++;
            }
        }

        Array.Clear(lastTextures);
        return calls;
    }

    public static void Free()
    {
        background.Free();
        if (array == 0) return;
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(vertexBuffer);
        Gl.DeleteBuffer(indexBuffer);
        Gl.DeleteBuffer(quadBuffer);
        array = 0;
        quadCapacity = 0;
    }

    static void Create()
    {
        array = Gl.GenVertexArray();
        vertexBuffer = Gl.GenBuffer();
        indexBuffer = Gl.GenBuffer();
        quadBuffer = Gl.GenBuffer();
        Gl.BindVertexArray(array);
        Gl.BindBuffer(GLEnum.ArrayBuffer, vertexBuffer);
        var size = (uint)sizeof(Vertex);
        Gl.VertexAttribPointer(0, 3, GLEnum.Float, false, size, (void*)0);
        Gl.VertexAttribPointer(1, 4, GLEnum.UnsignedByte, true, size, (void*)12);
        Gl.VertexAttribPointer(2, 2, GLEnum.Float, false, size, (void*)16);
        for (uint i = 0; i < 3; i++) Gl.EnableVertexAttribArray(i);
    }

    static void Clear(ClearFlags flags, in Color background, float depth = 1)
    {
        if (flags == ClearFlags.Nothing) return;
        depthToClear = depth;
        if (flags == ClearFlags.Depth) return;
        Gl.ClearColor(background.R, background.G, background.B, 1);
        ClearNow(GLEnum.ColorBufferBit);
    }

    /// <summary>A closed mask leaves the write masks off, and nothing would be cleared.</summary>
    static void ClearNow(GLEnum buffer)
    {
        lastPass = null;
        Gl.DepthMask(true);
        Gl.ColorMask(true, true, true, true);
        Gl.Clear((uint)buffer);
    }

    /// <summary>
    /// Sets everything that a command depends on. Returns false when its texture is gone and there is nothing to draw.
    /// </summary>
    static bool Prepare(in DrawState state, in DrawView view)
    {
        if (state.Main is { Destroyed: true } || state.Alpha is { Destroyed: true }) return false;
        if (state.Pass.Test != DepthTest.Off && depthToClear is { } depth)
        {
            depthToClear = null;
            Gl.ClearDepth((double)depth);
            ClearNow(GLEnum.DepthBufferBit);
        }

        var program = state.Pass.Program;
        if (lastPass != state.Pass)
        {
            lastPass = state.Pass;
            program.Use();
            SetBlend(state.Pass.Blend);
            SetDepth(state.Pass);
        }

        program.SetView(viewNumber, view.ViewProjection);
        program.SetColors(state.Tint, state.Highlight);
        Bind(1, state.Alpha ?? Texture.White);
        Bind(0, state.Main ?? Texture.White);
        return true;
    }

    /// <summary>Copies the pixels under a quad whose corners are places on the screen.</summary>
    static void KeepBackground(ReadOnlySpan<Vertex> veil)
    {
        if (veil.IsEmpty) return;
        var half = new Vector2(Window.Width, Window.Height) / 2;
        var low = new Vector2(veil[0].X + 1, veil[0].Y + 1) * half;
        var high = new Vector2(veil[2].X + 1, veil[2].Y + 1) * half;
        background.Fit();
        // It copies whole pixels: the last ones too, of which the quad covers only a part.
        background.Take(low, Vector2.Min(high + Vector2.One, 2 * half));
        lastTextures[0] = null!;
    }

    static void BindBackground()
    {
        background.Bind();
        lastTextures[0] = null!;
    }

    static void Bind(int unit, Texture texture)
    {
        if (lastTextures[unit] == texture) return;
        texture.Bind(unit);
        lastTextures[unit] = texture;
    }

    /// <summary>The frame's own alpha stays as it was cleared, so a window never becomes transparent.</summary>
    static void SetBlend(Blend blend)
    {
        if (blend == Blend.None)
        {
            Gl.Disable(GLEnum.Blend);
            return;
        }
        Gl.Enable(GLEnum.Blend);
        var from = blend == Blend.Screen ? GLEnum.OneMinusDstColor : GLEnum.SrcAlpha;
        var kept = blend == Blend.Alpha ? GLEnum.OneMinusSrcAlpha : GLEnum.One;
        Gl.BlendFuncSeparate(from, kept, GLEnum.Zero, GLEnum.One);
    }

    static void SetDepth(ShaderPass pass)
    {
        if (pass.Test == DepthTest.Off) Gl.Disable(GLEnum.DepthTest);
        else Gl.Enable(GLEnum.DepthTest);
        Gl.DepthFunc(pass.Test == DepthTest.Always ? GLEnum.Always : GLEnum.Lequal);
        Gl.DepthMask(pass.WritesDepth);
        Gl.ColorMask(pass.WritesColor, pass.WritesColor, pass.WritesColor, pass.WritesColor);
    }

    static void Draw(in DrawCommand command)
    {
        switch (command.Kind)
        {
            case DrawKind.Lines:
                Gl.DrawArrays(GLEnum.Lines, command.First, (uint)command.Count);
                break;
            case DrawKind.Triangles:
                Gl.BindBuffer(GLEnum.ElementArrayBuffer, indexBuffer);
                Gl.DrawElements(
                    GLEnum.Triangles, (uint)command.Count, GLEnum.UnsignedInt, (void*)(command.First * sizeof(uint)));
                break;
            default:
                var quads = command.Count / 4;
                Gl.BindBuffer(GLEnum.ElementArrayBuffer, quadBuffer);
                if (quads > quadCapacity) GrowQuads(quads);
                Gl.DrawElementsBaseVertex(GLEnum.Triangles, (uint)(quads * 6), GLEnum.UnsignedInt, null, command.First);
                break;
        }
    }

    /// <summary>The corners of all quads have the same order, so their indices are sent only once.</summary>
    static void GrowQuads(int quads)
    {
        quadCapacity = Math.Max(quads, Math.Max(4096, quadCapacity * 2));
        ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
        var order = new uint[quadCapacity * 6];
        for (var i = 0; i < order.Length; i++) order[i] = (uint)(i / 6 * 4) + corners[i % 6];
        fixed (uint* from = order)
            Gl.BufferData(GLEnum.ElementArrayBuffer, (nuint)(order.Length * sizeof(uint)), from, GLEnum.StaticDraw);
    }
}
