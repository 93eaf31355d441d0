/*
 * Builds five traps in a row and starts their movement at staggered times, so that one picture at
 * BestMoment shows five phases of it. Build starts the coroutine Snap for each trap, which waits
 * and then sets the trigger named like the first clip; that clip leads on to ReloadAnim through
 * Next. Trap joins two mirrored jaws and a word under one Animator, and Jaw makes the meshes.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Effects;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>A trap that snaps and opens again, at five moments of its two clips.</summary>
public sealed class Clips : Exhibit
{
    private const float Moment = 1.6f;
    /// <summary>
    /// Seconds that have passed since the snap when the clock reaches Moment. The delays are
    /// therefore 1.6, 1.54, 1.46, 1.1 and 0.5 seconds, and no age may exceed Moment. The last age
    /// lies beyond the final key of SnapAnim at 0.8, so that trap shows the reload.
    /// </summary>
    private static readonly float[] Ages = [0f, 0.06f, 0.14f, 0.5f, 1.1f];

    public override float BestMoment => Moment;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-board", Vector2.Zero, new(1300f, 400f));
        for (var i = 0; i < Ages.Length; i++)
        {
            var trap = Trap(new SceneObject("Trap", root.Object) { LocalPosition = new(-500f + i * 250f, -60f, 0f) });
            trap.StartRoutine(Snap(trap, Moment - Ages[i]));
        }
    }

    private static IEnumerator Snap(Animator trap, float delay)
    {
        yield return Wait.Seconds(delay);
        trap.SetTrigger("SnapAnim");
    }

    private static Animator Trap(SceneObject trap)
    {
        var left = Jaw(trap, -1f);
        var right = Jaw(trap, 1f);
        var word = Parts.Title(trap, "SNAP", new(0f, 150f), new(200f, 60f));
        word.Color = Parts.Cream;
        // Hidden from the start, because the clip that controls the alpha does not run until the
        // delay is over.
        word.Alpha = 0f;
        // The jaws turn by opposite angles to 70 degrees, spring back to 62 and close again, while
        // the word appears just after the first impact at 0.12.
        return trap.Add<Animator>()
            .Add(new AnimationClip("SnapAnim") { Next = "ReloadAnim" }
                .Turn(left.Object, (0.12f, new(0f, 0f, -70f)), (0.17f, new(0f, 0f, -62f)), (0.22f, new(0f, 0f, -70f)))
                .Turn(right.Object, (0.12f, new(0f, 0f, 70f)), (0.17f, new(0f, 0f, 62f)), (0.22f, new(0f, 0f, 70f)))
                .Change(alpha => word.Alpha = alpha, (0.1f, 0f), (0.14f, 1f), (0.6f, 1f), (0.8f, 0f))
                .Change(color => left.Material.SetColor(MeshMaterial.MainColor, color), (0f, Color32.White), (0.12f, Color32.Parse("FF8A70")), (0.8f, Color32.White)))
            .Add(new AnimationClip("ReloadAnim").Turn(left.Object, (0.6f, default)).Turn(right.Object, (0.6f, default)));
    }

    private static UiMesh Jaw(SceneObject trap, float side)
    {
        var jaw = new Mesh();
        AddBar(jaw, new(0f, 0f), new(100f, 14f));
        // The teeth are centred at 24, 46, 68 and 90; with a half width of 9 the last one ends at
        // 99, just within the bar's length of 100.
        for (var tooth = 0; tooth < 4; tooth++) AddTooth(jaw, 24f + tooth * 22f);
        return Solids.Show(trap, jaw, default, default);

        void AddBar(Mesh into, Vector2 min, Vector2 max) =>
            into.AddPlate(Color32.Parse("8C7E68"), -8f, 8f, Mirrored(min, new(min.X, max.Y), max, new(max.X, min.Y)));

        void AddTooth(Mesh into, float x) =>
            into.AddPlate(Color32.Parse("A39580"), -5f, 5f, Mirrored(new(x - 9f, 12f), new(x, 34f), new(x + 9f, 12f)));

        // Negating X alone would reverse the direction in which the corners run round the plate,
        // so the left jaw also reverses their order. That happens in place, which is harmless to
        // the callers because each call passes a new array.
        Vector2[] Mirrored(params Vector2[] outline)
        {
            if (side > 0f) return outline;
            Array.Reverse(outline);
            return Array.ConvertAll(outline, static corner => corner with { X = -corner.X });
        }
    }
}
