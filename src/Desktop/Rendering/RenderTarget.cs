using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>A picture off the screen, which is painted first and then used as a texture.</summary>
internal sealed class RenderTarget : IDisposable
{
    private readonly uint frame = Rlgl.LoadFramebuffer();

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="isExact">Whether the picture is only ever shown pixel for pixel.</param>
    public unsafe RenderTarget(int width, int height, bool isExact = false)
    {
        (Width, Height) = (width, height);
        Texture = Gl.LoadTexture(null, width, height);
        if (!isExact) TextureCache.Smooth(Texture);
        Rlgl.FramebufferAttach(frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }

    /// <summary>Sends everything drawn from now on into this picture.</summary>
    public void Use()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Dispose()
    {
        Rlgl.UnloadTexture(Texture);
        Rlgl.UnloadFramebuffer(frame);
    }
}
