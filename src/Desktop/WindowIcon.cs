using Faceoff.Engine;
using Raylib_cs;
using SkiaSharp;
using Svg.Skia;

namespace Faceoff.Desktop;

/// <summary>The picture that stands for the game in the task bar. It is drawn aside, so that the window needn't wait for it.</summary>
internal static class WindowIcon
{
    private const int Size = 64;

    public static void Show(World world, string artFile) => Task.Run(() =>
    {
        var pixels = Draw(artFile);
        world.Post(() => Set(pixels));
    });

    private static byte[] Draw(string artFile)
    {
        using var art = new SKSvg();
        using var picture = art.Load(artFile) ?? throw new InvalidDataException($"'{artFile}' holds no picture");
        using var bitmap = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Size / Math.Max(picture.CullRect.Width, picture.CullRect.Height));
            canvas.DrawPicture(picture);
        }

        return bitmap.Bytes;
    }

    private static unsafe void Set(byte[] pixels)
    {
        fixed (byte* data = pixels)
        {
            Raylib.SetWindowIcon(new Image { Data = data, Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        }
    }
}
