namespace Faceoff.GameCore.Cards;

/// <summary>A bag in which chips change hands.</summary>
public sealed class ChipBag : PropPrefab
{
    public override PropList propType => PropList.ChipBag;

    protected override void Build(SceneObject root) => DrawPlain(root, "chip-bag");
}
