/*
 * Builds the object tree of the gun and hands its moving parts to `GatlingGunController`. What
 * hangs below the turret turns with the aim, and what hangs below the barrel also jumps back with
 * each shot. The shells, the hits and the word hang from the root, so they do neither.
 */
using Faceoff.Engine.Art;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The gatling gun on its carriage, seen from behind, with the effects of its shots.</summary>
public sealed class GatlingGunPrefab : PropPrefab
{
    private const float Size = 0.94f;

    /// <summary>The distance from the gun's turning point to its muzzles.</summary>
    private const float BarrelLength = 222f;

    public override PropList propType => PropList.GatlingGun;

    protected override void Draw(SceneObject root)
    {
        root.LocalScale = new(Size);
        Parts.Hinged(root, "gatling-mount", default);
        var turret = Parts.At(root, "Turret");
        var barrel = Parts.At(turret, "Barrel");
        // The order matters, as the controller shows one picture at a time by its index, going
        // round from the last to the first.
        var barrels = Array.ConvertAll([1, 2, 3], number => Parts.Hinged(barrel, $"gatling-barrels-{number}", default, 1));
        Parts.Hinged(barrel, "gatling-housing", default, 2);
        // The controller's `MuzzleDistance` is also 222, and its tracer starts there. Change both
        // together, or the tracer no longer starts at the flash.
        var flash = Parts.Hinged(barrel, "gatling-flash", new(BarrelLength, 0f), 4);
        var tracer = Parts.Hinged(turret, "gatling-tracer", default, 3);
        var word = Parts.Sprite(root, "gatling-word", default, depth: 5);
        (word.FillDirection, word.FillAmount) = (FillDirection.Horizontal, 0f);
        // The rate of 12 equals the controller's `ShotsASecond`, which gives one shell per shot.
        var shells = EffectTemplates.Swarm(root, "Shells", "revolver-bullet", static shells =>
        {
            (shells.Size, shells.Depth, shells.Rate, shells.IsLooping) = (new(10f), 3, 12f, true);
            (shells.Life, shells.Speed, shells.Growth) = (new(0.6f, 0.9f), new(260f, 420f), new(46f, 46f));
            (shells.Direction, shells.Pull, shells.Spin) = (new(35f, 75f), new(0f, -1100f), 500f);
        });
        var hits = EffectTemplates.Swarm(root, "Hits", "hit-star", static hits =>
        {
            (hits.Size, hits.Depth, hits.Rate, hits.IsLooping) = (new(120f, 110f), 6, 14f, true);
            (hits.Life, hits.Speed, hits.Growth) = (new(0.08f, 0.16f), default, new(40f, 64f));
        });
        // The controller gets the tracer's parent, and slides that along the turret's x axis.
        root.Add<GatlingGunController>(gun =>
        {
            (gun.turret, gun.barrel, gun.barrels) = (turret, barrel, barrels);
            (gun.muzzleFlash, gun.tracer, gun.word, gun.bulletEmitter, gun.hits) = (flash, tracer.Object.Parent!, word, shells, hits);
        });
    }
}
