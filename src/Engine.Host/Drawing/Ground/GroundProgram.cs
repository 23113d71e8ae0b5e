/*
 * Compiles the ground shader with the defines that one kind needs, and looks up its uniforms once.
 * Begin then makes the program current and hands over the values of a frame; the textures have to
 * be bound to their slots by the caller.
 */
using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>The shader for one kind of ground, compiled, and what it wants to be told.</summary>
internal sealed class GroundProgram : IDisposable
{
    /// <summary>
    /// The place of a name is its texture slot, so the order has to match
    /// GroundPainter.BindTextures.
    /// </summary>
    private static readonly string[] Textures = ["shapes", "soils", "moods", "pavings", "land", "sea"];

    private readonly Shader _shader;
    private readonly int _view;
    private readonly int _look;
    private readonly int _blur;
    private readonly int _ocean;
    private readonly int _plaza;
    private readonly int[] _textures;

    public GroundProgram(GroundKind kind)
    {
        // GLSL wants the version line before all else, so the fragment source comes without one
        // and the defines go in between.
        _shader = Raylib.LoadShaderFromMemory(GroundShader.Vertex, $"#version 330\n{Defines(kind)}{GroundShader.Fragment}");
        _view = Raylib.GetShaderLocation(_shader, "view");
        _look = Raylib.GetShaderLocation(_shader, "look");
        _blur = Raylib.GetShaderLocation(_shader, "blur");
        _ocean = Raylib.GetShaderLocation(_shader, "ocean");
        _plaza = Raylib.GetShaderLocation(_shader, "plaza");
        _textures = [.. Textures.Select(name => Raylib.GetShaderLocation(_shader, name))];
    }

    /// <summary>Textures are expected in their slots, in the order in which the program names them.</summary>
    public unsafe void Begin(Vector4 view, Vector4 look, Vector2 blur, Vector4 ocean, Vector3 plaza)
    {
        // Uniforms go to the program in use, so this has to come first.
        Rlgl.EnableShader(_shader.Id);
        Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_look, &look, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_blur, &blur, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(_ocean, &ocean, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_plaza, &plaza, (int)ShaderUniformDataType.Vec3, 1);
        // The compiler drops samplers that a variant doesn't read, and their location is then −1;
        // the open sea, for one, has no use for soils. Their slots are still counted, so the
        // others keep their numbers.
        for (var slot = 0; slot < _textures.Length; slot++)
            if (_textures[slot] >= 0) Rlgl.SetUniform(_textures[slot], &slot, (int)ShaderUniformDataType.Int, 1);
    }

    public void Dispose() => Raylib.UnloadShader(_shader);

    /// <summary>
    /// Kinds without a case take their soil's name from the enum, so a new one needs a function and
    /// a shade of that name in lower case in GroundShader.
    /// </summary>
    private static string Defines(GroundKind kind) => kind switch
    {
        GroundKind.OpenSea => "",
        GroundKind.Coast => "#define COAST\n",
        GroundKind.MixedSoils => "#define LAND\n#define SOILS\n",
        GroundKind.Shore => "#define LAND\n#define SOILS\n#define COAST\n",
        GroundKind.Lawn => DefineSoil("grass"),
        _ => DefineSoil(kind.ToString().ToLowerInvariant()),
    };

    /// <summary>
    /// For Rock this makes SOIL rock and SHADE rockShade, so that the shader calls rock() and takes
    /// rockShade without looking at the soil layers.
    /// </summary>
    private static string DefineSoil(string soil) => $"#define LAND\n#define SOIL {soil}\n#define SHADE {soil}Shade\n";
}
