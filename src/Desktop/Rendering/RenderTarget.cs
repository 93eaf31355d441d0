using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>A picture that is drawn into and then drawn from, off the screen.</summary>
internal sealed class RenderTarget : IDisposable
{
    private readonly RenderTexture2D target;

    /// <param name="width">Its size in pixels.</param>
    /// <param name="height">The same from top to bottom.</param>
    /// <param name="isExact">Whether it is only ever shown pixel for pixel.</param>
    public RenderTarget(int width, int height, bool isExact = false)
    {
        (Width, Height) = (width, height);
        target = Raylib.LoadRenderTexture(width, height);
        if (!isExact) TextureCache.Smooth(Texture);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture => target.Texture.Id;

    /// <summary>Sends everything drawn from now on into this picture.</summary>
    public void Use()
    {
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Dispose() => Raylib.UnloadRenderTexture(target);
}
