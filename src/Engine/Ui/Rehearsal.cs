using System.Collections;
using System.Globalization;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Draws all art in advance when the game first runs at a new window size, so that it can be shown at once later. The art of objects in the scene
/// comes first.
/// </summary>
public static class Rehearsal
{
    /// <summary>The number of sprites whose drawing is started in one frame.</summary>
    private const int Step = 25;

    /// <param name="roots">The objects whose art is drawn first, in this order.</param>
    public static IEnumerator Of(params IEnumerable<SceneObject> roots)
    {
        var world = World.Current;
        var studio = world.Resources.Studio;
        // A marker file of this name says that all art was already drawn for this window size.
        var name = string.Create(CultureInfo.InvariantCulture, $"drawn for {world.Stage.PixelsPerUnit:0.####}");
        if (studio.IsKnown(name)) yield break;
        var sprites = new List<UiSprite>();
        foreach (var root in roots) root.CollectAll(sprites, below: true, includeInactive: true);
        foreach (var some in sprites.Chunk(Step))
        {
            foreach (var sprite in some)
            {
                if (sprite.IsAlive) sprite.DrawAhead();
            }

            yield return null;
        }

        var naturalSize = UiRoot.Scale * world.Stage.PixelsPerUnit;
        foreach (var some in world.Resources.Atlases.SelectMany(static atlas => atlas.Sprites).ToList().Chunk(Step))
        {
            foreach (var sprite in some) sprite.DrawOnceAhead(naturalSize);
            yield return null;
        }

        while (studio.IsDrawingAhead) yield return null;
        studio.NoteKnown(name);
    }
}
