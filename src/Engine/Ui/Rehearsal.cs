using System.Collections;
using System.Globalization;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Draws all art ahead on the first run at a new size of window, while the player looks at something else, so that it is there at once when it
/// is shown. First comes all that hangs in the scene, hidden or not, and then the art of what is only made later.
/// </summary>
public static class Rehearsal
{
    /// <summary>How many widgets are looked at in a frame.</summary>
    private const int Step = 25;

    /// <param name="roots">What will be shown, the next first.</param>
    public static IEnumerator Of(params IEnumerable<SceneObject> roots)
    {
        var world = World.Current;
        var studio = world.Resources.Studio;
        // The note says for which size all art has been drawn. Art that has changed since then is drawn when it is shown.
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
