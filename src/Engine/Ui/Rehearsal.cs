using System.Collections;
using System.Globalization;

namespace Faceoff.Engine.Ui;

/// <summary>
/// On the first run at a size of window, nothing has been drawn yet. While the player looks at something else, this has all drawn that hangs in
/// the scene, hidden or not, and then the pieces of what is only made later, so that everything is there at once when it is shown.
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
        // Art that has changed since then is drawn when it is shown.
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
