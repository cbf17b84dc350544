using System.Numerics;

namespace Qv;

/// <summary>
/// Draws texts with a font, anew every frame. A place with scale and angle (65536 to a turn, clockwise), or a matrix,
/// sets where.
/// </summary>
public static partial class Text
{
    static readonly Pool<DrawText> draws_ = new(33);

    /// <summary>Glyphs have moved in their texture after a text of this frame was laid out.</summary>
    static bool rebuilt_call_;

    static Environment? default_;

    /// <summary>
    /// The style of texts that name none, and the font of styles that have none. Its font is read at the first text.
    /// </summary>
    public static Environment Default =>
        default_ ??= new(Define.TEXT_SIZE, 1, 0, 0, true) { Font = Engine.Font.Load(Define.TEXT_FONT_FILE) };

    public static Engine.Font Font { get => Default.Font!; set => Default.Font = value; }

    internal static void Init()
    {
        default_ = null;
        Engine.Font.Rebuilt -= Rebuilt;
        Engine.Font.Rebuilt += Rebuilt;
    }

    public static void Disp(string str, float x, float y, float sx = 1, float sy = 1, short angle = 0) =>
        Disp(str, x, y, ColorEx.White, Default, sx, sy, angle);

    public static void Disp(string str, float x, float y, ColorEx col, float sx = 1, float sy = 1, short angle = 0) =>
        Disp(str, x, y, col, Default, sx, sy, angle);

    public static void Disp(
        string str, float x, float y, Environment env, float sx = 1, float sy = 1, short angle = 0) =>
        Disp(str, x, y, ColorEx.White, env, sx, sy, angle);

    public static void Disp(
        string str, float x, float y, ColorEx col, Environment env, float sx = 1, float sy = 1, short angle = 0) =>
        Disp(str.AsMemory(), x, y, col, env, sx, sy, angle);

    public static void Disp(
        ReadOnlyMemory<char> str, float x, float y, ColorEx col, Environment env, float sx, float sy, short angle)
    {
        var turned = SetMatrix(out var matrix, x, y, sx, sy, angle);
        Queue(str, matrix, turned, col, env);
    }

    public static void Disp(string str, in Matrix4x4 matrix) => Disp(str, matrix, ColorEx.White, Default);

    public static void Disp(string str, in Matrix4x4 matrix, ColorEx col) => Disp(str, matrix, col, Default);

    public static void Disp(string str, in Matrix4x4 matrix, Environment env) => Disp(str, matrix, ColorEx.White, env);

    public static void Disp(string str, in Matrix4x4 matrix, ColorEx col, Environment env) =>
        Disp(str.AsMemory(), matrix, col, env);

    public static void Disp(ReadOnlyMemory<char> str, in Matrix4x4 matrix, ColorEx col, Environment env) =>
        Queue(str, matrix, true, col, env);

    public static DrawText GetDrawObject() => draws_.Get();

    /// <summary>Start of a frame.</summary>
    internal static void Update()
    {
        rebuilt_call_ = false;
        foreach (var draw in draws_.Used) draw.Forget();
        draws_.Rewind();
        DrawText.Rewind();
    }

    /// <summary>
    /// After all tasks: when the font texture has changed, the texts of this frame find their glyphs again.
    /// </summary>
    internal static void UpdateAfter()
    {
        // Bringing back the glyphs of one size can move those of another.
        for (var round = 0; rebuilt_call_ && round < 3; round++)
        {
            rebuilt_call_ = false;
            foreach (var draw in draws_.Used) draw.Request();
            foreach (var draw in draws_.Used) draw.SetUv();
        }
    }

    static void Queue(ReadOnlyMemory<char> str, in Matrix4x4 matrix, bool turned, ColorEx col, Environment env)
    {
        var draw = draws_.Get();
        draw.Set(str, matrix, turned, col, env);
        draw.Disp();
    }

    /// <summary>Answers whether the matrix does more than move.</summary>
    static bool SetMatrix(out Matrix4x4 matrix, float x, float y, float sx, float sy, short angle)
    {
        matrix = Matrix4x4.CreateTranslation(x, y, 0);
        if (sx == 1 && sy == 1 && angle == 0) return false;
        float sin = Math.Sin(angle), cos = Math.Cos(angle);
        matrix.M11 = cos * sx;
        matrix.M12 = -(sin * sx);
        matrix.M21 = sin * sy;
        matrix.M22 = cos * sy;
        return true;
    }

    /// <summary>
    /// A text that is being laid out reads its glyphs only after its own request; with it alone nothing is lost.
    /// </summary>
    static void Rebuilt(Engine.Font font) => rebuilt_call_ |= draws_.Used.Length > 1;
}
