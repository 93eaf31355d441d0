using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// The copies of the game's pictures on the graphics card. Only changed rows travel there, and a copy that nothing has shown for a while is
/// let go, so that the game never has to say when a picture is done with.
/// </summary>
internal sealed unsafe class TextureCache : IDisposable
{
    private const int FramesToKeep = 60 * 60;

    private readonly Dictionary<Surface, Copy> copies = [];
    private readonly List<Surface> unused = [];
    private long frame;

    public void BeginFrame()
    {
        if (++frame % FramesToKeep != 0) return;
        foreach (var (surface, copy) in copies)
        {
            if (frame - copy.LastUsed > FramesToKeep) unused.Add(surface);
        }

        foreach (var surface in unused)
        {
            copies.Remove(surface, out var copy);
            Rlgl.UnloadTexture(copy!.Id);
        }

        unused.Clear();
    }

    /// <summary>The texture that holds this picture as it is now.</summary>
    public uint TextureOf(Surface surface)
    {
        if (!copies.TryGetValue(surface, out var copy))
        {
            surface.TakeChangedRows();
            copies.Add(surface, copy = new Copy(Load(surface)) { Version = surface.Version });
        }
        else if (copy.Version != surface.Version)
        {
            copy.Version = surface.Version;
            var (first, count) = surface.TakeChangedRows();
            fixed (byte* pixels = surface.Pixels)
            {
                Rlgl.UpdateTexture(copy.Id, 0, first, surface.Width, count, PixelFormat.UncompressedR8G8B8A8, pixels + first * surface.Width * 4);
            }
        }

        copy.LastUsed = frame;
        return copy.Id;
    }

    public void Dispose()
    {
        foreach (var copy in copies.Values) Rlgl.UnloadTexture(copy.Id);
        copies.Clear();
    }

    /// <summary>Makes a texture smooth when scaled and clamped at its edges.</summary>
    public static void Smooth(uint texture)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    private static uint Load(Surface surface)
    {
        fixed (byte* pixels = surface.Pixels)
        {
            var id = Rlgl.LoadTexture(pixels, surface.Width, surface.Height, PixelFormat.UncompressedR8G8B8A8, 1);
            if (id == 0) throw new InvalidOperationException($"No room for a texture of {surface.Width} × {surface.Height}");
            Smooth(id);
            return id;
        }
    }

    private sealed class Copy(uint id)
    {
        public uint Id { get; } = id;
        public int Version { get; set; }
        public long LastUsed { get; set; }
    }
}
