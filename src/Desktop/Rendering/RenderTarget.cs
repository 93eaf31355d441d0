using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>A picture that is drawn into and then drawn from, off the screen.</summary>
internal sealed class RenderTarget : IDisposable
{
    private readonly uint frame = Rlgl.LoadFramebuffer();
    private uint depths;

    /// <param name="width">Its size in pixels.</param>
    /// <param name="height">The same from top to bottom.</param>
    /// <param name="isExact">Whether it is only ever shown pixel for pixel.</param>
    public unsafe RenderTarget(int width, int height, bool isExact = false)
    {
        (Width, Height) = (width, height);
        Texture = Gl.LoadTexture(null, width, height);
        if (!isExact) TextureCache.Smooth(Texture);
        Attach(Texture, FramebufferAttachType.ColorChannel0);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }

    /// <summary>Sends everything drawn from now on into this picture.</summary>
    public void Use()
    {
        if (depths == 0)
        {
            depths = Rlgl.LoadTextureDepth(Width, Height, false);
            Attach(depths, FramebufferAttachType.Depth);
        }

        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Keeps only the picture, which is finished: how near everything in it is takes up as much again.</summary>
    public void ForgetDepths()
    {
        Attach(0, FramebufferAttachType.Depth);
        Rlgl.UnloadTexture(depths);
        depths = 0;
    }

    public void Dispose()
    {
        if (depths != 0) ForgetDepths();
        Rlgl.UnloadTexture(Texture);
        Rlgl.UnloadFramebuffer(frame);
    }

    private void Attach(uint texture, FramebufferAttachType use) => Rlgl.FramebufferAttach(frame, texture, use, FramebufferAttachTextureType.Texture2D, 0);
}
