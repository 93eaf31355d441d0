/*
 * Draws the pint by passing its three picture names to the shared DrawDrink.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>A pint of beer.</summary>
public sealed class BeerPint : PropPrefab
{
    public override PropList propType => PropList.BeerPint;

    protected override void Draw(SceneObject root) => DrawDrink(root, "beer-pint", "beer-pint-beer", "beer-pint-foam");
}
