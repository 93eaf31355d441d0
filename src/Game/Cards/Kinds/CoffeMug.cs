/*
 * Builds the coffee mug prop by handing its two picture names to DrawDrink.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>A mug of coffee.</summary>
public sealed class CoffeMug : PropPrefab
{
    public override PropList propType => PropList.CoffeMug;

    protected override void Draw(SceneObject root) => DrawDrink(root, "coffee-mug", "coffee-mug-coffee");
}
