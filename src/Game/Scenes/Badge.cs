using System.Numerics;

namespace Faceoff.GameCore.Scenes;

/// <summary>Adds a badge with the number of new items to a button or tab.</summary>
public static class Badge
{
    public static T Add<T>(SceneObject parent, Vector2 place, int depth = 20)
        where T : UnseenCountLabel, new()
    {
        var holder = Parts.At(parent, typeof(T).Name, place);
        var seal = Parts.Sprite(holder, "seal", default, depth: depth).Object;
        var number = Parts.Figures(seal, new(0f, 1f), new(40f, 30f), 22f, depth + 1);
        number.Color = Parts.Cream;
        return holder.Add<T>(badge => (badge.seal, badge.label) = (seal, number));
    }
}
