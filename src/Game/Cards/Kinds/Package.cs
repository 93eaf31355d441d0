using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The parcel.</summary>
public sealed class Package : PropPrefab
{
    private static readonly Vector2 FlapHinge = new(92f, 62f);

    public override PropList propType => PropList.Package;

    protected override void Draw(SceneObject root)
    {
        var box = Parts.Hinged(root, "package-box", default, 2);
        Parts.HingedOver(box, "package-inside", 0);
        var light = Parts.Hinged(root, "package-light", FlapHinge with { X = 0f }, 1).Object.Parent!;
        light.IsActive = false;
        var flaps = new SceneObject[2];
        for (var side = 0; side < flaps.Length; side++)
        {
            var mirror = side == 0 ? -1f : 1f;
            flaps[side] = Parts.At(root, "Flap", FlapHinge * new Vector2(mirror, 1f));
            Parts.Hinged(flaps[side], "package-flap", default, 3).Object.Parent!.LocalScale = new(mirror, 1f, 1f);
        }

        CastShadow(root, foot: -66f, SpecialDeliveryAnimation.Place.Y, width: 210f);
        var bow = Parts.Hinged(root, "package-bow", PackageProp.Knot, 4).Object.Parent!;
        root.Add<PackageProp>(parcel => (parcel.flaps, parcel.shine, parcel.bow) = (flaps, light, bow));
    }
}
