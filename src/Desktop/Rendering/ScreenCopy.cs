using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>Draws a finished picture over the whole viewport.</summary>
internal sealed class ScreenCopy : IDisposable
{
    /// <summary>A shader that covers the whole viewport with one triangle. <c>place</c> is the position of a pixel in the picture, from 0 to 1.</summary>
    public const string CoverScreen = """
        #version 330
        out vec2 place;
        void main() {
            place = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
            gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    private const string Copy = """
        #version 330
        uniform sampler2D image;
        in vec2 place;
        out vec4 color;
        void main() { color = texture(image, place); }
        """;

    private readonly ShaderProgram program = new(CoverScreen, Copy, "image");

    public void Show(RenderTarget picture)
    {
        program.Use();
        Rlgl.EnableTexture(picture.Texture);
        Rlgl.DrawVertexArray(0, 3);
    }

    public void Dispose() => program.Dispose();
}
