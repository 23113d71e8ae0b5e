/*
 * Builds a shader for a look by joining a shared head, the look's own lines and, where wanted, a
 * line for the mask. Get compiles it on first use and keeps it in an array until Dispose. Colours
 * are premultiplied throughout: the bodies keep red, green and blue at or below alpha by scaling
 * or capping, except for the glow, which writes an alpha of 0 on purpose. LookProgram looks up the
 * places of the uniforms once, for whoever sets them.
 */
using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>The small programs that turn image and colour into pixels, one for each look, compiled when first needed.</summary>
internal sealed class LookPrograms : IDisposable
{
    /// <summary>
    /// Position 0 lands at -1, the lower left corner. To reach 1 at the far edge, screen has to
    /// hold 2 divided by the size: with 2 / 1920, pixel 960 comes out at 0, the middle.
    /// </summary>
    private const string VertexSource = """
        #version 330
        // These names have fixed places in every program, so one vertex layout serves all.
        in vec2 vertexPosition; in vec2 vertexTexCoord; in vec2 vertexTexCoord2; in vec4 vertexColor;
        uniform vec2 screen;
        out vec2 at; out vec2 at2; out vec4 tint;
        void main() {
            at = vertexTexCoord; at2 = vertexTexCoord2; tint = vertexColor;
            gl_Position = vec4(vertexPosition * screen - 1.0, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Leaves main open after reading the pixel; the body must set result, and Compile adds the
    /// closing brace. The pixel is premultiplied already, while tint has to pass through
    /// premultiplied first wherever its colour is multiplied in.
    /// </summary>
    private const string FragmentHead = """
        #version 330
        in vec2 at; in vec2 at2; in vec4 tint;
        uniform sampler2D image; uniform sampler2D second; uniform float seconds;
        out vec4 result;
        vec4 premultiplied(vec4 c) { return vec4(c.rgb * c.a, c.a); }
        float grey(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }
        void main() {
            vec4 pixel = texture(image, at);

        """;

    /// <summary>Two for each look: without and with a mask.</summary>
    private readonly LookProgram?[] _programs = new LookProgram?[Enum.GetValues<Look>().Length * 2];

    /// <summary>
    /// The two variants of a look lie side by side: the look with value 3 has 6 without a mask and
    /// 7 with one. This needs look values that run from 0 without gaps.
    /// </summary>
    public LookProgram Get(Look look, bool masked) => _programs[(int)look * 2 + (masked ? 1 : 0)] ??= Compile(look, masked);

    public void Dispose()
    {
        foreach (var program in _programs)
            if (program is not null) Raylib.UnloadShader(program.Shader);
        // Without the cleared entries, a later Get would hand out an unloaded shader, and a second
        // Dispose would unload it again.
        Array.Clear(_programs);
    }

    private static LookProgram Compile(Look look, bool masked)
    {
        // Multiply already reads the second texture as its other factor, so it gets no mask line.
        // Elsewhere the whole result is scaled, colour included, because it is premultiplied.
        var mask = masked && look != Look.Multiply ? "result *= texture(second, at2).a;" : "";
        return new LookProgram(Raylib.LoadShaderFromMemory(VertexSource, $"{FragmentHead}{Body(look)}{mask} }}"));
    }

    /// <summary>Images are premultiplied, tints aren't.</summary>
    private static string Body(Look look) => look switch
    {
        Look.Grey => "result = vec4(vec3(grey(pixel.rgb)), pixel.a) * tint.a;",
        Look.GreyTinted => "result = vec4(vec3(grey(pixel.rgb)), pixel.a) * premultiplied(tint);",
        Look.AddColor => "result = vec4(min(pixel.rgb + tint.rgb * pixel.a, vec3(pixel.a)), pixel.a);",
        Look.Lighten => "result = vec4(mix(pixel.rgb, vec3(pixel.a), tint.rgb), pixel.a) * tint.a;",
        Look.Locked => "result = vec4(grey(pixel.rgb) * vec3(0.52, 0.46, 0.44) + vec3(0.20, 0.17, 0.16) * pixel.a, pixel.a) * tint.a;",
        Look.StickerLocked => "result = vec4(vec3(0.66, 0.56, 0.47), 1.0) * pixel.a * 0.75 * tint.a;",
        Look.Multiply => "result = pixel * texture(second, at2) * premultiplied(tint);",
        Look.Glow => "result = vec4(pixel.rgb * tint.rgb * tint.a, 0.0);",
        Look.Caustics => Caustics("vec3(0.75, 0.95, 1.0)") + "result = pixel * premultiplied(tint);",
        Look.CausticsGrey => "pixel.rgb = vec3(grey(pixel.rgb));" + Caustics("vec3(0.9)") + "result = pixel * premultiplied(tint);",
        _ => "result = pixel * premultiplied(tint);",
    };

    /// <summary>Two nets of light that drift through each other, as on the floor of shallow water.</summary>
    private static string Caustics(string color) =>
        $$"""
        vec2 p = gl_FragCoord.xy * 0.05;
        float a = sin(p.x + sin(p.y * 0.8 + seconds)) + sin(p.y + sin(p.x * 0.9 - seconds * 1.3));
        pixel.rgb = min(pixel.rgb + {{color}} * pixel.a * 0.22 * smoothstep(0.7, 1.7, a), vec3(pixel.a));
        """;
}

/// <summary>
/// Remembers where a shader's uniforms are, so that drawing needn't look them up by name. A uniform
/// that a look doesn't use, such as second without a mask, has the place -1, which OpenGL ignores
/// when it is set. The shader is unloaded by LookPrograms, not here.
/// </summary>
internal sealed class LookProgram(Shader shader)
{
    public Shader Shader => shader;

    public int Screen { get; } = Raylib.GetShaderLocation(shader, "screen");

    public int Image { get; } = Raylib.GetShaderLocation(shader, "image");

    public int Second { get; } = Raylib.GetShaderLocation(shader, "second");

    public int Seconds { get; } = Raylib.GetShaderLocation(shader, "seconds");
}
