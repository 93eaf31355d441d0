/*
 * Builds the parcel from hinged pictures and gives the moving ones to PackageProp, which opens and
 * resets them.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The parcel of the special delivery card.</summary>
public sealed class Package : PropPrefab
{
    private static readonly Vector2 FlapHinge = new(92f, 62f);

    public override PropList propType => PropList.Package;

    protected override void Draw(SceneObject root)
    {
        var box = Parts.Hinged(root, "package-box", default, 2);
        Parts.HingedOver(box, "package-inside", 0);
        var light = Parts.Hinged(root, "package-light", FlapHinge with { X = 0f }, 1).Object.Parent!;
        // Hidden until PackageProp.Open shows it.
        light.IsActive = false;
        var flaps = new SceneObject[2];
        for (var side = 0; side < flaps.Length; side++)
        {
            // Side 0 is the left flap: -1 puts its hinge at x = -92 and mirrors the picture.
            // PackageProp relies on this order, as it turns side 0 by the positive angle and side
            // 1 by the negative.
            var mirror = side == 0 ? -1f : 1f;
            flaps[side] = Parts.At(root, "Flap", FlapHinge * new Vector2(mirror, 1f));
            // The mirroring is set below the hinge object, whose rotation PackageProp overwrites.
            Parts.Hinged(flaps[side], "package-flap", default, 3).Object.Parent!.LocalScale = new(mirror, 1f, 1f);
        }

        CastShadow(root, foot: -66f, SpecialDeliveryAnimation.Place.Y, width: 210f);
        // Starts at the same Knot from which PackageProp.MoveBow reckons its path, so the bow
        // doesn't jump when the box opens.
        var bow = Parts.Hinged(root, "package-bow", PackageProp.Knot, 4).Object.Parent!;
        var sparks = EffectTemplates.Swarm(Parts.At(root, "Opening", FlapHinge with { X = 0f }), "Sparks", "spark", static sparks =>
        {
            (sparks.Size, sparks.Depth, sparks.Burst, sparks.Duration) = (new(150f, 10f), 5, 40, 0.1f);
            (sparks.Life, sparks.Speed, sparks.Growth) = (new(0.5f, 1f), new(260f, 640f), new(34f, 8f));
            (sparks.Direction, sparks.Pull, sparks.Spin) = (new(35f, 145f), new(0f, -700f), 220f);
            sparks.Colors = [Parts.Cream, Parts.Brass];
        });
        root.Add<PackageProp>(parcel => (parcel.flaps, parcel.shine, parcel.bow, parcel.sparksPS) = (flaps, light, bow, sparks));
    }
}
