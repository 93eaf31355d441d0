/*
 * Sets up rigid bodies over one Ground and leaves all movement to them: the barrel gets no push,
 * while each stave gets an explosion at the centre they share.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Effects;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>A barrel that has come to rest, and the staves of one that has just burst.</summary>
public sealed class Debris : Exhibit
{
    private const int Staves = 14;
    private const float Floor = -250f;

    public override float BestMoment => 0.5f;

    protected override void Build(UiRoot root)
    {
        // The board is 120 high and centred 60 below Floor, so that its top edge lies at the
        // height of the ground.
        Parts.Sprite(root.Object, "panel-board", new(0f, Floor - 60f), new(1300f, 120f));
        new SceneObject("Ground", root.Object) { LocalPosition = new(0f, Floor, 0f) }.Add<Ground>();
        Solids.Show(root.Object, Solids.Barrel, new(-450f, 0f, 0f), default).Object.Add<RigidBody>();

        var center = new Vector3(150f, -120f, 0f);
        for (var i = 0; i < Staves; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Staves);
            var middle = new Vector2(sin, cos) * 60f;
            // The place on the circle goes into the corners of the mesh, as all staves have the
            // same object position; the explosion at that point can thus drive them apart.
            var stave = new Mesh().AddPlate(
                Color32.Parse("A8642E"), -6f, 6f, middle + new Vector2(-13f, -45f), middle + new Vector2(-15f, 45f), middle + new Vector2(12f, 50f), middle + new Vector2(14f, -42f));
            var body = Solids.Show(root.Object, stave, center, default).Object.Add<RigidBody>();
            body.Mass = 1.5f;
            body.AddExplosion(7f, root.Object.ToWorldPoint(center), 2f);
        }
    }
}
