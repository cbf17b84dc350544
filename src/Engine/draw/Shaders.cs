namespace Engine;

/// <summary>
/// The passes of every shader by name. Blend shaders: 0 plain, 1 inside an open mask, 3 in depth, 4 more when the alpha
/// comes from a second texture. Masks are shapes in the depth buffer: pass 4 of "Qv/QvMask" closes the view, passes 0
/// to 3 open it again where the texture is opaque (odd: and draw it; 2 more: alpha from the second texture). "Sprite"
/// and "Figure" draw scene objects: 0 plain, 1 additive.
/// </summary>
internal static class Shaders
{
    static readonly Dictionary<string, ShaderPass[]> passes = new()
    {
        ["Qv/QvNormal"] = Blended("", Blend.Alpha),
        ["Qv/QvPlus"] = Blended("", Blend.Add),
        ["Qv/QvScreen"] = Blended("SCREEN", Blend.Screen),
        ["Qv/QvSepia"] = Blended("GREY SEPIA", Blend.Alpha),
        ["Qv/QvMonochrome"] = Blended("GREY", Blend.Alpha),
        ["Qv/QvText"] = Blended("COVERAGE", Blend.Alpha)[..4],
        ["Qv/QvColor"] = [new("PLAIN")],
        ["Qv/QvMask"] =
        [
            Opening("", false),
            Opening("", true),
            Opening("ALPHA", false),
            Opening("ALPHA", true),
            new("PLAIN", Test: DepthTest.Always, WritesDepth: true, WritesColor: false),
        ],
        ["Sprite"] = [new(""), new("", Blend.Add)],
        ["Figure"] = [new(""), new("", Blend.Add)],
    };

    /// <summary>Draws the background of a fading picture over it again. Its corners are places on the screen.</summary>
    public static ShaderPass Veil { get; } = new("VEIL");

    public static ShaderPass[] Find(string shader) =>
        passes.TryGetValue(shader, out var found)
            ? found
            : throw new ArgumentException($"There is no shader \"{shader}\".");

    static ShaderPass[] Blended(string variant, Blend blend)
    {
        ShaderPass[] Three(string alpha) =>
        [
            new(variant + alpha, blend),
            new(variant + alpha, blend, DepthTest.Nearer),
            null!,
            new(variant + alpha + " CLEAR", blend, DepthTest.Nearer, WritesDepth: true),
        ];
        return [.. Three(""), .. Three(" ALPHA")];
    }

    static ShaderPass Opening(string variant, bool seen) =>
        new(variant + " CUT", Test: DepthTest.Always, WritesDepth: true, WritesColor: seen);

    /// <summary>Follows the version line and the defined words, like <see cref="Fragment"/>.</summary>
    public const string Vertex = """
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec4 abgr;
        layout(location = 2) in vec2 corner;
        uniform mat4 viewProjection;
        uniform vec4 tint;
        #ifdef FLAT
        flat out vec4 color;
        noperspective out vec2 uv;
        #else
        out vec4 color;
        out vec2 uv;
        #endif
        void main()
        {
        #ifdef VEIL
            gl_Position = vec4(place, 1.0);
        #else
            gl_Position = viewProjection * vec4(place, 1.0);
        #endif
            color = abgr.wzyx * tint;
            uv = corner;
        }
        """;

    public const string Fragment = """
        #ifdef FLAT
        flat in vec4 color;
        noperspective in vec2 uv;
        #else
        in vec4 color;
        in vec2 uv;
        #endif
        uniform sampler2D mainTexture;
        uniform sampler2D alphaTexture;
        uniform vec4 highlight;
        out vec4 result;
        void main()
        {
        #if defined(PLAIN)
            vec4 c = color;
        #elif defined(COVERAGE)
            vec4 c = vec4(color.rgb, color.a * texture(mainTexture, uv).r);
        #elif defined(VEIL)
            vec4 c = vec4(texture(mainTexture, uv).rgb, color.a);
        #else
            vec4 c = texture(mainTexture, uv);
        #ifdef ALPHA
            c.a = texture(alphaTexture, uv).g;
        #endif
        #ifdef CUT
            if (c.a < 0.5) discard;
        #endif
            c *= color;
        #endif
        #ifdef CLEAR
            if (c.a < 0.01) discard;
        #endif
        #ifndef FLAT
            c.rgb += highlight.rgb * highlight.a;
        #endif
        #ifdef GREY
            c.rgb = vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114)));
        #endif
        #ifdef SEPIA
            c.rgb *= vec3(1.07, 0.89, 0.67);
        #endif
        #ifdef SCREEN
            c.rgb *= c.a;
        #endif
            result = c;
        }
        """;
}
