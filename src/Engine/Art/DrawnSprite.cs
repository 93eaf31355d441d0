using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>A sprite drawn from a file of vector art, once for every size at which it is shown.</summary>
internal sealed class DrawnSprite(string name, string fullName, string path, Studio studio) : Sprite(name)
{
    private const int Margin = 1;

    /// <summary>The longest side of a picture, in pixels, that every graphics card supports.</summary>
    private const float MaxPixels = 4096f;

    /// <summary>A growing sprite requests many sizes. After this many, the sprite forgets those whose drawing hasn't begun.</summary>
    private const int MaxIdle = 40;

    private readonly string fullName = fullName;
    private readonly Studio studio = studio;
    private readonly List<Drawing> drawings = [];

    /// <summary>The sizes, in pixels per unit, in which the sprite was drawn in advance in this run.</summary>
    private readonly HashSet<float> readied = [];
    private VectorFile? art;

    public override Vector2 Size => Art.Size;

    public override Border Border => Art.Border;

    public override Vector2 Pivot => Art.Pivot;

    private VectorFile Art => art ??= new(path);

    public override Surface ToSurface(float density = 1f) => studio.Copy(fullName, Art, density);

    internal override SpriteImage? ImageAt(float density, out bool isFinal)
    {
        density = Shared(density);
        var drawing = DrawingAt(density);
        isFinal = false;
        // A growing sprite requests another size in every frame. Show a similar size until several frames in a row request the same one.
        if (!drawing.IsAskedOnEnd(studio.Picture) && Nearest(density) is { } similar) return similar;
        var isNew = drawing.IsIdle;
        var image = drawing.Look(this);
        isFinal = image is not null || drawing.HasFailed;
        if (image is not null && studio.CacheFolder is not null) drawings.ForEach(static other => other.LeaveToDisk());
        // Until the right size is drawn, show the most similar one: a coarse picture is better than none.
        return image ?? Nearest(density) ?? (isNew ? RecallNearest(density) : null);
    }

    internal override void DrawOnceAhead(float density)
    {
        if (readied.Count == 0 && drawings.Count == 0) DrawAhead(density);
    }

    protected override void DrawAhead(float density)
    {
        density = Shared(density);
        if (readied.Add(density)) studio.DrawAhead(fullName, Art, density, Margin);
    }

    /// <summary>Rounds the density, so that widgets of almost the same size share a drawing.</summary>
    private float Shared(float density) => MathF.Round(Math.Clamp(density, 0.001f, (MaxPixels - Margin * 2) / Math.Max(Size.X, Size.Y)), 3);

    private Drawing DrawingAt(float density)
    {
        foreach (var drawing in drawings)
        {
            if (drawing.Density == density) return drawing;
        }

        if (drawings.Count >= MaxIdle) drawings.RemoveAll(static drawing => drawing.IsIdle);
        drawings.Add(new(density));
        return drawings[^1];
    }

    /// <summary>Returns the finished drawing that is closest in size, to show until the right one is ready.</summary>
    private SpriteImage? Nearest(float density)
    {
        SpriteImage? best = null;
        foreach (var drawing in drawings)
        {
            if (drawing.Finished is { } image && (best is not { } other || Distance(image.Density, density) < Distance(other.Density, density))) best = image;
        }

        return best;
    }

    /// <summary>Returns the drawing on the disk that is closest in size.</summary>
    private SpriteImage? RecallNearest(float density) =>
        studio.DensitiesOf(fullName).OrderBy(kept => Distance(kept, density)).Select(kept => DrawingAt(kept).Recall(this))
            .FirstOrDefault(static image => image is not null);

    private static float Distance(float density, float other) => Math.Abs(MathF.Log2(density / other));

    /// <summary>The sprite at one size: only requested, being drawn, or ready on a texture page.</summary>
    private sealed class Drawing(float density)
    {
        private const int PicturesToRest = 3;

        private readonly WeakReference<Surface?> page = new(null);
        private Task<Surface>? work;
        private Vector2 corner;
        private long lastAsked = -1;
        private int picturesOnEnd;

        public float Density => density;

        /// <summary>Whether drawing the sprite at this size still has to begin.</summary>
        public bool IsIdle => work is null && !HasFailed && Finished is null;

        public bool HasFailed { get; private set; }

        public SpriteImage? Finished => page.TryGetTarget(out var surface) ? new(surface, corner, density, Margin) : null;

        /// <summary>Notes that the frame with this number requests the drawing, and returns whether several frames in a row have done so.</summary>
        public bool IsAskedOnEnd(long picture)
        {
            if (picture != lastAsked) picturesOnEnd = picture == lastAsked + 1 ? picturesOnEnd + 1 : 1;
            lastAsked = picture;
            return picturesOnEnd >= PicturesToRest;
        }

        /// <summary>Returns the drawing, if possible from the disk; otherwise starts to draw it, and returns null until it is done.</summary>
        public SpriteImage? Look(DrawnSprite sprite)
        {
            if (HasFailed || Finished is not null) return Finished;
            var studio = sprite.studio;
            if (work is null && Recall(sprite) is { } recalled) return recalled;
            work ??= studio.Draw(sprite.fullName, sprite.Art, density, Margin);
            if (!studio.HasDone(work)) return null;
            if (work.IsCompletedSuccessfully) return Lay(work.Result, studio.Pages);
            HasFailed = true;
            Log.Error($"'{sprite.fullName}' cannot be drawn: {work.Exception?.InnerException?.Message}");
            return null;
        }

        /// <summary>Returns the drawing that is kept on the disk, or null.</summary>
        public SpriteImage? Recall(DrawnSprite sprite) =>
            sprite.studio.Recall(sprite.fullName, sprite.Art, density) is { } recalled ? Lay(recalled, sprite.studio.Pages) : null;

        /// <summary>Frees a finished drawing that was never shown. If it is needed later, it is read from the disk.</summary>
        public void LeaveToDisk()
        {
            if (work is { IsCompletedSuccessfully: true }) work = null;
        }

        private SpriteImage? Lay(Surface picture, PagePacker pages)
        {
            work = null;
            var (surface, x, y) = pages.Add(picture);
            corner = new(x + Margin, y + Margin);
            page.SetTarget(surface);
            return Finished;
        }
    }
}
