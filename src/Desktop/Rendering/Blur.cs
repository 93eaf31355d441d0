using System.Numerics;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Blurs the picture of one camera, in one horizontal and one vertical step. All this is done at half size or less, to be fast even without a graphics card.
/// </summary>
internal sealed class Blur : IDisposable
{
    // Mixes seven samples in a row, weighted by a bell curve. Its standard deviation is 1.5 times the distance between two neighbouring samples.
    private const string Soften = """
        #version 330
        uniform sampler2D image;
        uniform vec4 stride;
        in vec2 place;
        out vec4 color;
        void main() {
            color = 0.2707 * texture(image, place)
                + 0.2167 * (texture(image, place + stride.xy) + texture(image, place - stride.xy))
                + 0.1113 * (texture(image, place + 2.0 * stride.xy) + texture(image, place - 2.0 * stride.xy))
                + 0.0366 * (texture(image, place + 3.0 * stride.xy) + texture(image, place - 3.0 * stride.xy));
        }
        """;

    private const float SpreadOfSamples = 1.5f;

    /// <summary>The greatest height of a picture to blur, in pixels; in taller ones, the gaps between the samples would show.</summary>
    private const int MostRows = 384;

    private readonly ShaderProgram soften = new(ScreenCopy.CoverScreen, Soften, "image");
    private readonly int stride;
    private RenderTarget? half, across, down;

    public Blur() => stride = soften.Locate("stride");

    /// <summary>The last blurred picture.</summary>
    public RenderTarget? Picture => down;

    /// <summary>From now on, draws into a picture of half the screen's size or less. Width and height are those of the screen.</summary>
    public void Begin(int width, int height)
    {
        var rows = Math.Clamp(height / 2, 1, MostRows);
        var columns = Math.Max(1, width * rows / height);
        if (half is null || half.Width != columns || half.Height != rows)
        {
            DropTargets();
            half = new(columns, rows);
            across = new(Math.Max(1, columns / 2), Math.Max(1, rows / 2));
            down = new(across.Width, across.Height);
        }

        half.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>
    /// Blurs what has been drawn since <see cref="Begin"/>. <paramref name="spread"/> is the width of the blur, as a share of the picture's height.
    /// </summary>
    public void End(float spread, float aspect)
    {
        spread /= SpreadOfSamples;
        soften.Use();
        Rlgl.DisableColorBlend();
        Step(half!, across!, new(spread / aspect, 0, 0, 0));
        Step(across!, down!, new(0, spread, 0, 0));
        Rlgl.EnableColorBlend();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        DropTargets();
        soften.Dispose();
    }

    private void Step(RenderTarget from, RenderTarget to, Vector4 distance)
    {
        to.Use();
        ShaderProgram.Set(stride, distance);
        Rlgl.EnableTexture(from.Texture);
        Rlgl.DrawVertexArray(0, 3);
    }

    private void DropTargets()
    {
        half?.Dispose();
        across?.Dispose();
        down?.Dispose();
    }
}
