namespace Faceoff.GameCore.Cards;

/// <summary>The bag in which chips are carried between players.</summary>
public sealed class ChipBag : PropPrefab
{
    public override PropList propType => PropList.ChipBag;

    protected override void Draw(SceneObject root)
    {
        var picture = Parts.Hinged(root, "chip-bag", default);
        root.Add<ChipBagProp>(bag => bag.rend = picture);
    }
}
