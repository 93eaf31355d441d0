/*
 * Assembles a revolver from separate sprites, so that a GunController can move its parts one by
 * one. Build starts with the frame, sets hammer, trigger and crane over it and the cylinder over
 * the crane, then attaches flash, sparks and bullets to the frame's parent. The controller is
 * added last, as it takes references to the finished parts.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds the revolver that some action cards and winners fire.</summary>
public sealed class Revolver : Prefab
{
    public const string PrefabPath = "Props/Gun";

    private const float Size = 0.56f;

    // The positions of the revolver's muzzle and cylinder, relative to its grip.
    private static readonly Vector2 Muzzle = new(168f, 54f);
    /// <summary>
    /// Measured before Size is applied to the model: the muzzle's 168 comes to about 94 units at
    /// the root.
    /// </summary>
    private static readonly Vector2 Cylinder = new(55f, 5f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Props);
        var model = Parts.At(root, "Model");
        model.LocalScale = new(Size);
        var frame = Parts.Hinged(model, "revolver-frame", default, 2);
        // The frame's parent counts as the body, so flash, sparks and bullets move with it.
        var body = frame.Object.Parent!;
        var (hammer, trigger) = (Parts.HingedOver(frame, "revolver-hammer", 1), Parts.HingedOver(frame, "revolver-trigger", 1));
        var crane = Parts.HingedOver(frame, "revolver-crane", 3);
        var cylinder = Parts.HingedOver(crane, "revolver-cylinder-1", 4);
        var flash = Parts.Hinged(body, "revolver-flash", Muzzle, 5);
        var sparks = EffectTemplates.Swarm(body, "Sparks", "spark", static sparks =>
        {
            (sparks.Size, sparks.Depth, sparks.Burst, sparks.Duration) = (new(6f), 6, 12, 0.05f);
            (sparks.Life, sparks.Speed, sparks.Growth) = (new(0.1f, 0.3f), new(200f, 700f), new(34f, 8f));
            (sparks.Direction, sparks.Colors) = (new(-35f, 35f), [Parts.Cream, Parts.Brass, Color32.Parse("E57C4A")]);
        });
        // A swarm takes no position when it is made, unlike the flash, so it is moved to the
        // muzzle afterwards.
        sparks.Object.LocalPosition = new(Muzzle, 0f);
        var bullets = EffectTemplates.Swarm(body, "Bullets", "revolver-bullet", static bullets =>
        {
            (bullets.Size, bullets.Depth, bullets.Burst, bullets.Duration) = (new(44f, 30f), 3, 6, 0.05f);
            (bullets.Life, bullets.Speed, bullets.Growth) = (new(0.5f, 0.8f), new(20f, 160f), new(46f, 46f));
            (bullets.Direction, bullets.Pull, bullets.Spin) = (new(200f, 340f), new(0f, -1600f), 500f);
        });
        bullets.Object.LocalPosition = new(Cylinder, 0f);
        // Body, hammer and trigger are passed as the parents of their sprites, but crane, cylinder
        // and flash as the sprites themselves.
        root.Add<GunController>(gun =>
        {
            (gun.body, gun.hammer, gun.trigger) = (body, hammer.Object.Parent!, trigger.Object.Parent!);
            (gun.loadingMech, gun.spinner, gun.muzzleFlash, gun.sparks, gun.bullets) = (crane, cylinder, flash, sparks, bullets);
        });
    }
}
