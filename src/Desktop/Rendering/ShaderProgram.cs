/*
 * Builds a shader program from two source texts and ties its samplers to texture slots once, so
 * that callers then only select it and set vectors.
 */
using System.Numerics;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>A small program on the graphics card, with vectors as its parameters.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly uint id;

    public ShaderProgram(string vertexCode, string pixelCode, params ReadOnlySpan<string> textures)
    {
        using var vertex = vertexCode.ToUtf8Buffer();
        using var pixel = pixelCode.ToUtf8Buffer();
        id = Rlgl.LoadShaderCode(vertex.AsPointer(), pixel.AsPointer());
        // Raylib can return its default shader's number instead of 0 when linking fails.
        if (id == 0 || id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException("The graphics driver refused a shader");
        Rlgl.EnableShader(id);
        // This needs the program enabled above. A sampler's slot is its index: with "image" and
        // "mask", the mask reads slot 1.
        for (var slot = 0; slot < textures.Length; slot++) Rlgl.SetUniform(Locate(textures[slot]), &slot, (int)ShaderUniformDataType.Int, 1);
    }

    /// <summary>
    /// Gives -1 for a uniform that the linked program doesn't use.
    /// </summary>
    public int Locate(string uniform)
    {
        using var name = uniform.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(id, name.AsPointer());
    }

    public void Use() => Rlgl.EnableShader(id);

    /// <summary>Sets a parameter of the program last selected with <see cref="Use"/>.</summary>
    public static void Set(int location, Vector4 value) => Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Dispose() => Rlgl.UnloadShaderProgram(id);
}
