using System.Runtime.CompilerServices;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Copies the game's pictures to the graphics card, as textures. A picture that will not change any more is then removed from main memory. Unused textures are
/// unloaded, except the last copy of a picture that the game still refers to.
/// </summary>
internal sealed unsafe class TextureCache : IDisposable
{
    private const int FramesToKeep = 60 * 10;
    private const int FramesBetweenLooks = 20;
    private const int FramesToSettle = 20;

    /// <summary><see cref="TidyUp"/> works only once in this number of calls, as asking the system how much memory is in use takes long.</summary>
    private const int MomentsBetweenLooks = 30;

    /// <summary>Frames after the start in which <see cref="TidyUp"/> does nothing, as the player is waiting.</summary>
    private const int FramesToStart = 200;

    private readonly ConditionalWeakTable<Surface, Copy> copyOf = [];
    private readonly List<Copy> copies = [];
    private readonly Leftovers leftovers = new();
    private long frame, lastLetGo, moment;

    /// <summary>How many pictures are on the graphics card.</summary>
    public int Count => copies.Count;

    public void BeginFrame()
    {
        if (++frame % FramesBetweenLooks != 0) return;
        ForgetUnused();
        leftovers.ClearAside();
    }

    /// <summary>Frees memory that was needed to load pictures. To be called while nothing moves, as it can interrupt the game for a moment.</summary>
    public void TidyUp()
    {
        if (frame < FramesToStart || ++moment % MomentsBetweenLooks != 0) return;
        leftovers.Clear(isAllThere: frame - lastLetGo > FramesToSettle);
        leftovers.Trim();
    }

    /// <summary>Copies all new and changed pictures of a frame to the graphics card, whether anything is painted with them or not.</summary>
    public void Update(DrawList list)
    {
        foreach (ref readonly var call in list.Calls)
        {
            CopyOf(call.Texture);
            if (call.Mask is not null) CopyOf(call.Mask);
        }
    }

    /// <summary>Returns the up-to-date texture of a picture.</summary>
    /// <param name="surface">The picture.</param>
    /// <param name="isExact">Whether each pixel of the texture covers one pixel of the screen. Smoothing is then left out, to save time.</param>
    public uint TextureOf(Surface surface, bool isExact = false)
    {
        var copy = CopyOf(surface);
        if (copy.IsExact != isExact) SetFilter(copy.Id, isExact ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        copy.IsExact = isExact;
        return copy.Id;
    }

    public void Dispose()
    {
        foreach (var copy in copies) Rlgl.UnloadTexture(copy.Id);
        copies.Clear();
        copyOf.Clear();
    }

    /// <summary>Makes a texture smooth when it is scaled, and clamps it at its edges.</summary>
    public static void Smooth(uint texture)
    {
        SetFilter(texture, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    private static void SetFilter(uint texture, int filter)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, filter);
    }

    private static PixelFormat FormatOf(Surface surface) => surface.Depth == 1 ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;

    private static uint Load(Surface surface)
    {
        fixed (byte* pixels = surface.Pixels)
        {
            var id = Gl.LoadTexture(pixels, surface.Width, surface.Height, surface.Depth == 1);
            if (id == 0) throw new InvalidOperationException($"No room for a texture of {surface.Width} × {surface.Height}");
            Smooth(id);
            return id;
        }
    }

    private Copy CopyOf(Surface surface)
    {
        if (!copyOf.TryGetValue(surface, out var copy))
        {
            surface.TakeChangedRows();
            copyOf.Add(surface, copy = new Copy(Load(surface), surface));
            copies.Add(copy);
            leftovers.Textures += copy.Size;
        }
        else if (copy.Version != surface.Version)
        {
            var (first, count) = surface.TakeChangedRows();
            fixed (byte* pixels = surface.Pixels)
            {
                Rlgl.UpdateTexture(copy.Id, 0, first, surface.Width, count, FormatOf(surface), pixels + first * surface.Width * surface.Depth);
            }
        }

        copy.Version = surface.Version;
        copy.LastUsed = frame;
        if (surface.IsFinished && surface.LetGo()) lastLetGo = frame;
        return copy;
    }

    private void ForgetUnused()
    {
        for (var i = copies.Count - 1; i >= 0; i--)
        {
            var copy = copies[i];
            if (copy.Picture.TryGetTarget(out var surface))
            {
                // Bring the texture of a finished picture up to date. The picture itself is then removed from main memory.
                if (surface.IsFinished) CopyOf(surface);
                if (surface.IsFinished || frame - copy.LastUsed <= FramesToKeep) continue;
                copyOf.Remove(surface);
            }

            copies.RemoveAt(i);
            Rlgl.UnloadTexture(copy.Id);
            leftovers.Textures -= copy.Size;
        }
    }

    private sealed class Copy(uint id, Surface picture)
    {
        public uint Id => id;
        public int Size { get; } = picture.Size;
        public WeakReference<Surface> Picture { get; } = new(picture);
        public int Version { get; set; }
        public bool IsExact { get; set; }
        public long LastUsed { get; set; }
    }
}
