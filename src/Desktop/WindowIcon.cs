using Faceoff.Engine;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop;

/// <summary>The game's icon in the task bar. It is drawn on a worker thread, so that the window needn't wait for it.</summary>
internal static class WindowIcon
{
    private const float Size = 64f;

    public static void Show(World world, Sprite art) => Task.Run(() =>
    {
        var picture = art.ToSurface(Size / Math.Max(art.Size.X, art.Size.Y));
        world.Post(() => Set(picture));
    });

    private static unsafe void Set(Surface picture)
    {
        fixed (byte* data = picture.Pixels)
        {
            Raylib.SetWindowIcon(new Image { Data = data, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        }
    }
}
