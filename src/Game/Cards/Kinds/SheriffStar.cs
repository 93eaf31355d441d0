/*
 * Builds the prop from a flare that carries a Turns component and a slightly enlarged star at
 * depth 1, and puts ActionCardPropHelper on the root.
 */
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A sheriff's star, with a light behind it.</summary>
public sealed class SheriffStar : PropPrefab
{
    private const float Size = 1.1f;

    public override PropList propType => PropList.SheriffStar;

    protected override void Draw(SceneObject root)
    {
        var light = Parts.Sprite(root, "orb-flare", default).Object;
        light.Add<Turns>();
        Parts.Sprite(root, "sheriff-star", default, depth: 1).Object.LocalScale = new(Size);
        root.Add<ActionCardPropHelper>();
    }
}
