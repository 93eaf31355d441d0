/*
 * Builds the dream catcher from a hoop and three feathers, and hands them to DreamCatcherProp,
 * which sways them. The feathers are children of the hoop, so they follow its swing besides their
 * own.
 */
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A dream catcher. It hangs by its string.</summary>
public sealed class DreamCatcherHoop : PropPrefab
{
    private const float FeatherSize = 0.62f;

    /// <summary>
    /// Keep these from left to right: DreamCatcherProp delays each feather by its index.
    /// </summary>
    private static readonly Vector2[] FeatherPlaces = [new(-51f, -170f), new(0f, -188f), new(51f, -170f)];

    public override PropList propType => PropList.DreamCatcher;

    protected override void Draw(SceneObject root)
    {
        var hoop = Parts.At(root, "Hoop");
        Parts.Hinged(hoop, "dream-catcher", default, 1);
        var feathers = Array.ConvertAll(FeatherPlaces, place =>
        {
            var feather = Parts.At(hoop, "Feather", place);
            feather.LocalScale = new(FeatherSize);
            Parts.Hinged(feather, "dream-catcher-feather", default);
            return feather;
        });
        root.Add<DreamCatcherProp>(prop => (prop.dreamCatcher, prop.feathers) = (hoop, feathers));
    }
}
