/*
 * Draws meshes made in code, a barrel and a star, to check their outlines and how they cover each
 * other. The two meshes are built once and shared; `Show` makes a new object with its own place,
 * angles and material settings for each copy. `Build` fills two rows with turned copies, and a
 * third with special cases of overlap, fading, tint and cutting.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Solids built in code: each keeps its tones and its line however it is turned, and they hide each other by distance.</summary>
public sealed class Solids : Exhibit
{
    /// <summary>
    /// The colours must stay above the meshes: static initialisers run from top to bottom, and a
    /// mesh built earlier would get empty colours.
    /// </summary>
    private static readonly Color32 Oak = Color32.Parse("A8642E");
    private static readonly Color32 Iron = Color32.Parse("5E5341");
    private static readonly Color32 Gold = Color32.Parse("D9A441");

    /// <summary>
    /// The points are pairs of radius and height. The wood's outline starts and ends at radius 0,
    /// which closes both ends, and its last points step down from 90 to 82 to sink the lid below
    /// the rim. The hoops lie just outside the wood: at height -38 its radius is about 68.6, and
    /// the hoop begins at 69.
    /// </summary>
    internal static Mesh Barrel { get; } = new Mesh()
        .AddRound(Oak, 20, new(0f, -90f), new(56f, -90f), new(68f, -45f), new(72f, 0f), new(68f, 45f), new(56f, 90f), new(50f, 90f), new(50f, 82f), new(0f, 82f))
        .AddRound(Iron, 20, new(66f, -58f), new(71f, -58f), new(74f, -38f), new(69f, -38f))
        .AddRound(Iron, 20, new(69f, 38f), new(74f, 38f), new(71f, 58f), new(66f, 58f));

    private static Mesh Star { get; } = MakeStar();

    /// <summary>
    /// Returns the new solid so that a caller can still change its alpha, colour or cut.
    /// </summary>
    internal static UiMesh Show(SceneObject parent, Mesh mesh, Vector3 place, Vector3 angles, float line = 3f) =>
        new SceneObject("Solid", parent) { LocalPosition = place, LocalAngles = angles }.Add<UiMesh>(solid =>
        {
            (solid.Mesh, solid.Depth) = (mesh, 1);
            solid.Material.SetFloat(MeshMaterial.LineWidth, line);
            solid.Material.SetColor(MeshMaterial.LineColor, Parts.Ink);
        });

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-board", Vector2.Zero, new(1300f, 700f));
        for (var i = 0; i < 5; i++)
        {
            Show(root.Object, Barrel, new(-500f + i * 250f, 190f, 0f), new(-20f + i * 30f, 0f, i * 20f));
            Show(root.Object, Star, new(-500f + i * 250f, -40f, 0f), new(10f, i * 35f, 0f));
        }

        // A star that is stuck into a barrel, one behind it, a faded barrel, a red one, and one half out of a ring before an uncut star.
        Show(root.Object, Barrel, new(-520f, -230f, 0f), new(-15f, 0f, 0f));
        // About 72 from the barrel's axis, which is its largest radius, so part of the star is
        // inside the wood.
        Show(root.Object, Star, new(-460f, -230f, -40f), new(0f, 50f, 0f));
        Show(root.Object, Barrel, new(-270f, -230f, 0f), new(-15f, 0f, 0f));
        // At z = 100 the star is beyond the barrel's radius of 72, and so wholly behind it.
        Show(root.Object, Star, new(-200f, -200f, 100f), default);
        Show(root.Object, Barrel, new(0f, -230f, 0f), new(-15f, 0f, 0f)).Alpha = 0.5f;
        Show(root.Object, Barrel, new(250f, -230f, 0f), new(-15f, 0f, 90f)).Material.SetColor(MeshMaterial.MainColor, Color32.Parse("FF8A70"));
        var ring = new Vector3(500f, -230f, 0f);
        // The cut needs its centre in world space, while `ring` is relative to the root.
        Show(root.Object, Barrel, ring, new(-15f, 0f, 0f)).Cut = new RingMaterial { Origin = root.Object.ToWorldPoint(ring), Radius = 78f };
        Show(root.Object, Star, ring + new Vector3(50f, -30f, 100f), default);
    }

    private static Mesh MakeStar()
    {
        var outline = new Vector2[10];
        for (var i = 0; i < outline.Length; i++)
        {
            // Sine gives x and cosine y, so the outline starts at the top, (0, 80). Even points
            // are tips; odd ones are notches, the first at about (22, 31).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length);
            outline[i] = new Vector2(sin, cos) * (i % 2 == 0 ? 80f : 38f);
        }

        return new Mesh().AddPlate(Gold, -9f, 9f, outline);
    }
}
